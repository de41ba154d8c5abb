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

constexpr VoxlingPart VoxlingParts[] = {{"green", &CanvasParts::_greenVoxling, "tnghjwy", "scfrkq"},
                                        {"blue", &CanvasParts::_blueVoxling, "aiprkx", "mnodevy"},
                                        {"pink", &CanvasParts::_pinkVoxling, "mcoueqz", "tbghlwx"},
                                        {"orange", &CanvasParts::_orangeVoxling, "sbfdlv", "aipujz"}};

const VoxlingPart& PartWith(std::string_view VoxlingPart::* list, const std::string& letter) {
  for (auto& part : VoxlingParts)
    if (letter.size() == 1 && (part.*list).find(letter) != std::string_view::npos) return part;
  throw ArgumentException(Format("No Voxling traces \"{0}\".", letter));
}

}  // namespace

void PaintCanvas::Describe(Description<PaintCanvas>& d) {
  using Self = PaintCanvas;
  DescribeParts(d);
  d.Mark(
      Injects<&Self::_sounds, &Self::_inactivityService, &Self::_injector, &Self::_animatedTextureFactory,
              &Self::_gameDataService, &Self::_learningAnalyticsService, &Self::_routineService, &Self::_reporter>());
}

bool PaintCanvas::IsPlaying() const {
  return MainGameplayController && !MainGameplayController->IsPaused() && !MainGameplayController->HasEnded();
}

const std::string& PaintCanvas::Letter() const { return _currentPointerPainter->Letter; }

void PaintCanvas::TurnTo(Painter painter) {
  _currentPointerPainter = _voxlingMover->CurrentPointerPainter = painter;
  StrokeCounter = 0;
}

// Setting up

void PaintCanvas::SetupLetters() {
  _injector->Inject(_voxlingMover);
  _injector->Inject(_lowercaseAttach->Get<KeldraInteractable>());
  _injector->Inject(_animalCanvas->Get<KeldraInteractable>());

  _uppercasePainter->Owner().SetActive(false);
  for (auto& painter : {_uppercasePainter, _lowercasePainter, _animalPainter}) SetupPainter(*painter);
  _animalHelpingHandTracer = _animalPainter->Owner().Get<HelpingHandTracer>();
  _injector->Inject(_animalHelpingHandTracer);
  _animalHelpingHandTracer->Initialize();
  Log::Info("Set up letters.");

  CurrentTraceState = TraceStates::TraceSolid;
  TurnTo(_uppercasePainter);
  _bgRenderer->SetMaterial(_uppercasePainter->BackgroundMaterial);
  for (auto& cover : {Fader, UppercaseFader, LowercaseFader, AnimalFader}) {
    cover->SetMaterial(_uppercasePainter->BackgroundMaterial);
    FadeMaterial(*cover, 0, 0s);
  }
  SetupVoxlings();
}

void PaintCanvas::SetupPainter(PointerPainter& painter) {
  painter.TraceComplete.Add({this, &PaintCanvas::OnTraceComplete});
  painter.TraceComplete.Add([handlersOfNow = Complete](bool inOrder) { handlersOfNow.Raise(inOrder); });
  painter.Initialize(this, _mainCamera);
  _injector->Inject(Ref(painter));
}

void PaintCanvas::SetupVoxlings() {
  auto& primary = PartWith(&VoxlingPart::PrimaryList, Letter());
  Log::Info("Found {0}.", primary.Colour);
  _primaryVoxling = this->*primary.Voxling;
  _primaryVoxling->SetActive(true);
  _voxlingMover->VoxlingBrushAnimator = _primaryVoxling->Get<Animator>();

  _secondaryVoxling = this->*PartWith(&VoxlingPart::SecondaryList, Letter()).Voxling;
  _secondaryVoxlingAnimator = _secondaryVoxling->Get<Animator>();

  auto& textures = _gameDataService->VoxlingAnimatedTextureDataPayload();
  if (!textures || !textures->AnimatedTextureSetupData) return;
  for (auto& voxling : {_primaryVoxling, _secondaryVoxling})
    _voxlingMover->SetAnimatedTextureController(
        _animatedTextureFactory->Create(voxling, textures->AnimatedTextureSetupData));
}

// The intro

Routine PaintCanvas::PlayIntro() {
  co_yield 0s;
  _voxlingOriginalParent = _primaryVoxling->Parent();
  for (auto& painter : {_uppercasePainter, _lowercasePainter}) {
    if (painter->IntroScale != Vector3(0)) painter->Owner().SetLocalScale(painter->IntroScale);
    painter->Owner().SetActive(true);
  }
  _lowercasePainter->Owner().SetLocalPosition(_lowercasePainter->IntroOffset);
  ShowVoxlings(_voxling1Attach, _voxling2Attach, "Intro");
  co_yield 0.1s;

  _introAnimator->SetTrigger("PlayAnim");
  _introAnimator->SetTrigger("Play");
  PlaySound("SFX_Intro");
  co_yield Common::UntilTag(_introAnimator, "VOUpper");
  PlaySound("narr_letter_uppercase_" + Letter());
  co_yield Common::UntilTag(_introAnimator, "VOLower");
  PlaySound("narr_letter_lowercase_" + Letter());
  co_yield Common::UntilTag(_introAnimator, "VOTrace");
  PlaySound("narr_lets_trace_them");
  co_yield Common::UntilTag(_introAnimator, "Finished");

  _uppercasePainter->FadeOut(/*instant=*/false);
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
  show(*_primaryVoxling, *_voxlingMover->VoxlingBrushAnimator, primaryPlace, 0);
  show(*_secondaryVoxling, *_secondaryVoxlingAnimator, secondaryPlace, 1);
}

void PaintCanvas::ClearStageForTracing() {
  auto putAway = [](PointerPainter& painter, Place place) {
    painter.Owner().SetActive(false);
    painter.Owner().SetParent(place, Keep::LocalPose);
    painter.Owner().SetLocalPosition(painter.LetterOffset);
    painter.Owner().SetLocalScale(Vector3(1));
  };
  putAway(*_uppercasePainter, _centerUpperAttachPoint);
  putAway(*_lowercasePainter, _centerLowerAttachPoint);
  _voxlingMover->Owner().SetActive(false);
  _primaryVoxling->SetParent(_voxlingOriginalParent, Keep::LocalPose);
  _secondaryVoxling->SetActive(false);
}

Routine PaintCanvas::PlayTraceOnePrompt() {
  RestartTimer();
  _introFinished = true;
  _uppercasePainter->Owner().SetActive(true);
  _uppercasePainter->FadeIn();
  PlayLetterAppearParticles();
  co_yield 1.5s;

  co_yield Say("narr_letter_uppercase_" + Letter());
  _reporter->StartRound({LetterRound, 0, ToUpper(Letter())}, _currentPointerPainter->StrokesRequired);
  co_yield 1s;
  _currentPointerPainter->SetupStroke();
  RestartTimer();
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
