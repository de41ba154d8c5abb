#include "host/device/DeepLinks.h"

#include <sys/socket.h>
#include <sys/stat.h>
#include <sys/un.h>
#include <unistd.h>

#include <array>

#include "host/frame/Application.h"
#include "host/frame/Frames.h"

namespace Host {

static constexpr std::size_t LongestLink = 16384;

static int OpenSocket() { return socket(AF_UNIX, SOCK_DGRAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0); }

// Its path is empty if the data folder's is too long for a socket.
static sockaddr_un Mailbox() {
  sockaddr_un address{.sun_family = AF_UNIX};
  std::string path = The<Application>().DataFolder / "links";
  if (path.size() < sizeof address.sun_path) path.copy(address.sun_path, path.size());
  return address;
}

static bool IsListenedAt(const sockaddr_un& mailbox) {
  int probe = OpenSocket();
  bool isConnected = connect(probe, reinterpret_cast<const sockaddr*>(&mailbox), sizeof mailbox) == 0;
  close(probe);
  return isConnected;
}

DeepLinks::DeepLinks() { The<Frames>().On(Phase::Outside).Add({this, &DeepLinks::Deliver}); }

bool DeepLinks::HandOver(const std::string& link) {
  auto mailbox = Mailbox();
  if (!*mailbox.sun_path || link.size() > LongestLink) return false;
  int sender = OpenSocket();
  auto sent = sendto(sender, link.data(), link.size(), 0, reinterpret_cast<sockaddr*>(&mailbox), sizeof mailbox);
  close(sender);
  return sent >= 0;
}

void DeepLinks::Listen() {
  Dispose();
  std::error_code ignored;  // without the folder there is no mailbox either
  std::filesystem::create_directories(The<Application>().DataFolder, ignored);
  auto mailbox = Mailbox();
  if (IsListenedAt(mailbox)) return Log::Warning("Links go to the copy of the app that was started first");
  _socket = OpenSocket();
  fchmod(_socket, S_IRUSR | S_IWUSR);
  unlink(mailbox.sun_path);
  if (*mailbox.sun_path && bind(_socket, reinterpret_cast<sockaddr*>(&mailbox), sizeof mailbox) == 0) return;
  Log::Warning("Links can't reach the app while it runs");
  Dispose();
}

void DeepLinks::TakeCalls() {
  std::array<char, LongestLink> link;
  for (ssize_t size; _socket >= 0 && (size = recv(_socket, link.data(), link.size(), 0)) >= 0;) {
    if (size > 0) Receive(std::string(link.data(), static_cast<std::size_t>(size)));
    Called.RaiseGuarded();
  }
}

void DeepLinks::Deliver() {
  TakeCalls();
  for (auto& each : std::exchange(_arrived, {})) Activated.RaiseGuarded(each);
}

void DeepLinks::Dispose() {
  if (_socket >= 0) close(std::exchange(_socket, -1));
}

}  // namespace Host
