#include "games/slime-machine/gameplay/BlobtimeGameplayControllerBase.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// What stands on the machine, and what should

LearningEvents::AnyValue BlobtimeGameplayControllerBase::CurrentAnswer() const {
  if (Round().IsBossGame()) return GetCurrentAnswerConfigurationBoss();
  return GetCurrentAnswerConfigurationNonBoss();
}

AnswerConfigurationNonBoss BlobtimeGameplayControllerBase::GetCurrentAnswerConfigurationNonBoss() const {
  return {Board().GetCurrentFlipperConfiguration(), Board().Seat()->Word()};
}

AnswerConfigurationBoss BlobtimeGameplayControllerBase::GetCurrentAnswerConfigurationBoss() const {
  return {Board().GetCurrentFlipperConfigurationBoss1(), Board().GetCurrentFlipperConfigurationBoss2(),
          Board().Seat()->Word()};
}

LearningEvents::AnyValue BlobtimeGameplayControllerBase::CorrectAnswer() const {
  if (Round().IsBossGame()) return GetCorrectAnswerConfigurationBoss();
  return GetCorrectAnswerConfigurationNonBoss();
}

AnswerConfigurationNonBoss BlobtimeGameplayControllerBase::GetCorrectAnswerConfigurationNonBoss() const {
  auto& round = Round();
  if (round.IsLevelTwoGame()) return {{round.PairWord(0, 0), round.PairWord(0, 1)}, round.CurrentDistractor()};
  return {GenerateCorrectFlipperAnswerStringLevelOne(), round.CurrentWordMatches() ? "" : round.CurrentTargetWord()};
}

AnswerConfigurationBoss BlobtimeGameplayControllerBase::GetCorrectAnswerConfigurationBoss() const {
  auto& round = Round();
  return {{round.PairWord(0, 0), round.PairWord(0, 1)},
          {round.PairWord(1, 0), round.PairWord(1, 1)},
          round.CurrentDistractor()};
}

// After help the target has joined the chain already.
Words BlobtimeGameplayControllerBase::GenerateCorrectFlipperAnswerStringLevelOne() const {
  auto words = GetStartingAnswersLevelOne();
  if (Round().CurrentWordMatches() && std::ranges::count(World().ChainedVoxlings, _targetVoxling) == 0)
    words.push_back(Round().CurrentTargetWord());
  return words;
}

Words BlobtimeGameplayControllerBase::GetStartingAnswersLevelOne() const {
  Words words;
  for (auto& voxling : World().ChainedVoxlings) words.push_back(voxling->SoundId);
  return words;
}

// Judging

bool BlobtimeGameplayControllerBase::IsAnswerRight() const {
  auto& board = Board();
  if (Round().IsLevelOneGame())
    return Round().CurrentWordMatches() ? board.TargetVoxlingInRhymeZone() : board.TargetVoxlingInSlimeZone();
  bool arePairsRight = Round().IsBossGame() ? board.BossAreRhymingVoxlingsOnAnswerFlippers()
                                            : board.LevelTwoAreRhymingVoxlingsOnAnswerFlippers();
  return arePairsRight && board.LevelTwoAndBossIsNonRhymeVoxlingOnDunkFlipper();
}

// The boss's second try still counts as the child's own.
void BlobtimeGameplayControllerBase::Judge() {
  using Kind = BlobtimeReporter::SubmitType;
  bool isRight = IsAnswerRight();
  auto kind = _waLevel == 0 ? Kind::Normal : Kind::Hint;
  if (Round().IsBossGame() && _waLevel == 1) kind = isRight ? Kind::Partial : Kind::Normal;
  _reporter->Submit(isRight, kind, CurrentAnswer(), CorrectAnswer());
  _stage->Run(isRight ? CorrectAnswerSequence() : CommonWASequence());
}

Routine BlobtimeGameplayControllerBase::CommonWASequence() {
  IncrementWALevel();
  _scoreService->AddWrongAttempt();
  _scoreService->AddAnswered({CurrentAnswer()});
  co_yield 1s;
  co_yield RunHelp();
}

