/*
 * Gives each way in which a multiple-choice question can fail to be set up or played its own
 * exception type, with a ready message. The types add no data of their own: a number or key passed
 * in ends up in the text alone, so a handler that needs it has to read the message.
 */
#pragma once
#include "host/Host.h"

namespace Ombrel::MultipleChoice {

struct MultipleChoiceLayoutMissingManagerException : Host::Exception {
  MultipleChoiceLayoutMissingManagerException() : Exception("Missing widget layout manager.") {}
};

struct MultipleChoiceUnsupportedLayoutSetupException : Host::Exception {
  // With five items the text ends in "dataset with 5 manipulatives", which a test looks for in the
  // log.
  explicit MultipleChoiceUnsupportedLayoutSetupException(int numberOfItems)
      : Exception(Host::Format("No layout support for dataset with {0} manipulatives", numberOfItems)) {}
};

struct MultipleChoiceFailedToLoadAddressableException : Host::Exception {
  explicit MultipleChoiceFailedToLoadAddressableException(const std::string& key)
      : Exception(Host::Format("Failed to load addressable object template - <color=lime>{0}</color>.", key)) {}
};

struct MultipleChoiceFailedToLoadAddressableSpriteException : Host::Exception {
  // The colour tags are part of the message, and a test matches them too.
  explicit MultipleChoiceFailedToLoadAddressableSpriteException(const std::string& key)
      : Exception(Host::Format("Failed to load addressable sprite with key - <color=lime>{0}</color>.", key)) {}
};

struct MultipleChoiceFailedToFindCorrectAnswerException : Host::Exception {
  MultipleChoiceFailedToFindCorrectAnswerException()
      : Exception("Could not find the correct answer in the on screen items.") {}
};

struct MultipleChoiceMissingCharacterDirectorException : Host::Exception {
  MultipleChoiceMissingCharacterDirectorException() : Exception("Unable to find a Character Director in scene") {}
};

}  // namespace Ombrel::MultipleChoice
