/*
 * Judges an answer, starts the praise or the help that follows, and prompts the child to press the
 * done button. A wrong answer is reported, counted and recorded, and the new count then selects
 * the help. The small methods in the middle are building blocks for guiding a creature to its
 * place and for ending that guidance.
 */
#include "games/slime-machine/gameplay/BlobtimeGameplayControllerBase.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// The boss's second try still counts as the child's own.
void BlobtimeGameplayControllerBase::Judge() {
  using Kind = BlobtimeReporter::SubmitType;
  bool isRight = IsAnswerRight();
  // WALevel doesn't include the present answer yet, since CommonWASequence counts it later. A
  // right answer from the boss is thus Normal after no mistake, Partial after one and Hint after
  // two; in other levels it is Hint from the first mistake on.
  auto kind = _score->WALevel() == 0 ? Kind::Normal : Kind::Hint;
  if (Round().IsBossGame() && _score->WALevel() == 1) kind = isRight ? Kind::Partial : Kind::Normal;
  _reporter->Submit(isRight, kind, Board().CurrentAnswer(), CorrectAnswer());
  _stage->Run(isRight ? CorrectAnswerSequence() : CommonWASequence());
}

Routine BlobtimeGameplayControllerBase::CommonWASequence() {
  // Must come before RunHelp, which reads the count: the first mistake leads to WA1Sequence, later
  // ones to WA2Sequence.
  _score->AddWrongAttempt();
  _score->AddAnswered({Board().CurrentAnswer()});
  co_yield 1s;
  co_yield RunHelp();
}

// Expects at least one counted mistake; with none it would start the second help.
RoutineHandle BlobtimeGameplayControllerBase::RunHelp() {
  return _score->WALevel() == 1 ? _stage->Run(WA1Sequence(), Tags::WA1Sequence)
                                : _stage->Run(WA2Sequence(), Tags::WA2Sequence);
}

// Help

void BlobtimeGameplayControllerBase::Wiggle(Slots slots, Duration delay) {
  _stage->Run(Machine().MakeVoxlingsAttract(std::move(slots), delay), Tags::AttractWiggle);
}

// Direction is -1 or +1 along x. The goal is measured from the root position, not from where the
// creature stands now.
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

// Captures copies of both handles, so the condition can still be asked after this call has
// returned.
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
  // The lock is kept apart from the view's enabled state, so offering the button means changing
  // both.
  DoneButtonLocked = false;
}

// The prompt for the done button

void BlobtimeGameplayControllerBase::SubmitButtonSequenceExecutor(bool kill) {
  // Without kill the child is expected to press the button. With kill the expectation returns to
  // the idle one for 0 or 1 mistakes; after two it stays as it was.
  if (!kill) return Expect(InactivityState::DoneButton);
  if (_score->WALevel() == 0) Expect(InactivityState::WA0Idle);
  if (_score->WALevel() == 1) Expect(InactivityState::WA1Idle);
}

IPromise<> BlobtimeGameplayControllerBase::SubmitButtonSequence() {
  auto question = GetSubmitButtonVO();
  if (Round().IsLevelOneGame()) {
    // No question means no wiggle either, and the caller gets a promise that is already resolved.
    if (question.empty()) return Promise<>::Resolved();
    // Draws the eye to what the question is about: the odd word on the seat, or else the words on
    // the flipper.
    Board().TargetVoxlingInSlimeZone() ? Wiggle({Board().Seat()}, 1s) : Wiggle(Board().Triggers(), 1s);
    // The rhyming questions already include the request to tap, so only the other kind gets it as
    // a second line.
    return _stage->Prompt({question, _stage->ByKind("", Lines().Tapthecheckmark)});
  }
  bool isBoss = Round().IsBossGame();
  // The boss's two flippers and their words start together after 0.75s; in level two the words
  // move at 1s and the ring follows at 1.25s.
  Wiggle(Board().Triggers(), isBoss ? 0.75s : 1s);
  Lights().Ring(FlipperLeft, {}, isBoss ? 0.75s : 1.25s);
  if (isBoss) Lights().Ring(FlipperRight, {}, 0.75s);
  return _stage->Prompt({question, Lines().Tapthecheckmark});
}

std::string BlobtimeGameplayControllerBase::GetSubmitButtonVO() const {
  auto& lines = Lines();
  if (!Round().IsLevelOneGame())
    return _stage->ByKind(lines.Ifyouthinkthesewordsrhyme, lines.Ifyouthinkthesewordsstartwiththesamesound);
  // In level one the place of the target decides: on the slime seat the child claims that it
  // doesn't match, elsewhere that all the words do.
  if (Board().TargetVoxlingInSlimeZone())
    return _stage->ByKind(lines.Ifyouthinkthiswordoesntrhymetapthecheckmark,
                          lines.Ifyouthinkthiswordstartswithadifferentsound);
  return _stage->ByKind(lines.Ifyouthinkallthesewordsrhymetapthecheckmark,
                        lines.Ifyouthinkthesewordsstartwiththesamesound);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
