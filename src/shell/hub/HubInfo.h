#pragma once
#include <string>
#include <vector>

namespace Ombrel::Shell {

// How far a child is with the first-time tour.
enum class FtueStatus { Intro, InProgress, Outro, Completed };

// A recommended activity, and where the art of its box is.
struct ActivityInfo {
  std::string Cid, NodeId;
  std::vector<std::string> CatalogUrls;
  std::string BoxArtAddressableKey;
  std::string ActivityType;  // "game", "video", or a text with "book" in it
};

// The daily meter's level when the child last saw it, and now.
struct DailyMeterInfo {
  float PreviousPercentage = 0, CurrentPercentage = 0;
};

// What the hub has to tell the child.
struct HubEventsInfo {
  Shell::FtueStatus FtueStatus = FtueStatus::Completed;
};

// The version of the learning map that the recommendations come from.
struct AdaptiveInfo {
  std::string NodeMap;
};

// What one visit of the hub shows. By default it is the hub without activities.
struct HubInfo {
  std::vector<ActivityInfo> Activities;  // the best recommendation first
  Shell::DailyMeterInfo DailyMeterInfo;
  Shell::HubEventsInfo HubEventsInfo;
  Shell::AdaptiveInfo AdaptiveInfo;
};

}  // namespace Ombrel::Shell
