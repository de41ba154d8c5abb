/*
 * Plays what follows an answer in the boss level, as coroutines that yield each spoken line or
 * wait before the next step. CommonWASequence enters through MidRoundChime and ExplainOnePair, or
 * through RunHelp, while CorrectAnswerSequence picks the full chime or the review without points.
 * The review and the second help walk _flippers and skip a pair that HasChimed reports as gone.
 * The help ends by handing the turn back through _touches, so a step added after that call would
 * run while the child can already act.
 */
#include "games/slime-machine/levels/BossGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

Routine BossGameplayController::Recite(Creatures voxlings, bool onset) {
  for (auto& voxling : voxlings) co_yield IPinballMachineController::SayInRecital(voxling, onset);
}

// They take hands, hear that they belong together, and cheer.
Routine BossGameplayController::Confirm(Creatures pair, std::string line) {
  LineUp(pair);
  // The first of the pair answers for both; a pair that is linked already doesn't start the
  // animation again.
  if (!pair.front()->IsLinked())
    for (auto& voxling : pair) voxling->PlayLinkAnimation(true);
  co_yield _stage->Say(line);
  Cheer(pair);
}

// Chimes

Routine BossGameplayController::RoundEndChimeAndSlimeSequence() {
  auto& lines = Lines();
  // Taken before anything moves, since PairOn reads the triggers: left is places 1 and 2, right is
  // 3 and 4, so the list of all four runs from left to right.
  auto left = PairOn(_flippers[0]), right = PairOn(_flippers[1]);
  Creatures all{left[0], left[1], right[0], right[1]};
  auto odd = Board().OnSeat();
  co_yield 0.5s;
  co_yield Recite(left, /*onset=*/false);
  co_yield Confirm(left, _stage->ByKind(lines.Theyrhyme, lines.Thesewordsstartwiththesamesound));
  co_yield _stage->Say(lines.And);
  co_yield Recite(right, /*onset=*/false);
  co_yield Confirm(right, _stage->ByKind(lines.Theyrhymeemphasized, lines.Theystartwiththesamesoundcomparisons));
  odd->LookAt(left[0]->FaceTransform());
  LineUp(all);
  co_yield _stage->Say(lines.Timeforachime);
  co_yield LaunchVoxlingsToChimeFull();

  for (auto& side : _flippers) Machine().Move(side.Reset);
  _stage->PlaySound(Sfx().Blobtimeflipperlift);
  TriggerAll(all, ExitTrigger);
  Machine().Move(Door_HalfOpen, Sfx().Swiveldoor);
  _stage->PlayHops(2s, 12, 2, 0.25s);
  World().CameraSetSlimePan(true);
  _stage->PlaySound(lines.Andslime);
  odd->ResetFace();
  co_yield Machine().DunkInSlime(odd, {});
  co_yield CloseAndCongratulate();
}

Routine BossGameplayController::LaunchVoxlingsToChimeFull() {
  for (auto trigger : {Shelf_In, ShadowInTrigger, LeftLever2Flip, RightLever2Flip}) Machine().Move(trigger);
  World().SetCameraChimePan(true);
  _stage->PlaySound(Sfx().Blobtimeflipperlift);
  _stage->PlaySound(Sfx().Voxlingsholdhands2);
  // Launches the creatures place by place; the wait below is on the one from place 1 alone, and
  // its hit stands for both rays.
  for (int number = 1; number <= TriggerCount; ++number) Machine().LaunchToChime(Board().OnTrigger(number));
  co_yield Machine().AwaitChime(Board().OnTrigger(1), SunHit4voxlingsTrigger, /*lightsTwoRays=*/true);
}

// The pair leaves, but keeps its slots, so that the button still counts it.
Routine BossGameplayController::MidRoundChime(Flipper side) {
  auto pair = PairOn(side);
  Machine().Move(Shelf_In);
  // CorrectAnswerSequence later turns this flag into the one ray of a round with a mistake.
  _gotPartialCredit = true;
  _score->AddPartialCredit();
  co_yield Recite(pair, /*onset=*/false);
  co_yield Confirm(pair, _stage->ByKind(Lines().Theyrhyme, Lines().Theystartwiththesamesound));
  // Confirm lined them up without an offset. First - 1 is the number of places to the left of the
  // pair: 0 for the left flipper, 2 for the right.
  LineUp(pair, side.First - 1);
  co_yield _stage->Say(Lines().Yougotachime);

  for (auto& voxling : pair) Machine().LaunchToChime(voxling);
  Machine().Move(side.Flip, Sfx().Blobtimeflipperlift);
  _stage->PlaySound(Sfx().Voxlingsholdhands2);
  World().SetCameraChimePan(true);
  co_yield Machine().AwaitChime(pair.front(), Sun_Hit);

  Machine().Move(side.Reset, Sfx().Blobtimeflipperlift);
  TriggerAll(pair, ExitTrigger);
  for (auto& voxling : pair) {
    voxling->SetColliderEnabled(false);
    // From here on HasChimed is true for this side, as the creature still counts as standing on
    // the inner trigger. Later answers then neither record nor explain the pair again.
    voxling->VoxlingHasExited = true;
  }
  // After a chime on the left this is trigger 3, after one on the right trigger 2: the inner place
  // of the pair still to be found.
  AllowDropsOn({Board().GetDropTargetByTriggerNumber(OtherThan(side).Inner)});
  World().SetCameraChimePan(false);
}

