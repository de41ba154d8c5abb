#pragma once
#include "games/word-house/birds/Bird.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Birds {

enum class CuckooAnimationNames {
  ResetTrigger,
  SpringOutTrigger,
  FlipTileTrigger,
  FlipTileResetTrigger,
  ReturnToHouseTrigger,
  CloseUpTrigger,
  DropInTileTrigger,
  DropTileTag,
  TileAttachTag,
  OpenTrigger,
  SpringOutFinishTrigger,
  DropTileTrigger,
  DropTileFormat,
  BonusTileOut
};

// The bird that carries a finished word to the tree.
class CuckooView final : public BirdView<CuckooViewData, CuckooAnimationNames> {
 public:
  Place TileParentSceneObject;  // its talon

  void OnReady() override;

 private:
  NamedAnimator<Name>::Names NamesIn(const Data& data) const override;
};

// The bird in the clock, which carries the words that the child earns to the tree.
class CuckooController final : public BirdController<CuckooView> {
 public:
  Place TileParentSceneObject() const { return View()->TileParentSceneObject; }
  std::string GetCuckooAnimString(Name name) const { return Animator().TextOf(name); }
  void SetDropTileTrigger(int num);  // of the cards that are on the tree already
};

using CuckooModel = ModelOf<CuckooViewData>;
using ICuckooModel = CuckooModel;
using ICuckooView = CuckooView;
using ICuckooController = CuckooController;

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Birds
