#pragma once
#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

#include "host/frame/Facility.h"

namespace Host {

// A few threads that take pieces of work on pixels off the frame's thread. They start when they are first needed.
class Helpers final : public Facility {
 public:
  using Work = std::function<void(std::size_t piece)>;
  ~Helpers() override;

  // Returns when all pieces are done. The caller works too, and never waits for a helper that has not begun one.
  // The work must not throw, nor touch any of the host's objects.
  void Share(std::size_t pieces, const Work& work);

 private:
  void Help();
  void TakePieces(std::unique_lock<std::mutex>& lock);

  std::mutex _mutex;
  std::condition_variable _offered, _finished;
  const Work* _work = nullptr;
  std::size_t _untaken = 0, _unfinished = 0;
  bool _isEnding = false;
  std::vector<std::jthread> _threads;
};

}  // namespace Host
