#pragma once
#include "games/word-house/gameplay/QuillfinchGameplayControllerBase.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

// The level that reads a word: whole words stand on the ground, and the child puts Tweeble's into the middle box.
class BossGameplayController final : public QuillfinchGameplayControllerBase {
  static constexpr int MiddleBox = 1;

  BoxList RoundTileTargets() const override { return House().GetTargetTileDropTarget(MiddleBox); }
  Host::Routine CommonIntro() override;
  Host::Routine WA1Sequence() override;
  void WA1Reset() override;
  Host::Routine WA2Sequence(bool playThatsAlmostRight) override;
  Host::Ref<QuillfinchTile> CreateBlendedWordTile() override;
  std::string GetSubmitButtonVO() const override { return Narrator().IfYouThinkThisIsTheWord; }
  IPromise<> WA0InactivitySequence() override;
  IPromise<> WA1InactivitySequence() override;
  IPromise<> WA2InactivitySequence() override;

  Host::Routine WASoundBlending();  // splits the boxed word into its letters, blends them and joins them again
  TileList MakeBirdHouseTiles(const Texts& tileContents);
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
