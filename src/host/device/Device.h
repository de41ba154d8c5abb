#pragma once
#include <string>

#include "host/frame/Facility.h"

namespace Host {

enum class Platform { Linux, MacOS, Windows, Android, IOS };
enum class DeviceKind { Unknown, Handheld, Console, Desktop };
enum class SystemFamily { Other, MacOSX, Windows, Linux };
enum class Reachability { NotReachable, CarrierNetwork, LocalNetwork };

// The machine that the app runs on, as it was found when somebody first asked. A test may set other facts.
class Device final : public Facility {
 public:
  Device();

  Host::Platform Platform = Platform::Linux;
  DeviceKind Kind = DeviceKind::Desktop;
  SystemFamily Family = SystemFamily::Linux;
  std::string Name, Model;
  std::string System;  // its name and version
  std::string Processor;
  int ProcessorCount = 0;
  int MemoryInMegabytes = 0;
  double RefreshRate = 60;  // of the screen, in hertz; the window reports it
  Host::Reachability Reachability = Reachability::NotReachable;
  bool HasScreenReader = false;

  std::string Id() const;  // random, and the same for as long as the data folder lasts

  bool KeepsScreenAwake() const { return _keepsScreenAwake; }
  void SetKeepsScreenAwake(bool keepsAwake);

 private:
  bool _keepsScreenAwake = false;
};

}  // namespace Host
