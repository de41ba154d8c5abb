#pragma once
#include "host/storage/StoredValues.h"

namespace Host {

// Texts and numbers that outlast the run, stored plainly. A missing value, or one of another kind, reads
// as the fallback.
class Preferences final : public StoredValues {
 public:
  Preferences() : StoredValues("preferences.json") {}

  int Int(const std::string& key, int fallback = 0);
  float Float(const std::string& key, float fallback = 0);
  void SetInt(const std::string& key, int number) { Set(key, number); }
  void SetFloat(const std::string& key, float number) { Set(key, number); }
};

}  // namespace Host
