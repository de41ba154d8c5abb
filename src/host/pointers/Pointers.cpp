#include "host/pointers/Pointers.h"

#include <algorithm>
#include <tuple>

#include "host/frame/Application.h"
#include "host/frame/Frames.h"
#include "host/pointers/Gesture.h"
#include "host/pointers/PointerHandlers.h"
#include "host/scene/Delivery.h"

namespace Host {

// The smaller is in front.
static auto Rank(const PointerHit& hit) {
  return std::tuple(hit.Camera.IsSet(), -hit.SortingOrder, hit.Distance, -hit.Depth);
}

Pointers::Pointers() {
  The<Frames>().On(Phase::Pointers).Add({this, &Pointers::OnFrame});
  The<Application>().FocusChanged.Add({this, &Pointers::OnFocusChanged});
  The<Application>().PauseChanged.Add({this, &Pointers::OnPauseChanged});
}

Pointers::~Pointers() = default;

void Pointers::Press(int id, Vector2 position) { _reports.push_back({Report::Kind::Press, id, position}); }

void Pointers::Move(int id, Vector2 position) {
  // Of the moves that one pointer makes within a frame, the last counts.
  for (auto each = _reports.rbegin(); each != _reports.rend(); ++each) {
    if (each->Id != id) continue;
    if (each->What != Report::Kind::Move) break;
    each->Value = position;
    return;
  }
  _reports.push_back({Report::Kind::Move, id, position});
}

void Pointers::Release(int id, Vector2 position) { _reports.push_back({Report::Kind::Release, id, position}); }

void Pointers::Scroll(Vector2 notches) { _reports.push_back({Report::Kind::Scroll, Pointer::Mouse, notches}); }

void Pointers::Lose(int id) { _reports.push_back({Report::Kind::Lose, id}); }

int Pointers::TouchCount() const {
  return static_cast<int>(_gestures.size() - _gestures.count(Pointer::Mouse)) + _liftedFingers;
}

bool Pointers::IsHeld() const {
  auto primary = _gestures.find(_primary);
  return primary != _gestures.end() && primary->second->Record().IsPressed;
}

std::vector<PointerHit> Pointers::HitsAt(Vector2 position) {
  std::vector<PointerHit> hits;
  Raycasters.Walk([&](Raycaster& each) { each.Cast(position, hits); });
  std::erase_if(hits, [](auto& hit) { return !hit.Target; });
  std::stable_sort(hits.begin(), hits.end(), [](auto& a, auto& b) { return Rank(a) < Rank(b); });
  return hits;
}

void Pointers::Select(Ref<SceneObject> object) {
  if (object == _selected) return;
  Deliver(std::exchange(_selected, object), &ISelectionHandler::OnSelectionChanged, false);
  if (object == _selected) Deliver(object, &ISelectionHandler::OnSelectionChanged, true);
}

void Pointers::OnFrame() {
  _wentDown = _wentUp = false;
  _liftedFingers = 0;
  for (auto& [id, gesture] : _gestures) gesture->BeginFrame();

  auto reports = std::exchange(_reports, {});
  for (auto& [id, gesture] : _gestures)
    if (std::none_of(reports.begin(), reports.end(), [id = id](auto& each) { return each.Id == id; })) gesture->Hover();
  for (auto& report : reports) Handle(report);
}

void Pointers::OnFocusChanged(bool hasFocus) {
  if (!hasFocus) LoseAll();
}

void Pointers::OnPauseChanged(bool isPaused) {
  if (isPaused) LoseAll();
}

void Pointers::LoseAll() {
  _reports.clear();
  for (auto& [id, gesture] : _gestures) Lose(id);
}

void Pointers::Handle(const Report& report) {
  using enum Report::Kind;
  Gesture* gesture = GestureFor(report);
  if (!gesture) return;
  bool wasPressed = gesture->Record().IsPressed;
  if (!IsAnyPressed()) _primary = report.Id;
  bool isPrimary = report.Id == _primary;

  if (report.What != Scroll && report.What != Lose) {
    if (isPrimary) _position = report.Value;
    if (report.Value == gesture->Record().Position && report.What == Move) gesture->Hover();
    gesture->MoveTo(report.Value);
  }
  bool ends = report.What == Release || report.What == Lose;
  _wentDown |= isPrimary && report.What == Press && !wasPressed;
  _wentUp |= isPrimary && ends && wasPressed;

  if (report.What == Press && !wasPressed) gesture->Press();
  if (report.What == Release && wasPressed) gesture->Release();
  if (report.What == Scroll) gesture->Scroll(report.Value);
  if (report.What == Lose || (ends && report.Id != Pointer::Mouse)) {
    gesture->Leave();
    _gestures.erase(report.Id);
    _liftedFingers += report.Id != Pointer::Mouse;
  }
}

// None for a finger that does not count.
Gesture* Pointers::GestureFor(const Report& report) {
  if (auto known = _gestures.find(report.Id); known != _gestures.end()) return known->second.get();
  bool isPress = report.What == Report::Kind::Press;
  bool isMouseMove = report.What == Report::Kind::Move && report.Id == Pointer::Mouse;
  if (!isMouseMove && !(isPress && (IsMultiTouchEnabled || !IsAnyPressed()))) return nullptr;
  return (_gestures[report.Id] = std::make_unique<Gesture>(report.Id, report.Value)).get();
}

bool Pointers::IsAnyPressed() const {
  return std::any_of(_gestures.begin(), _gestures.end(), [](auto& each) { return each.second->Record().IsPressed; });
}

}  // namespace Host
