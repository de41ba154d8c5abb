#include "games/letter-tracing/canvas/PaintCanvas.h"
#include "games/common/world/NamedAnimator.h"
#include "games/letter-tracing/gameplay/PracticeGameplayController.h"
#include "games/letter-tracing/painter/PointerPainter.h"
#include "games/letter-tracing/painter/VoxlingMover.h"
#include "games/letter-tracing/world/HelpingHandTracer.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

namespace {

// The letters that a Voxling traces, and those at which it keeps another company.
struct VoxlingPart {
  const char* Colour;
  Place CanvasParts::* Voxling;
  std::string_view PrimaryList, SecondaryList;
};

constexpr VoxlingPart VoxlingParts[] = {{"green", &CanvasParts::GreenVoxling, "tnghjwy", "scfrkq"},
                                        {"blue", &CanvasParts::BlueVoxling, "aiprkx", "mnodevy"},
                                        {"pink", &CanvasParts::PinkVoxling, "mcoueqz", "tbghlwx"},
                                        {"orange", &CanvasParts::OrangeVoxling, "sbfdlv", "aipujz"}};

const VoxlingPart& PartWith(std::string_view VoxlingPart::* list, const std::string& letter) {
  for (auto& part : VoxlingParts)
    if (letter.size() == 1 && (part.*list).find(letter) != std::string_view::npos) return part;
  throw ArgumentException(Format("No Voxling traces \"{0}\".", letter));
}

}  // namespace

void PaintCanvas::Describe(Description<PaintCanvas>& d) {
  using Self = PaintCanvas;
  DescribeParts(d);
  d.Mark(Injects<&Self::_sounds, &Self::_gameAudioService, &Self::_inactivityService, &Self::_injector,
                 &Self::_animatedTextureFactory, &Self::_gameDataService, &Self::_learningAnalyticsService,
                 &Self::_routineService, &Self::_reporter>());
}

bool PaintCanvas::IsPlaying() const {
  return MainGameplayController && !MainGameplayController->IsPaused() && !MainGameplayController->HasEnded();
}

const std::string& PaintCanvas::Letter() const { return CurrentPointerPainter->Letter; }

void PaintCanvas::TurnTo(Painter painter) {
  CurrentPointerPainter = VoxlingMover->CurrentPointerPainter = painter;
  StrokeCounter = 0;
}

// Setting up

void PaintCanvas::SetupLetters() {
  _injector->Inject(VoxlingMover);
  _injector->Inject(LowercaseAttach->Get<KeldraInteractable>());
  _injector->Inject(AnimalCanvas->Get<KeldraInteractable>());

  UppercasePainter->Owner().SetActive(false);
  for (auto& painter : {UppercasePainter, LowercasePainter, AnimalPainter}) SetupPainter(*painter);
  AnimalHelpingHandTracer = AnimalPainter->Owner().Get<HelpingHandTracer>();
  _injector->Inject(AnimalHelpingHandTracer);
  AnimalHelpingHandTracer->Initialize();
  Log::Info("Set up letters.");

  CurrentTraceState = TraceStates::TraceSolid;
  TurnTo(UppercasePainter);
  BgRenderer->SetMaterial(UppercasePainter->BackgroundMaterial);
  for (auto& cover : {Fader, UppercaseFader, LowercaseFader, AnimalFader}) {
    cover->SetMaterial(UppercasePainter->BackgroundMaterial);
    FadeMaterial(*cover, 0, 0s);
  }
  SetupVoxlings();
}

void PaintCanvas::SetupPainter(PointerPainter& painter) {
  painter.TraceComplete.Add({this, &PaintCanvas::OnTraceComplete});
  painter.TraceComplete.Add([handlersOfNow = Complete](bool inOrder) { handlersOfNow.Raise(inOrder); });
  painter.Initialize(this, MainCamera);
  _injector->Inject(Ref(painter));
}

