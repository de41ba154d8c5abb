#include "host/drawing/Helpers.h"

#include <algorithm>

namespace Host {

constexpr unsigned MostThreads = 4;  // with the frame's own

Helpers::~Helpers() {
  std::lock_guard lock(_mutex);
  _isEnding = true;
  _offered.notify_all();
}

void Helpers::Share(std::size_t pieces, const Work& work) {
  std::unique_lock lock(_mutex);
  _work = &work;
  _untaken = _unfinished = pieces;
  if (pieces > 1) {
    static const unsigned threads = std::min(std::thread::hardware_concurrency(), MostThreads);
    while (_threads.size() + 1 < threads) _threads.emplace_back(&Helpers::Help, this);
    _offered.notify_all();
  }
  TakePieces(lock);
  _finished.wait(lock, [&] { return _unfinished == 0; });
}

void Helpers::Help() {
  std::unique_lock lock(_mutex);
  while (!_isEnding) {
    if (_untaken > 0)
      TakePieces(lock);
    else
      _offered.wait(lock);
  }
}

void Helpers::TakePieces(std::unique_lock<std::mutex>& lock) {
  while (_untaken > 0) {
    auto piece = --_untaken;
    lock.unlock();
    (*_work)(piece);
    lock.lock();
    if (--_unfinished == 0) _finished.notify_one();
  }
}

}  // namespace Host
