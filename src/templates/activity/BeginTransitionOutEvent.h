#pragma once
#include "app/events/EventBase.h"

namespace Ombrel::Templates {

// The outro begins: the activity can no longer be left.
class BeginTransitionOutEvent final : public EventsFramework::EventBase<> {};

}  // namespace Ombrel::Templates
