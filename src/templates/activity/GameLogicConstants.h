#pragma once
#include "app/analytics/AnalyticsConstants.h"

namespace Ombrel::Templates {

// Names that the framework's code and content agree on.
struct GameLogicConstants {
  static constexpr auto DefaultBaseActivityControllerObjectTemplateAddressableKey = "DefaultActivityController";
  static constexpr auto HostCharacterKey = "node_host";
  static constexpr auto SubmitButtonName = "SubmitButtonViewPrefab";
  static constexpr auto BackButtonName = "BackButtonViewPrefab";
  static constexpr auto GlobalReplayButtonName = "GlobalReplayButtonViewPrefab";
};

// Why an activity was cancelled, as the platform is told.
struct CancelReasons {
  static constexpr auto PlayerQuit = Shell::ActivityAnalyticsConstants::PlayerQuitCancelReason;
  static constexpr auto DeserializationError = "deserialization_error";
  static constexpr auto UnknownError = "unknown_error";
};

}  // namespace Ombrel::Templates
