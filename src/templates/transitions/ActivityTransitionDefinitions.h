#pragma once
#include "host/Host.h"

namespace Ombrel::Templates {

// Which animation plays at one point of an activity. It counts only if it says that it is not empty.
struct TransitionDefinition {
  static void Describe(Host::Description<TransitionDefinition>& d) {
    d.Field("IsEmpty", &TransitionDefinition::IsEmpty)
        .Field("AddressableKey", &TransitionDefinition::AddressableKey)
        .Field("FullClassName", &TransitionDefinition::FullClassName);
  }

  bool IsObjectTemplate() const { return !AddressableKey.empty(); }

  bool IsEmpty = true;
  std::string AddressableKey;  // a template of the theme with a sequence on its root
  std::string FullClassName;   // only checked: it plays as the blank sequence
};

// The intro, the outro and what plays between rounds. Linked, the intro runs into a round transition, and one
// runs into the outro.
struct ActivityTransitionDefinitions {
  static void Describe(Host::Description<ActivityTransitionDefinitions>& d) {
    using Self = ActivityTransitionDefinitions;
    d.Field("ActivityIntro", &Self::ActivityIntro)
        .Field("ActivityOutro", &Self::ActivityOutro)
        .Field("ActivityRoundTransition", &Self::ActivityRoundTransition)
        .Field("LinkIntroAndRoundTransition", &Self::LinkIntroAndRoundTransition)
        .Field("LinkOutroAndRoundTransition", &Self::LinkOutroAndRoundTransition);
  }

  std::optional<TransitionDefinition> ActivityIntro = TransitionDefinition();
  std::optional<TransitionDefinition> ActivityOutro = TransitionDefinition();
  std::optional<TransitionDefinition> ActivityRoundTransition = TransitionDefinition();
  bool LinkIntroAndRoundTransition = true, LinkOutroAndRoundTransition = true;
};

}  // namespace Ombrel::Templates
