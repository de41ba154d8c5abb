/*
 * Directs the game from the intro through the capital, the animal and the small letter to the
 * finale. Each stage is a coroutine that either runs the next one or sets up a stroke and ends; in
 * the second case LastStrokeTraced brings control back through OnLastStrokeTraced. SetupLetters
 * has to come before PlayIntro, because it initializes the painters and subscribes to that event.
 * Objects are moved while Fader hides the scene, and Finished is raised after the outro.
 */
#include "games/letter-tracing/canvas/PaintCanvas.h"

#include "games/common/world/NamedAnimator.h"
#include "games/letter-tracing/painter/AnimalColouring.h"
#include "games/letter-tracing/painter/PointerPainter.h"
#include "games/letter-tracing/painter/VoxlingMover.h"
#include "games/letter-tracing/world/HelpingHandTracer.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

// A round is started and ended with the same kind, number and name: the capital is letter round 0,
// the small letter round 1, and the animal free round 0.
constexpr auto LetterRound = "gameplay_round", AnimalRound = "free_round";
constexpr Duration CoverTime = 1s;

void PaintCanvas::Describe(Description<PaintCanvas>& d) {
  using Self = PaintCanvas;
  // The injected services must be filled in before SetupLetters, which uses the injector at once.
  d.Bases<CanvasParts>().Mark(Injects<&Self::_sounds, &Self::_inactivityService, &Self::_injector,
                                      &Self::_routineService, &Self::_reporter, &Self::_tracing, &Self::_voxlings>());
}

std::string PaintCanvas::AnimalQuestion(const PointerPainter& painter) {
  return painter.Letter == "x" ? "narr_what_animal_ends_with_this_letter" : "narr_what_animal_starts_with_this_letter";
}

// The capital's painter supplies the letter for all stages. It goes into most sound keys as it is
// and is raised where a capital is wanted: "b" gives "narr_letter_b" but "SFX_HeroAnimal_B".
const std::string& PaintCanvas::Letter() const { return UppercasePainter->Letter; }

// Setting up

void PaintCanvas::SetupLetters() {
  for (auto& touchable : {LowercaseAttach, AnimalCanvas}) _injector->Inject(touchable->Get<KeldraInteractable>());
  _injector->Inject(VoxlingMover);
  VoxlingMover->ArrowHint.Arrow = ArrowGO;

  UppercasePainter->Owner().SetActive(false);
  for (auto& painter : {UppercasePainter, LowercasePainter, AnimalPainter}) {
    // Each painter is injected before Initialize, which receives the mover that was injected
    // above.
    _injector->Inject(painter);
    painter->Initialize(VoxlingMover);
  }
  SetupAnimal();
  _tracing->Setup(this);
  // The capital is the current painter from here on, so PlayTraceOnePrompt can set up a stroke
  // without turning to it.
  _tracing->TurnTo(UppercasePainter);
  // One subscription serves both letters and the animal; the handler works out which pass has
  // ended.
  _tracing->LastStrokeTraced.Add({this, &PaintCanvas::OnLastStrokeTraced});
  Log::Info("Set up letters.");

  BgRenderer->SetMaterial(UppercasePainter->BackgroundMaterial);
  // Covers share the paper's material, so an opaque one looks like an empty page. They start out
  // clear.
  for (auto& cover : {Fader, UppercaseFader, LowercaseFader, AnimalFader}) {
    cover->SetMaterial(UppercasePainter->BackgroundMaterial);
    FadeMaterial(*cover, 0, 0s);
  }
  _voxlings->Choose(*this, Letter());
}

void PaintCanvas::SetupAnimal() {
  auto& animal = AnimalPainter->Owner();
  // The colouring is added in code and needs its injection before Setup, while the
  // HelpingHandTracer is expected to be on the animal already.
  _colouring = animal.Add<AnimalColouring>();
  _injector->Inject(_colouring);
  _injector->Inject(animal.Get<HelpingHandTracer>());
  _colouring->Setup(this);
}

// The intro