// The review after a wrong answer

Routine BossGameplayController::RoundEndNoPoints() {
  auto& lines = Lines();
  co_yield 0.5s;
  co_yield _stage->Say(lines.Listen);
  // Meant for the first pair reviewed; the loop swaps in the comparing line for a second one. If a
  // pair has chimed before, this is the only one heard.
  auto line = _stage->ByKind(lines.Theyrhyme, lines.Theystartwiththesamesoundfast);
  for (auto& side : _flippers) {
    if (HasChimed(side)) continue;
    Lights().TurnAttractOn(side.Light);
    co_yield Recite(PairOn(side), /*onset=*/false);
    co_yield Confirm(PairOn(side), line);
    Lights().TurnAttractOff(side.Light);
    co_yield _stage->Say(lines.And);
    line = _stage->ByKind(lines.Theyrhymeemphasized, lines.Theystartwiththesamesoundcomparisons);
  }
  co_yield Machine().VoxlingOnDunkReciteWord(/*onset=*/false);
  co_yield _stage->Say(lines.Doesnotrhyme, lines.Startswithadifferentsound);
  co_yield _stage->Say(lines.Trytofindallthewordsthatrhymetheveryfirsttime,
                       lines.Findthewordsthatstartwiththesamesoundtheveryfirsttime);

  Machine().Move(Door_HalfOpen, Sfx().Swiveldoor);
  co_yield Machine().FlyOff(Board().OnSeat(), Sfx().Voxlingflyoffwa);
  for (auto& side : _flippers) {
    // A chimed pair had its lever reset and its exit triggered in MidRoundChime.
    if (HasChimed(side)) continue;
    Machine().Move(side.Reset);
    LineUp(PairOn(side), side.First - 1);
    TriggerAll(PairOn(side), ExitTrigger);
  }
  _stage->PlaySound(Sfx().Blobtimeflipperlift);
  _stage->PlayHops(2.5s, 9, 2, 0.25s);
  co_yield 4.5s;
  Machine().Move(Door_Close, Sfx().Swiveldoor);
}

// The first wrong answer

// They hear that they don't belong together, and step apart.
Routine BossGameplayController::Refute(Flipper side, std::string verdict, std::string ifRhyming) {
  auto pair = PairOn(side);
  co_yield _stage->Say(verdict);
  Separate({pair[0]}, pair[1]);
  co_yield 1s;
  co_yield _stage->Say(ifRhyming, "");
}

// Inner - Outer gives the direction: 2 - 1 = 1 on the left flipper, 3 - 4 = -1 on the right.
void BossGameplayController::StepBack(const Flipper& side) {
  Board().OnTrigger(side.Outer)->StepAside(side.Inner - side.Outer);
}

// Runs right after MidRoundChime for the other pair, which must be wrong, as two right pairs would
// have left the odd word on the seat. The side is passed by value, so the coroutine keeps its own
// copy across the waits.
Routine BossGameplayController::ExplainOnePair(Flipper side) {
  auto& lines = Lines();
  Machine().Move(Door_HalfOpen, Sfx().Swiveldoor);
  co_yield 1s;
  Lights().TurnAttractOn(side.Light);
  co_yield _stage->Say(lines.Listentotheendingsoundswhisper, lines.Listentothestartingsoundswhisper);
  co_yield Recite(PairOn(side), /*onset=*/true);
  Lights().TurnAttractOff(side.Light);
  co_yield Refute(side, _stage->ByKind(lines.Theyendwiththedifferentsounds, lines.Theystartwithdifferentsounds),
                  lines.Sotheydontrhyme);

  Machine().Move(Door_Close, Sfx().Swiveldoor);
  // The inner creature and the one on the seat go home to be sorted again; the outer one holds the
  // given word and keeps its place.
  Board().OnTrigger(side.Inner)->JumpToHomeLocator();
  Board().OnSeat()->JumpToHomeLocator();
  co_yield _stage->Say(lines.Letstrytheseagain);
  StepBack(side);
  _touches->LetChildSort(InactivityState::WA1Idle);
}

