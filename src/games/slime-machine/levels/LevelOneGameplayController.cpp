/*
 * Leads each round from the door to its ending, with the chain of creatures as the state that
 * lasts between rounds. RoundIntroSequence decides whether the anchor changes, fetches the target
 * and offers the knob. StartRoundIntro seats the target, asks the question and opens the drops;
 * CorrectAnswerSequence records the answer, adds a matching target to the chain, plays an ending
 * and calls GoOn. Chain() refers to the list held by _voxlings, so a change made here is seen
 * there too. Its length decides the next trigger, the levers that flip and the sun animation to
 * wait for.
 */
#include "games/slime-machine/levels/LevelOneGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

Words LevelOneGameplayController::ChainedWords() const {
  Words words;
  for (auto& voxling : Chain()) words.push_back(voxling->SoundId);
  return words;
}

// A matching target goes to the end of the chain's words, another one into the field of its own.
// With cat on the flipper, the target hat gives {cat, hat}, while dog gives {cat} and dog. The
// chain must not contain the target yet.
LearningEvents::AnyValue LevelOneGameplayController::CorrectAnswer() const {
  auto words = ChainedWords();
  if (!Matches()) return AnswerConfigurationNonBoss{words, Round().CurrentTargetWord()};
  words.push_back(Round().CurrentTargetWord());
  return AnswerConfigurationNonBoss{words, ""};
}

bool LevelOneGameplayController::IsAnswerRight() const {
  return Matches() ? Board().TargetVoxlingInRhymeZone() : Board().TargetVoxlingInSlimeZone();
}

// The start of a round

Routine LevelOneGameplayController::RoundIntroSequence() {
  co_yield 0.5s;

  bool isFirst = Round().CurrentRoundIndex() == 0;
  // The first round has to be tested first: BeginNewSet hasn't filled the chain yet, and Anchor()
  // takes its front.
  bool changedSet = isFirst || Anchor()->SoundId != Round().CurrentAnchorWord();
  // Has to finish while the chain still holds the old creatures, as BeginNewSet replaces them.
  if (changedSet && !isFirst) co_yield SendOldSetHome();
  if (changedSet) BeginNewSet();
  if (!changedSet && !Round().IsTutorialRound()) _stage->PlaySound(Lines().Keepgoing);

  // Member 0 of a set is its anchor, so the count goes up before it is used: the first target is
  // member 1, the next one member 2.
  _targetVoxling = World().MemberOfGroup(_set, ++_targetsOfSet);
  // The target has index 0 at the door, either alone or as one of two; in the second case
  // BeginNewSet has brought the anchor as index 1.
  _voxlings->BringToDoor(_targetVoxling, 0, changedSet ? 2 : 1, Board().GetDropTargetByShelfNumber(2));
  if (!changedSet) _voxlings->Watch(_targetVoxling);
  co_yield Machine().OpenDoor();

  if (changedSet) {
    Machine().SendToTube({Anchor(), _targetVoxling});
    _stage->PlayHops(1s, 7, 2, 0.5s);
  } else {
    _stage->PlayDelayedSound(Sfx().Voxlingemoteamazed, 0.5s);
    Machine().SendToTube({_targetVoxling});
    _stage->PlayHops(2.25s, 7, 1, 0.25s);
  }
  // The knob is offered only once the target carries this tag, so the child can't launch it too
  // early.
  co_yield _targetVoxling->Until(ReadyToLaunchTag);
  if (isFirst) Log::Info("Playing Music - {0}", Sfx().Bgmusic);
  OfferKnob();
}

Routine LevelOneGameplayController::SendOldSetHome() {
  co_yield _stage->Say(Lines().Letsrhymewithnewwords, Lines().Letsplaywithnewwords);
  Machine().Move(Door_HalfOpen, Sfx().Swiveldoor);
  Machine().Move(LeftLeverResetTrigger, Sfx().Blobtimeflipperlift);
  // The third place is the first on the right flipper, so that lever was flipped only for a chain
  // longer than 2.
  if (Chain().size() > 2) Machine().Move(RightLeverResetTrigger);
  TriggerAll(Chain(), ExitTrigger);
  co_yield 4s;
  Machine().Move(Door_Close, Sfx().Swiveldoor);
  co_yield 1s;
}

