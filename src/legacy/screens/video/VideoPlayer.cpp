/*
 * Leads one video at a time from the caller's request to its end. Play stores the request in
 * _showing, Load fetches the video and starts SetupNewMediaPlayer, which waits until it is ready
 * and opens it. The first frame tells the caller and starts the playing; a failure goes back to
 * Load until the retries are used up. A finished video, a skip and the advance button lead to
 * ExitVideoPlayer, which tells the caller of the end. Initialize has to come before Play and
 * SetVideoPlayerUICamera, as both use the controls it copies.
 */
#include "legacy/screens/video/VideoPlayer.h"

#include "host/assets/Resources.h"
#include "host/looks/SpriteRenderer.h"
#include "host/pointers/Pointers.h"
#include "host/tasks/Routines.h"
#include "host/ui/Mask.h"
#include "host/ui/RawImage.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Videos {

static constexpr float VideoAspect = 960.0f / 540;
static constexpr auto MaskedVideoID = "ThinkAloud";  // its screen lies in a mask, which is renewed for each load

static void BlackOut(const Ref<SceneObject>& screen) {
  if (!screen) return;
  // Added if it is missing. ShowOn only gets it, and so relies on Play having blacked out the
  // screen before.
  auto display = screen->GetOrAdd<RawImage>();
  display->SetTexture(nullptr);
  display->SetColor(Color::Black());
}

static void ShowOn(SceneObject& screen, const VideoSource& video) {
  auto display = screen.Get<RawImage>();
  display->SetTexture(video.Picture());
  display->SetColor(Color::White());
}

// Gives the object that had it.
static Ref<SceneObject> RemoveMaskAbove(const SceneObject& screen) {
  auto mask = screen.GetAbove<Mask>();
  if (!mask) return nullptr;
  Ref<SceneObject> masked = mask->Owner();
  mask->Destroy();
  return masked;
}

// The last part of its path, without the ending.
static std::string NameIn(const std::string& url) {
  auto address = Address::TryParse(url);
  // A path of "/films/Two%20Cats.mp4" gives "Two Cats"; an address that can't be parsed gives an
  // empty name.
  return address ? Files::Path(Address::Unescape(address->Path())).stem().string() : "";
}

void VideoPlayer::Describe(Description<VideoPlayer>& d) {
  using Self = VideoPlayer;
  d.Bases<VideoLibrary>().Mark(Injects<&Self::_analyticsReporter, &Self::_activityService, &Self::InjectBackButton>());
}

IPromise<> VideoPlayer::Initialize() {
  if (_backButton) _backButton->SetIsEnabled(false);
  // The back button is disabled on each call, but the controls are loaded and connected once, or a
  // click would be answered twice.
  if (_videoPlayerUI) return Promise<>::Resolved();

  _videoPlayerUI = The<Resources>().Load<Template>("VideoPlayerUI")->Copy()->Get<VideoPlayerUI>();
  _videoPlayerUI->Owner().SetActive(false);
  _videoPlayerUI->PauseButton->Clicked.Add({this, &VideoPlayer::Pause});
  _videoPlayerUI->SkipButton->Clicked.Add({this, &VideoPlayer::OnSkipClicked});
  _videoPlayerUI->PauseOverlayPlayButton->Clicked.Add({this, &VideoPlayer::OnPlayClicked});
  _videoPlayerUI->ReplayButton->Clicked.Add({this, &VideoPlayer::ReplayVideo});
  _videoPlayerUI->AdvanceButton->Clicked.Add({this, &VideoPlayer::ExitVideoPlayer});
  return Promise<>::Resolved();
}

IPromise<> VideoPlayer::SetVideoPlayerUICamera(CanvasMode renderMode, Ref<Camera> camera) {
  auto canvas = _videoPlayerUI->Owner().Get<Canvas>();
  bool usesCamera = renderMode == CanvasMode::Camera;
  canvas->SetMode(usesCamera ? CanvasMode::Camera : CanvasMode::Overlay);
  canvas->SetWorldCamera(usesCamera ? camera : nullptr);
  if (usesCamera) canvas->SetSortingOrder(3);
  return Promise<>::Resolved();
}