// Calls both pairs wrong. That holds at the first wrong answer, because CommonWASequence sends one
// with a right pair to MidRoundChime instead. Each inner creature goes home only after its pair
// was recited and refuted, as PairOn looks at the triggers anew each time.
Routine BossGameplayController::WA1Sequence() {
  auto& lines = Lines();
  auto left = _flippers[0], right = _flippers[1];
  auto whisper =
      Round().IsRhymingRound() ? lines.Listentotheendingsoundswhisper : lines.Listentothestartingsoundswhisper;
  co_yield 0.5s;
  ReportFeedback(whisper);
  Lights().TurnAttractOn(FlipperLeft);
  co_yield _stage->Say(whisper);
  co_yield Recite(PairOn(left), /*onset=*/true);
  co_yield Refute(left,
                  _stage->ByKind(lines.Theseendwithdifferentsounds, lines.Thesewordsstartwithdifferentsoundsemphasized),
                  lines.Sotheydontrhyme);
  Lights().TurnAttractOff(FlipperLeft);
  Board().OnTrigger(left.Inner)->JumpToHomeLocator();

  Lights().TurnAttractOn(FlipperRight);
  co_yield _stage->Say(lines.And);
  co_yield Recite(PairOn(right), /*onset=*/true);
  co_yield Refute(right, _stage->ByKind(lines.Theyendwiththedifferentsounds, lines.Theystartwithdifferentsoundsalt),
                  lines.Sotheydontrhymeeither);
  Lights().TurnAttractOff(FlipperRight);
  Board().OnTrigger(right.Inner)->JumpToHomeLocator();
  Board().OnSeat()->JumpToHomeLocator();

  co_yield _stage->Say(lines.Tryagain);
  for (auto& side : _flippers) StepBack(side);
  _touches->LetChildSort(InactivityState::WA1Immediate);
}

// The second wrong answer

Routine BossGameplayController::WA2Sequence() {
  auto line =
      Round().IsRhymingRound() ? Lines().Theyendwiththesamesounds : Lines().Theystartwiththesamesoundcomparisons;
  co_yield 1s;
  ReportFeedback(line);
  // Wrong inner creatures leave both flippers before any guidance starts, so two partners that
  // were swapped don't stand in each other's way. A right pair stays, and is just confirmed below.
  for (auto& side : _flippers)
    if (!HasChimed(side) && !IsRight(side)) Board().OnTrigger(side.Inner)->JumpToHomeLocator();
  co_yield 1s;
  for (auto& side : _flippers)
    if (!HasChimed(side)) co_yield GuidePartner(side, line);

  // Both pairs are complete by now, so the odd word is the last that can be out of place. Once it
  // sits on the seat, the child has only the check mark left to tap.
  if (auto odd = SayerOf(Round().CurrentDistractor()); odd != Board().OnSeat()) {
    odd->JumpToSlimeSpot();
    co_yield 1s;
  }
  _touches->OfferCheckMark();
}

Routine BossGameplayController::GuidePartner(Flipper side, std::string line) {
  // The partner is looked up by its word, since a wrong answer may have left it anywhere; the
  // given word is found by its place.
  auto partner = SayerOf(PartnerWord(side)), shown = Board().OnTrigger(side.Outer);
  // Keeps the pair in order from left to right: on the left flipper (First 1, Inner 2) the given
  // word comes first, on the right one (First 3, Inner 3) the partner does.
  auto pair = side.Inner == side.First ? Creatures{partner, shown} : Creatures{shown, partner};
  co_yield Recite(pair, /*onset=*/true);
  // A pair that was right in the child's answer already stands in place, so there is nothing to
  // drag.
  if (!side.WasFoundRight) {
    co_yield _stage->Say(line);
    co_yield _stage->Say(Lines().Sotheyrhymebackup, "");
    co_yield GuideOnto(partner, Board().GetDropTargetByTriggerNumber(side.Inner), side.Light, /*leaveOn=*/false);
  }
  co_yield Confirm(pair, _stage->ByKind(Lines().Theyrhyme, Lines().Theystartwiththesamesound));
  LineUp(pair, side.First - 1);
  co_yield 1s;
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
