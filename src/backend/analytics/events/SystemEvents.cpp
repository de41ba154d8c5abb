/*
 * Gives the launch event, its three parts and the close event their reported keys. The parts
 * describe themselves, and the launch event only names the key under which each one is nested. The
 * pause and background events have no fields, so their empty descriptions stay in the header.
 */
#include "backend/analytics/events/SystemEvents.h"

namespace Ombrel::Core::Analytics::Events::Generic::System {

// EngineVersion is reported as "unity_version"; the key differs from the member's name and should
// stay if the member is renamed.
void AppInfo::Describe(Host::Description<AppInfo>& d) {
  d.Field("app_name", &AppInfo::AppName)
      .Field("app_store", &AppInfo::AppStore)
      .Field("app_version", &AppInfo::AppVersion)
      .Field("unity_version", &AppInfo::EngineVersion);
}

// Latitude, longitude and the codes are all Text, so no number formatting or rounding happens
// here.
void GeoInfo::Describe(Host::Description<GeoInfo>& d) {
  d.Field("area_code", &GeoInfo::AreaCode)
      .Field("city", &GeoInfo::City)
      .Field("continent_code", &GeoInfo::ContinentCode)
      .Field("country_code", &GeoInfo::CountryCode)
      .Field("country_code3", &GeoInfo::CountryCode3)
      .Field("country_name", &GeoInfo::CountryName)
      .Field("dma_code", &GeoInfo::DmaCode)
      .Field("latitude", &GeoInfo::Latitude)
      .Field("longitude", &GeoInfo::Longitude)
      .Field("postal_code", &GeoInfo::PostalCode)
      .Field("region", &GeoInfo::Region)
      .Field("time_zone", &GeoInfo::TimeZone);
}

void DeviceInfo::Describe(Host::Description<DeviceInfo>& d) {
  d.Field("device_type", &DeviceInfo::DeviceType)
      .Field("device_model", &DeviceInfo::DeviceModel)
      .Field("device_uuid", &DeviceInfo::DeviceUUID)
      .Field("device_name", &DeviceInfo::DeviceName)
      .Field("operating_system", &DeviceInfo::OperatingSystem)
      .Field("operating_system_family", &DeviceInfo::OperatingSystemFamily)
      .Field("processor_count", &DeviceInfo::ProcessorCount)
      .Field("processor_type", &DeviceInfo::ProcessorType)
      .Field("system_memory", &DeviceInfo::SystemMemory)
      .Field("resolution", &DeviceInfo::Resolution)
      .Field("connection_type", &DeviceInfo::ConnectionType)
      .Field("browser_name", &DeviceInfo::BrowserName)
      .Field("browser_version", &DeviceInfo::BrowserVersion)
      .Field("user_agent", &DeviceInfo::UserAgent);
}

// Required applies to the field just before it, so each part needs its own call. It asks for the
// part to be there and not for its contents: a default GeoInfo meets it, an empty optional
// doesn't.
void SystemLaunchEvent::Describe(Host::Description<SystemLaunchEvent>& d) {
  d.Field("app_info", &SystemLaunchEvent::AppInfo)
      .Required()
      .Field("geo_info", &SystemLaunchEvent::GeoInfo)
      .Required()
      .Field("device_info", &SystemLaunchEvent::DeviceInfo)
      .Required();
}

void SystemCloseEvent::Describe(Host::Description<SystemCloseEvent>& d) {
  d.Field("reason", &SystemCloseEvent::Reason);
}

}  // namespace Ombrel::Core::Analytics::Events::Generic::System
