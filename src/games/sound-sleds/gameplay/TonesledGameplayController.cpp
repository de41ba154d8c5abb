/*
 * Drives the game as a chain of promise steps, from the intro through the rounds to the outro and
 * the exit. TryNextRound is the loop: it moves _roundIndex on, drops the creature of the round
 * before, and queues itself again behind PlayRound and FinishRound until the last round is done.
 * Round objects stay in _rounds, from which the score, the summary and the outcome of the outro
 * are read. SetupGame has to finish first, since these steps use the creatures, tiles, audio keys
 * and score that it leaves behind.
 */
#include "games/sound-sleds/gameplay/TonesledGameplayController.h"

#include "games/common/GuardedSequence.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Tonesled {

using Games::Common::GuardedSequence;
using Controller = TonesledGameplayController;

void TonesledGameplayController::Describe(Description<TonesledGameplayController>& d) {
  d.Bases<GameplayController>().Mark(
      Injects<&Controller::_voxlingFactory, &Controller::_tileFactory, &Controller::_audioManager,
              &Controller::_discoService, &Controller::_audioKeys, &Controller::_prerenderer,
              &Controller::_walkService>());
}

// The intro

IPromise<> TonesledGameplayController::StartGame() {
  // Lifts the pause that LoadAudioData put on the music. The promise returned below is already
  // resolved, so the caller waits only for the start and not for the whole game; errors from the
  // steps go to OnFailedToLoadGame instead.
  _gameAudioService->Pause(_audioKeys->Music, false);
  PlayGame()->Catch(this, &Controller::OnFailedToLoadGame);
  return Promise<>::Resolved();
}

IPromise<> TonesledGameplayController::PlayGame() {
  return GuardedSequence({{this, &Controller::BringInVoxlings},
                          {this, &Controller::PlayIntroDisco},
                          {this, &Controller::Teaching},
                          {this, &Controller::TryNextRound}});
}

IPromise<> TonesledGameplayController::BringInVoxlings() {
  _audioManager->PlayWithDelays(_audioKeys->SFX_Intro, 1.6s, 0s);
  // The creatures start 0.2 s apart: with five of them the last one starts at 0.8 s. The wait
  // below is a fixed 3 s whatever their number, so many more rounds would need a longer one.
  for (int i = 0; i < std::ssize(_voxlings); ++i) _voxlings[i]->DropIn(i, 0.2s * i);
  _gameBoard->PlayCameraIntro();
  return _waitPromiseService->Run(3s);
}

IPromise<> TonesledGameplayController::PlayIntroDisco() {
  if (_gameData->IsTonesledV2() && _gameData->ForceMechanicalTutorial)
    _audioManager->Play(_audioKeys->WelcomeBackToTonesledLetsMatchSoundsToTheirLetters);
  _discoService->StartTargetGroupWithNewIntroPattern(0, 2);
  _discoService->StartTargetGroupWithNewIntroPattern(1, 3);
  _gameBoard->TurnOnLight();
  return _waitPromiseService->Run(4s);
}

IPromise<> TonesledGameplayController::Teaching() {
  // LoadSecondWave loads the token template under this same flag, so the two conditions must stay
  // alike.
  if (!_gameData->ShouldTeachPhonemes) return Promise<>::Resolved();
  _teaching = Make<TonesledTeaching>();
  _injector->Inject(_teaching);
  return _teaching->Play(_gameData->TeachingPhonemes(), _camera, _teachingTokenObjectTemplate,
                         /*isFirstTime=*/_gameData->ForceMechanicalTutorial);
}

// The rounds

IPromise<> TonesledGameplayController::TryNextRound() {
  // With three rounds the index goes -1, 0, 1, 2, and the call that finds it at 2 leads to the
  // outro. With no rounds, -1 >= -1 holds at once and no round is played.
  if (IsLastRound()) return GuardedSequence({{this, &Controller::PlayOutro}, {this, &Controller::ExitGame}});
  // The test reads the index before it is raised. On the first call that is -1, so nothing is
  // erased; later the creature of the finished round leaves, which keeps the present round's
  // creature at the front.
  if (_roundIndex++ >= 0) _voxlings.erase(_voxlings.begin());
  return GuardedSequence(
      {{this, &Controller::PlayRound}, {this, &Controller::FinishRound}, {this, &Controller::TryNextRound}});
}