Routine PaintCanvas::PlayIntro() {
  co_yield 0s;
  for (auto& painter : {UppercasePainter, LowercasePainter}) {
    // An IntroScale of zero means none was set, and the letter keeps its own scale.
    if (painter->IntroScale != Vector3(0)) painter->Owner().SetLocalScale(painter->IntroScale);
    painter->Owner().SetActive(true);
  }
  LowercasePainter->Owner().SetLocalPosition(LowercasePainter->IntroOffset);
  _voxlings->Show(Voxling1Attach, Voxling2Attach, "Intro");
  co_yield 0.1s;

  IntroAnimator->SetTrigger("PlayAnim");
  IntroAnimator->SetTrigger("Play");
  PlaySound("SFX_Intro");
  // The animation's tags decide when each line is spoken, so speech and movement stay together.
  co_yield Common::UntilTag(IntroAnimator, "VOUpper");
  PlaySound("narr_letter_uppercase_" + Letter());
  co_yield Common::UntilTag(IntroAnimator, "VOLower");
  PlaySound("narr_letter_lowercase_" + Letter());
  co_yield Common::UntilTag(IntroAnimator, "VOTrace");
  PlaySound("narr_lets_trace_them");
  co_yield Common::UntilTag(IntroAnimator, "Finished");

  FadeCover(1);
  // The cover needs 1s to close, and the extra 0.2s makes sure the letters are moved behind it.
  co_yield 1.2s;
  ClearStageForTracing();
  _routineService->Run(PlayTraceOnePrompt());
}

// Takes both letters from their intro places to the tracing places. They are left inactive, and
// the scale of 1 undoes any IntroScale; each is switched on when its turn comes.
void PaintCanvas::ClearStageForTracing() {
  auto putAway = [](PointerPainter& painter, Place place) {
    painter.Owner().SetActive(false);
    painter.Owner().SetParent(place, Keep::LocalPose);
    painter.Owner().SetLocalPosition(painter.LetterOffset);
    painter.Owner().SetLocalScale(Vector3(1));
  };
  putAway(*UppercasePainter, CenterUpperAttachPoint);
  putAway(*LowercasePainter, CenterLowerAttachPoint);
  _voxlings->GoToWork();
}

// The capital

Routine PaintCanvas::PlayTraceOnePrompt() {
  RestartTimer();
  UppercasePainter->Owner().SetActive(true);
  FadeCover(0);
  PlayLetterAppearParticles(*UppercasePainter);
  co_yield 1.5s;

  co_yield Say("narr_letter_uppercase_" + Letter());
  _reporter->StartRound({LetterRound, 0, ToUpper(Letter())}, UppercasePainter->StrokesRequired);
  co_yield 1s;
  _tracing->SetupStroke();
}

// Of a pass, or of the picture.
void PaintCanvas::OnLastStrokeTraced() {
  // The animal is tested first, as it has a single pass. For a letter, PawprintsEnabled tells the
  // passes apart: off means the solid one has ended, on means the textured one. A full game thus
  // comes here five times, twice for each letter and once for the animal.
  auto& painter = _tracing->Painter();
  if (painter == AnimalPainter)
    _routineService->Run(FinishAnimalTrace());
  else if (!painter->PawprintsEnabled)
    _routineService->Run(FinishSolidPass());
  else
    _routineService->Run(painter == UppercasePainter ? FinishUppercase() : FinishLowercase());
}

// Of either letter.
Routine PaintCanvas::FinishSolidPass() {
  co_yield 1.3s;
  co_yield Say("voxling_letter_" + Letter(), 0.7s);
  co_yield CheerLetter();

  // The same painter goes round again with its textures, and the end of that pass leads back to
  // OnLastStrokeTraced.
  _tracing->Painter()->SwapToAnimalTextures();
  RestartTimer();
  co_yield 1s;
  co_yield Say("narr_letter_" + Letter(), 1.3s);
  _tracing->SetupStroke();
}

Routine PaintCanvas::FinishUppercase() {
  int attempts = VoxlingMover->TotalAttempts;
  // Help counts as used when there were more than 3 attempts: 3 report false, 4 report true.
  _reporter->EndRound({LetterRound, 0, ToUpper(Letter())},
                      {VoxlingMover->InvalidAttempts, attempts, /*UsedScaffolding=*/attempts > 3});
  co_yield 1.3s;
  co_yield Say("voxling_letter_" + Letter(), 0.4s);
  co_yield CheerLetter();
  co_yield 1s;
  co_yield Say("narr_letter_" + Letter(), 2.5s);
  _routineService->Run(SwapToUpperCaseAnimalReveal());
}

Routine PaintCanvas::CheerLetter() {
  PlayTraceCompleteParticles(*_tracing->Painter());
  VoxlingMover->VoxlingBrushAnimator->SetTrigger("CelebrateBig");
  PlaySound("sfx_trace_complete");
  // The sparkles and the Voxling stay for the length of the cheer and are cleared together.
  co_yield 1.3s;
  TraceCompleteParticle->Stop();
  VoxlingMover->Disappear();
}

