#include "games/slime-machine/gameplay/BlobtimeGameplayControllerBase.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// What stands on the machine, and what should

LearningEvents::AnyValue BlobtimeGameplayControllerBase::CurrentAnswer() const {
  if (Round().IsBossGame()) return GetCurrentAnswerConfigurationBoss();
  return GetCurrentAnswerConfigurationNonBoss();
}

AnswerConfigurationNonBoss BlobtimeGameplayControllerBase::GetCurrentAnswerConfigurationNonBoss() const {
  return {Machine().GetCurrentFlipperConfiguration(), Machine().Seat()->Word()};
}

AnswerConfigurationBoss BlobtimeGameplayControllerBase::GetCurrentAnswerConfigurationBoss() const {
  auto& machine = Machine();
  return {machine.GetCurrentFlipperConfigurationBoss1(), machine.GetCurrentFlipperConfigurationBoss2(),
          machine.Seat()->Word()};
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
  auto& machine = Machine();
  if (Round().IsLevelOneGame())
    return Round().CurrentWordMatches() ? machine.TargetVoxlingInRhymeZone() : machine.TargetVoxlingInSlimeZone();
  bool arePairsRight = Round().IsBossGame() ? machine.BossAreRhymingVoxlingsOnAnswerFlippers()
                                            : machine.LevelTwoAreRhymingVoxlingsOnAnswerFlippers();
  return arePairsRight && machine.LevelTwoAndBossIsNonRhymeVoxlingOnDunkFlipper();
}

// The boss's second try still counts as the child's own.
void BlobtimeGameplayControllerBase::Judge() {
  using Kind = BlobtimeReporter::SubmitType;
  bool isRight = IsAnswerRight();
  auto kind = _waLevel == 0 ? Kind::Normal : Kind::Hint;
  if (Round().IsBossGame() && _waLevel == 1) kind = isRight ? Kind::Partial : Kind::Normal;
  Reporter->Submit(isRight, kind, CurrentAnswer(), CorrectAnswer());
  Run(isRight ? CorrectAnswerSequence() : CommonWASequence());
}

Routine BlobtimeGameplayControllerBase::CommonWASequence() {
  IncrementWALevel();
  ScoreService->AddWrongAttempt();
  ScoreService->AddAnswered({CurrentAnswer()});
  co_yield 1s;
  co_yield RunHelp();
}

RoutineHandle BlobtimeGameplayControllerBase::RunHelp() {
  return _waLevel == 1 ? Run(WA1Sequence(), Tags::WA1Sequence) : Run(WA2Sequence(), Tags::WA2Sequence);
}

void BlobtimeGameplayControllerBase::TryKillWA1Feedback() {
  if (_waLevel == 1 && GameRoutineService->KillAll(Tags::WA1Sequence) > 0) WA1Reset();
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
    Machine().TargetVoxlingInSlimeZone() ? SlimeVoxlingWigglePromise(1s) : FlipperVoxlingsWigglePromise(1s);
    return Prompt({question, ByKind("", Lines().Tapthecheckmark)});
  }
  bool isBoss = Round().IsBossGame();
  FlipperVoxlingsWigglePromise(isBoss ? 0.75s : 1s);
  Ring(FlipperLeft, {}, isBoss ? 0.75s : 1.25s);
  if (isBoss) Ring(FlipperRight, {}, 0.75s);
  return Prompt({question, Lines().Tapthecheckmark});
}

std::string BlobtimeGameplayControllerBase::GetSubmitButtonVO() const {
  auto& lines = Lines();
  if (!Round().IsLevelOneGame())
    return ByKind(lines.Ifyouthinkthesewordsrhyme, lines.Ifyouthinkthesewordsstartwiththesamesound);
  if (Machine().TargetVoxlingInSlimeZone())
    return ByKind(lines.Ifyouthinkthiswordoesntrhymetapthecheckmark, lines.Ifyouthinkthiswordstartswithadifferentsound);
  return ByKind(lines.Ifyouthinkallthesewordsrhymetapthecheckmark, lines.Ifyouthinkthesewordsstartwiththesamesound);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
