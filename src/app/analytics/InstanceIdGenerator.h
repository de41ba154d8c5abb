#pragma once
#include <string>

#include "backend/analytics/IEvent.h"
#include "host/core/Object.h"

namespace Ombrel::Shell {

// The ids that tie events to one play of an activity, a round and a question. Each is empty while there is none.
class InstanceIdGenerator final : public Host::Object {
 public:
  static std::string GenerateNewInstanceId();

  const std::string& ActivityInstanceId() const { return _activityInstanceId; }
  const std::string& RoundInstanceId() const { return _roundInstanceId; }
  const std::string& QuestionInstanceId() const { return _questionInstanceId; }

  // None in place of an empty id, for events that leave it out then.
  Core::Analytics::Text RoundInstanceIdIfAny() const { return IfAny(_roundInstanceId); }
  Core::Analytics::Text QuestionInstanceIdIfAny() const { return IfAny(_questionInstanceId); }

  void GenerateActivityInstanceId() { _activityInstanceId = GenerateNewInstanceId(); }
  void GenerateRoundInstanceId() { _roundInstanceId = GenerateNewInstanceId(); }
  void GenerateQuestionInstanceId() { _questionInstanceId = GenerateNewInstanceId(); }
  void ClearActivityInstanceId() { _activityInstanceId.clear(); }
  void ClearRoundInstanceId() { _roundInstanceId.clear(); }
  void ClearQuestionInstanceId() { _questionInstanceId.clear(); }

 private:
  static Core::Analytics::Text IfAny(const std::string& id) { return id.empty() ? Core::Analytics::Text() : id; }

  std::string _activityInstanceId, _roundInstanceId, _questionInstanceId;
};

}  // namespace Ombrel::Shell
