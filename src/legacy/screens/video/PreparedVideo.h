#pragma once
#include <string>

#include "host/tasks/Routine.h"
#include "host/ui/Slider.h"
#include "host/web/WebRequest.h"
#include "legacy/promises/Promise.h"

namespace Ombrel::Keldra::Reading::Videos {

// One video on its way to the device, or there. A streamed one is ready as soon as its address is known.
class PreparedVideo final : public Host::Object {
 public:
  PreparedVideo(std::string videoID, bool shouldStream, Host::Duration timeoutTime)
      : _videoID(std::move(videoID)), _shouldStream(shouldStream), _timeoutTime(timeoutTime) {}

  const std::string& VideoID() const { return _videoID; }
  bool ShouldStream() const { return _shouldStream; }
  bool IsReady() const { return _isReady; }
  bool FailedPreparing() const { return _failedPreparing; }
  const std::string& Url() const { return _url; }
  std::string PlayablePath() const { return _shouldStream ? _url : _localFilePath.string(); }

  void SetURL(std::string url);
  IPromise<> Download();  // in at most three attempts, each within the time-out
  void GiveUp();          // fails whoever waits for it
  IPromise<> WaitUntilVideoIsReady(Host::Ref<Host::Slider> loadingBarToUpdate = nullptr);
  void Dispose() override;  // stops the download, which then stays pending, and deletes the file

 private:
  Host::Routine DownloadRoutine(IPromise<> downloaded);
  Host::Error DownloadFailure() const;
  void ShowProgress();
  void EndWait();

  std::string _videoID, _url;
  bool _shouldStream, _isReady = false, _failedPreparing = false;
  Host::Duration _timeoutTime;
  Host::Files::Path _localFilePath;  // once the download is whole

  Host::Shared<Host::WebRequest> _downloadRequest;
  Host::RoutineHandle _downloadRoutine;
  Host::Ref<Host::Slider> _loadingBar;
  IPromise<> _waitingForDownloadPromise;  // the same for all who wait
};

}  // namespace Ombrel::Keldra::Reading::Videos
