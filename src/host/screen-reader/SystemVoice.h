#pragma once
#include <string>

#include "host/frame/Facility.h"

namespace Host {

// Speaks through the system's speech-dispatcher, which it connects to at its first text. Where there is none, or once
// that has gone, the texts go to the log.
class SystemVoice final : public Facility {
 public:
  ~SystemVoice() override { Disconnect(); }

  void Say(const std::string& text);  // cuts the last one short

 private:
  void Connect();
  void Disconnect();

  void* _connection = nullptr;
  bool _hasTriedToConnect = false;
};

}  // namespace Host