// The animal

Routine PaintCanvas::SwapToUpperCaseAnimalReveal() {
  _reporter->StartRound({AnimalRound, 0, AnimalPainter->LetterAnimal}, /*targetValue=*/1);
  RestartTimer();
  co_yield 0.3s;
  FadeCover(1);
  // As long as CoverTime, so the capital changes places behind a closed cover.
  co_yield 1s;

  UppercasePainter->Owner().SetParent(LeftAttachPoint, Keep::LocalPose);
  AnimalPainter->Owner().SetLocalPosition(AnimalPainter->LetterOffset);
  AnimalPainter->Owner().SetActive(true);
  FadeCover(0);
  PlayLetterAppearParticles(*UppercasePainter);
  co_yield 1s;

  // SetupStroke works on the current painter, so the turn to the animal must come first.
  _tracing->TurnTo(AnimalPainter);
  _tracing->SetupStroke();
  co_yield Say(AnimalQuestion(*AnimalPainter), 0.2s);

  RestartTimer();
  // Colouring opens after the question and before the line that invites it, so it can begin while
  // that line plays.
  _colouring->Begin();
  co_yield Say("narr_color_here_to_find_out");
  RestartTimer();
}

Routine PaintCanvas::FinishAnimalTrace() {
  RestartTimer();
  co_yield Say("sfx_hero_animal_reveal", 0.4s);
  co_yield Say("narr_animal_" + AnimalPainter->LetterAnimal, 0.2s);

  PlaySound("SFX_HeroAnimal_" + ToUpper(Letter()));
  UppercaseReactAnimator->SetTrigger("React");
  AnimalPainter->PlayHeroAnimalAnimation();
  RestartTimer();
  co_yield 3.5s;

  RestartTimer();
  PlayColorPatternParticles();
  UppercasePainter->SwapToSolidAnimalColor();
  co_yield 1.5s;
  RestartTimer();
  co_yield Say("narr_letter_" + Letter(), 1.3s);
  FadeCover(1);
  co_yield 1.2s;

  // Both go while the cover is closed, which leaves the page empty for the small letter.
  AnimalPainter->Owner().SetActive(false);
  UppercasePainter->Owner().SetActive(false);
  _reporter->EndRound({AnimalRound, 0, AnimalPainter->LetterAnimal},
                      {VoxlingMover->InvalidAttempts, /*Attempts=*/0, VoxlingMover->TotalAttempts > 3});
  _routineService->Run(SetupLowercaseTrace());
}

// The small letter

Routine PaintCanvas::SetupLowercaseTrace() {
  RestartTimer();
  // Without this turn, the end of the next pass would be taken for the animal's.
  _tracing->TurnTo(LowercasePainter);
  LowercasePainter->Owner().SetActive(true);
  FadeCover(0);
  PlayLetterAppearParticles(*LowercasePainter);
  co_yield 1.3s;

  _reporter->StartRound({LetterRound, 1, Letter()}, LowercasePainter->StrokesRequired);
  co_yield 0.5s;
  co_yield Say("narr_letter_lowercase_" + Letter());
  RestartTimer();
  co_yield 1s;
  _tracing->SetupStroke();
}

Routine PaintCanvas::FinishLowercase() {
  co_yield 1.4s;
  co_yield Say("voxling_letter_" + Letter(), 0.4s);
  co_yield Say("narr_letter_" + Letter(), 0.3s);
  co_yield CheerLetter();
  RestartTimer();
  co_yield 2.5s;

  // Runs to its end before the letter is named again.
  co_yield ShowLowercaseAsAnimal();
  co_yield Say("narr_letter_" + Letter(), 1.5s);
  _routineService->Run(ActivityCompleteSequence());
}

Routine PaintCanvas::ShowLowercaseAsAnimal() {
  PlaySound("sfx_letteranimal_reveal");
  LowercasePainter->SwapToSolidAnimalColor();
  LowercasePainter->FadeToAnimal(true);
  RestartTimer();
  co_yield 1s;
  PlaySound("narr_animal_" + LowercasePainter->LetterAnimal);
  co_yield 1s;
  // Not every small letter needs an animator. Without one the reaction and its sound are skipped,
  // but the pauses stay the same.
  if (auto& animal = LowercasePainter->LowercaseAnimator) {
    animal->SetTrigger("React");
    PlaySound("SFX_LetterAnimal_" + ToUpper(Letter()));
  }
  RestartTimer();
  co_yield 5s;

  LowercasePainter->FadeToAnimal(false);
  RestartTimer();
  co_yield 2s;
  RestartTimer();
}