void VideoPlayer::Dispose() {
  // Stopped first, since it would go on to use the player and the controls that are destroyed
  // below.
  The<Routines>().Kill(_setup);
  // Emptying the record also drops the caller's callbacks, so disposing tells nobody that the
  // video has finished.
  auto screen = std::exchange(_showing, {}).Screen;
  BlackOut(screen);
  if (auto sprite = screen ? screen->Get<SpriteRenderer>() : nullptr) sprite->Color = Color::Black();
  if (auto ui = std::exchange(_videoPlayerUI, nullptr)) ui->Owner().Destroy();
  if (auto player = std::exchange(_mediaPlayer, nullptr)) player->Owner().DestroyNow();
  VideoLibrary::Dispose();
}

// From the caller's wish to the first frame

void VideoPlayer::Play(std::string videoID, Ref<Component> videoScreen, Callback<> started, Callback<> finished,
                       PlayOptions options) {
  if (!_videoPlayerUI)
    throw InvalidOperationException("VideoPlayer is not initialized. Please call Initialize method first");
  if (videoID.empty()) throw InvalidOperationException("videoID cannot be null");

  // Playing the same id again keeps its video and so needs no new download.
  if (videoID != _showing.VideoID) DropUnlessItReplays(_showing.VideoID);
  Ref<SceneObject> screen = videoScreen->Owner();
  if (screen != _showing.Screen) {  // else the last picture stays until the next video has one
    BlackOut(_showing.Screen);
    BlackOut(screen);
  }
  // The whole record is replaced, so the retry count starts afresh with each request.
  _showing = {std::move(videoID), screen, std::move(started), std::move(finished), options};
  Load();
}

void VideoPlayer::Load() {
  _videoPlayerUI->Owner().SetActive(IsUsingDefaultUI());
  // Asked for anew at each load: a video that is ready is opened again, while one that failed and
  // was forgotten by the library is prepared once more.
  _showing.Video = VideoToPlay(_showing.VideoID);
  SkippableActiveOnPause = false;
  ReplayEnabled = _showing.Options.ReplayEnabled;
  ShowControls();

  // Only one setup may run, since two would work on the same player and the same record.
  The<Routines>().Kill(_setup);
  _setup = The<Routines>().Run(SetupNewMediaPlayer());
}

void VideoPlayer::ShowControls() {
  auto& ui = *_videoPlayerUI;
  // Both branches set size and position, because the controls are kept from video to video and
  // would otherwise keep the last frame.
  if (auto size = _showing.Options.FrameSize) {
    ui.Frame->SetSize(*size);
    ui.Frame->Owner().SetPosition(_showing.Screen->Position());
  } else {
    ui.Frame->SetSizeDelta(Vector2(0));
    ui.Frame->Owner().SetLocalPosition(Vector3(0));
  }
  ui.PauseOverlay->SetActive(false);
  ui.SkipButton->Owner().SetActive(_showing.Options.Skippable);
  ui.ShowEndChoice(false);
  ShowPauseButton(false);
}

