/*
 * Moves a row of screens by steps and by dragging, and brings it to rest on the current page.
 * Steps and fingers both begin a change through StartChange, but neither starts the closing
 * movement. OnUpdate does that, as soon as the row is unsettled with no finger on it and no tween
 * running. EndChange then settles the row and reports the page. One finger holds the row at a
 * time; a second is remembered as the newcomer.
 */
#include "book-player/carousel/CarouselScrollSnap.h"

#include "host/pointers/Pointers.h"
#include "host/tweens/LookTweens.h"
#include "host/ui/Canvas.h"
#include "host/ui/ScrollView.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

constexpr float Dampener = 0.75f, PercentWidthAllowedToPull = 0.25f;
constexpr float FastSwipeThreshold = 100;
constexpr Duration TransitionTime = 0.5s;

void CarouselScrollSnap::OnCreated() {
  auto view = Owner().Get<ScrollView>();
  view->SetEnabled(false);  // or it would drag the row too
  _screenContainer = view->Content();
  Panel().Resized.Add({this, &CarouselScrollSnap::UpdateLayout});
  UpdateLayout();
}

// The row

Ref<SceneObject> CarouselScrollSnap::AddChild(Ref<SceneObject> child, Keep keep) {
  child->SetParent(_screenContainer->Owner(), keep);
  UpdateLayout();
  return child;
}

Ref<SceneObject> CarouselScrollSnap::RemoveChild(int index, Keep keep) {
  if (index < 0 || index >= Screens()) return nullptr;
  auto child = _screenContainer->Owner().Child(index);
  child->SetParent(nullptr, keep);
  // Keeps the page within the shorter row: page 3 of four screens becomes 2 when one is removed,
  // and an empty row gives 0.
  _currentPage = std::min(_currentPage, std::max(Screens() - 1, 0));
  UpdateLayout();
  return child;
}

std::vector<Ref<SceneObject>> CarouselScrollSnap::RemoveAllChildren(Keep keep) {
  auto children = _screenContainer->Owner().Children();
  while (Screens() > 0) RemoveChild(Screens() - 1, keep);
  return children;
}

void CarouselScrollSnap::UpdateLayout() {
  DistributePages();
  // A resting row is put on its page again, while one in motion keeps its position, so a resize
  // does not make it jump.
  MoveRow(_isSettled ? LerpTarget() : Position());
}

void CarouselScrollSnap::DistributePages() {
  // This is the middle of the left edge for a horizontal row, (0, 0.5), and of the bottom edge for
  // a vertical one, (0.5, 0).
  Vector2 childAnchorPoint = Vector2(0.5f) - Along(0.5f);
  _screenContainer->SetAnchors(Vector2(0), Vector2(1));
  _screenContainer->SetPivot(childAnchorPoint);
  _screenContainer->SetSizeDelta(Along(ChildSize * static_cast<float>(std::max(Screens() - 1, 0))));
  for (int i = 0; i < Screens(); ++i) {
    auto screen = _screenContainer->Owner().Child(i)->GetOrAdd<RectTransform>();
    screen->SetAnchors(childAnchorPoint, childAnchorPoint);
    screen->SetPivot(childAnchorPoint);
    screen->SetSize(Panel().Size());
    // Four screens stand at 0, 1, 2 and 3 times ChildSize, which is why the row above is extended
    // by three.
    screen->SetAnchoredPosition(Along(ChildSize * static_cast<float>(i)));
  }
}

Vector2 CarouselScrollSnap::Along(float distance) const {
  return _axis == Axis::Horizontal ? Vector2(distance, 0) : Vector2(0, distance);
}

void CarouselScrollSnap::MoveRow(float position) {
  _screenContainer->SetAnchoredPosition(Along(position));
  OnScrollPositionUpdate.Raise();
}

// Steps

void CarouselScrollSnap::NextScreen() {
  // Only the two steps heed this flag. GoToScreen does not, so the row can be sent back while
  // navigation is shut.
  if (_isNavigationEnabled) GoToScreen(_currentPage + 1);
}

void CarouselScrollSnap::PreviousScreen() {
  if (_isNavigationEnabled) GoToScreen(_currentPage - 1);
}

void CarouselScrollSnap::GoToScreen(int screen) {
  if (screen < 0 || screen >= Screens()) return;
  // Takes the row from any finger; its further drag events are ignored.
  _finger = _newcomer = nullptr;
  StartChange();
  _previousPage = std::exchange(_currentPage, screen);
  OnPageChanged.Raise(screen);
}

