#pragma once
#include "games/winter-word-house/Pieces.h"
#include "legacy/framework/mvc/Controller.h"
#include "legacy/framework/mvc/View.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

struct ChickadeeView final : BrambletMVC::Core::View<> {
  static void Describe(Host::Description<ChickadeeView>& d);

  Host::Ref<Host::SceneObject> ChickadeeSceneObject;
  Host::Ref<Host::Animator> ChickadeeAnimator;
};

// The bird in the egg beside the house, which knows the word.
class ChickadeeController final : public BrambletMVC::Core::Controller<ChickadeeView> {
 public:
  static void Describe(Host::Description<ChickadeeController>& d);

  void SetupChickadee();
  void SetupChickadeeTapCallback(Host::Callback<> action) { _tapAction = std::move(action); }
  void ToggleChickadeeInteractivity(bool active) { _chickadeeEnabled = active; }  // its taps are reported either way
  void ToggleChickadeeIdleBreaks(bool active);                                    // a break that has begun plays on
  IPromise<> PlayChickadeeEncouragementAudio();

 private:
  void OnChickadeeTap(Host::Ref<Host::Object>, Host::Shared<ClickableEventArgs> args);
  Host::Routine TakeIdleBreaks();
  void SetIdleBreak(int number);

  Host::Injected<IClickableFactory> _clickableFactory;
  Host::Injected<IQuillfinchLearningAnalyticsReporter> _learningAnalyticsReporter;
  Host::Injected<IQuillfinchAudioManager> _audioManager;
  Host::Injected<IGameRoutineService> _routineService;
  Host::Callback<> _tapAction;
  bool _chickadeeEnabled = false, _idleBreakEnabled = false;
};

using IChickadeeView = ChickadeeView;

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
