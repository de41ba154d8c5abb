#include "games/alphabet-song/SongController.h"

#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Games::Keldra::Reading::Song {

constexpr auto IntroId = "Intro", SongId = "Song";

void SongController::Describe(Description<SongController>& d) {
  d.Bases<GameplayController>().Mark(Injects<&SongController::_videoPlayer>());
}

IPromise<> SongController::SetupGame() {
  _references = Owner().Get<SongReferences>();
  if (!_references || !_references->FullScreenVideoScreen || !_references->LetterBoxHandler)
    throw NullReferenceException("The song's template lacks its references, its screen or its letter box");

  auto ready = PromiseUtilities::All(
      {_videoPlayer->Initialize(), _videoPlayer->PrepareVideo(IntroId), _videoPlayer->PrepareVideo(SongId)});
  return ready->Chain(this, &SongController::Initialize);
}

IPromise<> SongController::Initialize() { return PlayFullScreen(IntroId, {this, &SongController::PlaySong}); }

void SongController::PlaySong() { PlayFullScreen(SongId, {this, &SongController::OnSongFinished}); }

IPromise<> SongController::PlayFullScreen(const std::string& videoID, Callback<> finished) {
  auto started = Make<Promise<>>();
  auto onStart = [self = Ref(this), started] {
    if (self) self->VideoStart(started);
  };
  _videoPlayer->Play(videoID, _references->FullScreenVideoScreen, onStart, std::move(finished), {.Skippable = false});
  return started;
}

void SongController::VideoStart(const IPromise<>& started) {
  LetterBox(*_references->FullScreenVideoScreen);
  started->Resolve();
}

void SongController::LetterBox(const Component& screen) {
  _references->LetterBoxHandler->UpdateLetterBox(Vector2(screen.Owner().LocalScale()));
}

Routine SongController::PlayVideo(std::string videoID, Ref<Component> screen, std::optional<Vector2> frameSize,
                                  Callback<> started, bool adjustAspectRatio) {
  auto onStart = [=, self = Ref(this)] {
    if (!self) return;
    adjustAspectRatio ? self->LetterBox(*screen) : screen->Owner().SetLocalScale(Vector3(1));
    started();
  };
  auto finished = Make<Promise<>>();
  auto onFinish = [self = Ref(this), finished] {
    if (self) self->VideoComplete(finished);
  };
  _videoPlayer->Play(videoID, screen, onStart, onFinish,
                     {.Skippable = false, .FrameSize = frameSize, .ReplayEnabled = true});
  while (finished->State() == PromiseState::Pending) co_yield 0s;
}

void SongController::OnPause() {
  _videoPlayer->Pause();
  GameplayController::OnPause();
}

void SongController::OnResume() {
  _videoPlayer->Resume();
  GameplayController::OnResume();
}

void SongController::EndGameSession(const GameEndedEventArgs& quitArgs) {
  auto scoring = Make<AdaptiveSimpleScorePayload>(quitArgs.EndType, /*isPassingScore=*/true);
  _gameSessionService->EndGame(quitArgs, scoring, _score);
}

void SongController::Dispose() {
  _videoPlayer->Dispose();
  GameplayController::Dispose();
}

}  // namespace Ombrel::Games::Keldra::Reading::Song
