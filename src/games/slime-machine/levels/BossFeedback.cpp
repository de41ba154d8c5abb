#include "games/slime-machine/levels/BossGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

Routine BossGameplayController::Recite(Creatures voxlings, bool onset) {
  for (auto& voxling : voxlings) co_yield IPinballMachineController::SayInRecital(voxling, onset);
}

// They take hands, hear that they belong together, and cheer.
Routine BossGameplayController::Confirm(Creatures pair, std::string line) {
  LineUp(pair);
  if (!pair.front()->IsLinked())
    for (auto& voxling : pair) voxling->PlayLinkAnimation(true);
  co_yield Say(line);
  Cheer(pair);
}

// Chimes

Routine BossGameplayController::RoundEndChimeAndSlimeSequence() {
  auto& lines = Lines();
  auto left = PairOn(_flippers[0]), right = PairOn(_flippers[1]);
  Creatures all{left[0], left[1], right[0], right[1]};
  auto odd = OnSeat();
  co_yield 0.5s;
  co_yield Recite(left, /*onset=*/false);
  co_yield Confirm(left, ByKind(lines.Theyrhyme, lines.Thesewordsstartwiththesamesound));
  co_yield Say(lines.And);
  co_yield Recite(right, /*onset=*/false);
  co_yield Confirm(right, ByKind(lines.Theyrhymeemphasized, lines.Theystartwiththesamesoundcomparisons));
  odd->LookAt(left[0]->FaceTransform());
  LineUp(all);
  co_yield Say(lines.Timeforachime);
  co_yield LaunchVoxlingsToChimeFull();

  for (auto& side : _flippers) Machine().SetTrigger(side.Reset);
  PlaySound(Sfx().Blobtimeflipperlift);
  TriggerAll(all, ExitTrigger);
  Move(Door_HalfOpen, Sfx().Swiveldoor);
  PlayHops(2s, 12, 2, 0.25s);
  World().CameraSetSlimePan(true);
  PlaySound(lines.Andslime);
  odd->ResetFace();
  co_yield DunkInSlime(odd, {});
  co_yield CloseAndCongratulate();
}

Routine BossGameplayController::LaunchVoxlingsToChimeFull() {
  for (auto trigger : {Shelf_In, ShadowInTrigger, LeftLever2Flip, RightLever2Flip}) Machine().SetTrigger(trigger);
  World().SetCameraChimePan(true);
  PlaySound(Sfx().Blobtimeflipperlift);
  PlaySound(Sfx().Voxlingsholdhands2);
  for (int number = 1; number <= TriggerCount; ++number)
    Run(WaitForVoxlingToFinishChiming(OnTrigger(number), /*changesSidesBack=*/false));
  co_yield AwaitChime(OnTrigger(1), SunHit4voxlingsTrigger, /*lightsTwoRays=*/true);
}

// The pair leaves, but keeps its slots, so that the button still counts it.
Routine BossGameplayController::MidRoundChime(Flipper side) {
  auto pair = PairOn(side);
  Machine().SetTrigger(Shelf_In);
  _gotPartialCredit = true;
  ScoreService->AddPartialCredit();
  co_yield Recite(pair, /*onset=*/false);
  co_yield Confirm(pair, ByKind(Lines().Theyrhyme, Lines().Theystartwiththesamesound));
  LineUp(pair, side.First - 1);
  co_yield Say(Lines().Yougotachime);

  for (auto& voxling : pair) Run(WaitForVoxlingToFinishChiming(voxling, /*changesSidesBack=*/false));
  Move(side.Flip, Sfx().Blobtimeflipperlift);
  PlaySound(Sfx().Voxlingsholdhands2);
  World().SetCameraChimePan(true);
  co_yield AwaitChime(pair.front(), Sun_Hit);

  Move(side.Reset, Sfx().Blobtimeflipperlift);
  TriggerAll(pair, ExitTrigger);
  for (auto& voxling : pair) {
    voxling->SetColliderEnabled(false);
    voxling->VoxlingHasExited = true;
  }
  AllowDropsOn({Machine().GetDropTargetByTriggerNumber(OtherThan(side).Inner)});
  World().SetCameraChimePan(false);
}

// The review after a wrong answer

Routine BossGameplayController::RoundEndNoPoints() {
  auto& lines = Lines();
  co_yield 0.5s;
  co_yield Say(lines.Listen);
  auto line = ByKind(lines.Theyrhyme, lines.Theystartwiththesamesoundfast);
  for (auto& side : _flippers) {
    if (HasChimed(side)) continue;
    LightUp(side.Light);
    co_yield Recite(PairOn(side), /*onset=*/false);
    co_yield Confirm(PairOn(side), line);
    LightOff(side.Light);
    co_yield Say(lines.And);
    line = ByKind(lines.Theyrhymeemphasized, lines.Theystartwiththesamesoundcomparisons);
  }
  co_yield Machine().VoxlingOnDunkReciteWord(/*onset=*/false);
  co_yield Say(lines.Doesnotrhyme, lines.Startswithadifferentsound);
  co_yield Say(lines.Trytofindallthewordsthatrhymetheveryfirsttime,
               lines.Findthewordsthatstartwiththesamesoundtheveryfirsttime);

  Move(Door_HalfOpen, Sfx().Swiveldoor);
  co_yield FlyOff(OnSeat(), Sfx().Voxlingflyoffwa);
  for (auto& side : _flippers) {
    if (HasChimed(side)) continue;
    Machine().SetTrigger(side.Reset);
    LineUp(PairOn(side), side.First - 1);
    TriggerAll(PairOn(side), ExitTrigger);
  }
  PlaySound(Sfx().Blobtimeflipperlift);
  PlayHops(2.5s, 9, 2, 0.25s);
  co_yield 4.5s;
  Move(Door_Close, Sfx().Swiveldoor);
}

