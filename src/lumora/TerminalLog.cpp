/*
 * Makes a log message into "Warning: text", with its colour tags cut out, and prints it to
 * standard error.
 */
#include "lumora/TerminalLog.h"

#include <regex>

namespace Ombrel {

using namespace Host;

std::string TerminalLine(LogLevel level, const std::string& text) {
  // Only these two forms go, so "Ref<Button>" stays whole.
  static const std::regex colorTag("<color=[#\\w]{1,20}>|</color>");
  return Format("{0}: {1}", NameOf(level), std::regex_replace(text, colorTag, ""));
}

void WriteToTerminal(LogLevel level, const std::string& text) {
  fmt::print(stderr, "{0}\n", TerminalLine(level, text));
}

}  // namespace Ombrel