void LevelOneGameplayController::BeginNewSet() {
  _voxlings->SendAway();
  // _set starts at -1, so the first call takes set 0. The anchor becomes the whole chain, and the
  // count below starts again for its targets.
  Chain() = {World().MemberOfGroup(++_set, 0)};
  _targetsOfSet = 0;
  _voxlings->BringToDoor(Anchor(), 1, 2, Board().GetDropTargetByTriggerNumber(1));
}

// The question

// The target has landed in the middle of the shelf, but counts as on its first place.
void LevelOneGameplayController::SeatAndReport(int index) {
  Board().GetDropTargetByName(DropTargetNames::Anchor)->AddVoxling(Anchor(), Seating::Quietly());
  Board().GetDropTargetByName(DropTargetNames::Shelf1)->AddVoxling(_targetVoxling, Seating::Quietly());
  Anchor()->SetVoxlingWord(Round().CurrentAnchorWord());
  _targetVoxling->SetVoxlingWord(Round().CurrentTargetWord());
  ReportRoundStart(index, {{"shown_value", ChainedWords()}});
}

Routine LevelOneGameplayController::HearTheFlippers(bool onset) {
  Lights().TurnAttractOn(FlipperLeft);
  // NextPlace is one more than the length of the chain: 2 creatures give 3 and light the left
  // flipper alone, 3 creatures give 4 and light both.
  if (NextPlace() > 3) Lights().TurnAttractOn(FlipperRight);
  co_yield Machine().VoxlingsOnTriggerReciteWords(onset);
  Lights().TurnAttractOff(FlipperLeft);
  Lights().TurnAttractOff(FlipperRight);
}

// On full flippers it would push the last of the chain away.
void LevelOneGameplayController::AllowDrops(Slots targets) {
  NextTrigger()->SetColliderType(ColliderTypes::Big);
  Board().GetDropTargetByShelfNumber(1)->SetColliderType(ColliderTypes::Big);
  // The shelves and the seat remain as targets even then. The list is a copy, so the caller's
  // slots are untouched.
  if (NextPlace() > TriggerCount) std::erase(targets, NextTrigger());
  Anchor()->SetTargets(Board().AnchorDropTargets());
  _targetVoxling->SetTargets(std::move(targets));
}

Routine LevelOneGameplayController::StartRoundIntro() {
  // Tutorial rounds are taken off, so the reported index counts from the first real round: after 2
  // tutorial rounds, round index 3 is reported as 1.
  SeatAndReport(Round().CurrentRoundIndex() - _numOfTutorialRoundsDone);
  co_yield _stage->Say(Lines().Listen);
  co_yield HearTheFlippers(/*onset=*/false);
  co_yield 0.5s;
  co_yield Machine().VoxlingsOnShelfReciteWords(/*onset=*/false);

  FlashBothChoices();
  // The gaze keeps time with FlashBothChoices: the flipper at once, the seat after 1.5s, for 0.75s
  // each, while the question is being spoken.
  _voxlings->LookAt(Machine().View()->LeftFlipperLocator, {}, 0.75s);
  _voxlings->LookAt(Machine().View()->SlimeSeatLocator, 1.5s, 0.75s);
  co_yield _stage->Say(Round().IsRhymingRound() ? Lines().Doesitrhyme : Lines().Samestartingsound);
  // Not yielded, so the drops open while this second half of the question is still playing.
  _stage->PlaySound(Lines().Orshouldweslime);

  auto shelves = Board().Shelves();
  AllowDrops({NextTrigger(), shelves[0], shelves[1], shelves[2], Board().Seat()});
  _touches->LetChildSort(InactivityState::WA0Idle);
  Anchor()->OnlyAllowTapping = true;
}

void LevelOneGameplayController::FlashBothChoices() {
  Lights().Flash(FlipperLeft, {}, 0.75s);
  Lights().Flash(FlipperRight, {}, 0.75s);
  Lights().Flash(SlimeSeat, 1.5s, 0.75s);
}

// The right answer

