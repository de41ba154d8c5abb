/*
 * Declares the events of the app's own life cycle. They are spread over two namespaces that differ
 * by a few letters, General::System for pauses and Generic::System for the rest, so code that logs
 * both needs both. The launch event is put together from three parts, while the others carry a
 * reason or nothing at all.
 */
#pragma once
#include "backend/analytics/IEvent.h"

// The app is paused and goes on.
namespace Ombrel::Core::Analytics::Events::General::System {

struct SystemPauseStartEvent {
  static constexpr std::string_view EventType = "system.pause.start";
  // An empty description is enough, because EventType alone says what happened.
  static void Describe(Host::Description<SystemPauseStartEvent>&) {}
};

struct SystemPauseEndEvent {
  static constexpr std::string_view EventType = "system.pause.end";
  static void Describe(Host::Description<SystemPauseEndEvent>&) {}
};

}  // namespace Ombrel::Core::Analytics::Events::General::System

// The app starts, loses and regains the focus, and ends. A launch can't be sent without all its three parts.
namespace Ombrel::Core::Analytics::Events::Generic::System {

// A part of the launch event and so without an EventType, as are GeoInfo and DeviceInfo.
struct AppInfo {
  static void Describe(Host::Description<AppInfo>& d);

  Text AppName, AppStore, AppVersion, EngineVersion;
};

struct GeoInfo {
  static void Describe(Host::Description<GeoInfo>& d);

  Text AreaCode, City, ContinentCode, CountryCode, CountryCode3, CountryName, DmaCode, Latitude, Longitude, PostalCode,
      Region, TimeZone;
};

// SystemEventSubscriber fills this with designated initializers, so the order of the members
// matters to it.
struct DeviceInfo {
  static void Describe(Host::Description<DeviceInfo>& d);

  Text DeviceType, DeviceModel, DeviceUUID, DeviceName, OperatingSystem, OperatingSystemFamily;
  int ProcessorCount = 0;
  Text ProcessorType;
  int SystemMemory = 0;
  Text Resolution, ConnectionType, BrowserName, BrowserVersion, UserAgent;
};

struct SystemLaunchEvent {
  static constexpr std::string_view EventType = "system.launch";
  static void Describe(Host::Description<SystemLaunchEvent>& d);

  // The type is written with System:: because the member has the same name; unqualified, the name
  // would change its meaning inside the struct. The optional lets a part that was never set be
  // told from one with default values.
  std::optional<System::AppInfo> AppInfo;
  std::optional<System::GeoInfo> GeoInfo;
  std::optional<System::DeviceInfo> DeviceInfo;
};

struct SystemCloseEvent {
  static constexpr std::string_view EventType = "system.close";
  static void Describe(Host::Description<SystemCloseEvent>& d);

  Text Reason;
};

struct SystemBackgroundStartEvent {
  static constexpr std::string_view EventType = "system.background.start";
  static void Describe(Host::Description<SystemBackgroundStartEvent>&) {}
};

struct SystemBackgroundEndEvent {
  static constexpr std::string_view EventType = "system.background.end";
  static void Describe(Host::Description<SystemBackgroundEndEvent>&) {}
};

}  // namespace Ombrel::Core::Analytics::Events::Generic::System