RoutineHandle BlobtimeGameplayControllerBase::RunHelp() {
  return _waLevel == 1 ? _stage->Run(WA1Sequence(), Tags::WA1Sequence) : _stage->Run(WA2Sequence(), Tags::WA2Sequence);
}

// Help

void BlobtimeGameplayControllerBase::Shift(const Creature& voxling, int direction) {
  Tweens::Move(voxling->Transform(), voxling->RootPosition() + Vector3(direction * VoxlingSeparateAmount, 0, 0), 0.25s);
}

void BlobtimeGameplayControllerBase::Separate(const Creatures& left, const Creature& right) {
  TriggerAll(left, WATrigger);
  right->SetTrigger(WATrigger);
  for (auto& voxling : left) Shift(voxling, -1);
  Shift(right, +1);
  _stage->PlaySound(Sfx().Voxlingchorusemotegasp);
}

// From now on the creature can be dropped nowhere else.
void BlobtimeGameplayControllerBase::ShowTheWay(const Creature& voxling, const Slot& slot) {
  voxling->SetTargets({slot});
  voxling->SetToAcceptInput(true);
  voxling->OnlyAllowTapping = false;
  _stage->DragHelpingHand(voxling->CenterPosition(), slot->Spot());
}

std::function<bool()> BlobtimeGameplayControllerBase::UntilIn(const Creature& voxling, const Slot& slot) {
  return [=] { return voxling->CurrentTarget() == slot; };
}

void BlobtimeGameplayControllerBase::EndGuidance() {
  Expect(InactivityState::None);
  Lights().TurnAllAttractsOff();
  _stage->HideHelpingHand();
  World().SetGameplayVoxlingsToAcceptInput(false);
}

void BlobtimeGameplayControllerBase::OfferCheckMark() {
  _stage->PlaySound(Lines().Tapthecheckmark);
  _stage->HoverHelpingHand(Machine().View()->DoneButtonLocator->Position());
  Expect(InactivityState::TapTheCheckMark);
  Machine().View()->SetButtonEnabled(true);
  DoneButtonLocked = false;
}

// The prompt for the done button

void BlobtimeGameplayControllerBase::SubmitButtonSequenceExecutor(bool kill) {
  if (!kill) return Expect(InactivityState::DoneButton);
  if (_waLevel == 0) Expect(InactivityState::WA0Idle);
  if (_waLevel == 1) Expect(InactivityState::WA1Idle);
}

IPromise<> BlobtimeGameplayControllerBase::SubmitButtonSequence() {
  auto question = GetSubmitButtonVO();
  if (Round().IsLevelOneGame()) {
    if (question.empty()) return Promise<>::Resolved();
    Board().TargetVoxlingInSlimeZone() ? Wiggle({Board().Seat()}, 1s) : Wiggle(Board().Triggers(), 1s);
    return _stage->Prompt({question, _stage->ByKind("", Lines().Tapthecheckmark)});
  }
  bool isBoss = Round().IsBossGame();
  Wiggle(Board().Triggers(), isBoss ? 0.75s : 1s);
  Lights().Ring(FlipperLeft, {}, isBoss ? 0.75s : 1.25s);
  if (isBoss) Lights().Ring(FlipperRight, {}, 0.75s);
  return _stage->Prompt({question, Lines().Tapthecheckmark});
}

std::string BlobtimeGameplayControllerBase::GetSubmitButtonVO() const {
  auto& lines = Lines();
  if (!Round().IsLevelOneGame())
    return _stage->ByKind(lines.Ifyouthinkthesewordsrhyme, lines.Ifyouthinkthesewordsstartwiththesamesound);
  if (Board().TargetVoxlingInSlimeZone())
    return _stage->ByKind(lines.Ifyouthinkthiswordoesntrhymetapthecheckmark,
                          lines.Ifyouthinkthiswordstartswithadifferentsound);
  return _stage->ByKind(lines.Ifyouthinkallthesewordsrhymetapthecheckmark,
                        lines.Ifyouthinkthesewordsstartwiththesamesound);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
