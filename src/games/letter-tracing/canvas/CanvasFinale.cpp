/*
 * Runs the later stages of the game as coroutines: the capital moves aside for the animal, the
 * animal is revealed and named, the small letter is set up, and all three meet in the finale and
 * outro. FinishUppercase starts the first of them and FinishLowercase the last, while
 * FinishAnimalTrace goes straight on to SetupLowercaseTrace. CurrentPointerPainter,
 * CurrentTraceState and RoundCounter carry the progress from one to the next.
 */
#include "games/common/world/NamedAnimator.h"
#include "games/letter-tracing/canvas/PaintCanvas.h"
#include "games/letter-tracing/gameplay/PracticeGameplayController.h"
#include "games/letter-tracing/painter/PointerPainter.h"
#include "games/letter-tracing/painter/VoxlingMover.h"
#include "games/letter-tracing/world/HelpingHandTracer.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

// The animal

Routine PaintCanvas::SwapToUpperCaseAnimalReveal() {
  RestartTimer();
  CurrentPointerPainter->LockUppercaseTrace();
  co_yield 0.3s;
  // The capital fades before it changes parent, so its jump to the left happens out of sight.
  UppercasePainter->FadeOut(/*instant=*/false);
  co_yield 1s;

  UppercasePainter->Owner().SetParent(LeftAttachPoint, Keep::LocalPose);
  AnimalPainter->Owner().SetLocalPosition(AnimalPainter->LetterOffset);
  AnimalPainter->Owner().SetActive(true);
  UppercasePainter->FadeIn();
  // Given no painter, the burst uses the current one, which is still the capital because TurnTo
  // comes later.
  PlayLetterAppearParticles();
  co_yield 1s;

  TurnTo(AnimalPainter);
  AnimalPainter->SetupStroke();
  co_yield Say(AnimalQuestion(*AnimalPainter), 0.2s);

  RestartTimer();
  AnimalHelpingHandTracer->BeginTrace();
  AnimalPainter->SetPaintingEnabled(true);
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
  AnimalPainter->FadeOut(/*instant=*/false);
  co_yield 1.2s;

  AnimalPainter->Owner().SetActive(false);
  UppercasePainter->Owner().SetActive(false);
  // Attempts go out as 0 here, and the help flag depends on the total: 3 attempts give false, 4
  // give true.
  _reporter->EndRound({AnimalRound, 0, AnimalPainter->LetterAnimal},
                      {VoxlingMover->InvalidAttempts, /*Attempts=*/0, VoxlingMover->TotalAttempts > 3});
  _routineService->Run(SetupLowercaseTrace());
}

// The small letter

Routine PaintCanvas::SetupLowercaseTrace() {
  RestartTimer();
  // Back to the solid pass. Left at PaintAnimal, the last stroke of the small letter would lead to
  // FinishAnimalTrace again.
  CurrentTraceState = TraceStates::TraceSolid;
  TurnTo(LowercasePainter);
  // Faded out at once while still inactive, so that the letter starts hidden and FadeIn can bring
  // it up.
  LowercasePainter->FadeOut(/*instant=*/true);
  LowercasePainter->Owner().SetActive(true);
  LowercasePainter->FadeIn();
  PlayLetterAppearParticles();
  co_yield 1.3s;

  RoundCounter = 1;
  _reporter->StartRound({LetterRound, RoundCounter, Letter()}, LowercasePainter->StrokesRequired);
  co_yield 0.5s;
  co_yield Say("narr_letter_lowercase_" + Letter());
  RestartTimer();
  co_yield 1s;
  LowercasePainter->SetupStroke();
}

// All three together

