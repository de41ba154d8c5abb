/*
 * Builds tweens of a transform from one shape: a function that reads the start value when the
 * tween begins and gives back another that writes the value for a part of the way. An `Aspect`
 * says which vector or rotation is read and written, so world and local kinds share a builder.
 * Plain changes go through `Change`; jumps, turns and swings go through `Lead`. Paths make their
 * own writer, because it has to remember between writes which waypoints it has reported.
 */
#include "host/tweens/Tweens.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "host/frame/Chance.h"
#include "host/tweens/Route.h"
#include "host/tweens/TweenLoop.h"

namespace Host::Tweens {
namespace {

// One of the vectors or rotations of a transform.
template <class V>
struct Aspect {
  V (Transform::*Read)() const;
  void (Transform::*Write)(V);
};

constexpr Aspect<Vector3> WorldPosition{&Transform::Position, &Transform::SetPosition};
constexpr Aspect<Vector3> LocalPosition{&Transform::LocalPosition, &Transform::SetLocalPosition};
constexpr Aspect<Vector3> LocalScale{&Transform::LocalScale, &Transform::SetLocalScale};
constexpr Aspect<Vector3> LocalAngles{&Transform::LocalAngles, &Transform::SetLocalAngles};
constexpr Aspect<Quaternion> WorldRotation{&Transform::Rotation, &Transform::SetRotation};
constexpr Aspect<Quaternion> LocalRotation{&Transform::LocalRotation, &Transform::SetLocalRotation};

// `way` gets the start value and the manner, and gives the value for each part of the way.
template <class V, class F>
Tween Lead(Ref<SceneObject> object, Aspect<V> aspect, Duration length, F way) {
  return Tween(Make<ValueTween>(object, length, [=](TweenManner manner) -> ValueTween::Writer {
    // `way` is called once, with the start value; what it returns is then called for each part.
    return [=, valueAt = way((*object.*aspect.Read)(), manner)](float part) { (*object.*aspect.Write)(valueAt(part)); };
  }));
}

Tween ChangeWhole(Ref<SceneObject> object, Aspect<Vector3> aspect, Vector3 to, Duration length) {
  return Change(
      object, [=] { return (*object.*aspect.Read)(); }, [=](Vector3 value) { (*object.*aspect.Write)(value); }, to,
      length);
}

Tween ChangeAlong(Ref<SceneObject> object, Aspect<Vector3> aspect, Along axis, float to, Duration length) {
  auto index = static_cast<int>(axis);
  auto write = [=](float value) {
    // The whole vector is read again at each write, so that a tween on x keeps what another has
    // meanwhile done to y.
    auto whole = (*object.*aspect.Read)();
    whole[index] = value;
    (*object.*aspect.Write)(whole);
  };
  return Change(object, [=] { return (*object.*aspect.Read)()[index]; }, write, to, length);
}

Tween Hop(Ref<SceneObject> object, Aspect<Vector3> aspect, Vector3 to, float height, Duration length, int hops) {
  return Lead(object, aspect, length, [=](Vector3 from, TweenManner manner) {
    return [=, end = manner.IsRelative ? from + to : to](float part) { return OnJump(from, end, height, hops, part); };
  });
}

Tween Rotate(Ref<SceneObject> object, Aspect<Quaternion> aspect, Quaternion to, Duration length) {
  return Lead(object, aspect, length, [=](Quaternion from, TweenManner manner) {
    // A relative turn is multiplied on the right, so it goes about the object's own axes as they
    // stand at the start.
    return [=, end = manner.IsRelative ? from * to : to](float part) {
      // Part 1 gives the end itself, free of rounding. The slerp takes the shorter way: from 0 to
      // 300 degrees about z it passes 330.
      return part == 1 ? end : glm::normalize(glm::slerp(from, end, part));
    };
  });
}

// Swings out to `direction(0)`, `direction(1)` ..., each less far, and at last back to the start.
template <class F>
Tween Swing(Ref<SceneObject> object, Aspect<Vector3> aspect, Duration length, int vibrato, F direction) {
  // At least 2, for the first and last knots are both at rest and a single swing would leave
  // nothing between them. Vibrato 10 over 0.5 s gives 5.
  int swings = std::max(2, static_cast<int>(vibrato * length.count()));
  std::array<Curve, 3> offsets;
  for (int i = 0; i <= swings; ++i) {
    // With 4 swings and directions of 40 and -40 in turn, the knots are 0, 40, -30, 20 and 0.
    auto offset = i == 0 || i == swings ? Vector3(0) : direction(i - 1) * (1 - float(i - 1) / swings);
    for (int axis = 0; axis < 3; ++axis) offsets[axis].Add({float(i) / swings, offset[axis], Ease::InOutSine});
  }
  // The manner goes unused: the offsets are counted from the start value already.
  auto way = [=](Vector3 from, TweenManner) {
    return [=](float part) { return from + Vector3(offsets[0].At(part), offsets[1].At(part), offsets[2].At(part)); };
  };
  // The curves ease from knot to knot themselves; another ease over the whole would bunch the
  // swings together.
  return Lead(object, aspect, length, way).With(Ease::Linear);
}

Tween Punch(Ref<SceneObject> object, Aspect<Vector3> aspect, Vector3 strength, Duration length, int vibrato,
            float elasticity) {
  // Even swings go out in full, odd ones back by the elasticity: strength 1, elasticity 0.5 and 4
  // swings give 1, -0.375, 0.5 and 0. The capture by reference holds because `Swing` asks for the
  // directions before it returns.
  return Swing(object, aspect, length, vibrato, [&](int swing) { return strength * (swing % 2 ? -elasticity : 1); });
}

}  // namespace

Tween Move(Ref<SceneObject> object, Vector3 to, Duration length) {
  return ChangeWhole(object, WorldPosition, to, length);
}

Tween Move(Ref<SceneObject> object, Along axis, float to, Duration length) {
  return ChangeAlong(object, WorldPosition, axis, to, length);
}

Tween MoveLocal(Ref<SceneObject> object, Vector3 to, Duration length) {
  return ChangeWhole(object, LocalPosition, to, length);
}

Tween MoveLocal(Ref<SceneObject> object, Along axis, float to, Duration length) {
  return ChangeAlong(object, LocalPosition, axis, to, length);
}

Tween Jump(Ref<SceneObject> object, Vector3 to, float height, Duration length, int hops) {
  return Hop(object, WorldPosition, to, height, length, hops);
}

Tween JumpLocal(Ref<SceneObject> object, Vector3 to, float height, Duration length, int hops) {
  return Hop(object, LocalPosition, to, height, length, hops);
}

Tween Scale(Ref<SceneObject> object, Vector3 to, Duration length) {
  return ChangeWhole(object, LocalScale, to, length);
}

Tween Scale(Ref<SceneObject> object, float to, Duration length) { return Scale(object, Vector3(to), length); }

Tween Scale(Ref<SceneObject> object, Along axis, float to, Duration length) {
  return ChangeAlong(object, LocalScale, axis, to, length);
}

Tween Turn(Ref<SceneObject> object, Quaternion to, Duration length) {
  return Rotate(object, WorldRotation, to, length);
}

Tween TurnLocal(Ref<SceneObject> object, Quaternion to, Duration length) {
  return Rotate(object, LocalRotation, to, length);
}

Tween SpinLocal(Ref<SceneObject> object, Vector3 toAngles, Duration length) {
  // The angles run as plain numbers, since a slerp would lose the full turns.
  return ChangeWhole(object, LocalAngles, toAngles, length);
}

Tween PunchScale(Ref<SceneObject> object, Vector3 strength, Duration length, int vibrato, float elasticity) {
  return Punch(object, LocalScale, strength, length, vibrato, elasticity);
}

Tween PunchRotation(Ref<SceneObject> object, Vector3 strength, Duration length, int vibrato, float elasticity) {
  return Punch(object, LocalAngles, strength, length, vibrato, elasticity);
}

Tween ShakeRotation(Ref<SceneObject> object, Vector3 strength, Duration length, int vibrato, float randomness) {
  // The cosine of a stray angle shrinks an axis: up to 60 degrees leaves at least half the
  // strength, and up to 90 never turns the sign. At 0 nothing is drawn.
  auto stray = [&] { return randomness > 0 ? std::cos(glm::radians(The<Chance>().Float(0, randomness))) : 1; };
  // The factors are drawn here, when the tween is made, so its repeated rounds swing alike.
  return Swing(object, LocalAngles, length, vibrato,
               [&](int swing) { return strength * Vector3{stray(), stray(), stray()} * (swing % 2 ? -1.f : 1.f); });
}

static void Place(SceneObject& object, const Route::Spot& spot, const PathOptions& options) {
  (object.*(options.IsLocal ? LocalPosition : WorldPosition).Write)(spot.Position);
  // A heading with no x or y has no angle about z, so the object keeps the rotation it has.
  if (!options.TurnsAlong || Vector2(spot.Heading) == Vector2(0)) return;
  auto rotation = FromEuler({0, 0, glm::degrees(std::atan2(spot.Heading.y, spot.Heading.x))});
  (object.*(options.IsLocal ? LocalRotation : WorldRotation).Write)(rotation);
}

Tween Follow(Ref<SceneObject> object, std::vector<Vector3> points, Duration length, PathOptions options) {
  return Tween(Make<ValueTween>(object, length, [=](TweenManner manner) -> ValueTween::Writer {
    auto start = options.IsLocal ? object->LocalPosition() : object->Position();
    std::vector<Vector3> waypoints{start};
    for (auto point : points) {
      // Relative points are each counted from the start, not from the point before.
      waypoints.push_back(manner.IsRelative ? start + point : point);
      if (options.KeepsDepth) waypoints.back().z = start.z;
    }
    return [=, route = Route(waypoints, options.IsCurved), reported = 0, wasAtEnd = false](float part) mutable {
      // A leap from part 1 into the first half is taken for a new round, and the reports begin
      // again at 0. A next part of 0.5 or more, as at the beginning of a way back, leaves the
      // count alone.
      if (std::exchange(wasAtEnd, part == 1) && part < 0.5f) reported = 0;
      auto spot = route.At(part);
      // The object is placed before the reports, so a callback finds it on its spot. One long step
      // may report several waypoints.
      Place(*object, spot, options);
      while (reported < spot.WaypointsReached) options.OnWaypoint(reported++);
    };
  }));
}

int KillAllOf(Ref<const Object> target) { return target.IsThere() ? The<TweenLoop>().KillAllOf(*target) : 0; }

void PauseAll() { The<TweenLoop>().SetAllHeld(true); }

void ResumeAll() { The<TweenLoop>().SetAllHeld(false); }

}  // namespace Host::Tweens
