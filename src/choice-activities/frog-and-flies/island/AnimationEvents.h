#pragma once
#include "choice-activities/frog-and-flies/island/PromptController.h"

namespace Ombrel::Toadsnack {

// Beside the frog's animator: passes on the events of its clips, and lets them show and hide the prompts.
class FrogAnimationEvents final : public Host::Component {
 public:
  static void Describe(Host::Description<FrogAnimationEvents>& d);

  Host::Event<> OnTongueHitFly, OnTongueReach, OnMouthOpen, OnMouthClose, OnLickLips, OnSpit;

 private:
  void TongueHitFly() { OnTongueHitFly.Raise(); }
  void TongueReach() { OnTongueReach.Raise(); }
  void MouthOpen() { OnMouthOpen.Raise(); }
  void MouthClose() { OnMouthClose.Raise(); }
  void LickLips() { OnLickLips.Raise(); }
  void Spit() { OnSpit.Raise(); }

  void ShowPrompt1() { _prompt1->SetImageInView(true); }
  void HidePrompt1() { _prompt1->SetImageInView(false); }
  void ShowPrompt2() { _prompt2->SetImageInView(true); }
  void HidePrompt2() { _prompt2->SetImageInView(false); }
  void ShowAllPrompts();
  void HideAllPrompts();

  Host::Ref<PromptController> _prompt1, _prompt2;
};

// Beside a fly's animator: passes on the events of its clips.
class BugAnimationEvents final : public Host::Component {
 public:
  static void Describe(Host::Description<BugAnimationEvents>& d);

  Host::Event<> OnBugUp, OnBugDown, OnBugWafJiggle;

 private:
  void BugUp() { OnBugUp.Raise(); }
  void BugDown() { OnBugDown.Raise(); }
  void BugWafJiggle() { OnBugWafJiggle.Raise(); }
};

}  // namespace Ombrel::Toadsnack
