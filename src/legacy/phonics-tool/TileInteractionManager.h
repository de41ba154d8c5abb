#pragma once
#include "legacy/game-kit/characters/SetupInfos.h"
#include "legacy/game-kit/elkonin-boxes/TileHandling.h"
#include "legacy/phonics-tool/RoundData.h"

namespace Ombrel::Keldra::Reading::PhonicsAssessment {

class PhonicsAssessmentTool;

// What a finger does to the tool's tiles: each says its sound, and a choice can be carried into the tray and out again
// while the others watch.
class TileInteractionManager final : public Host::Object {
 public:
  static void Describe(Host::Description<TileInteractionManager>& d);

  void Setup(PhonicsAssessmentTool& tool, Host::Shared<TileSetupInfo> tileSetupInfo);
  void OnDragged(LetterTile tile, Host::Shared<DraggableEventArgs> drag);    // of a choice
  void OnTileButtonDown(LetterTile tile, Host::Shared<ClickableEventArgs>);  // of a given tile

  void SetTileIdleBreakSequencePromise(const LetterTile& tile, bool active) { _handling->SetIdleBreaks(tile, active); }
  void CancelTileIdleBreakSequencePromise() { _handling->StopAllIdleBreaks(); }

 private:
  void Lift(const LetterTile& tile);
  void Move(const LetterTile& tile, Host::Vector2 screenPoint);
  void Drop(const LetterTile& tile, const DraggableEventArgs& drag);
  void PlayNoJumpTilePhonemeAnimation(LetterTile tile, std::string phoneme);

  Host::Injected<IGameRoutineService> _routineService;
  Host::Shared<TileSetupInfo> _tileSetupInfo;
  Host::Ref<PhonicsAssessmentTool> _tool;
  Host::Shared<TileHandling> _handling;
};

using ITileInteractionManager = TileInteractionManager;

}  // namespace Ombrel::Keldra::Reading::PhonicsAssessment
