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
  _currentPointerPainter->LockUppercaseTrace();
  co_yield 0.3s;
  _uppercasePainter->FadeOut(/*instant=*/false);
  co_yield 1s;

  _uppercasePainter->Owner().SetParent(_leftAttachPoint, Keep::LocalPose);
  _animalPainter->Owner().SetLocalPosition(_animalPainter->LetterOffset);
  _animalPainter->Owner().SetActive(true);
  _uppercasePainter->FadeIn();
  PlayLetterAppearParticles();
  co_yield 1s;

  TurnTo(_animalPainter);
  _animalPainter->SetupStroke();
  co_yield Say(AnimalQuestion(*_animalPainter), 0.2s);

  RestartTimer();
  _animalHelpingHandTracer->BeginTrace();
  _animalPainter->SetPaintingEnabled(true);
  co_yield Say("narr_color_here_to_find_out");
  RestartTimer();
}

Routine PaintCanvas::FinishAnimalTrace() {
  RestartTimer();
  co_yield Say("sfx_hero_animal_reveal", 0.4s);
  co_yield Say("narr_animal_" + _animalPainter->LetterAnimal, 0.2s);

  PlaySound("SFX_HeroAnimal_" + ToUpper(Letter()));
  UppercaseReactAnimator->SetTrigger("React");
  _animalPainter->PlayHeroAnimalAnimation();
  RestartTimer();
  co_yield 3.5s;

  RestartTimer();
  PlayColorPatternParticles();
  _uppercasePainter->SwapToSolidAnimalColor();
  co_yield 1.5s;
  RestartTimer();
  co_yield Say("narr_letter_" + Letter(), 1.3s);
  _animalPainter->FadeOut(/*instant=*/false);
  co_yield 1.2s;

  _animalPainter->Owner().SetActive(false);
  _uppercasePainter->Owner().SetActive(false);
  _reporter->EndRound({AnimalRound, 0, _animalPainter->LetterAnimal},
                      {_voxlingMover->InvalidAttempts, /*Attempts=*/0, _voxlingMover->TotalAttempts > 3});
  _routineService->Run(SetupLowercaseTrace());
}

// The small letter

Routine PaintCanvas::SetupLowercaseTrace() {
  RestartTimer();
  CurrentTraceState = TraceStates::TraceSolid;
  TurnTo(_lowercasePainter);
  _lowercasePainter->FadeOut(/*instant=*/true);
  _lowercasePainter->Owner().SetActive(true);
  _lowercasePainter->FadeIn();
  PlayLetterAppearParticles();
  co_yield 1.3s;

  RoundCounter = 1;
  _reporter->StartRound({LetterRound, RoundCounter, Letter()}, _lowercasePainter->StrokesRequired);
  co_yield 0.5s;
  co_yield Say("narr_letter_lowercase_" + Letter());
  RestartTimer();
  co_yield 1s;
  _lowercasePainter->SetupStroke();
}

// All three together

Routine PaintCanvas::ActivityCompleteSequence() {
  _inactivityService->PauseTimer(true);
  int mistakes = _voxlingMover->InvalidAttempts;
  _reporter->EndRound({LetterRound, RoundCounter, Letter()},
                      {mistakes, _voxlingMover->TotalAttempts, /*UsedScaffolding=*/mistakes > 0});
  for (auto& painter : {_uppercasePainter, _lowercasePainter, _animalPainter}) painter->SetPaintingEnabled(false);
  _uppercasePainter->SwapToSolidAnimalColor();
  _lowercasePainter->SwapToSolidAnimalColor();
  _uppercasePainter->FadeOut(/*instant=*/false);
  co_yield 1s;
  co_yield Say("narr_you_did_it");

  LineUpForFinale();
  FadeMaterial(*UppercaseFader, 0, 1s);
  PlayLetterAppearParticles(_uppercasePainter);
  co_yield 1.5s;
  co_yield Say("narr_letter_" + Letter(), 0.2s);

  FadeMaterial(*LowercaseFader, 0, 1s);
  PlayLetterAppearParticles(_lowercasePainter);
  co_yield 1.5s;
  co_yield Say("narr_letter_" + Letter(), 0.2s);

  FadeMaterial(*AnimalFader, 0, 1s);
  co_yield 1s;
  co_yield Say("narr_animal_" + _currentPointerPainter->LetterAnimal, 0.3s);
  _animalPainter->PlayHeroAnimalAnimation();
  co_yield Say("SFX_HeroAnimal_" + ToUpper(Letter()), 2s);

  co_yield PlayOutro();
  _learningAnalyticsService->LogEndActivity(GameEndType::Complete, 1);
  MainGameplayController->GameEnd(GameEndType::Complete);
  Log::Info("Game ends here.");
}

// Each behind its own cover.
void PaintCanvas::LineUpForFinale() {
  auto lineUp = [](PointerPainter& painter, Place place, Vector3 position, Vector3 usualScale) {
    painter.Owner().SetParent(place, Keep::LocalPose);
    painter.Owner().SetLocalPosition(position);
    painter.Owner().SetLocalScale(painter.LetterScaleOffset == Vector3(0) ? usualScale : painter.LetterScaleOffset);
    painter.Owner().SetActive(true);
  };
  auto &capital = *_uppercasePainter, &small = *_lowercasePainter, &animal = *_animalPainter;
  lineUp(capital, _leftCompleteAttachPoint, capital.Owner().LocalPosition(), Vector3(1));
  lineUp(small, _centeredCompleteAttachPoint, {Vector2(small.LetterOffsetActivityComplete), 0}, Vector3(1));
  lineUp(animal, _rightCompleteAttachPoint, animal.LetterOffsetActivityComplete, animal.Owner().LocalScale());

  for (auto& cover : {UppercaseFader, LowercaseFader, AnimalFader}) FadeMaterial(*cover, 1, 0s);
  FadeMaterial(*Fader, 0, 0s);
}

Routine PaintCanvas::PlayOutro() {
  ShowVoxlings(LeftOutroAttach, RightOutroAttach, "Outro");
  PlaySound("SFX_Outro");
  MainOutroAnimator->SetTrigger("Play");
  co_yield Common::UntilTag(MainOutroAnimator, "PlayLower");
  LowercaseOutroAnimator->SetTrigger("Outro");
  co_yield Common::UntilTag(MainOutroAnimator, "PlayUpper");
  UppercaseOutroAnimator->SetTrigger("Outro");
  co_yield Common::UntilTag(MainOutroAnimator, "Finished");
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
