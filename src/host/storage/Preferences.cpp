#include "host/storage/Preferences.h"

namespace Host {

int Preferences::Int(const std::string& key, int fallback) {
  auto value = Find(key);
  return value.is_number_integer() ? value.get<int>() : fallback;
}

float Preferences::Float(const std::string& key, float fallback) {
  auto value = Find(key);
  return value.is_number() ? value.get<float>() : fallback;
}

}  // namespace Host