void PaintCanvas::SetupVoxlings() {
  auto& primary = PartWith(&VoxlingPart::PrimaryList, Letter());
  Log::Info("Found {0}.", primary.Colour);
  _primaryVoxling = this->*primary.Voxling;
  _primaryVoxling->SetActive(true);
  VoxlingMover->VoxlingBrushAnimator = _primaryVoxling->Get<Animator>();

  _secondaryVoxling = this->*PartWith(&VoxlingPart::SecondaryList, Letter()).Voxling;
  _secondaryVoxlingAnimator = _secondaryVoxling->Get<Animator>();

  auto& textures = _gameDataService->VoxlingAnimatedTextureDataPayload();
  if (!textures || !textures->AnimatedTextureSetupData) return;
  for (auto& voxling : {_primaryVoxling, _secondaryVoxling})
    VoxlingMover->SetAnimatedTextureController(
        _animatedTextureFactory->Create(voxling, textures->AnimatedTextureSetupData));
}

// The intro

Routine PaintCanvas::PlayIntro() {
  co_yield 0s;
  _voxlingOriginalParent = _primaryVoxling->Parent();
  for (auto& painter : {UppercasePainter, LowercasePainter}) {
    if (painter->IntroScale != Vector3(0)) painter->Owner().SetLocalScale(painter->IntroScale);
    painter->Owner().SetActive(true);
  }
  LowercasePainter->Owner().SetLocalPosition(LowercasePainter->IntroOffset);
  ShowVoxlings(Voxling1Attach, Voxling2Attach, "Intro");
  co_yield 0.1s;

  IntroAnimator->SetTrigger("PlayAnim");
  IntroAnimator->SetTrigger("Play");
  PlaySound("SFX_Intro");
  co_yield Common::UntilTag(IntroAnimator, "VOUpper");
  PlaySound("narr_letter_uppercase_" + Letter());
  co_yield Common::UntilTag(IntroAnimator, "VOLower");
  PlaySound("narr_letter_lowercase_" + Letter());
  co_yield Common::UntilTag(IntroAnimator, "VOTrace");
  PlaySound("narr_lets_trace_them");
  co_yield Common::UntilTag(IntroAnimator, "Finished");

  UppercasePainter->FadeOut(/*instant=*/false);
  co_yield 1.2s;
  ClearStageForTracing();
  _routineService->Run(PlayTraceOnePrompt());
}

void PaintCanvas::ShowVoxlings(Place primaryPlace, Place secondaryPlace, const char* trigger) {
  auto show = [&](SceneObject& voxling, Animator& animator, Place place, int number) {
    voxling.SetParent(place, Keep::LocalPose);
    voxling.SetActive(true);
    animator.SetInt("VoxlingInt", number);
    animator.SetTrigger(trigger);
  };
  show(*_primaryVoxling, *VoxlingMover->VoxlingBrushAnimator, primaryPlace, 0);
  show(*_secondaryVoxling, *_secondaryVoxlingAnimator, secondaryPlace, 1);
}

void PaintCanvas::ClearStageForTracing() {
  auto putAway = [](PointerPainter& painter, Place place) {
    painter.Owner().SetActive(false);
    painter.Owner().SetParent(place, Keep::LocalPose);
    painter.Owner().SetLocalPosition(painter.LetterOffset);
    painter.Owner().SetLocalScale(Vector3(1));
  };
  putAway(*UppercasePainter, CenterUpperAttachPoint);
  putAway(*LowercasePainter, CenterLowerAttachPoint);
  VoxlingMover->Owner().SetActive(false);
  _primaryVoxling->SetParent(_voxlingOriginalParent, Keep::LocalPose);
  _secondaryVoxling->SetActive(false);
}

Routine PaintCanvas::PlayTraceOnePrompt() {
  RestartTimer();
  IntroFinished = true;
  UppercasePainter->Owner().SetActive(true);
  UppercasePainter->FadeIn();
  PlayLetterAppearParticles();
  co_yield 1.5s;

  co_yield Say("narr_letter_uppercase_" + Letter());
  _reporter->StartRound({LetterRound, 0, ToUpper(Letter())}, CurrentPointerPainter->StrokesRequired);
  co_yield 1s;
  CurrentPointerPainter->SetupStroke();
  RestartTimer();
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
