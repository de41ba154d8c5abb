#pragma once
#include "host/animators/Animator.h"
#include "templates/audio/TemplatesAudioService.h"
#include "templates/feedback/ShuffledCycle.h"
#include "templates/props/IReactiveGameProp.h"

namespace Ombrel::Templates {

// The space host. It has three reactions to a right answer and three to a wrong one, and passes the time with a break
// every 15 seconds. It knows its animator's clips by their names: those of rests and breaks hold "Idle", no others do.
class QuibbetHostReactiveGameProp final : public Host::Component, public virtual IReactiveGameProp {
 public:
  // The names of its animator's triggers.
  enum class HostAnimations { Idle, IdleBreak1, IdleBreak2, IdleBreak3, CA1, CA2, CA3, WA1, WA2, WA3, Celebrate };

  static void Describe(Host::Description<QuibbetHostReactiveGameProp>& d);

  Host::Task<> Initialize() override;
  Host::Task<> PlayReactionToFeedbackEvent(ReactiveGamePropFeedbackEvent feedbackEventType) override;
  void Destroy() override;

  void OnAnimationComplete(std::string name);  // by the event that it adds to each clip, shortly before its end

 private:
  using enum HostAnimations;
  using Animations = ShuffledCycle<HostAnimations>;

  void AddCompletionEvent(Host::AnimationClip& clip) const;
  Host::Task<> PlayNext(Animations* animations);
  Host::Task<> PlayHostAnimation(HostAnimations animation);
  Host::Task<> RunIdleTimer();
  Host::Task<> UntilOrDestroyed(std::function<bool()> condition);
  std::string PlayingClip() const { return _hostAnimator->State().Clip()->Name(); }
  bool IsAlive() const { return !_destroyed && _hostAnimator; }

  Host::Injected<ITemplatesAudioService> _templatesAudioService;
  Host::Ref<Host::Animator> _hostAnimator;
  Animations _correctAnswerAnimations{{CA1, CA2, CA3}};
  Animations _wrongAnswerAnimations{{WA1, WA2, WA3}};
  Animations _idleAnimations{{IdleBreak1, IdleBreak2, IdleBreak3}};
  std::string _currentAnimationName;  // the clip whose completion is awaited
  bool _isAnimationPlaying = false, _hasMultipleIdles = false, _destroyed = false;
};

}  // namespace Ombrel::Templates
