/*
 * Gives the platform's hub reply a C++ shape: a root of optional sections, and a struct for the
 * contents of each. Their Describe methods name the JSON members, while the Value specialisation
 * reads the one field whose spelling differs from its enumerators.
 */
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "host/types/Description.h"
#include "shell/hub/HubInfo.h"

// The platform writes a status as "in_progress".
template <>
struct Host::Value<Ombrel::Shell::FtueStatus> {
  static void Read(Ombrel::Shell::FtueStatus& status, const Json& json, JsonReader& reader);
};

// The platform's hub reply, section by section.
namespace Ombrel::Shell {

struct ActivityInfoResponse {
  struct HubData {
    static void Describe(Host::Description<HubData>& d);
    std::vector<std::string> CatalogUrls;
    std::string BoxArtAddressableKey;
  };

  static void Describe(Host::Description<ActivityInfoResponse>& d);
  std::string ActivityId, ModuleId, NodeId, ActivityType;
  HubData HubAssetData;
};

struct DailyMeterInfoResponse {
  static void Describe(Host::Description<DailyMeterInfoResponse>& d);
  float PreviousPercentage = 0, CurrentPercentage = 0;
};

struct HubEventsInfoResponse {
  static void Describe(Host::Description<HubEventsInfoResponse>& d);
  // Starts as Intro, while HubEventsInfo starts as Completed, so the two defaults can't stand in
  // for each other when no status was read.
  Shell::FtueStatus FtueStatus = FtueStatus::Intro;
};

struct AdaptiveInfoResponse {
  static void Describe(Host::Description<AdaptiveInfoResponse>& d);
  std::string NodeMap;
};

struct HubInfoResponse {
  static void Describe(Host::Description<HubInfoResponse>& d);
  // Optional, so that a section that is absent can be told from one that is there but empty, such
  // as a list without activities.
  std::optional<std::vector<ActivityInfoResponse>> ActivityInfoResponses;
  std::optional<Shell::DailyMeterInfoResponse> DailyMeterInfoResponse;
  std::optional<Shell::HubEventsInfoResponse> HubEventsInfoResponse;
  std::optional<Shell::AdaptiveInfoResponse> AdaptiveInfoResponse;
};

}  // namespace Ombrel::Shell
