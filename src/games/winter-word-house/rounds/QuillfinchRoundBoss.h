#pragma once
#include "games/winter-word-house/rounds/WordRound.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// Reading: the child finds the spoken word among three. At last the right one is shown, and sounded out.
class QuillfinchRoundBoss final : public WordRound {
 public:
  static void Describe(Host::Description<QuillfinchRoundBoss>& d) { d.Bases<WordRound>(); }

  void CheckAndSetInactivityState() override;

 private:
  enum class InactivityState { DragWord, DragWordWafb1, SubmitReady, Wafb2Sequence, Wafb2TapSubmit };

  bool ShowsHowToStart() const override;
  IPromise<> RoundIntro() override;
  void RoundGameplay() override;
  IPromise<> Remind() override;

  IPromise<> ReadWrongAnswer() override;
  IPromise<> ResumeGameplayWafb1() override;
  IPromise<> ResumeGameplayWafb2() override;
  IPromise<> Wafb2BlendingSequence();

  IPromise<> CelebrateWord() override;
  LetterTile TakeWordTile() override;
  IPromise<> WafbRoundOutro() override;

  LetterTile ChosenTile() const { return _elkoninBoxController->GetTrayTileForCafb(0, /*removeFromList=*/false); }

  InactivityState _inactivityState = InactivityState::DragWord;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
