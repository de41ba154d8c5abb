#pragma once
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "legacy/screens/video/PreparedVideo.h"
#include "legacy/sdk/app/QualitySettings.h"
#include "legacy/sdk/content/IGameAssetService.h"

namespace Ombrel::Keldra::Reading::Videos {

// The half of the video player that fetches: it finds a video's address in the game's manifest, in high definition
// where the device and the manifest have that, and downloads the videos in the order in which they were asked for.
class VideoLibrary : public Host::Object {
 public:
  static void Describe(Host::Description<VideoLibrary>& d);

  int MaxSimultaneousDownloadCount = 1;
  int DownloadTimeoutInSeconds = 30;

  // Resolves when the video can be played, and at once for an id that has been asked for before. One that fails is
  // forgotten. One that does not replay is deleted when another is played after it.
  IPromise<> PrepareVideo(const std::string& videoID, bool doesReplay = false, bool shouldStream = false,
                          int timeoutOverride = 0);
  bool IsVideoReady(const std::string& videoID) const;
  IPromise<> WaitUntilVideoIsReady(const std::string& videoID);
  void Dispose() override;

 protected:
  Host::Shared<PreparedVideo> VideoToPlay(const std::string& videoID);  // prepared now, if nobody has
  void DropUnlessItReplays(const std::string& videoID);

 private:
  struct ReplayPreparedVideo {
    bool DoesReplay;
    Host::Shared<PreparedVideo> Video;
  };
  struct QueuedDownload {
    Host::Shared<PreparedVideo> Video;
    IPromise<> Done;
    bool HasBegun = false;
  };

  IPromise<> Prepare(Host::Shared<PreparedVideo> video, bool doesReplay);
  bool Holds(const Host::Shared<PreparedVideo>& video) const;
  IPromise<std::string> GetVideoUrl(const std::string& videoID);
  void LookUp(std::string key, std::optional<std::string> fallbackKey, IPromise<std::string> url);
  IPromise<> Fetch(const std::string& url, Host::Shared<PreparedVideo> video);

  IPromise<> DownloadVideo(Host::Shared<PreparedVideo> video);
  void BeginNextDownload();
  void LeaveQueue(const Host::Shared<PreparedVideo>& video);

  Host::Injected<GameSdk::V1::IGameAssetService> _gameAssetService;
  Host::Injected<IQualitySettings> _qualitySettings;
  std::map<std::string, ReplayPreparedVideo> _replayPreparedVideos;
  std::vector<QueuedDownload> _videoDownloadQueue;
};

}  // namespace Ombrel::Keldra::Reading::Videos
