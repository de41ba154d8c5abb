#pragma once
#include <optional>
#include <string>
#include <vector>

#include "host/animators/Channel.h"
#include "host/assets/Asset.h"
#include "host/scene/SceneObject.h"

namespace Host {

// At its time, calls the described method of that name on each component of the animated object that has one.
struct ClipEvent {
  static void Describe(Description<ClipEvent>& d);

  Duration Time{};
  std::string Method;
  Json Argument;
};

// Keys for the properties of an object and of what is below it (`Name.clip.json`, see docs/motion.md).
class AnimationClip final : public Asset {
 public:
  static void Describe(Description<AnimationClip>& d);
  AnimationClip() = default;
  AnimationClip(Channels keys, bool loops, std::optional<Duration> length = {});

  const std::vector<Channel>& Keys() const { return _keys.List; }
  bool Loops() const { return _loops; }
  Duration Length() const;  // as written, or else up to its last key or event

  std::vector<ClipEvent> Events;  // code may change them, for all who play the clip

 private:
  Channels _keys;
  bool _loops = false;
  mutable std::optional<Duration> _length;
};

// Where one play of a clip stands.
class Playhead {
 public:
  Playhead() = default;
  explicit Playhead(Shared<AnimationClip> clip, Duration time = {});

  void JumpTo(Duration time);                   // the events at that time are still to come
  void Move(Duration by);                       // backwards too: then a loop goes round, and no events are sent
  void ChangeClip(Shared<AnimationClip> clip);  // it is as far through the new one as it was through the old
  void SendEvents(SceneObject& object);         // those that `Time` has reached since the last call
  Duration TimeInClip() const;
  bool IsAtEnd() const;  // a loop never is

  Shared<AnimationClip> Clip;
  Duration Time{};  // goes on past the clip's length

 private:
  Duration _sentUpTo{};
};

}  // namespace Host