Routine LevelOneGameplayController::CorrectAnswerSequence() {
  int mistakes = _score->WALevel();
  // Must come before the push below: CorrectAnswer appends a matching target to the chain's words
  // itself, and would list it twice afterwards.
  _score->AddAnswered({CorrectAnswer()});
  if (Matches()) Chain().push_back(_targetVoxling);
  // The target has joined by now if it matches, so the count includes it.
  for (auto& voxling : Chain()) voxling->SetInt(VoxlingCountInt, static_cast<int>(Chain().size()));
  // Positions count from 0, so the creature on trigger 3 gets 2. Empty triggers are passed over.
  for (int number = 1; number <= TriggerCount; ++number)
    if (auto voxling = Board().OnTrigger(number)) voxling->SetInt(VoxlingPositionInt, number - 1);

  // Tested before the mistakes, so a bonus round keeps its own ending whatever went wrong in it.
  if (Round().IsBonusRound()) {
    co_yield CorrectAnswerBonusSequence();
  } else if (mistakes > 0) {
    co_yield RoundEndNoPoints();
  } else {
    co_yield Matches() ? RoundEndChimeSequence() : RoundEndSlimeSequence();
    // Asked after the ending, since the chime in it may have earned the ray that makes the total
    // 1.
    if (Machine().Meter().GetTotalSunrays() == 1) co_yield ExplainFirstSunbeam();
  }

  _reporter->RoundEnded(UnitName(), Round().CurrentRoundIndex(), mistakes == 0, mistakes > 0, mistakes + 1);
  _score->PopulateEndActivityRoundData();
  // A matching target stays in the chain for the next rounds, where it may be tapped but not
  // dragged off.
  _targetVoxling->OnlyAllowTapping = true;
  GoOn();
}

Routine LevelOneGameplayController::RoundEndChimeSequence() {
  co_yield 0.5s;
  co_yield Machine().VoxlingsOnTriggerReciteWords(/*onset=*/false);
  _voxlings->LinkChain();
  co_yield _stage->Say(Lines().Theyrhyme, Lines().Theystartwiththesamesoundfast);
  co_yield _stage->Say(Lines().Timeforachime);
  co_yield LaunchVoxlingsToChime();
  co_yield _stage->Say(_stage->GetNarratorCongratsAudio());
}

// A tutorial has explained the words already, and goes straight to the dunk.
Routine LevelOneGameplayController::RoundEndSlimeSequence() {
  bool isTutorial = Round().IsTutorialRound();
  co_yield 0.5s;
  if (!isTutorial) {
    co_yield Machine().VoxlingsOnTriggerReciteWords(/*onset=*/false);
    co_yield _stage->Say(Lines().Theyrhyme, Lines().Theystartwiththesamesoundfast);
    TriggerAll(Chain(), CATrigger);
    co_yield _stage->Say(Sfx().Voxlingscheerinair);
    co_yield _stage->Say(Lines().And);
    co_yield _stage->Say(Format(Lines().Wordformat, Board().Seat()->Word()));
    co_yield _stage->Say(Lines().Doesntrhyme, Lines().Startswithadifferentsound);
  }

  World().CameraSetSlimePan(true);
  _stage->PlaySound(_stage->ByKind(Lines().Timeforslime, Lines().Slipperblobtimealt2));
  auto voxlingOnSlime = Board().OnSeat();
  if (voxlingOnSlime) _voxlings->Watch(voxlingOnSlime);
  // Handed to the dunk to be called later, on exiting, so it holds a Ref to the controller instead
  // of a bare this.
  auto openDoor = [self = Ref(this)] { self->Machine().Move(Door_HalfOpen, self->Sfx().Swiveldoor); };
  co_yield Machine().DunkInSlime(voxlingOnSlime,
                                 {.Gasps = !isTutorial, .RaisesSeat = isTutorial, .OnExiting = openDoor});

  World().CameraSetSlimePan(false);
  Machine().Move(Door_Close, Sfx().Swiveldoor);
  _voxlings->ResetLookAt();
  if (!isTutorial) {
    Machine().Move(DunkShelf_Up);
    co_yield _stage->Say(_stage->GetNarratorCongratsAudio());
  }
  // The target didn't match and so never joined the chain; the creatures on the flippers fly
  // without it, after a tutorial round too.
  co_yield RoundEndSubsequentChimeSequence();
}

