#pragma once
#include <functional>
#include <type_traits>
#include <vector>

#include "host/scene/SceneObject.h"
#include "host/tweens/Tween.h"
#include "host/tweens/TweenSequence.h"
#include "host/tweens/ValueTween.h"

// Each of these starts a tween. It reads its start value when it begins, runs on hidden objects too, and
// ends quietly when its target is destroyed. Those for rectangles, colours and materials stand in LookTweens.h.
namespace Host::Tweens {

enum class Along { X, Y, Z };

Tween Move(Ref<SceneObject> object, Vector3 to, Duration length);  // in the world
Tween Move(Ref<SceneObject> object, Along axis, float to, Duration length);
Tween MoveLocal(Ref<SceneObject> object, Vector3 to, Duration length);
Tween MoveLocal(Ref<SceneObject> object, Along axis, float to, Duration length);
Tween Jump(Ref<SceneObject> object, Vector3 to, float height, Duration length, int hops = 1);
Tween JumpLocal(Ref<SceneObject> object, Vector3 to, float height, Duration length, int hops = 1);

Tween Scale(Ref<SceneObject> object, Vector3 to, Duration length);  // the local one
Tween Scale(Ref<SceneObject> object, float to, Duration length);
Tween Scale(Ref<SceneObject> object, Along axis, float to, Duration length);

Tween Turn(Ref<SceneObject> object, Quaternion to, Duration length);  // the shorter way
Tween TurnLocal(Ref<SceneObject> object, Quaternion to, Duration length);
// Each angle runs from its present value, in [0, 360), to the given one: from 180 to 540 is a full turn.
Tween SpinLocal(Ref<SceneObject> object, Vector3 toAngles, Duration length);

// These swing out by `strength`, ever less, and end where they began. Vibrato is swings a second; elasticity,
// from 0 to 1, how far a punch swings back past its start; randomness, in degrees, how far a shake strays.
Tween PunchScale(Ref<SceneObject> object, Vector3 strength, Duration length, int vibrato = 10, float elasticity = 1);
Tween PunchRotation(Ref<SceneObject> object, Vector3 strength, Duration length, int vibrato = 10, float elasticity = 1);
Tween ShakeRotation(Ref<SceneObject> object, Vector3 strength, Duration length, int vibrato = 10,
                    float randomness = 90);

struct PathOptions {
  bool IsLocal = false;      // the points lie in the parent's space
  bool IsCurved = false;     // a Catmull-Rom spline instead of straight pieces
  bool KeepsDepth = false;   // z stays as it is
  bool TurnsAlong = false;   // about z, so that the object's x axis points ahead
  Callback<int> OnWaypoint;  // 0 is the start, 1 the first point; each once a round, and in order
};
// From where the object is through all the points. The ease goes over the path's whole length.
Tween Follow(Ref<SceneObject> object, std::vector<Vector3> points, Duration length, PathOptions options = {});

// Whatever can be read and written: a number, a vector, a colour.
template <class V>
Tween Change(Ref<const Object> target, std::type_identity_t<std::function<V()>> read,
             std::type_identity_t<std::function<void(V)>> write, V to, Duration length) {
  return Tween(Make<ValueTween>(std::move(target), length, [=](TweenManner manner) -> ValueTween::Writer {
    V from = read(), end = manner.IsRelative ? from + to : to;
    return [=](float part) {
      V value = part == 1 ? end : Lerp(from, end, part);
      if constexpr (!std::is_same_v<V, Color>)
        if (manner.IsSnapped) value = glm::round(value);
      write(value);
    };
  }));
}

// A property: `Tweens::Property(_bar, &Image::FillAmount, &Image::SetFillAmount, 1, 0.5s)`.
template <class Holder, class T, class V>
Tween Property(const Holder& target, V (T::*read)() const, void (T::*write)(V), std::type_identity_t<V> to,
               Duration length) {
  Ref<T> ref = &*target;
  return Change<V>(ref, [=] { return (*ref.*read)(); }, [=](V value) { (*ref.*write)(value); }, to, length);
}

// A value of its own, which belongs to no object unless `For` names one.
template <class V>
Tween Between(V from, std::type_identity_t<V> to, Duration length, std::type_identity_t<Callback<V>> write) {
  return Change<V>(nullptr, [=] { return from; }, write, to, length);
}

int KillAllOf(Ref<const Object> target);  // gives their number; the steps of sequences are spared
void PauseAll();                          // those that exist now, until `ResumeAll` or the next scene
void ResumeAll();

}  // namespace Host::Tweens
