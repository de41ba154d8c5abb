#pragma once
#include <concepts>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "host/types/Description.h"

namespace Ombrel::Core::Analytics {

// What may be absent, and is then written as null.
using Text = std::optional<std::string>;
using Texts = std::optional<std::vector<std::string>>;

namespace Client::Event {

// An event record: a described struct with a fixed type text, which is no part of its own JSON.
template <class T>
concept IEvent = Host::Record<T> && std::convertible_to<decltype(T::EventType), std::string_view>;

}  // namespace Client::Event
}  // namespace Ombrel::Core::Analytics