Routine LevelOneGameplayController::RoundEndSubsequentChimeSequence() {
  co_yield _stage->Say(Lines().Andabonuschime);
  co_yield LaunchVoxlingsToChime();
  co_yield _stage->Say(_stage->GetNarratorCongratsAudio());
}

Routine LevelOneGameplayController::LaunchVoxlingsToChime() {
  // A chain of 2 flips the left lever alone. With 3 the right one flips as well and the sound for
  // three plays; with 4 that sound stays, but the wait is for the animation for four.
  auto length = Chain().size();
  Machine().Move(Shelf_In);
  Machine().Move(ShadowInTrigger);
  Machine().Move(LeftLever_Flip, Sfx().Blobtimeflipperlift);
  if (length > 2) Machine().Move(RightLeverFlipTrigger);
  _stage->PlaySound(length > 2 ? Sfx().Voxlingsholdhands3 : Sfx().Voxlingsholdhands2);
  World().SetCameraChimePan(true);
  Machine().LaunchChain();
  co_yield Machine().AwaitChime(Chain().back(), length > 3 ? SunHit4voxlingsTrigger : Sun_Hit);
}

Routine LevelOneGameplayController::ExplainFirstSunbeam() {
  auto& lines = Lines();
  // Rhyming rounds speak of sunbeams, the others of moonbeams.
  bool isDay = Round().IsRhymingRound();
  _voxlings->LookAt(Machine().View()->SunLocator);
  // Index 0 is the first ray of the meter; its extra light goes off again after the line, before
  // the light show starts.
  Machine().Meter().LightExtraBright(0, true);
  _stage->PlaySound(Format(Sfx().Sunbeamformat, 1));
  co_yield _stage->Say(isDay ? lines.Youearnedyourfirstsunbeam : lines.Youearnedyourfirstmoonbeam);
  Machine().Meter().LightExtraBright(0, false);
  Machine().Meter().RunTutorialLightShow();
  co_yield _stage->Say(isDay ? lines.Everytimeyougetachimeyouearnasunbeam
                             : lines.Everytimeyougetachimeyouearnamoonbeam);
  co_yield _stage->Say(Sfx().Allsunbeamsflash);
  co_yield _stage->Say(isDay ? lines.Lightupallthesunbeamstowinthegame : lines.Lightupallthemoonbeamstowinthegame);
  _voxlings->ResetLookAt();
}

// Follows a right answer that took more than one try. It confirms the words but doesn't call
// LaunchVoxlingsToChime, so nothing flies to the sun.
Routine LevelOneGameplayController::RoundEndNoPoints() {
  auto& lines = Lines();
  co_yield 0.5s;
  co_yield Machine().VoxlingsOnTriggerReciteWords(/*onset=*/false);
  if (Matches()) {
    _voxlings->LinkChain();
    co_yield _stage->Say(lines.Theydorhyme, lines.Theydostartwiththesamesound);
    co_yield _stage->Say(lines.Findthewordsthatrhymetheveryfirsttime,
                         lines.Findthewordsthatstartwiththesamesoundtheveryfirsttime);
    // A matching target stands on the flipper. The rest speaks of the word on the seat and lets
    // its creature fly off, so it applies only to a target that doesn't match.
    co_return;
  }
  co_yield _stage->Say(lines.Theyendwiththesamesoundssotheyrhyme, lines.Theystartwiththesamesoundcomparisons);
  co_yield _stage->Say(lines.But, lines.But);
  co_yield Machine().VoxlingOnDunkReciteWord(/*onset=*/false);
  co_yield _stage->Say(lines.Doesntrhyme, lines.Doesntstartwiththesamesound);
  _voxlings->Watch(_targetVoxling);
  co_yield _stage->Say(lines.Letsslimethiswordanothertime);
  co_yield Machine().FlyOff(Board().OnSeat(), Sfx().Slimevoxlingflyoffwa);
  _voxlings->ResetLookAt();
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
