#pragma once
#include "games/winter-word-house/rounds/QuillfinchRoundBase.h"
#include "legacy/game-kit/tiles/TileFactory.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// A gift: a golden tile arrives, and a tap on the check mark sends it to the tree as a right first answer.
class QuillfinchRoundBonusCard final : public QuillfinchRoundBase {
 public:
  static void Describe(Host::Description<QuillfinchRoundBonusCard>& d);

  void Setup() override;
  void InterruptInactivity() override;

 private:
  static constexpr auto BonusWord = "bonus";

  IPromise<> RoundIntro() override { return PlaySkippable(TimelineKeys::BonusTileArrival); }
  void RoundGameplay() override;
  IPromise<> RoundOutro() override;
  void OnSubmitPressed() override { AddAttempt({BonusWord}, BonusWord); }
  void OnChickadeePressed() override;
  IPromise<> InactivityCallback() override { return Prompt({Say(NarratorVo::TapTheCheckmark)}); }

  Step UnlessSkipped(Step step);

  Host::Injected<ITileFactory> _tileFactory;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
