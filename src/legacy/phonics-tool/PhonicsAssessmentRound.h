#pragma once
#include "legacy/phonics-tool/ElkoninBoxController.h"

namespace Ombrel::Keldra::Reading::PhonicsAssessment {

// A round of any kind: the child fills the boxes until the word is right, and hears it blended.
class PhonicsAssessmentRoundBase : public Host::Object {
 public:
  static void Describe(Host::Description<PhonicsAssessmentRoundBase>& d);

  void Setup(PhonicsAssessmentTool& tool, RoundData roundData, std::string tileMaterialName);
  IPromise<> Play();

  // For a kind of round that prompts an idle child; none of these does.
  virtual void CheckAndSetInactivityState() {}
  virtual void InterruptInactivity() {}

 protected:
  virtual void RoundIntro();  // the given tiles stay silent until the first wrong answer

  Host::Ref<IElkoninBoxController> _boxes;

 private:
  IPromise<> RoundGameplay();
  IPromise<> RoundOutro();
  IPromise<> SoundBlendingSequence();
  void RoundCleanup();

  void OnSubmitPressed();
  bool CheckAnswerCorrectness() const;
  IPromise<> PlayWafbSequence();  // what follows a wrong answer
  void ShowDisappointment();
  void AllowInput(bool isAllowed);
  IPromise<> Wait(Host::Duration time) { return _waitPromiseService->Run(time); }

  Host::Injected<IWaitPromiseService> _waitPromiseService;
  RoundData _roundData;
  std::string _tileMaterialName;
  IPromise<> _onRoundCompletePromise;
};

// A word with one box to fill. Its other letters answer a tap from the start.
class PhonicsAssessmentRoundIsolateTheLetter final : public PhonicsAssessmentRoundBase {
  void RoundIntro() override;
};

// A word whose boxes are filled letter by letter.
class PhonicsAssessmentRoundBuildAWord final : public PhonicsAssessmentRoundBase {};

// One box, and whole words to choose from.
class PhonicsAssessmentRoundFindTheWord final : public PhonicsAssessmentRoundBase {};

using IPhonicsAssessmentRound = PhonicsAssessmentRoundBase;

}  // namespace Ombrel::Keldra::Reading::PhonicsAssessment
