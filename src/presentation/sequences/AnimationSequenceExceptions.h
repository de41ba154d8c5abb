/*
 * Defines the errors that AnimationSequenceFactory throws, each with its own type so that callers
 * can tell them apart. Where a key or type name is known, the constructor formats it into the
 * fixed text; the others pass their text on unchanged. Most come from checks made before anything
 * is stored or created, while the last two replace an error caught in the combined store and
 * create calls.
 */
#pragma once
#include <string>

#include "host/core/Errors.h"
#include "host/core/Text.h"

// What the sequence factory refuses.
namespace Ombrel::AnimationSequencing::Exceptions {

// Thrown if the key is bound already, be it to a template or to a class, since both kinds share
// one set of keys.
struct AnimationSequenceFactoryReferenceKeyDoubleBindingException : Host::Exception {
  static constexpr auto ExceptionMessage =
      "Can't store a new IAnimationSequence with AnimationReferenceKey <color=lime>{0}</color>. There is already an "
      "animation stored with that key.";
  explicit AnimationSequenceFactoryReferenceKeyDoubleBindingException(const std::string& key)
      : Exception(Host::Format(ExceptionMessage, key)) {}
};

// Covers two cases: no sequence at all, and a sequence that has no scene object to copy.
struct AnimationSequenceFactoryNullObjectTemplateException : Host::Exception {
  static constexpr auto ExceptionMessage =
      "Can't store a null animationSequenceObjectTemplate onto the AnimationSequenceFactory (For Key "
      "<color=lime>{0}</color>)";
  explicit AnimationSequenceFactoryNullObjectTemplateException(const std::string& key)
      : Exception(Host::Format(ExceptionMessage, key)) {}
};

// Both ways of storing check for this first, so there is no key to put in the text.
struct AnimationSequenceFactoryStoreNullOrEmptyReferenceKeyException : Host::Exception {
  static constexpr auto ExceptionMessage =
      "Can't store an Animation Sequence onto the AnimationSequenceFactory with a null or empty AnimationReferenceKey";
  AnimationSequenceFactoryStoreNullOrEmptyReferenceKeyException() : Exception(ExceptionMessage) {}
};

// Thrown before any lookup when an instance is asked for with an empty key.
struct AnimationSequenceFactoryCreateNullOrEmptyReferenceKeyException : Host::Exception {
  static constexpr auto ExceptionMessage =
      "Can't create an Animation Sequence onto the AnimationSequenceFactory with a null or empty AnimationReferenceKey";
  AnimationSequenceFactoryCreateNullOrEmptyReferenceKeyException() : Exception(ExceptionMessage) {}
};

// The interface itself satisfies `std::derived_from`, so the template overloads let it through and
// the factory has to refuse it at run time.
struct AnimationSequenceFactoryNoIAnimationSequenceImplementationException : Host::Exception {
  static constexpr auto ExceptionMessage =
      "Can't run StoreCodeBasedAnimationSequence with <color=lime>TAnimationSequenceType</color> set as "
      "<color=lime>IAnimationSequence</color>. The generic type must implement <color=lime>IAnimationSequence</color>";
  AnimationSequenceFactoryNoIAnimationSequenceImplementationException() : Exception(ExceptionMessage) {}
};

// Components belong to a scene object, so they are stored as templates and copied with it. The
// text is given the type's name, not the key.
struct AnimationSequenceFactoryCodeBasedAnimationSequenceWithSceneComponentException : Host::Exception {
  static constexpr auto ExceptionMessage =
      "Can't run StoreCodeBasedAnimationSequence on a <color=lime>TAnimationSequenceType</color> of type "
      "<color=lime>{0}</color>, because that Type inherits SceneComponent. Try running "
      "<color=lime>StoreAnimationSequence</color> instead";
  explicit AnimationSequenceFactoryCodeBasedAnimationSequenceWithSceneComponentException(const std::string& typeName)
      : Exception(Host::Format(ExceptionMessage, typeName)) {}
};

// Thrown when neither a template nor a class is bound to the key. The text is given that key.
struct AnimationFactoryMissingKeyException : Host::Exception {
  static constexpr auto ExceptionMessage =
      "Couldn't find a cached animation of type <color=lime>{0}</color>. Did you run "
      "<color=lime>StoreAnimationSequence</color> or  <color=lime>StoreCodeBasedAnimationSequence</color>?";
  explicit AnimationFactoryMissingKeyException(const std::string& key)
      : Exception(Host::Format(ExceptionMessage, key)) {}
};

// Takes the place of whatever went wrong in storing or creating from a template. It carries only
// the key, so the cause is found in the log, and a handler for one of the specific errors above
// won't catch it.
struct AnimationFactoryStoreAndCreateObjectTemplateRecordException : Host::Exception {
  static constexpr auto ExceptionMessage =
      "There was an error Storing the animation sequence with key on a Store and Create ObjectTemplate call "
      "(<color=lime>{0}</color>)";
  explicit AnimationFactoryStoreAndCreateObjectTemplateRecordException(const std::string& key)
      : Exception(Host::Format(ExceptionMessage, key)) {}
};

// The counterpart for sequences made from a class, with the cause again only in the log.
struct AnimationFactoryStoreAndCreateCodeBasedRecordException : Host::Exception {
  static constexpr auto ExceptionMessage =
      "There was an error Storing the code based animation sequence with key on a Store and Create Code Based call "
      "(<color=lime>{0}</color>)";
  explicit AnimationFactoryStoreAndCreateCodeBasedRecordException(const std::string& key)
      : Exception(Host::Format(ExceptionMessage, key)) {}
};

}  // namespace Ombrel::AnimationSequencing::Exceptions
