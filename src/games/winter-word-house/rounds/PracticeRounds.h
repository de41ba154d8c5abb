#pragma once
#include "games/winter-word-house/rounds/LetterRound.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// A letter round that the child plays freely, until a second wrong answer.
class PracticeRound : public LetterRound {
 public:
  static void Describe(Host::Description<PracticeRound>& d) { d.Bases<LetterRound>(); }

  void CheckAndSetInactivityState() final;

 protected:
  void RoundGameplay() override;
  virtual IPromise<> DragLetterTilePrompt(int slot) = 0;

  NarratorVo DragLine(int slot) const;  // speaks of letters as soon as any choice has several
  Step ListenToTheSounds();             // the child may act from its beginning
  void CloseChickadee();
  Step AskForCheckMark();

 private:
  enum class InactivityState { DragLetter, PullSlider, SubmitReady, Wafb2Sequence, Wafb2TapSubmit };

  IPromise<> Remind() final;

  InactivityState _inactivityState = InactivityState::DragLetter;
};

// One letter of the word is missing.
class QuillfinchRoundIsolate final : public PracticeRound {
 public:
  static void Describe(Host::Description<QuillfinchRoundIsolate>& d) { d.Bases<PracticeRound>(); }

 private:
  IPromise<> RoundIntro() override { return PlayIsolateIntro(); }
  IPromise<> DragLetterTilePrompt(int slot) override;
  IPromise<> ResumeGameplayWafb1() override;
  IPromise<> ResumeGameplayWafb2() override;

  void PutAnimalsOnBack(const LetterTile& tile);
};

// The child builds the whole word.
class QuillfinchRoundBuildAWord final : public PracticeRound {
 public:
  static void Describe(Host::Description<QuillfinchRoundBuildAWord>& d) { d.Bases<PracticeRound>(); }

 private:
  IPromise<> RoundIntro() override { return PlayBuildIntro(); }
  void RoundGameplay() override;
  IPromise<> DragLetterTilePrompt(int slot) override;
  IPromise<> ResumeGameplayWafb1() override;
  IPromise<> ResumeGameplayWafb2() override;

  NarratorVo Verdict() const;
  Step WafbTwoSequence(int slot);
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
