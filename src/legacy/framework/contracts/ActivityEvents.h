/*
 * Defines what travels with the events of an activity, from the request to start it to the
 * response at its end, and with clicks and favourites on its card. Handlers share one arguments
 * object through a pointer to const, so they can read it but not change it for each other.
 */
#pragma once
#include <memory>
#include <string>

#include "host/core/Event.h"
#include "legacy/framework/contracts/ActivityPayloads.h"

namespace Ombrel::ActivityServices::V1::Events {

struct ActivityStartRequestedEventArgs {
  Host::Shared<Interfaces::IActivityStartRequest> Request;
};

// Carries the request along with the response, so a handler can tell which start was answered
// without keeping track itself.
struct ActivityStartedEventArgs {
  Host::Shared<Interfaces::IActivityStartRequest> Request;
  Host::Shared<Interfaces::IActivityStartResponse<>> Response;
};

struct ActivityEndRequestedEventArgs {
  Host::Shared<Interfaces::IActivityEndRequest> Request;
};

struct ActivityEndedEventArgs {
  Host::Shared<Interfaces::IActivityEndRequest> Request;
  Host::Shared<Interfaces::IActivityEndResponse> Response;
};

struct ActivityClickedEventArgs {
  // Leaves Payload empty, so a handler has to check it before use; Id is set either way.
  explicit ActivityClickedEventArgs(std::string activityId) : Id(std::move(activityId)) {}
  explicit ActivityClickedEventArgs(Host::Shared<Interfaces::IActivityInfo> payload)
      : Id(payload->Id()), Payload(payload) {}

  std::string Id;
  Host::Shared<Interfaces::IActivityInfo> Payload;
};

struct ActivitySetFavoriteEventArgs {
  // Reads the id from the payload at once, so the payload must not be null.
  ActivitySetFavoriteEventArgs(Host::Shared<Interfaces::IActivityInfo> payload, bool isFavorite)
      : Id(payload->Id()), Payload(payload), IsFavorite(isFavorite) {}

  std::string Id;
  Host::Shared<Interfaces::IActivityInfo> Payload;
  bool IsFavorite;
};

// Its handlers get the sender and the arguments.
template <class Args>
using ActivityEvent = Host::Event<Host::Ref<Host::Object>, std::shared_ptr<const Args>>;

using ActivityClickedHandler = ActivityEvent<ActivityClickedEventArgs>::Handler;
using ActivitySetFavoriteHandler = ActivityEvent<ActivitySetFavoriteEventArgs>::Handler;
using ActivityEndResponseHandler = Host::Callback<Host::Shared<Interfaces::IActivityEndResponse>>;

}  // namespace Ombrel::ActivityServices::V1::Events
