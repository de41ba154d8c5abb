/*
 * Binds keys to templates or classes and makes running sequences from them. Storing checks its
 * input and then fills one of two maps. Creating looks in the templates first, then in the
 * classes, and hands the new sequence to the manager before returning it. The combined calls do
 * both in turn and turn any failure into a single kind of error.
 */
#include "presentation/sequences/AnimationSequenceFactory.h"

#include "presentation/sequences/AnimationSequenceExceptions.h"

using namespace Host;

namespace Ombrel::AnimationSequencing::Factories {

using namespace Exceptions;
using Interfaces::IAnimationSequence;
using Sequence = AnimationSequenceFactory::Sequence;

AnimationSequenceFactory::AnimationSequenceFactory(
    Injected<Container> container, Injected<Managers::AnimationSequenceManager> animationSequenceManager)
    : _container(std::move(container)), _animationSequenceManager(std::move(animationSequenceManager)) {}

void AnimationSequenceFactory::CheckIsUnbound(const std::string& key) const {
  // Looks in both maps: a key in each would always give the template, and the class would never be
  // reached.
  if (_animationObjectTemplates.contains(key) || _codeAnimationSequences.contains(key))
    throw AnimationSequenceFactoryReferenceKeyDoubleBindingException(key);
}

bool AnimationSequenceFactory::StoreAnimationSequence(const std::string& key, Sequence templateSequence) {
  if (key.empty()) throw AnimationSequenceFactoryStoreNullOrEmptyReferenceKeyException();
  // The order matters, as the scene object can only be asked for once the sequence is known to
  // exist.
  if (!templateSequence || !templateSequence->SceneObject())
    throw AnimationSequenceFactoryNullObjectTemplateException(key);
  // Has to come before the assignment, which would silently replace an earlier entry.
  CheckIsUnbound(key);
  _animationObjectTemplates[key] = std::move(templateSequence);
  return true;
}

bool AnimationSequenceFactory::StoreCodeBasedAnimationSequence(const std::string& key, const TypeInfo& type) {
  if (key.empty()) throw AnimationSequenceFactoryStoreNullOrEmptyReferenceKeyException();
  if (type == TypeInfo::Of<IAnimationSequence>())
    throw AnimationSequenceFactoryNoIAnimationSequenceImplementationException();
  if (type.IsComponent) throw AnimationSequenceFactoryCodeBasedAnimationSequenceWithSceneComponentException(type.Name);
  CheckIsUnbound(key);
  // Only the address is kept, so the TypeInfo must live as long as the key is bound.
  _codeAnimationSequences[key] = &type;
  return true;
}

void AnimationSequenceFactory::RemoveAnimationSequence(const std::string& key) {
  // The kind of the key isn't known here, so both maps are tried; erasing a missing key does
  // nothing. Sequences already made from it are not touched.
  _animationObjectTemplates.erase(key);
  _codeAnimationSequences.erase(key);
}

Sequence AnimationSequenceFactory::CreateAnimationInstance(const std::string& key, Parent parentTransform) {
  // Without the flag, a new sequence does not ignore the global pause.
  return CreateAnimationInstance(key, false, std::move(parentTransform));
}

Sequence AnimationSequenceFactory::CreateAnimationInstance(const std::string& key, bool ignoreGlobalPauseOnCreation,
                                                           Parent parentTransform) {
  if (key.empty()) throw AnimationSequenceFactoryCreateNullOrEmptyReferenceKeyException();
  // Only a copied template uses the parent. A sequence made from a class is created without it.
  auto sequence = CreateAnimationFromObjectTemplate(key, std::move(parentTransform));
  if (!sequence) sequence = CreateAnimationFromCode(key);
  if (!sequence) throw AnimationFactoryMissingKeyException(key);
  // Reached only with a finished sequence, so a failed creation registers nothing with the
  // manager.
  _animationSequenceManager->AddActiveAnimationSequence(sequence, ignoreGlobalPauseOnCreation);
  return sequence;
}

Sequence AnimationSequenceFactory::CreateAnimationFromObjectTemplate(const std::string& key, Parent parentTransform) {
  auto stored = _animationObjectTemplates.find(key);
  if (stored == _animationObjectTemplates.end()) return nullptr;
  // The sequence is taken from the copy, so the stored template stays as it is and can serve any
  // number of instances. The container goes along as the copy's services.
  return stored->second->SceneObject()->Copy(parentTransform, {.Services = _container})->Get<IAnimationSequence>();
}

Sequence AnimationSequenceFactory::CreateAnimationFromCode(const std::string& key) {
  auto stored = _codeAnimationSequences.find(key);
  if (stored == _codeAnimationSequences.end()) return nullptr;
  return _container->Create(*stored->second).As<IAnimationSequence>();
}

Sequence AnimationSequenceFactory::StoreAndCreateAnimationInstance(const std::string& key, Sequence templateSequence,
                                                                   bool ignoreGlobalPauseOnCreation,
                                                                   Parent parentTransform) {
  try {
    // The key stays bound afterwards, so a second call with the same key is refused; further
    // instances come from CreateAnimationInstance.
    StoreAnimationSequence(key, std::move(templateSequence));
    return CreateAnimationInstance(key, ignoreGlobalPauseOnCreation, std::move(parentTransform));
  } catch (...) {
    // Logged before throwing, because the new error holds only the key and the cause would be
    // lost.
    Log::Error(Error::Current().Text());
    throw AnimationFactoryStoreAndCreateObjectTemplateRecordException(key);
  }
}

Sequence AnimationSequenceFactory::StoreAndCreateCodeBasedAnimation(const std::string& key, const TypeInfo& type,
                                                                    bool ignoreGlobalPauseOnCreation) {
  try {
    StoreCodeBasedAnimationSequence(key, type);
    // There is no parent to pass, since a sequence made from a class has no use for one.
    return CreateAnimationInstance(key, ignoreGlobalPauseOnCreation, nullptr);
  } catch (...) {
    Log::Error(Error::Current().Text());
    throw AnimationFactoryStoreAndCreateCodeBasedRecordException(key);
  }
}

}  // namespace Ombrel::AnimationSequencing::Factories