Routine VideoPlayer::SetupNewMediaPlayer() {
  // Each load gets a new player, so OpenVideo doesn't add its listeners twice to the same one.
  if (_mediaPlayer) _mediaPlayer->Owner().DestroyNow();
  _mediaPlayer = The<Resources>().Load<Template>("MediaPlayer")->Copy()->Get<VideoSource>();
  auto masked = _showing.VideoID == MaskedVideoID ? RemoveMaskAbove(*_showing.Screen) : nullptr;
  // Lets a frame pass between the removal of the mask and GetOrAdd below, which would take the old
  // mask if it were still there.
  co_yield 0s;

  _showing.Screen->SetActive(true);
  if (masked) masked->GetOrAdd<Mask>()->SetShowsOwnGraphic(false);
  if (!IsUsingDefaultUI()) Log::Info("UI Type is Custom");

  auto ready = _showing.Video->WaitUntilVideoIsReady(_videoPlayerUI->LoadingBar);
  while (ready->State() == PromiseState::Pending) co_yield 0s;
  if (!ready->Error()) co_return OpenVideo();
  // A failed load is handled like an error of the player, so it uses up the same retries.
  LogAndReport(Format("{0} automatically skipped: {1}", _showing.VideoID, ready->Error().Text()));
  HandleMediaPlayerError(VideoFailure::LoadFailed);
}

void VideoPlayer::OpenVideo() {
  // Connected before Open, so that nothing the opening reports is missed.
  _mediaPlayer->FirstFrame.Add({this, &VideoPlayer::OnFirstFrameReady});
  _mediaPlayer->Finished.Add({this, &VideoPlayer::HandleMediaPlayerFinishedPlaying});
  _mediaPlayer->Failed.Add({this, &VideoPlayer::HandleMediaPlayerError});
  // Keeps the first Resume, which comes from OnFirstFrameReady, from being logged as the end of a
  // pause.
  _loadingNewVideo = true;
  _mediaPlayer->Open(_showing.Video->PlayablePath());
  ShowPauseButton(true);
}

void VideoPlayer::OnFirstFrameReady() {
  ShowOn(*_showing.Screen, *_mediaPlayer);
  Vector3 scale = _showing.Screen->LocalScale();
  // The height is kept and the width follows from it: a y scale of 5.4 gives an x scale of 9.6.
  _showing.Screen->SetLocalScale({scale.y * VideoAspect, scale.y, scale.z});

  auto player = _mediaPlayer;
  TellStarted();
  if (!player) return;  // the caller has gone on to something else
  player->Stop();
  Resume();
}

void VideoPlayer::TellStarted() {
  // Taken out before it is called, so a reload after the first frame neither logs a second start
  // nor tells the caller again.
  auto started = std::exchange(_showing.Started, nullptr);
  if (!started) return;
  auto length = std::chrono::duration_cast<std::chrono::milliseconds>(_mediaPlayer->Length());
  auto& url = _showing.Video->Url();
  _analyticsReporter->LogStartVideo(length.count(), NameIn(url), url);
  started();
}

// Failures

void VideoPlayer::HandleMediaPlayerError(VideoFailure failure) {
  auto what = Format("{0} has following error: {1}\n", _showing.VideoID, NameOf(failure));
  // The count goes up with each reload, so with a limit of 2 the first two failures load again and
  // the third gives up.
  if (_showing.RetryCount < MaxRetries) {
    LogAndReport(what + Format("Retrying reload: {0} of max {1}", ++_showing.RetryCount, MaxRetries));
    // Changed before Load, which reads both: a reload has the default controls and no replay,
    // whatever the caller asked for.
    _showing.Options.ReplayEnabled = false;
    _showing.Options.Controls = UIType::Default;
    return Load();
  }

  LogAndReport(what + Format("Skipping video Reload retry reached: {0} of max {1}", _showing.RetryCount, MaxRetries));
  auto player = _mediaPlayer;
  // A caller who hasn't been told of a start yet hears of it now, so that the end which Skip
  // brings doesn't come without one.
  TellStarted();
  if (player) Skip();
}

void VideoPlayer::LogAndReport(const std::string& message) {
  Log::Error(message);
  _activityService->ReportError(Activities::ErrorSeverity::ERROR, message);
}

// While it plays

void VideoPlayer::Pause() {
  if (!_mediaPlayer) return;
  _analyticsReporter->LogSystemEventVideoPause(ElapsedSeconds());
  _mediaPlayer->Pause();
  if (!IsUsingDefaultUI() || !_videoPlayerUI) return;
  _videoPlayerUI->PauseOverlay->SetActive(true);
  // ReplayVideo sets this and Load clears it, so a pause during a replay also offers the way out.
  if (SkippableActiveOnPause) _videoPlayerUI->AdvanceButton->Owner().SetActive(true);
}