IPromise<> TonesledGameplayController::PlayRound() {
  auto& rounds = _gameData->RoundData;
  auto& roundData = rounds[_roundIndex];
  auto hasSameLetter = [&](auto& earlier) { return earlier->Target().Letter == roundData->Target().Letter; };
  // Looks only at the rounds before this one, in their shuffled order. For round 0 the range is
  // empty and the answer is false, so the first round never skips the showing of its letter.
  bool canSkipTeachingLetter = std::any_of(rounds.begin(), rounds.begin() + _roundIndex, hasSameLetter);
  bool forceMechanicalTutorial = _roundIndex == 0 && _gameData->ForceMechanicalTutorial;

  auto round = Make<TonesledRound>();
  _injector->Inject(round);
  // The round takes the queue by value, so the erase in TryNextRound does not change the queue of
  // a round that has already been set up.
  round->Setup(_roundIndex, roundData, _camera, _gameBoard, _voxlings, forceMechanicalTutorial, canSkipTeachingLetter);
  _rounds.push_back(round);
  return round->Play();
}

IPromise<> TonesledGameplayController::FinishRound() {
  // Added only once a round is over, so a session that ends in the middle of a round hands over no
  // summary for that round.
  _summary.push_back(_rounds.back()->GetSummary());
  if (_rounds.back()->Score()) ++*_score;
  return IsLastRound() ? Promise<>::Resolved() : _audioManager->Narrate(_audioKeys->LetsTryAnotherOne);
}

// The outro

IPromise<> TonesledGameplayController::PlayOutro() {
  // One round that was not right at the first slide is enough to lose. With no rounds all_of gives
  // true, which counts as a win.
  bool win = std::ranges::all_of(_rounds, [](auto& round) { return round->Score(); });
  _gameBoard->PlayCameraOutro();
  PlayOutroAnim(win);
  _audioManager->Play(win ? _audioKeys->SFX_WinOutro : _audioKeys->SFX_LoseOutro);
  _discoService->StartTargetGroupWithNewOutroPattern(0, win ? 4 : 2);
  _discoService->StartTargetGroupWithNewOutroPattern(1, win ? 5 : 3);

  auto& praise = _gameData->IsTonesledV2() ? _audioKeys->WhoaWayToGoYouFoundAllTheLetterTiles
                                           : _audioKeys->WhoaWayToGoYouWonTheGame;
  return _audioManager->Narrate(win ? praise : _audioKeys->KeepPracticing)->Chain(this, [this] {
    return _waitPromiseService->Run(3s);
  });
}

void TonesledGameplayController::PlayOutroAnim(bool win) {
  std::string trigger = win ? "Win" : "Lose";
  Duration delay{};
  // Goes through _tilesRef because _voxlings has shrunk to the last creature by now. The delay
  // grows only for tiles that are Correct, so the triggers come at 0, 0.1 and 0.2 s without gaps
  // for the tiles passed over.
  for (auto& tile : _tilesRef) {
    if (!tile->Correct) continue;
    _waitPromiseService->Run(delay)->Then(tile, &TonesledTile::SetAnimatorTrigger, trigger);
    delay += 0.1s;
  }
}

// Pausing and ending

void TonesledGameplayController::OnPause() {
  _walkService->SetIsPaused(true);
  GameplayController::OnPause();
  _pausedParticleSystems.Pause(Owner());
  _discoService->IsPaused = true;
}

void TonesledGameplayController::OnResume() {
  GameplayController::OnResume();
  _walkService->SetIsPaused(false);
  _pausedParticleSystems.Resume();
  _discoService->IsPaused = false;
}

void TonesledGameplayController::EndGameSession(const GameEndedEventArgs& quitArgs) {
  auto scoring = Make<AdaptiveScoringDataPayload<TonesledRoundSummary>>(_summary);
  // The payload is parsed again only to indent the log; EndGame gets the object itself.
  Log::Info("EndActivity: {0}", ParseJson(_jsonService->Serialize(scoring)).dump(2));
  _gameSessionService->EndGame(quitArgs, scoring, _score);
}

void TonesledGameplayController::Dispose() {
  GameplayController::Dispose();
  _prerenderer->Dispose();
}

}  // namespace Ombrel::Keldra::Reading::Tonesled
