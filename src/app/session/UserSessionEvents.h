#pragma once
#include "app/events/EventBase.h"

namespace Ombrel::Shell {

// Somebody has signed in.
class UserSessionChangeEvent final : public EventsFramework::EventBase<> {};
// A child has been selected, perhaps the same again.
class UserProfileChangeEvent final : public EventsFramework::EventBase<> {};

}  // namespace Ombrel::Shell