// The first wrong answer

// They hear that they don't belong together, and step apart.
Routine BossGameplayController::Refute(Flipper side, std::string verdict, std::string ifRhyming) {
  auto pair = PairOn(side);
  co_yield Say(verdict);
  Separate({pair[0]}, pair[1]);
  co_yield 1s;
  co_yield Say(ifRhyming, "");
}

void BossGameplayController::StepBack(const Flipper& side) { Shift(OnTrigger(side.Outer), side.Inner - side.Outer); }

Routine BossGameplayController::ExplainOnePair(Flipper side) {
  auto& lines = Lines();
  Move(Door_HalfOpen, Sfx().Swiveldoor);
  co_yield 1s;
  LightUp(side.Light);
  co_yield Say(lines.Listentotheendingsoundswhisper, lines.Listentothestartingsoundswhisper);
  co_yield Recite(PairOn(side), /*onset=*/true);
  LightOff(side.Light);
  co_yield Refute(side, ByKind(lines.Theyendwiththedifferentsounds, lines.Theystartwithdifferentsounds),
                  lines.Sotheydontrhyme);

  Move(Door_Close, Sfx().Swiveldoor);
  OnTrigger(side.Inner)->JumpToHomeLocator();
  OnSeat()->JumpToHomeLocator();
  co_yield Say(lines.Letstrytheseagain);
  StepBack(side);
  LetChildSort(InactivityState::WA1Idle);
}

Routine BossGameplayController::WA1Sequence() {
  auto& lines = Lines();
  auto left = _flippers[0], right = _flippers[1];
  auto whisper =
      Round().IsRhymingRound() ? lines.Listentotheendingsoundswhisper : lines.Listentothestartingsoundswhisper;
  co_yield 0.5s;
  ReportFeedback(whisper);
  LightUp(FlipperLeft);
  co_yield Say(whisper);
  co_yield Recite(PairOn(left), /*onset=*/true);
  co_yield Refute(left, ByKind(lines.Theseendwithdifferentsounds, lines.Thesewordsstartwithdifferentsoundsemphasized),
                  lines.Sotheydontrhyme);
  LightOff(FlipperLeft);
  OnTrigger(left.Inner)->JumpToHomeLocator();

  LightUp(FlipperRight);
  co_yield Say(lines.And);
  co_yield Recite(PairOn(right), /*onset=*/true);
  co_yield Refute(right, ByKind(lines.Theyendwiththedifferentsounds, lines.Theystartwithdifferentsoundsalt),
                  lines.Sotheydontrhymeeither);
  LightOff(FlipperRight);
  OnTrigger(right.Inner)->JumpToHomeLocator();
  OnSeat()->JumpToHomeLocator();

  co_yield Say(lines.Tryagain);
  for (auto& side : _flippers) StepBack(side);
  LetChildSort(InactivityState::WA1Immediate);
}

// The second wrong answer

Routine BossGameplayController::WA2Sequence() {
  auto line =
      Round().IsRhymingRound() ? Lines().Theyendwiththesamesounds : Lines().Theystartwiththesamesoundcomparisons;
  co_yield 1s;
  ReportFeedback(line);
  for (auto& side : _flippers)
    if (!HasChimed(side) && !IsRight(side)) OnTrigger(side.Inner)->JumpToHomeLocator();
  co_yield 1s;
  for (auto& side : _flippers)
    if (!HasChimed(side)) co_yield GuidePartner(side, line);

  if (auto odd = SayerOf(Round().CurrentDistractor()); odd != OnSeat()) {
    odd->JumpToSlimeSpot();
    co_yield 1s;
  }
  OfferCheckMark();
}

Routine BossGameplayController::GuidePartner(Flipper side, std::string line) {
  auto partner = SayerOf(PartnerWord(side)), shown = OnTrigger(side.Outer);
  auto pair = side.Inner == side.First ? Creatures{partner, shown} : Creatures{shown, partner};
  co_yield Recite(pair, /*onset=*/true);
  if (!side.WasFoundRight) {
    co_yield Say(line);
    co_yield Say(Lines().Sotheyrhymebackup, "");
    co_yield GuideOnto(partner, Machine().GetDropTargetByTriggerNumber(side.Inner), side.Light, /*leaveOn=*/false);
  }
  co_yield Confirm(pair, ByKind(Lines().Theyrhyme, Lines().Theystartwiththesamesound));
  LineUp(pair, side.First - 1);
  co_yield 1s;
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