void VideoPlayer::Resume() {
  if (!_mediaPlayer || !_mediaPlayer->Owner().IsActiveInHierarchy()) return;
  bool isPaused = _mediaPlayer->IsReady() && !_mediaPlayer->IsPlaying();
  if (isPaused && !_loadingNewVideo) _analyticsReporter->LogSystemEventVideoUnPause(ElapsedSeconds());
  // Cleared only when the player is ready, so a Resume that comes too early doesn't use up the
  // mark.
  if (_mediaPlayer->IsReady()) _loadingNewVideo = false;

  bool awaitsEndChoice = _videoPlayerUI && _videoPlayerUI->ReplayButton->Owner().IsActive();
  // A video at its end, or one whose choice to replay is open, stays still, though the rest of the
  // resuming goes on.
  if (_mediaPlayer->Time() < _mediaPlayer->Length() && !awaitsEndChoice) _mediaPlayer->Play();
  if (!IsUsingDefaultUI()) OnVideoPlayerResumed();
  if (!_videoPlayerUI) return;
  _videoPlayerUI->PauseOverlay->SetActive(false);
  if (SkippableActiveOnPause && !awaitsEndChoice) _videoPlayerUI->AdvanceButton->Owner().SetActive(false);
}

void VideoPlayer::OnSkipClicked() {
  LogTap("skip_video_btn");
  Skip();
}

void VideoPlayer::OnPlayClicked() {
  LogTap("unpause_video_btn");
  Resume();
}

void VideoPlayer::LogTap(std::string objectName) {
  _analyticsReporter->LogTap(The<Pointers>().Position(), /*isInteractable=*/true, std::move(objectName));
}

// The end

void VideoPlayer::Skip() {
  if (!_mediaPlayer) return;
  _analyticsReporter->LogSystemEventVideoSkip(ElapsedSeconds());
  HandleMediaPlayerFinishedPlaying();
}

void VideoPlayer::HandleMediaPlayerFinishedPlaying() {
  _mediaPlayer->Pause();
  // A player that isn't ready, as after a load that failed for good, has nothing to replay, so it
  // goes straight to the exit.
  if (!ReplayEnabled || !_mediaPlayer->IsReady()) return ExitVideoPlayer();
  ShowPauseButton(false);
  IsUsingDefaultUI() ? _videoPlayerUI->ShowEndChoice(true) : OnVideoRestartUIRequested();
}

void VideoPlayer::ReplayVideo() {
  if (!_mediaPlayer) return;
  SkippableActiveOnPause = true;
  _mediaPlayer->SetTime(0s);
  _mediaPlayer->Play();
  _videoPlayerUI->PauseOverlay->SetActive(false);
  _videoPlayerUI->ShowEndChoice(false);
  ShowPauseButton(true);
}

void VideoPlayer::ExitVideoPlayer() {
  if (!_mediaPlayer) return;
  // A setup that still waits for its video would otherwise open it after the exit.
  The<Routines>().Kill(_setup);
  _mediaPlayer->Pause();
  if (!_mediaPlayer->IsReady()) _mediaPlayer->Close();  // it would go on opening, and start after its end
  // Resume returns at once for an inactive player, so a late call can't start the video again.
  _mediaPlayer->Owner().SetActive(false);
  if (_videoPlayerUI) _videoPlayerUI->Owner().SetActive(false);

  // Taken out first and called last: a second exit finds nothing to tell, and the callback may
  // itself call Play, which fills the record anew.
  if (auto finished = std::exchange(_showing.Finished, nullptr)) {
    _analyticsReporter->LogEndVideo();
    finished();
  }
}

}  // namespace Ombrel::Keldra::Reading::Videos