Routine PaintCanvas::ActivityCompleteSequence() {
  _inactivityService->PauseTimer(true);
  int mistakes = VoxlingMover->InvalidAttempts;
  // Closes the round that SetupLowercaseTrace opened. Here a single mistake counts as help used,
  // so 1 mistake in 2 attempts reports 1, 2 and true.
  _reporter->EndRound({LetterRound, RoundCounter, Letter()},
                      {mistakes, VoxlingMover->TotalAttempts, /*UsedScaffolding=*/mistakes > 0});
  for (auto& painter : {UppercasePainter, LowercasePainter, AnimalPainter}) painter->SetPaintingEnabled(false);
  UppercasePainter->SwapToSolidAnimalColor();
  LowercasePainter->SwapToSolidAnimalColor();
  UppercasePainter->FadeOut(/*instant=*/false);
  co_yield 1s;
  co_yield Say("narr_you_did_it");

  LineUpForFinale();
  FadeMaterial(*UppercaseFader, 0, 1s);
  // Also makes the capital the current painter, as the later call does with the small letter.
  PlayLetterAppearParticles(UppercasePainter);
  co_yield 1.5s;
  co_yield Say("narr_letter_" + Letter(), 0.2s);

  FadeMaterial(*LowercaseFader, 0, 1s);
  PlayLetterAppearParticles(LowercasePainter);
  co_yield 1.5s;
  co_yield Say("narr_letter_" + Letter(), 0.2s);

  FadeMaterial(*AnimalFader, 0, 1s);
  co_yield 1s;
  // The current painter is the small letter by now, so the animal's name is read from there.
  co_yield Say("narr_animal_" + CurrentPointerPainter->LetterAnimal, 0.3s);
  AnimalPainter->PlayHeroAnimalAnimation();
  co_yield Say("SFX_HeroAnimal_" + ToUpper(Letter()), 2s);

  co_yield PlayOutro();
  _learningAnalyticsService->LogEndActivity(GameEndType::Complete, 1);
  MainGameplayController->GameEnd(GameEndType::Complete);
  Log::Info("Game ends here.");
}

// Each behind its own cover.
void PaintCanvas::LineUpForFinale() {
  // A LetterScaleOffset of zero means none was set, and the usual scale applies; any other value
  // replaces it.
  auto lineUp = [](PointerPainter& painter, Place place, Vector3 position, Vector3 usualScale) {
    painter.Owner().SetParent(place, Keep::LocalPose);
    painter.Owner().SetLocalPosition(position);
    painter.Owner().SetLocalScale(painter.LetterScaleOffset == Vector3(0) ? usualScale : painter.LetterScaleOffset);
    painter.Owner().SetActive(true);
  };
  auto &capital = *UppercasePainter, &small = *LowercasePainter, &animal = *AnimalPainter;
  lineUp(capital, LeftCompleteAttachPoint, capital.Owner().LocalPosition(), Vector3(1));
  // Only x and y of the offset count: (1, 2, 5) puts the small letter at (1, 2, 0).
  lineUp(small, CenteredCompleteAttachPoint, {Vector2(small.LetterOffsetActivityComplete), 0}, Vector3(1));
  lineUp(animal, RightCompleteAttachPoint, animal.LetterOffsetActivityComplete, animal.Owner().LocalScale());

  // The three covers turn opaque before the shared one clears, so each figure stays hidden until
  // its own cover fades.
  for (auto& cover : {UppercaseFader, LowercaseFader, AnimalFader}) FadeMaterial(*cover, 1, 0s);
  FadeMaterial(*Fader, 0, 0s);
}

Routine PaintCanvas::PlayOutro() {
  ShowVoxlings(LeftOutroAttach, RightOutroAttach, "Outro");
  PlaySound("SFX_Outro");
  MainOutroAnimator->SetTrigger("Play");
  // Tags in the main animation set the pace: the small letter starts its outro first, then the
  // capital.
  co_yield Common::UntilTag(MainOutroAnimator, "PlayLower");
  LowercaseOutroAnimator->SetTrigger("Outro");
  co_yield Common::UntilTag(MainOutroAnimator, "PlayUpper");
  UppercaseOutroAnimator->SetTrigger("Outro");
  co_yield Common::UntilTag(MainOutroAnimator, "Finished");
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
