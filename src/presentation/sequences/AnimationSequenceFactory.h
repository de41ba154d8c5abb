#pragma once
#include <map>
#include <string>

#include "host/container/Container.h"
#include "presentation/sequences/AnimationSequenceManager.h"

namespace Ombrel::AnimationSequencing::Factories {

// Makes sequences by key, from a template or a class, and registers each with the manager. A key is bound
// once. What it refuses stands in AnimationSequenceExceptions.h.
class AnimationSequenceFactory final : public Host::Object {
 public:
  using Sequence = Host::Shared<Interfaces::IAnimationSequence>;
  using Parent = Host::Ref<Host::SceneObject>;

  AnimationSequenceFactory(Host::Injected<Host::Container> container,
                           Host::Injected<Managers::AnimationSequenceManager> animationSequenceManager);

  // The sequence is a component of a template, which must stay loaded while the key is bound.
  bool StoreAnimationSequence(const std::string& animationReferenceKey, Sequence templateSequence);
  bool StoreCodeBasedAnimationSequence(const std::string& animationReferenceKey, const Host::TypeInfo& type);
  template <std::derived_from<Interfaces::IAnimationSequence> TAnimationSequenceType>
  bool StoreCodeBasedAnimationSequence(const std::string& animationReferenceKey) {
    return StoreCodeBasedAnimationSequence(animationReferenceKey, Host::TypeInfo::Of<TAnimationSequenceType>());
  }
  void RemoveAnimationSequence(const std::string& animationReferenceKey);

  Sequence CreateAnimationInstance(const std::string& animationAddressableKey, Parent parentTransform);
  Sequence CreateAnimationInstance(const std::string& animationAddressableKey, bool ignoreGlobalPauseOnCreation,
                                   Parent parentTransform);
  // These two give none for a key of the other kind, and register nothing.
  Sequence CreateAnimationFromObjectTemplate(const std::string& animationAddressableKey, Parent parentTransform);
  Sequence CreateAnimationFromCode(const std::string& animationAddressableKey);

  // A failure of either step is logged, and another error thrown in its place.
  Sequence StoreAndCreateAnimationInstance(const std::string& animationAddressableKey, Sequence templateSequence,
                                           bool ignoreGlobalPauseOnCreation, Parent parentTransform);
  Sequence StoreAndCreateCodeBasedAnimation(const std::string& animationAddressableKey, const Host::TypeInfo& type,
                                            bool ignoreGlobalPauseOnCreation);
  template <std::derived_from<Interfaces::IAnimationSequence> TAnimationSequenceType>
  Sequence StoreAndCreateCodeBasedAnimation(const std::string& animationAddressableKey,
                                            bool ignoreGlobalPauseOnCreation) {
    return StoreAndCreateCodeBasedAnimation(animationAddressableKey, Host::TypeInfo::Of<TAnimationSequenceType>(),
                                            ignoreGlobalPauseOnCreation);
  }

 private:
  void CheckIsUnbound(const std::string& key) const;

  std::map<std::string, Sequence> _animationObjectTemplates;
  std::map<std::string, const Host::TypeInfo*> _codeAnimationSequences;
  Host::Injected<Host::Container> _container;
  Host::Injected<Managers::AnimationSequenceManager> _animationSequenceManager;
};

}  // namespace Ombrel::AnimationSequencing::Factories
