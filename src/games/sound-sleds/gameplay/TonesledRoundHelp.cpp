/*
 * Answers wrong slides with growing help and leads the child through a slide by hand.
 * OnWrongAnswer chooses the feedback by the number of attempts; the first two end in ResumePlay,
 * which gives the input back, while the third zooms in on the right token and goes on to
 * MechanicalTutorial. That walk-through also opens a tutorial round, and ends with the creature
 * unlocked and bound for the target. The sequences run through RunBesideGameplay, so a failing
 * step fails the round instead of leaving it waiting for ever.
 */
#include "games/common/GuardedSequence.h"
#include "games/common/hand/Belly.h"
#include "games/sound-sleds/gameplay/TonesledRound.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Tonesled {

using Games::Common::GuardedSequence;
using Round = TonesledRound;

// Both poses are relative to the camera's parent. ZoomOut goes to DefaultShot and not to a pose
// remembered by ZoomIn, so a change of the camera's resting place has to be made here as well. The
// x of CloseUpShot is only a filler that ZoomIn replaces.
constexpr CameraShot DefaultShot{{0, 0.088f, -0.1418f}, {25.1f, 0, 0}}, CloseUpShot{{0, -0.129f, 0.3f}, {0, 0, 0}};
constexpr Duration ZoomTime = 1.5s, PauseBeforeFeedback = 0.35s;

IPromise<> TonesledRound::OnWrongAnswer(Token token) {
  // Adds this slide before the size is tested: the first wrong one finds 1, the second 2, which is
  // still below 3, and the third goes on to the close look.
  Submit(*token, /*isCorrect=*/false);
  if (_attempts.size() == 1) return WrongAnswerFeedback1();
  if (_attempts.size() < AttemptsBeforeWalkThrough) return WrongAnswerFeedback2();
  return WrongAnswerFeedback3();
}

// A hint, and a reminder

IPromise<> TonesledRound::WrongAnswerFeedback1() {
  _analyticsService->Feedback("WAF_UhOh", 1);
  // The input has been locked since Submit and stays so until ResumePlay, the last step. The
  // creature is sent back before "try again" is spoken, so it is in place when the child may move
  // it.
  return RunBesideGameplay({
      {this, &Round::Wait, PauseBeforeFeedback},
      {this, &Round::Say, _audioKeys->UhOh},
      {this, &Round::SayWhatToFind},
      {this, [this] { _voxling->ReturnSlideToStart(); }},
      {this, &Round::Say, _audioKeys->TryAgain},
      {this, &Round::ResumePlay},
  });
}

IPromise<> TonesledRound::WrongAnswerFeedback2() {
  _analyticsService->Feedback("WAF_OopsTryAgain", 2);
  return RunBesideGameplay({
      {this, &Round::Wait, PauseBeforeFeedback},
      {this, &Round::Say, _audioKeys->OopsTryAgain},
      {this, &Round::Say, Format(_audioKeys->RememberX, _voxling->Letter)},
      {this, &Round::SayWhatToFind},
      {this, [this] { _voxling->ReturnSlideToStart(); }},
      {this, &Round::Say, _audioKeys->TryAgain},
      {this, &Round::ResumePlay},
  });
}

IPromise<> TonesledRound::SayWhatToFind() {
  auto line = OneOrTwo(_audioKeys->FindTheLetterThatMatchesTheSoundX, _audioKeys->FindTheLettersThatMatchTheSoundX);
  // The sound fills "{0}" here, whereas the RememberX and ChantX lines put the letter there.
  return Say(Format(line, _voxling->SoundId));
}

void TonesledRound::ResumePlay() {
  AllowInput(true);
  // Submit cancelled the timer, so the prompt has to be set anew for the next try.
  _inactivityService->SetState(
      OneOrTwo(InactivityState::FindTheLetterThatMatchesTheSoundX, InactivityState::FindTheLettersThatMatchTheSoundX),
      _voxling->SoundId);
}

// A close look at the right token

