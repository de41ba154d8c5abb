/*
 * Keeps videos by their id and leads each one to an address and, unless it is streamed, to a file.
 * Prepare stores the entry before the lookup begins, Fetch hands the address to the video, and
 * DownloadVideo puts it in the queue. Lookups end later, when the entry may be gone or replaced,
 * so the steps after them ask Holds whether the video is still the stored one. A download that
 * ends, well or badly, leaves the queue and lets the next one begin.
 */
#include "legacy/screens/video/VideoLibrary.h"

#include <algorithm>

#include "legacy/framework/ioc/Attributes.h"
#include "legacy/web/cdn/CDNExceptions.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Videos {

void VideoLibrary::Describe(Description<VideoLibrary>& d) {
  d.Mark(Injects<&VideoLibrary::_gameAssetService, &VideoLibrary::_qualitySettings>());
}

IPromise<> VideoLibrary::PrepareVideo(const std::string& videoID, bool doesReplay, bool shouldStream,
                                      int timeoutOverride) {
  // This holds for a video that is still on its way too, so the resolved promise doesn't mean that
  // it is ready; IsVideoReady and WaitUntilVideoIsReady tell that.
  if (_replayPreparedVideos.contains(videoID)) return Promise<>::Resolved();
  // An override below 1 means the default: while that is 30, an override of 0 gives 30 and one of
  // 45 gives 45.
  Duration timeout(timeoutOverride >= 1 ? timeoutOverride : DownloadTimeoutInSeconds);
  return Prepare(Make<PreparedVideo>(videoID, shouldStream, timeout), doesReplay);
}

Shared<PreparedVideo> VideoLibrary::VideoToPlay(const std::string& videoID) {
  if (_replayPreparedVideos.contains(videoID)) return _replayPreparedVideos.at(videoID).Video;
  Log::Warning(
      "No prepared video with id: {0}.  Trying to prepare video now.  Use PrepareVideo(videoID) to prepare before "
      "playing.",
      videoID);
  auto video = Make<PreparedVideo>(videoID, /*shouldStream=*/false, Duration(DownloadTimeoutInSeconds));
  // The promise can be dropped, because the caller waits on the video itself, and GiveUp fails
  // that wait if the lookup goes wrong.
  Prepare(video, /*doesReplay=*/false);
  return video;
}

IPromise<> VideoLibrary::Prepare(Shared<PreparedVideo> video, bool doesReplay) {
  // Stored before the lookup, so that a second request for the id finds it and Fetch can tell
  // whether it is still wanted.
  _replayPreparedVideos[video->VideoID()] = {doesReplay, video};
  return GetVideoUrl(video->VideoID())->Chain(this, &VideoLibrary::Fetch, video)->Catch(this, [this, video](auto&) {
    // Another video may have been stored under this id since then, and that one has to stay.
    if (Holds(video)) _replayPreparedVideos.erase(video->VideoID());
    video->GiveUp();
  });
}

IPromise<> VideoLibrary::Fetch(const std::string& url, Shared<PreparedVideo> video) {
  // This new promise is never settled, so neither the caller nor the catch in Prepare hears of a
  // dropped video.
  if (!Holds(video)) return Make<Promise<>>();  // dropped while its address was looked up
  video->SetURL(url);
  return video->ShouldStream() ? Promise<>::Resolved() : DownloadVideo(video);
}

bool VideoLibrary::Holds(const Shared<PreparedVideo>& video) const {
  auto entry = _replayPreparedVideos.find(video->VideoID());
  return entry != _replayPreparedVideos.end() && entry->second.Video == video;
}

bool VideoLibrary::IsVideoReady(const std::string& videoID) const {
  return _replayPreparedVideos.contains(videoID) && _replayPreparedVideos.at(videoID).Video->IsReady();
}

IPromise<> VideoLibrary::WaitUntilVideoIsReady(const std::string& videoID) {
  if (_replayPreparedVideos.contains(videoID)) return _replayPreparedVideos.at(videoID).Video->WaitUntilVideoIsReady();
  auto message = "No video with ID: " + videoID;
  Log::Error(message);
  return Promise<>::Failed(Exception(message));
}

void VideoLibrary::DropUnlessItReplays(const std::string& videoID) {
  auto entry = _replayPreparedVideos.find(videoID);
  if (entry == _replayPreparedVideos.end() || entry->second.DoesReplay) return;
  auto video = entry->second.Video;
  _replayPreparedVideos.erase(entry);
  video->Dispose();
  // A stopped download leaves its promise pending, so the Finally in BeginNextDownload doesn't run
  // and the place has to be freed here.
  LeaveQueue(video);
}

void VideoLibrary::Dispose() {
  // Cleared as a whole and not through LeaveQueue, which would begin the next download in place of
  // each stopped one.
  _videoDownloadQueue.clear();
  for (auto& [id, entry] : std::exchange(_replayPreparedVideos, {})) entry.Video->Dispose();
}

// Addresses

IPromise<std::string> VideoLibrary::GetVideoUrl(const std::string& videoID) {
  auto url = Make<Promise<std::string>>();
  LookUp(videoID + _qualitySettings->GetVideoQualitySuffix(), videoID, url);
  return url;
}

void VideoLibrary::LookUp(std::string key, std::optional<std::string> fallbackKey, IPromise<std::string> url) {
  Exception missing("Missing value in manifest: " + key);
  _gameAssetService->GetUrl(key)
      ->Then(this,
             [url, missing](const std::optional<Address>& address) {
               address ? url->Resolve(address->Escaped()) : url->Fail(missing);
             })
      ->Catch(this, [this, url, missing, fallbackKey](const Error& error) {
        // Only a value missing from the manifest leads on to the plain id; another error fails the
        // lookup at once. The second lookup gets no fallback of its own, so it is the last.
        if (fallbackKey && error.Is<CDNServices::V1::Exceptions::ManifestValueMissingException>())
          return LookUp(*fallbackKey, {}, url);
        Log::Exception(error);
        url->Fail(missing);
      });
}

// The queue

IPromise<> VideoLibrary::DownloadVideo(Shared<PreparedVideo> video) {
  auto done = Make<Promise<>>();
  done->Catch(this, [](const Error& error) { Log::Error("Failed download: {0}", error.Text()); });
  _videoDownloadQueue.push_back({video, done});
  BeginNextDownload();
  return done;
}

void VideoLibrary::BeginNextDownload() {
  auto& queue = _videoDownloadQueue;
  auto next = std::find_if(queue.begin(), queue.end(), [](auto& each) { return !each.HasBegun; });
  // Downloads begin in queue order and new ones join at the end, so those under way stand at the
  // front and the index of the first waiting one is their number. With a limit of 1, index 0 may
  // begin and index 1 has to wait.
  if (next == queue.end() || next - queue.begin() >= MaxSimultaneousDownloadCount) return;

  next->HasBegun = true;
  // Copies, since the entry may move or vanish when the queue changes, while the callbacks below
  // still need both.
  auto video = next->Video;
  auto done = next->Done;
  video->Download()
      ->Then(this, [done] { done->Resolve(); })
      ->Catch(this,
              [video, done](const Error& error) {
                Log::Error("catch: {0}", video->VideoID());
                done->Fail(error);
              })
      ->Finally(this, [this, video] { LeaveQueue(video); });
}

void VideoLibrary::LeaveQueue(const Shared<PreparedVideo>& video) {
  std::erase_if(_videoDownloadQueue, [&](auto& each) { return each.Video == video; });
  BeginNextDownload();
}

}  // namespace Ombrel::Keldra::Reading::Videos
