#pragma once
#include "host/ui/Canvas.h"
#include "host/video/VideoSource.h"
#include "legacy/screens/video/VideoLibrary.h"
#include "legacy/screens/video/VideoPlayerLearningAnalyticsReporter.h"
#include "legacy/screens/video/VideoPlayerUI.h"
#include "legacy/sdk/app/IBackButtonService.h"
#include "legacy/web/activities/IReadingActivityService.h"

namespace Ombrel::Keldra::Reading::Videos {

// Whose controls a video has: the player's, or the game's own.
enum class UIType { Default, Custom };

// How one video is played.
struct PlayOptions {
  bool Skippable = true;
  std::optional<Host::Vector2> FrameSize;  // of the controls; without one they take the whole screen
  bool ReplayEnabled = false;              // at its end the child chooses between watching again and going on
  UIType Controls = UIType::Default;
};

// Plays a game's videos, one at a time, on a rectangle of the game's own. A video that can't be played is loaded once
// more and then skipped, so a caller always hears of its start and of its end, and of each once.
//
//   _player->Initialize();
//   _player->PrepareVideo("Song")->Then(this, [this] {
//     _player->Play("Song", _screen, {this, &Song::OnStarted}, {this, &Song::OnFinished}, {.Skippable = false});
//   });
class VideoPlayer final : public VideoLibrary {
 public:
  static void Describe(Host::Description<VideoPlayer>& d);

  // For a game's own controls. The player calls the second and the last; the others are the controls' to call.
  Host::Callback<> OnVideoPlayerPaused, OnVideoPlayerResumed, OnVideoSkipped, OnVideoRestarted,
      OnVideoRestartUIRequested;
  bool SkippableActiveOnPause = false;  // a pause offers to go on; `Play` clears it and a replay sets it
  bool ReplayEnabled = false;

  IPromise<> Initialize();  // switches the game's back button off for good
  IPromise<> SetVideoPlayerUICamera(Host::CanvasMode renderMode, Host::Ref<Host::Camera> camera);
  void Dispose() override;

  void Play(std::string videoID, Host::Ref<Host::Component> videoScreen, Host::Callback<> started,
            Host::Callback<> finished, PlayOptions options = {});
  void Pause();
  void Resume();
  void ResumeVideoPlayerEvent() { OnVideoPlayerResumed(); }
  void Skip();
  void ReplayVideo();
  void ExitVideoPlayer();

 private:
  static constexpr int MaxRetries = 1;

  // One `Play` of the caller, through its reload. The callbacks are emptied as they are called.
  struct Showing {
    std::string VideoID;
    Host::Ref<Host::SceneObject> Screen;
    Host::Callback<> Started, Finished;
    PlayOptions Options;
    int RetryCount = 0;
    Host::Shared<PreparedVideo> Video;
  };

  void InjectBackButton(Host::Injected<IBackButtonService> backButton) { _backButton = std::move(backButton); }
  bool IsUsingDefaultUI() const { return _showing.Options.Controls == UIType::Default; }

  void Load();
  Host::Routine SetupNewMediaPlayer();
  void ShowControls();
  void OpenVideo();
  void OnFirstFrameReady();
  void TellStarted();
  void HandleMediaPlayerFinishedPlaying();
  void HandleMediaPlayerError(Host::VideoFailure failure);
  void LogAndReport(const std::string& message);

  void ShowPauseButton(bool isShown) { _videoPlayerUI->PauseButton->Owner().SetActive(isShown); }
  void OnSkipClicked();
  void OnPlayClicked();
  void LogTap(std::string objectName);
  std::int64_t ElapsedSeconds() const { return static_cast<std::int64_t>(_mediaPlayer->Time().count()); }

  Host::Injected<IVideoPlayerLearningAnalyticsReporter> _analyticsReporter;
  Host::Injected<Activities::IReadingActivityService> _activityService;
  Host::Injected<IBackButtonService> _backButton;  // may be empty

  Host::Ref<VideoPlayerUI> _videoPlayerUI;
  Host::Ref<Host::VideoSource> _mediaPlayer;  // a new one for each load
  Host::RoutineHandle _setup;
  Showing _showing;
  bool _loadingNewVideo = false;  // opened, and its first frame not yet played
};

}  // namespace Ombrel::Keldra::Reading::Videos
