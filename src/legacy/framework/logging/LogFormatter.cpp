/*
 * Builds a log line by replacing placeholders in a template one kind at a time, each step working
 * on the result of the one before. Placeholders it does not know stay in the line as they are.
 */
#include "legacy/framework/logging/LogFormatter.h"

#include <chrono>

#include "host/core/Text.h"

using namespace Host;

namespace Ombrel::LogServices::V1::Core {

std::string LogFormatter::Format(std::string_view format, std::string_view message, std::string_view tag,
                                 WallClock::Moment dateTime, const Variables& variables) const {
  // Rounds down rather than towards zero, so the time of day is not negative even for moments
  // before 1970.
  const auto midnight = std::chrono::floor<std::chrono::days>(dateTime);
  const std::chrono::year_month_day date(midnight);
  const std::chrono::hh_mm_ss time(dateTime - midnight);
  const std::pair<std::string_view, long> parts[] = {{"{year}", int(date.year())},
                                                     {"{month}", unsigned(date.month())},
                                                     {"{day}", unsigned(date.day())},
                                                     {"{hour}", time.hours().count()},
                                                     {"{minute}", time.minutes().count()},
                                                     {"{second}", time.seconds().count()},
                                                     {"{millisecond}", time.subseconds().count()}};

  std::string line = Replace(format, "{tag}", tag);
  // Numbers are not padded: at five past nine, "{hour}:{minute}" becomes "9:5".
  for (auto& [placeholder, number] : parts) line = Replace(line, placeholder, std::to_string(number));
  // Keys are replaced exactly as given, so one meant to stand in braces must contain them.
  for (auto& [key, value] : variables) line = Replace(line, key, value);
  return Replace(line, "{message}", message);
}

}  // namespace Ombrel::LogServices::V1::Core
