#pragma once
#include <string>

namespace Ombrel::ActivityPreloader::Runtime {

// Fetches the payloads and content of activities in the background, so that they start at once.
class IActivityPreloaderService {
 public:
  virtual ~IActivityPreloaderService() = default;
  virtual void QueueActivityForPreloading(const std::string& cid, bool prioritize) = 0;
  virtual void Stop() = 0;  // the queue is kept
};

}  // namespace Ombrel::ActivityPreloader::Runtime
