#pragma once
#include <string>

#include "host/types/Description.h"

namespace Ombrel::Games::Common {

// The attempt of a game that scores none.
struct MockAttemptDataPayload {
  static void Describe(Host::Description<MockAttemptDataPayload>& d) {
    d.Field("Key", &MockAttemptDataPayload::Key).Field("Value", &MockAttemptDataPayload::Value);
  }

  std::string Key, Value;
};

}  // namespace Ombrel::Games::Common
