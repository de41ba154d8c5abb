#include "host/pointers/ScriptedFinger.h"

#include <algorithm>

#include "host/core/Text.h"
#include "host/frame/Standstill.h"
#include "host/pointers/Pointers.h"
#include "host/window/Screen.h"

namespace Host {

// Of the object and then of what is below it. There is at least one.
static std::vector<Rect> ScreenAreas(const SceneObject& object) {
  std::vector<Rect> areas;
  if (object.IsActiveInHierarchy())
    for (auto& part : object.Tree(Inactive::Skipped))
      The<Pointers>().Raycasters.Walk([&](Raycaster& each) {
        if (auto area = each.ScreenArea(*part)) areas.push_back(*area);
      });
  if (areas.empty())
    throw InvalidOperationException(
        Format("A finger can't reach {}: {}", object.Path(),
               object.IsActiveInHierarchy() ? "no raycaster sees it" : "it is switched off"));
  return areas;
}

// Spread over the area, from the middle outward.
static std::vector<Vector2> PlacesIn(const Rect& area) {
  constexpr int Rings = 4;
  std::vector<Vector2> places;
  for (int ring = 0; ring <= Rings; ++ring)
    for (int y = -ring; y <= ring; ++y)
      for (int x = -ring; x <= ring; ++x)
        if (std::max(std::abs(x), std::abs(y)) == ring)
          places.push_back(area.Center() + area.Size * Vector2(x, y) / (2.0f * Rings + 1));
  return places;
}

Vector2 ScriptedFinger::Middle(const Spot& spot) {
  return spot.Target.IsSet() ? ScreenAreas(*spot.Target).front().Center() : spot.Position;
}

Vector2 ScriptedFinger::Uncovered(const Spot& spot) {
  if (!spot.Target.IsSet()) return spot.Position;
  auto isPart = [&](const PointerHit& hit) { return hit.Target->IsWithin(*spot.Target); };
  Rect screen{{0, 0}, The<Screen>().Size()};
  Ref<SceneObject> cover;
  bool isOnScreen = false;
  for (auto& area : ScreenAreas(*spot.Target))
    for (auto place : PlacesIn(area)) {
      if (!screen.Contains(place)) continue;
      isOnScreen = true;
      auto hits = The<Pointers>().HitsAt(place);
      if (std::none_of(hits.begin(), hits.end(), isPart)) continue;
      if (isPart(hits.front())) return place;
      if (!cover) cover = hits.front().Target;
    }
  throw InvalidOperationException(Format("A finger can't reach {}: {}", spot.Target->Path(),
                                         cover        ? cover->Path() + " covers it"
                                         : isOnScreen ? "it catches no pointers"
                                                      : "it is off the screen"));
}

Task<> ScriptedFinger::Press(Spot spot) {
  _position = Uncovered(spot);
  The<Pointers>().Press(_id, _position);
  co_await Unheld{NextFrame()};
}

Task<> ScriptedFinger::MoveTo(Spot spot, int frames) {
  Vector2 from = _position, to = Middle(spot);
  for (int step = 1; step <= frames; ++step) {
    _position = step == frames ? to : Lerp(from, to, static_cast<float>(step) / frames);
    The<Pointers>().Move(_id, _position);
    co_await Unheld{NextFrame()};
  }
}

Task<> ScriptedFinger::Release() {
  The<Pointers>().Release(_id, _position);
  co_await Unheld{NextFrame()};
}

Task<> ScriptedFinger::Tap(Spot spot) {
  co_await Press(spot);
  co_await Release();
}

Task<> ScriptedFinger::Drag(Spot from, Spot to, int frames) {
  co_await Press(from);
  co_await MoveTo(to, frames);
  co_await Release();
}

Task<> ScriptedFinger::Type(Spot field, std::string text) {
  co_await Tap(field);
  if (!The<Keyboard>().Focus) throw InvalidOperationException("A finger can't type: what it tapped takes no text");
  The<Keyboard>().Type(text);
  co_await Unheld{NextFrame()};
}

Task<> ScriptedFinger::PressKey(Key key) {
  The<Keyboard>().Press(key);
  co_await Unheld{NextFrame()};
}

}  // namespace Host
