#pragma once
#include <string>

#include "host/core/Text.h"

// All timeline objects have one key. Labels tell them apart: their round's, and one of these.
namespace Ombrel::TimelineImporter::Constants {

struct TimelineAddressableKeys {
  static constexpr auto TimelineAddressableKey = "TimelineObject";
};

class TimelineAddressableLabels {
 public:
  static constexpr auto CorrectAnswerFeedback = "ca";
  static constexpr auto Teaching = "teaching";
  static std::string WrongAnswerFeedback(int waCount) { return Host::Format(WafLabelFormat, waCount); }

 private:
  static constexpr auto WafLabelFormat = "wa_{0}";
};

}  // namespace Ombrel::TimelineImporter::Constants
