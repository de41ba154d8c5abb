#pragma once
#include "backend/analytics/IEvent.h"
#include "host/core/Object.h"

namespace Ombrel::Shell {

// What analytics remembers of the running round and its question.
struct PersistentRoundData final : Host::Object {
  int RoundIndex = 0;
  Core::Analytics::Text RoundName;
  int QuestionIndex = 0;
  Core::Analytics::Text QuestionMode, QuestionName, QuestionType, QuestionTarget;
  Core::Analytics::Texts QuestionDistractors;
};

}  // namespace Ombrel::Shell