void CarouselScrollSnap::StartChange() {
  _scrollTween.Kill();
  // Raised once for a change, even if a finger catches the row while it is still moving.
  if (std::exchange(_isSettled, false)) OnChangeStarted.Raise();
}

void CarouselScrollSnap::OnUpdate() {
  if (_isSettled || _finger || _scrollTween.IsActive()) return;
  _scrollTween = Tweens::MoveRect(_screenContainer, _axis, LerpTarget(), TransitionTime)
                     .Snapped()
                     .OnUpdate([self = Ref(this)] { self->OnScrollPositionUpdate.Raise(); })
                     .OnComplete({this, &CarouselScrollSnap::EndChange});
}

void CarouselScrollSnap::EndChange() {
  _scrollTween = {};
  // Set before the event, so a listener that moves on at once begins a new change.
  _isSettled = true;
  MoveRow(LerpTarget());
  OnChangeEnded.Raise(_currentPage);
}

// Dragging

void CarouselScrollSnap::OnBeginDrag(Pointer& pointer) {
  if (!_isNavigationEnabled) {
    pointer.Dragged = nullptr;
    The<Pointers>().Select(nullptr);
    return;
  }
  if (!_finger) return Hold(pointer);
  _newcomer = &pointer;
  // Where the first finger was when the second came down, for TakesOver to compare their ways.
  _fingerBefore = _finger->Position;
}

void CarouselScrollSnap::Hold(Pointer& pointer) {
  StartChange();
  _newcomer = nullptr;
  _finger = &pointer;
  // Swipes are measured from where the row was caught, not from its page.
  _startPosition = Position();
}

// One that came down beside another leaves the row to that, unless it clearly moves further.
bool CarouselScrollSnap::TakesOver(const Pointer& pointer) const {
  if (_newcomer != &pointer || !_isNavigationEnabled || Pointers::IsNudge(pointer)) return false;
  float way = glm::distance(pointer.Position, pointer.PressPosition);
  // If the first finger has moved 30 since then, the newcomer must have moved more than 60. If the
  // first has been lifted, anything beyond a nudge will do.
  return !_finger || way > 2 * glm::distance(_finger->Position, _fingerBefore);
}

// The row follows ever more slowly, and not at all once it is a quarter of a screen from its place.
void CarouselScrollSnap::OnDrag(Pointer& pointer) {
  Vector2 way = pointer.Movement;
  if (TakesOver(pointer)) {
    way = pointer.Position - pointer.PressPosition;  // or a short swipe beside a resting hand would not count
    Hold(pointer);
  }
  if (_finger != &pointer) return;
  constexpr float Cap = ChildSize * PercentWidthAllowedToPull;
  float pull = std::min(std::abs(Position() - LerpTarget()), Cap);
  // A movement of 10 shifts a row in its place by 7.5. Halfway to the cap the easing gives 0.875,
  // so resistance is 0.125 and the same movement shifts it by about 0.94.
  float resistance = 1 - Eased(Ease::OutCubic, pull / Cap);
  float movement = way[Index(_axis)] / Owner().GetAbove<Canvas>()->ScaleFactor();

  // A movement purely across the axis leaves the last direction as it was.
  if (movement != 0) _isScrollingForward = IsForward(movement);
  // Comes before the release, so a listener can still set UseFastSwipe for this swipe.
  OnDirectionChangedAction.Raise(_isScrollingForward);
  MoveRow(Position() + resistance * movement * Dampener);
}

void CarouselScrollSnap::OnEndDrag(Pointer& pointer) {
  if (_newcomer == &pointer) _newcomer = nullptr;
  if (_finger != &pointer) return;
  // With the finger gone, OnUpdate takes the row to its page, whether or not a step follows.
  _finger = nullptr;
  float distance = std::abs(Position() - _startPosition);
  // A pull of 60 only springs back, while 120 counts as a swipe unless the panel is no longer than
  // that.
  if (distance < FastSwipeThreshold || distance >= Panel().Size()[Index(_axis)]) return;
  if (UseFastSwipe) _isScrollingForward ? NextScreen() : PreviousScreen();
  // Reported even when UseFastSwipe is off and the row did not step.
  SwipeNavigationAttempted.Raise(_isScrollingForward);
}

}  // namespace Ombrel::TemplatesBookPlayer
