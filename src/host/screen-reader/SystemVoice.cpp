#include "host/screen-reader/SystemVoice.h"

#include <speech-dispatcher/libspeechd.h>

#include <csignal>
#include <cstdlib>

#include "host/core/Log.h"
#include "host/frame/Application.h"

namespace Host {

void SystemVoice::Say(const std::string& text) {
  if (!std::exchange(_hasTriedToConnect, true)) Connect();
  // A text of this priority takes the place of the one before.
  if (_connection && spd_say(static_cast<SPDConnection*>(_connection), SPD_TEXT, text.c_str()) >= 0) return;
  Disconnect();
  Log::Warning("[Screen reader] {0}", text);
}

void SystemVoice::Connect() {
  std::signal(SIGPIPE, SIG_IGN);  // the dispatcher may end before we do
  char* error = nullptr;
  _connection = spd_open2(The<Application>().ProductName.c_str(), "screen-reader", nullptr, SPD_MODE_SINGLE, nullptr,
                          /*autospawn=*/1, &error);
  if (!_connection) Log::Warning("The screen reader has no voice: {0}", error ? error : "no speech-dispatcher");
  std::free(error);
}

void SystemVoice::Disconnect() {
  if (_connection) spd_close(static_cast<SPDConnection*>(std::exchange(_connection, nullptr)));
}

}  // namespace Host
