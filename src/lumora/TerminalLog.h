#pragma once

#include "host/Host.h"

namespace Ombrel {

// A log line as a terminal gets it: with its level, and without colour tags.
std::string TerminalLine(Host::LogLevel level, const std::string& text);

void WriteToTerminal(Host::LogLevel level, const std::string& text);  // for `Log::SetWriter`

}  // namespace Ombrel
