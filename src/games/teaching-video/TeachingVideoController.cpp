/*
 * Plays one video as the whole activity. Setup finds the template's parts, initializes the player,
 * prepares the video and starts it; its promise resolves only when the player reports the start,
 * which is what holds the loading screen until then. The end of the video completes the activity.
 */
#include "games/teaching-video/TeachingVideoController.h"

using namespace Host;

namespace Ombrel::Games::Keldra::Reading::TeachingVideo {

constexpr auto VideoId = "Video";

void TeachingVideoController::Describe(Description<TeachingVideoController>& d) {
  d.Bases<GameplayController>().Mark(Injects<&TeachingVideoController::_videoPlayer>());
}

IPromise<> TeachingVideoController::SetupGame() {
  _score.reset();
  _references = Owner().Get<TeachingVideoReferences>();
  if (!_references) {
    constexpr auto message = "Cannot find TeachingVideoReferences!";
    Log::Error(message);
    return Promise<>::Failed(Exception(message));
  }
  _references->VerifyReferences();

  return _videoPlayer->Initialize()
      ->Chain(this, [this] { return _videoPlayer->PrepareVideo(VideoId); })
      ->Chain(this, &TeachingVideoController::PlayUntilStarted);
}

IPromise<> TeachingVideoController::PlayUntilStarted() {
  // `VerifyReferences` can leave either of these empty, and `OnVideoStarted` uses both without a
  // check.
  if (!_references->FullScreenVideoScreen || !_references->LetterBoxHandler)
    return Promise<>::Failed(
        NullReferenceException("The teaching video's template lacks its screen or its letter box"));
  // The promise must exist before `Play` is called, because the start callback resolves it.
  _started = Make<Promise<>>();
  _videoPlayer->Play(VideoId, _references->FullScreenVideoScreen, {this, &TeachingVideoController::OnVideoStarted},
                     {this, &TeachingVideoController::OnVideoFinished}, {.Skippable = false});
  return _started;
}

void TeachingVideoController::OnVideoStarted() {
  _references->LetterBoxHandler->UpdateLetterBox(Vector2(_references->FullScreenVideoScreen->Owner().LocalScale()));
  _started->Resolve();
}

void TeachingVideoController::OnPause() {
  // The video pauses before the base class and resumes after it, so it does not run while the rest
  // is paused.
  _videoPlayer->Pause();
  GameplayController::OnPause();
}

void TeachingVideoController::OnResume() {
  GameplayController::OnResume();
  _videoPlayer->Resume();
}

void TeachingVideoController::EndGameSession(const GameEndedEventArgs& quitArgs) {
  // The payload is marked as passing whatever the end type. The end type goes in beside it, so a
  // cancelled session still scores as cancelled and not as a pass.
  auto scoring = Make<AdaptiveSimpleScorePayload>(quitArgs.EndType, /*isPassingScore=*/true);
  _gameSessionService->EndGame(quitArgs, scoring, _score);
}

void TeachingVideoController::Dispose() {
  _videoPlayer->Dispose();
  GameplayController::Dispose();
}

}  // namespace Ombrel::Games::Keldra::Reading::TeachingVideo
