#pragma once
#include "games/sentence-stage/gameplay/StageControls.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

// Builds the sentence together with the child, word by word, and reads it along the slider: in the tutorial, and after
// a second mistake. Meanwhile each word that is let go goes to the next free slot.
class GuidedBuilding final : public Host::Object {
 public:
  static void Describe(Host::Description<GuidedBuilding>& d);

  bool IsOn() const { return _isOn; }
  void Reset() { _isOn = _hasRead = false; }

  Host::Routine HelpAfterMistake();
  Host::Routine AskForNextWord();
  void OnSliderMoved();

 private:
  Host::Routine AskToRead();
  Host::Routine ReadTogether();

  Host::Injected<Stagecraft> _stage;
  Host::Injected<RoundTiles> _tiles;
  Host::Injected<Prompter> _prompter;
  Host::Injected<StageControls> _controls;
  Host::Injected<IPlayerDataService> _playerData;
  bool _isOn = false, _hasRead = false;
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
