#include "games/slime-machine/levels/LevelOneGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// After this help the word can only reach its right place, so there is no second.
Routine LevelOneGameplayController::WA1Sequence() {
  auto whisper =
      Round().IsRhymingRound() ? Lines().Listentotheendingsoundswhisper : Lines().Listentothebeginningsoundswhisper;
  ReportFeedback(whisper);
  if (Matches()) {
    LightUp(SlimeSeat);
  } else {
    LightUp(FlipperLeft);
    LightUp(FlipperRight);
  }
  co_yield Say(whisper);
  co_yield Matches() ? GuideToFlipper() : GuideToSlime();
  OfferCheckMark();
}

Routine LevelOneGameplayController::GuideToFlipper() {
  auto& lines = Lines();
  co_yield Machine().VoxlingOnDunkReciteWord(/*onset=*/true);
  LightOff(SlimeSeat);
  co_yield HearTheFlippers(/*onset=*/true);
  co_yield Say(lines.Theyendwiththesamesounds, lines.Theydostartwiththesamesound);
  co_yield Say(lines.Sotheyrhymebackup, "");

  Expect(InactivityState::WA1Immediate);
  Machine().TurnAttractOn(_triggerIndex > 2 ? FlipperRight : FlipperLeft, {.Type = Telephone, .LeaveOn = true});
  ShowTheWay(_targetVoxling, NextTrigger());
  co_yield UntilIn(_targetVoxling, NextTrigger());

  EndGuidance();
  LockAllInput();
  StopSounds({lines.Dragthiswordtotheflipper});
  Chain().push_back(_targetVoxling);
  co_yield 0.5s;
}

Routine LevelOneGameplayController::GuideToSlime() {
  auto& lines = Lines();
  co_yield Machine().ChainedVoxlingsReciteWords(/*onset=*/true);
  co_yield _targetVoxling->PlayWord(/*onset=*/true) + 1s;
  LightOff(FlipperLeft);
  LightOff(FlipperRight);
  co_yield Say(Format(lines.Wordformat, _targetVoxling->SoundId));
  co_yield Say(lines.Endswithdifferentsounds, lines.Startswithadifferentsound);

  Separate(Chain(), _targetVoxling);
  _targetVoxling->LookAt(Anchor()->Transform());
  if (Round().IsRhymingRound())
    co_yield Say(lines.Soitdoesntrhyme);
  else
    co_yield 1.5s;
  _targetVoxling->ResetFace();

  Expect(InactivityState::WA1Immediate);
  Run(DelayedFlipperAttract(SlimeSeat, 1.75s), Tags::DelayedFlipperAttract);
  ShowTheWay(_targetVoxling, Machine().Seat());
  co_yield UntilIn(_targetVoxling, Machine().Seat());

  for (auto& voxling : Chain()) Shift(voxling, +1);
  EndGuidance();
  LockAllInput();
  StopSounds({DragToSlimeLine()});
  co_yield 1s;
}

std::string LevelOneGameplayController::DragToSlimeLine() const {
  return ByKind(Lines().Dragthewordthatdoesntrhymetotheslime,
                Lines().Dragthewordthatdoesntstartwiththesamesoundtotheslimeseat);
}

// Prompts

IPromise<> LevelOneGameplayController::WA0InactivitySequence() {
  auto question = ByKind(Lines().Doesitrhyme, Lines().Samestartingsound);
  if (question.empty()) return Promise<>::Resolved();
  FlashBothChoices();
  return Prompt({question, Lines().Orshouldweslime});
}

IPromise<> LevelOneGameplayController::WA1InactivitySequence() {
  auto& toFlipper = Lines().Dragthiswordtotheflipper;
  return Prompt({Matches() ? ByKind(toFlipper, toFlipper) : DragToSlimeLine()});
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
