#include "host/device/DeepLinks.h"

#include <fcntl.h>
#include <sys/socket.h>
#include <sys/stat.h>
#include <sys/un.h>
#include <unistd.h>

#include <array>
#include <cstdlib>

#include "host/assets/Bundle.h"
#include "host/core/FolderLock.h"
#include "host/frame/Application.h"
#include "host/frame/Frames.h"

namespace Host {

static constexpr std::size_t LongestLink = 16384;
static constexpr timeval PatienceWithABusyApp{.tv_sec = 5};

static int OpenSocket() { return socket(AF_UNIX, SOCK_DGRAM | SOCK_CLOEXEC, 0); }

// X names one display ":0" and ":0.0", by its screen.
static std::string Display() {
  auto wayland = std::getenv("WAYLAND_DISPLAY"), x = std::getenv("DISPLAY");
  if (wayland && *wayland) return wayland;
  std::string display = x ? x : "";
  return display.substr(0, display.find('.', std::min(display.find(':'), display.size())));
}

static Files::Path MailboxFolder() {
  auto& application = The<Application>();
  return application.RuntimeFolder.empty() ? application.DataFolder : application.RuntimeFolder;
}

static std::string MailboxName() {
  auto& application = The<Application>();
  std::error_code ignored;
  auto data = std::filesystem::weakly_canonical(application.DataFolder, ignored);
  return Format("{0}-{1:08x}", application.Identifier, Bundle::Checksum(data.string() + '\n' + Display()));
}

namespace {

// Where the running program listens. A socket's path must be short, so it leads through its open folder.
class Mailbox {
 public:
  Mailbox() : _folder(open(MailboxFolder().c_str(), O_PATH | O_DIRECTORY | O_CLOEXEC)) {
    auto path = Format("/proc/self/fd/{0}/{1}", _folder, MailboxName());
    path.copy(_address.sun_path, sizeof _address.sun_path - 1);
  }
  ~Mailbox() { close(_folder); }
  Mailbox(const Mailbox&) = delete;

  bool Connect(int socket) const { return connect(socket, Address(), sizeof _address) == 0; }
  bool Bind(int socket) const {
    unlink(_address.sun_path);
    return bind(socket, Address(), sizeof _address) == 0;
  }

 private:
  const sockaddr* Address() const { return reinterpret_cast<const sockaddr*>(&_address); }

  int _folder;
  sockaddr_un _address{.sun_family = AF_UNIX};
};

}  // namespace

DeepLinks::DeepLinks() { The<Frames>().On(Phase::Outside).Add({this, &DeepLinks::Deliver}); }

// False if the app has ended since the sender was connected.
static bool Send(int sender, std::string_view link) {
  if (send(sender, link.data(), link.size(), 0) >= 0) return true;
  if (errno != EAGAIN) return false;
  Log::Warning("The running app is too busy to take a call");
  return true;
}

// Any web page can open a link of any length. One that is too long just calls.
bool DeepLinks::HandOver(const std::string& link) {
  int sender = OpenSocket();
  setsockopt(sender, SOL_SOCKET, SO_SNDTIMEO, &PatienceWithABusyApp, sizeof PatienceWithABusyApp);
  bool isTaken = Mailbox().Connect(sender) && Send(sender, link.size() > LongestLink ? "" : link);
  close(sender);
  return isTaken;
}

bool DeepLinks::Listen() {
  Dispose();
  std::error_code ignored;  // without its folder there is no mailbox either
  std::filesystem::create_directories(The<Application>().DataFolder, ignored);
  FolderLock turn(MailboxFolder());  // of two programs that start in one instant
  Mailbox mailbox;
  _socket = OpenSocket();
  if (mailbox.Connect(_socket)) {
    Dispose();
    return false;
  }
  fchmod(_socket, S_IRUSR | S_IWUSR);
  if (!mailbox.Bind(_socket)) {
    Log::Warning("Links can't reach the app while it runs");
    Dispose();
  }
  return true;
}

void DeepLinks::TakeCalls() {
  std::array<char, LongestLink> link;
  for (ssize_t size; _socket >= 0 && (size = recv(_socket, link.data(), link.size(), MSG_DONTWAIT)) >= 0;) {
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
