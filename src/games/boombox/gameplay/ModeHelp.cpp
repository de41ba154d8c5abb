#include "games/boombox/gameplay/ModeController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

Routine ModeController::IncorrectAnswerSequence() {
  _scoreService->AddWrongAttempt();
  ++WaLevel;
  RecordAttempt();
  co_yield 0.5s;
  co_yield SoundOutBoxes();
  Machine().Playspeakers(/*on=*/true, /*isCorrect=*/false);
  co_yield 1s;
  Machine().Playspeakers(/*on=*/false, /*isCorrect=*/true);
  _stage->PlaySound(Settings->VoxlingEmoteKeys.Gasp);
  co_yield ExpressOneByOne(VoxlingExpression::Aghast);
  co_yield 0.5s;

  if (WaLevel == 1) {
    ReportFeedback(Lines().ThoseSoundsDontMakeTheWord);
    co_yield FirstHelp();
    HandControlToChild();
    StartQuestion();
  } else if (WaLevel == 2) {
    ReportFeedback(Lines().TheSoundsWeStartedWithWere);
    co_yield SecondHelp();
    StartSecondQuestion();
    HandControlToChild();
  } else {
    ReportFeedback(Lines().UhOh);
    co_yield ThirdHelp();
  }
  _gameRoutineService->Run(ExpressOneByOne(VoxlingExpression::Idle));
}

void ModeController::ReportFeedback(const std::string& line) { _reporter->Feedback(Format("WAF_{0}", line), WaLevel); }

// The word is shown sound by sound, and the hand leads the child to it.
Routine ModeController::ThirdHelp() {
  co_yield _stage->Say(Lines().UhOh, 1s);
  co_yield Disappointment();
  co_yield HomeJump();
  auto wrongVoxling = FindWrongVoxling();
  if (!wrongVoxling) {
    StartSecondQuestion();
    HandControlToChild();
    co_return;
  }

  co_yield _stage->Say(Lines().HereAreTheSoundsInTheWord, 2.5s);
  co_yield SayCardWord();
  for (auto& voxling : Slots().InBoxes())
    if (voxling != wrongVoxling) co_yield SoundOut(voxling->SlotOccupied());
  co_yield 0.5s;
  co_yield _stage->Say(Lines().ButThe, 1.25s);
  co_yield SoundOut(wrongVoxling->SlotOccupied());
  co_yield _stage->Say(Lines().IsNotASoundInTheWord, 2.5s);
  co_yield SayCardWord();
  wrongVoxling->PlayExpression(VoxlingExpression::Aghast);
  co_yield 1s;

  co_yield LeadToAnswer(wrongVoxling);
  co_yield _stage->Say(Lines().TapTheCheckmarkButton, 1.5s);
  PointAtDoneButton();
}

Routine ModeController::ExpressOneByOne(VoxlingExpression expression) {
  auto voxlings = Slots().All();
  CollectionUtilities::Shuffle(voxlings);
  for (auto& voxling : voxlings) {
    voxling->PlayExpression(expression);
    co_yield 0.15s;
  }
}

// The done button stays off, whatever the slots then hold.
Routine ModeController::HomeJump() {
  for (auto& voxling : Slots().All())
    if (voxling->IsDisplaced() && BracesForHomeJump(*voxling)) voxling->PlayExpression(VoxlingExpression::PhonemeJump);
  co_yield 0.4s;
  Slots().SendHome(World().GetDefaultVoxlingsArray());
  _reporter->AnswerTakenBack(Slots().Answer());
  co_yield 0s;
  co_yield 0s;
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
