#pragma once
#include "games/winter-word-house/rounds/LetterRound.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// A letter round that is guided from the start. Nothing can be touched while the narrator explains, and the slider
// blends by itself as soon as it is touched.
class TutorialRound : public LetterRound {
 public:
  static void Describe(Host::Description<TutorialRound>& d) { d.Bases<LetterRound>(); }

 protected:
  virtual Script TutorialIntroPrompt() = 0;  // until the tray is full
  Step ChildPlacesTile(int slot);

 private:
  bool ShowsHowToStart() const final { return true; }
  bool IsGuided() const final { return true; }
  void RoundGameplay() final;
  IPromise<> Remind() final;
  IPromise<> ResumeGameplayWafb1() final { return Guide(); }
  IPromise<> ResumeGameplayWafb2() final { return Guide(); }

  IPromise<> Guide();
  void OfferSlider();
  void OnSliderTouched();
  IPromise<> DemonstrateSlider();
};

// Shows how to find a word's missing letter.
class QuillfinchRoundIsolateTutorial final : public TutorialRound {
 public:
  static void Describe(Host::Description<QuillfinchRoundIsolateTutorial>& d) { d.Bases<TutorialRound>(); }

 private:
  IPromise<> RoundIntro() override { return PlayIsolateIntro(); }
  Script TutorialIntroPrompt() override;
};

// Shows how to build a whole word.
class QuillfinchRoundBuildAWordTutorial final : public TutorialRound {
 public:
  static void Describe(Host::Description<QuillfinchRoundBuildAWordTutorial>& d) { d.Bases<TutorialRound>(); }

 private:
  IPromise<> RoundIntro() override { return PlayBuildIntro(); }
  Script TutorialIntroPrompt() override;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
