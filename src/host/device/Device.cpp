/*
 * Gathers the facts about the machine once, in the constructor, from the kernel, system files, SDL
 * and the environment; nothing here refreshes them later. Where a system file has no answer, a
 * plainer value takes its place. The id alone is not found but made: it is drawn on first request
 * and then kept in the preferences.
 */
#include "host/device/Device.h"

#include <SDL_cpuinfo.h>
#include <SDL_video.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <sys/utsname.h>

#include <cstdlib>
#include <fstream>

#include "host/core/Text.h"
#include "host/storage/Entropy.h"
#include "host/storage/Preferences.h"

namespace Host {

static std::string Environment(const char* name) {
  auto value = std::getenv(name);
  return value ? value : "";
}

// What follows `key` in the first line that begins with it.
static std::string Fact(const char* file, std::string_view key, std::string fallback) {
  std::ifstream lines(file);
  // An empty key fits any line, so the first one comes back whole, merely trimmed. A file that
  // can't be opened yields no lines and so leads to the fallback.
  for (std::string line; std::getline(lines, line);)
    if (line.starts_with(key)) return std::string(Trim(std::string_view(line).substr(key.size()), " \t:=\""));
  return fallback;
}

static Reachability BestNetwork() {
  auto best = Reachability::NotReachable;
  ifaddrs* networks = nullptr;
  if (getifaddrs(&networks) != 0) return best;
  for (auto each = networks; each; each = each->ifa_next) {
    bool hasAddress = each->ifa_addr && (each->ifa_addr->sa_family == AF_INET || each->ifa_addr->sa_family == AF_INET6);
    // Loopback runs without any network too, so counting it would make a lone machine look
    // connected.
    if (!hasAddress || !(each->ifa_flags & IFF_RUNNING) || (each->ifa_flags & IFF_LOOPBACK)) continue;
    bool isModem = std::string_view(each->ifa_name).starts_with("ww");
    // The order of the enumeration serves as the ranking: a local network beats a modem, and a
    // modem beats none.
    best = std::max(best, isModem ? Reachability::CarrierNetwork : Reachability::LocalNetwork);
  }
  freeifaddrs(networks);
  return best;
}

Device::Device() {
  utsname kernel{};
  uname(&kernel);
  Name = kernel.nodename;
  Model = Fact("/sys/class/dmi/id/product_name", "", "PC");
  System =
      Format("{0} {1} {2}", kernel.sysname, kernel.release, Fact("/etc/os-release", "PRETTY_NAME", kernel.machine));
  Processor = Fact("/proc/cpuinfo", "model name", kernel.machine);
  ProcessorCount = SDL_GetCPUCount();
  MemoryInMegabytes = SDL_GetSystemRAM();
  Reachability = BestNetwork();
  HasScreenReader = Environment("ACCESSIBILITY_ENABLED") == "1";
}

std::string Device::Id() const {
  const std::string key = "host.device_id";
  auto& preferences = The<Preferences>();
  if (preferences.Text(key).empty()) preferences.SetText(key, Entropy::HexDigits(32));
  return preferences.Text(key);
}

void Device::SetKeepsScreenAwake(bool keepsAwake) {
  _keepsScreenAwake = keepsAwake;
  keepsAwake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

}  // namespace Host
