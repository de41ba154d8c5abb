#pragma once

#include <sys/types.h>

#include "host/Host.h"

// A program that a benchmark has started and watches from outside. It ends with this object.
class Process {
 public:
  explicit Process(std::vector<std::string> words, const std::string& outputFile = "/dev/null");
  ~Process();
  Process(const Process&) = delete;
  Process& operator=(const Process&) = delete;

  bool IsRunning();
  bool HasSucceeded() const { return _status == 0; }

  Host::Duration ProcessorTime() const;  // of all its threads
  double PeakMebibytes() const;          // 0 once it has ended

 private:
  pid_t _id = 0;
  std::optional<int> _status;
};
