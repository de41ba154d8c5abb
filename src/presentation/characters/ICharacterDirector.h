#pragma once
#include <string>

#include "host/core/Callback.h"
#include "host/tasks/Cancel.h"
#include "host/tasks/Task.h"

namespace Ombrel::AnimatedCharacters::Directors {

// A character that plays sequences by name.
class ICharacterDirector {
 public:
  virtual ~ICharacterDirector() = default;

  // Ends with the sequence, or with the character. Cancelling ends the wait; the sequence plays on.
  virtual Host::Task<> ActivateSequence(std::string sequenceIdentifier, Host::CancelToken token = {}) = 0;
  virtual void ActivateSequence(std::string sequenceIdentifier, Host::Callback<> sequenceCompleteCallback) = 0;
  virtual bool SequenceAvailable(const std::string& sequenceIdentifier) const = 0;
};

}  // namespace Ombrel::AnimatedCharacters::Directors
