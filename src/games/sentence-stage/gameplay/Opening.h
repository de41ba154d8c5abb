#pragma once
#include "games/sentence-stage/gameplay/ClapOMeter.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

// The show's opening: the curtains open on its title, the audience cheers, and the child hears how to win.
class Opening final : public Host::Object {
 public:
  static void Describe(Host::Description<Opening>& d);

  Host::Routine Play(bool hasTutorial);
  Host::Event<> Over;  // the curtains are shut, and the child may open them

 private:
  Host::Routine Introduce(bool hasTutorial);
  Host::Routine WelcomeToTutorial();
  Host::Routine RecallRules();

  Host::Injected<Stagecraft> _stage;
  Host::Injected<ClapOMeter> _meter;
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
