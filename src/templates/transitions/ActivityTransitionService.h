/*
 * Declares the service that keeps an activity's three transition sequences, and two exceptions
 * that it throws. Init stores the definitions and fills the factory; the triggers read the link
 * switches from those definitions and build the Showing that Play or PlayLinked puts on screen.
 * Call Init and wait for it before the first trigger, and call Deinit when the sequences are no
 * longer needed.
 */
#pragma once
#include "presentation/sequences/AnimationSequenceFactory.h"
#include "presentation/themes/ThemeService.h"
#include "templates/transitions/ActivityTransitionDefinitions.h"

namespace Ombrel::Templates {

// Create throws it for whatever goes wrong while the factory makes an instance, not just for an
// unknown key.
struct ActivityTransitionServiceMissingKeyException : Host::Exception {
  explicit ActivityTransitionServiceMissingKeyException(const std::string& sequenceKey)
      : Exception(Host::Format("SequenceKey {0} not bound to the ActivityTransitionService. Did you run init?",
                               sequenceKey)) {}
};

// Thrown by Init when the section is there but null; a section that is absent is accepted.
struct ActivityTransitionServiceDeserializationException : Host::Exception {
  ActivityTransitionServiceDeserializationException()
      : Exception(
            "activityTransitionAddressableKeys didn't deserialize properly. Make sure that it is defined in your "
            "GeneralSettings json") {}
};

// Plays an activity's intro, round transitions and outro. One that is not defined, or can't be used, plays as the
// blank sequence. A trigger returns at once; its callbacks, which may be empty, come from the sequence.
class ActivityTransitionService final : public Host::Object {
 public:
  using Parent = Host::Ref<Host::SceneObject>;

  ActivityTransitionService(
      Host::Injected<AnimationSequencing::Factories::AnimationSequenceFactory> animationSequenceFactory,
      Host::Injected<ThemeService::ThemeService> themeService);

  Host::Task<> Init(std::optional<Host::Json> activityTransitionAddressableKeys);  // none: all blank and unlinked
  void Deinit();

  void TriggerIntroAnimation(Host::Callback<> onLoadNextScreenReady, Host::Callback<> onAnimationComplete,
                             Parent introParentTransform, Parent transitionParentTransform);
  void TriggerOutroAnimation(Host::Callback<> onLoadNextScreenReady, Host::Callback<> onAnimationComplete,
                             Parent outroParentTransform, Parent transitionParentTransform);
  void TriggerTransitionAnimation(Host::Callback<> onLoadNextScreenReady, Host::Callback<> onAnimationComplete,
                                  Parent transitionParentTransform);

 private:
  using Sequence = AnimationSequencing::Factories::AnimationSequenceFactory::Sequence;

  // One sequence to play, and who hears of it.
  struct Showing {
    std::string Key;
    Parent Under;
    Host::Callback<> OnLoadNextScreenReady, OnAnimationComplete;
  };

  Host::Task<> Bind(std::string sequenceKey, std::optional<TransitionDefinition> definition);
  // Null means that the template can't be used; a cancelled load throws instead.
  Host::Task<Sequence> LoadSequence(std::string sequenceKey, std::string addressableKey);
  Sequence Create(const std::string& sequenceKey, Parent parentTransform);
  void Play(const Showing& showing);
  // Takes the second one by value because it has to last until the first sequence links.
  void PlayLinked(const std::string& firstKey, Parent firstParent, Showing second);

  Host::Injected<AnimationSequencing::Factories::AnimationSequenceFactory> _animationSequenceFactory;
  Host::Injected<ThemeService::ThemeService> _themeService;
  // After Init just its two link switches are read. Until then they are on, by default.
  ActivityTransitionDefinitions _activityTransitionDefinitions;
};
using IActivityTransitionService = ActivityTransitionService;

}  // namespace Ombrel::Templates