// The creature comes back locked: a slide during the zoom would run into the walk-through.
IPromise<> TonesledRound::WrongAnswerFeedback3() {
  _analyticsService->Feedback("WAF_UhOhLetsDoThisTogether", 3);
  auto target = _gameBoard->TargetToken;
  // There is no ResumePlay at the end: the nested walk-through opens the creature itself, in
  // LeadToLane.
  return RunBesideGameplay({
      {this, &Round::Wait, PauseBeforeFeedback},
      {this, &Round::Say, _audioKeys->UhOhLetsDoThisTogether},
      {this, [this] { _voxling->ReturnSlideToStart(/*unlocks=*/false); }},
      {this, &Round::ZoomIn},
      {target, &TonesledToken::ShowAnimal},
      {this, &Round::StartWiggle},
      {this, &Round::Say, Format(_audioKeys->RememberXStandsForY, _voxling->Letter, _voxling->SoundId)},
      {target, &TonesledToken::ToggleAnimalAnimation, true},
      {this, &Round::Say, Format(_audioKeys->ChantX, _voxling->Letter)},
      {target, &TonesledToken::ToggleAnimalAnimation, false},
      {this, &Round::StopWiggle},
      {this, &Round::ZoomOut},
      {this, &Round::MechanicalTutorial},
  });
}

IPromise<> TonesledRound::ZoomIn() {
  // A copy, as the shot is a constant. Only x is taken from the token, to bring the camera in
  // front of its lane; height and distance stay those of CloseUpShot.
  auto shot = CloseUpShot;
  shot.Position.x = _gameBoard->TargetToken->Owner().Position().x;
  return MoveCamera(shot);
}

IPromise<> TonesledRound::ZoomOut() { return MoveCamera(DefaultShot); }

IPromise<> TonesledRound::MoveCamera(const CameraShot& shot) {
  auto& camera = _camera->Owner();
  // An animator that drives the camera would write its own pose over the tweens, so it is switched
  // off before they start.
  camera.Get<Animator>()->SetEnabled(false);
  Tweens::MoveLocal(camera, shot.Position, ZoomTime).With(Ease::InOutQuad);
  Tweens::TurnLocal(camera, FromEuler(shot.Rotation), ZoomTime).With(Ease::InOutQuad);
  // Waits as long as the tweens run, so that the next step begins with the camera at rest.
  return Wait(ZoomTime);
}

// The walk-through

IPromise<> TonesledRound::MechanicalTutorial() {
  // The intro of a tutorial round left the tokens tappable, so both they and the creature are
  // locked before the first line.
  AllowInput(false);
  auto& keys = *_audioKeys;
  auto standsFor = OneOrTwo(keys.LetterXStandsForTheSoundY, keys.TheLettersXStandForTheSoundY);
  // A plain sequence is enough, since both callers already run this inside RunBesideGameplay. The
  // SayInTutorial steps pass at once when the child comes here after a third wrong slide.
  return GuardedSequence({
      {this, &Round::Wait, Duration(0.5s)},
      {this, &Round::Say, keys.TapToHearThisSound},
      {this, &Round::AskForTap},
      {this, &Round::SayInTutorial, OneOrTwo(keys.ThatSoundHasAMatchingLetter, keys.ThatSoundHasMatchingLetters)},
      {this, &Round::SayInTutorial, OneOrTwo(keys.LetsFindIt, keys.LetsFindThem)},
      {this, &Round::StartWiggle},
      {this, &Round::Say, Format(standsFor, _voxling->Letter, _voxling->SoundId)},
      {this, &Round::StopWiggle},
      {this, &Round::LeadToLane},
  });
}

IPromise<> TonesledRound::AskForTap() {
  _inactivityService->SetState(InactivityState::TapToHearThisSound);
  _helpingHand->Show(Games::Common::BellyOf(*_voxling), /*continuePulsing=*/true);
  return _voxling->ForceTap()->Then(this, [this] {
    // Locked again once the tap is in, so the creature cannot be slid away while the next lines
    // are spoken.
    _voxling->AllowInteractions = false;
    _inactivityService->CancelTimer();
  });
}

// A quick child has slid before the line ends, and needs no prompt then.
void TonesledRound::LeadToLane() {
  _audioManager->Play(_audioKeys->DragTheSoundToThisLane)->Then(this, [this] {
    // Runs after the line, when the two statements below have long taken effect. A slide in the
    // meantime has gone through Submit, which cleared AllowInteractions.
    if (_voxling->IsDraggableEnabled() && _voxling->AllowInteractions)
      _inactivityService->SetState(InactivityState::DragTheSoundToThisLane);
  });
  // The target is fixed before the creature is unlocked, so there is no moment in which it could
  // be slid freely. The tokens stay locked, as only the creature is opened here.
  _voxling->ForceCorrectAnswer(_gameBoard->TargetToken);
  _voxling->AllowInteractions = true;
}

}  // namespace Ombrel::Keldra::Reading::Tonesled
