#pragma once
#include <vector>

#include "presentation/characters/BaseCharacterDirector.h"
#include "presentation/themes/toy-vehicle/Dropper.h"
#include "presentation/themes/toy-vehicle/ScoreBoard.h"

namespace Ombrel::ReadingZoomcartTheme {

// The toy on whose four lanes cars carry words past the child. It is loaded and played like a character, with the
// sequences of `ZoomcartConstants`, and lends out its cars and tile frames.
class ZoomcartDirector final : public AnimatedCharacters::Directors::BaseCharacterDirector {
 public:
  using Pool = std::vector<Host::Ref<Host::SceneObject>>;
  static void Describe(Host::Description<ZoomcartDirector>& d);

  // An unknown identifier is logged, and done at once.
  Host::Task<> ActivateSequence(std::string sequenceIdentifier, Host::CancelToken token = {}) override;
  void ActivateSequence(std::string sequenceIdentifier, Host::Callback<> sequenceCompleteCallback) override;
  bool SequenceAvailable(const std::string& sequenceIdentifier) const override;
  Host::Task<> ActivateSequenceWithCallback(std::string sequenceIdentifier, Host::Callback<> sequenceCompleteCallback);

  Host::Task<> Initialize();  // hides the cars
  Host::Task<> Deinitialize() { co_return; }

  // In the pool's order and as they are; none when it is used up. Freeing begins at the first again.
  Host::Ref<Host::SceneObject> AllocateTileFrame();
  Host::Ref<Host::SceneObject> AllocateTaxiBuick();
  void FreeTileFrames() { _usedTileFramePool = 0; }
  void FreeTaxiBuicks() { _usedTaxiBuickPool = 0; }
  const Pool& TileFramePool() const { return _tileFramePool; }

  Host::Task<> ToggleLightsOff();
  Host::Task<> ToggleLight(int index, bool active);               // shows a right answer, or a wrong one
  static std::string GetToggleStateName(int index, bool active);  // an index that is no light's means the last

  // The lane's dropper carries the object to the lane's start, and gives it back to its parent there.
  Host::Task<> LaunchTaxiBuick(int index, Host::Ref<Host::SceneObject> object, Host::CancelToken token = {});
  Host::Task<> ResetLaunch(int index, Host::CancelToken token = {});

  Pool TaxiBuickPool;

 private:
  void OnPaused(bool isPaused) override;
  bool SwitchLights(const std::string& sequenceIdentifier);
  Host::Ref<Dropper> DropperOf(int lane) const;

  std::vector<Host::Ref<Dropper>> _droppers;
  Host::Ref<ScoreBoard> _scoreLights;
  Pool _tileFramePool;
  std::size_t _usedTileFramePool = 0, _usedTaxiBuickPool = 0;
};

}  // namespace Ombrel::ReadingZoomcartTheme
