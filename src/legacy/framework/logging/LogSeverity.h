#pragma once
#include <cstdint>

namespace Ombrel::LogServices::Interfaces::V1::Enum {

// Flags. A line has one of Info, Warning and Fatal; the others are masks.
enum class LogSeverity : std::uint8_t { None = 0, Info = 1, Warning = 2, Fatal = 4, NonFatal = 3, Any = 7 };

constexpr LogSeverity operator|(LogSeverity a, LogSeverity b) { return LogSeverity(int(a) | int(b)); }
constexpr bool Covers(LogSeverity mask, LogSeverity severity) { return (mask | severity) == mask; }

}  // namespace Ombrel::LogServices::Interfaces::V1::Enum