// All three together

Routine PaintCanvas::ActivityCompleteSequence() {
  // The finale asks nothing of the player, so inactivity isn't counted during it.
  _inactivityService->PauseTimer(true);
  int mistakes = VoxlingMover->InvalidAttempts;
  // Unlike in the other rounds, a single mistake is enough to count as help used.
  _reporter->EndRound({LetterRound, 1, Letter()},
                      {mistakes, VoxlingMover->TotalAttempts, /*UsedScaffolding=*/mistakes > 0});
  for (auto& painter : {UppercasePainter, LowercasePainter}) {
    painter->SetPaintingEnabled(false);
    painter->SwapToSolidAnimalColor();
  }
  FadeCover(1);
  co_yield 1s;
  co_yield Say("narr_you_did_it");

  // The shared cover has closed by now, so the three can be moved and switched on unseen.
  LineUpForFinale();
  FadeMaterial(*UppercaseFader, 0, CoverTime);
  PlayLetterAppearParticles(*UppercasePainter);
  co_yield 1.5s;
  co_yield Say("narr_letter_" + Letter(), 0.2s);

  FadeMaterial(*LowercaseFader, 0, CoverTime);
  PlayLetterAppearParticles(*LowercasePainter);
  co_yield 1.5s;
  co_yield Say("narr_letter_" + Letter(), 0.2s);

  FadeMaterial(*AnimalFader, 0, CoverTime);
  co_yield 1s;
  co_yield Say("narr_animal_" + AnimalPainter->LetterAnimal, 0.3s);
  AnimalPainter->PlayHeroAnimalAnimation();
  co_yield Say("SFX_HeroAnimal_" + ToUpper(Letter()), 2s);

  co_yield PlayOutro();
  // Raised last, so listeners hear of the end only after the outro has played.
  Finished.Raise();
  Log::Info("Game ends here.");
}

// Each behind its own cover.
void PaintCanvas::LineUpForFinale() {
  auto lineUp = [](PointerPainter& painter, Place place, Vector3 position, Vector3 usualScale) {
    painter.Owner().SetParent(place, Keep::LocalPose);
    painter.Owner().SetLocalPosition(position);
    // Zero stands for no offset: the letters then take a scale of 1 and the animal keeps its own.
    painter.Owner().SetLocalScale(painter.LetterScaleOffset == Vector3(0) ? usualScale : painter.LetterScaleOffset);
    painter.Owner().SetActive(true);
  };
  auto &capital = *UppercasePainter, &small = *LowercasePainter, &animal = *AnimalPainter;
  // The capital's position is read before the change of parent and set again under the new one.
  lineUp(capital, LeftCompleteAttachPoint, capital.Owner().LocalPosition(), Vector3(1));
  lineUp(small, CenteredCompleteAttachPoint, {Vector2(small.LetterOffsetActivityComplete), 0}, Vector3(1));
  lineUp(animal, RightCompleteAttachPoint, animal.LetterOffsetActivityComplete, animal.Owner().LocalScale());

  // The single covers close before the shared one opens. In the other order all three would show
  // before their turn.
  for (auto& cover : {UppercaseFader, LowercaseFader, AnimalFader}) FadeMaterial(*cover, 1, 0s);
  FadeMaterial(*Fader, 0, 0s);
}

Routine PaintCanvas::PlayOutro() {
  _voxlings->Show(LeftOutroAttach, RightOutroAttach, "Outro");
  PlaySound("SFX_Outro");
  MainOutroAnimator->SetTrigger("Play");
  co_yield Common::UntilTag(MainOutroAnimator, "PlayLower");
  LowercaseOutroAnimator->SetTrigger("Outro");
  co_yield Common::UntilTag(MainOutroAnimator, "PlayUpper");
  UppercaseOutroAnimator->SetTrigger("Outro");
  co_yield Common::UntilTag(MainOutroAnimator, "Finished");
}

// Alpha 1 hides the scene and 0 shows it. The call returns at once, so a caller that moves things
// behind the cover has to wait at least CoverTime first.
void PaintCanvas::FadeCover(float alpha) { FadeMaterial(*Fader, alpha, CoverTime); }

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
