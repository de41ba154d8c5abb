#pragma once
#include "games/sentence-stage/gameplay/ClapOMeter.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

// The show's end: with all lights on a curtain call before a cheering audience, and otherwise some comfort.
class Finale final : public Host::Object {
 public:
  static void Describe(Host::Description<Finale>& d);

  Host::Routine PlayLevelPassed();
  Host::Routine PlayLevelNotPassed();
  Host::Event<> Over;

 private:
  void SwapImageAndOpenCurtain();
  Host::Routine PlayOutro(bool levelPassed);
  Host::Routine PlayCurtainCall();
  Host::Routine PlayQuietClose();

  Host::Injected<Stagecraft> _stage;
  Host::Injected<RoundTiles> _tiles;
  Host::Injected<ClapOMeter> _meter;
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
