/*
 * Brings one video to a playable state and tells those who wait for it. SetURL has to come before
 * Download, which fetches from that address into a file named after the id. Success or failure is
 * put in the flags first and then passed on by EndWait, so whoever asks later gets the answer from
 * the flags.
 */
#include "legacy/screens/video/PreparedVideo.h"

#include "host/frame/Application.h"
#include "host/tasks/Routines.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Videos {

static constexpr int MaxAttempts = 3;

// Named after the id, never after the address: that comes from a server, and two may end alike.
static Files::Path FileOf(const std::string& videoID) {
  return std::filesystem::absolute(The<Application>().CacheFolder / "videos" / Files::Confined(videoID + ".video"));
}

void PreparedVideo::SetURL(std::string url) {
  _url = std::move(url);
  // An address alone doesn't make a downloaded video ready; DownloadRoutine does that once the
  // file is there.
  if (!_shouldStream) return;
  _isReady = true;
  EndWait();
}

IPromise<> PreparedVideo::Download() {
  if (_isReady || _downloadRoutine) {
    Log::Warning("Is already downloading or already completed downloading video: {0}", _videoID);
    // A repeated call joins the common wait, since a second download would write to the same file.
    return WaitUntilVideoIsReady();
  }
  auto downloaded = Make<Promise<>>();
  _downloadRoutine = The<Routines>().Run(DownloadRoutine(downloaded));
  return downloaded;
}

Routine PreparedVideo::DownloadRoutine(IPromise<> downloaded) {
  auto file = FileOf(_videoID);
  for (int attempt = 0; attempt < MaxAttempts && !_isReady; ++attempt) {
    _downloadRequest = WebRequest::Download(_url, file);
    _downloadRequest->SetPatience(_timeoutTime);  // a slow network takes minutes for a film
    _downloadRequest->Send();
    while (!_downloadRequest->IsDone()) {
      ShowProgress();
      co_yield 0s;
    }
    // The request is taken out as it is judged, so Dispose finds one only while an attempt is
    // under way.
    _isReady = std::exchange(_downloadRequest, nullptr)->Succeeded();
  }

  if (_isReady) {
    _localFilePath = file;
    downloaded->Resolve();
  } else {
    _failedPreparing = true;
    downloaded->Fail(DownloadFailure());
  }
  EndWait();
}

void PreparedVideo::GiveUp() {
  _failedPreparing = true;
  EndWait();
}

IPromise<> PreparedVideo::WaitUntilVideoIsReady(Ref<Slider> loadingBarToUpdate) {
  bool isOver = _isReady || _failedPreparing;
  if (loadingBarToUpdate) loadingBarToUpdate->Owner().SetActive(!isOver && !_shouldStream);
  if (isOver) return _isReady ? Promise<>::Resolved() : Promise<>::Failed(DownloadFailure());

  // A call without a bar leaves an earlier one in place, and of several bars only the last is
  // updated.
  if (loadingBarToUpdate) _loadingBar = loadingBarToUpdate;
  ShowProgress();
  if (!_waitingForDownloadPromise) _waitingForDownloadPromise = Make<Promise<>>();
  return _waitingForDownloadPromise;
}

void PreparedVideo::ShowProgress() {
  if (_loadingBar) _loadingBar->SetValue(_downloadRequest ? _downloadRequest->Progress() : 0);
}

void PreparedVideo::EndWait() {
  // Bar and promise are taken out before anyone is told, so a second call does nothing. That
  // happens after a failed download, when the library calls GiveUp as well.
  if (auto bar = std::exchange(_loadingBar, nullptr)) bar->Owner().SetActive(false);
  auto waiting = std::exchange(_waitingForDownloadPromise, nullptr);
  if (!waiting) return;
  _failedPreparing ? waiting->Fail(DownloadFailure()) : waiting->Resolve();
}

Error PreparedVideo::DownloadFailure() const { return Exception("Failed to download video: " + _videoID); }

void PreparedVideo::Dispose() {
  // The routine has to stop first, or it could take the aborted request for a failed attempt and
  // begin another.
  The<Routines>().Kill(_downloadRoutine);
  if (auto request = std::exchange(_downloadRequest, nullptr)) {
    request->Abort();
    if (request->Succeeded()) _localFilePath = FileOf(_videoID);  // it came in this very frame
  }
  if (!_localFilePath.empty()) Guarded([&] { Files::Delete(_localFilePath); });
  _localFilePath.clear();
  _isReady = false;
}

}  // namespace Ombrel::Keldra::Reading::Videos
