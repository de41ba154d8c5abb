#pragma once
#include <string>
#include <typeindex>

namespace Host {

// A C++ type as content and log lines name it: "Ombrel.AudioService.SoundConfig".
std::string FullTypeName(std::type_index type);
// The same without namespaces and template arguments: "SoundConfig".
std::string ShortTypeName(std::type_index type);

}  // namespace Host
