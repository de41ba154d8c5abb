#pragma once
#include "host/Host.h"
#include "host/pointers/PointerHandlers.h"
#include "host/tweens/Tween.h"
#include "host/ui/RectTransform.h"

namespace Ombrel::TemplatesBookPlayer {

// Lays screens side by side in the content of the scroll view beside it, and moves that row itself: under a finger
// as on a rubber band, and from page to page with a tween. Only a step changes the page; any other drag ends on the
// page where it began.
class CarouselScrollSnap : public Host::Component,
                           public virtual Host::IBeginDragHandler,
                           public virtual Host::IDragHandler,
                           public virtual Host::IEndDragHandler {
 public:
  static constexpr float ChildSize = 1816;  // from one screen to the next

  void ToggleNavigation(bool enabled) { _isNavigationEnabled = enabled; }
  void NextScreen();  // these two only while navigation is on
  void PreviousScreen();
  void GoToScreen(int screen);

  int Screens() const { return _screenContainer->Owner().ChildCount(); }
  int CurrentPage() const { return _currentPage; }  // from the beginning of a step on
  int PreviousCard() const { return _previousPage; }
  Host::Ref<Host::RectTransform> ScreenContainer() const { return _screenContainer; }

  Host::Ref<Host::SceneObject> AddChild(Host::Ref<Host::SceneObject> child, Host::Keep keep = Host::Keep::LocalPose);
  Host::Ref<Host::SceneObject> RemoveChild(int index, Host::Keep keep = Host::Keep::LocalPose);  // or none
  std::vector<Host::Ref<Host::SceneObject>> RemoveAllChildren(Host::Keep keep = Host::Keep::LocalPose);
  void UpdateLayout();

  void OnBeginDrag(Host::Pointer& pointer) override;
  void OnDrag(Host::Pointer& pointer) override;
  void OnEndDrag(Host::Pointer& pointer) override;

  bool UseFastSwipe = true;  // a swipe takes a step

  Host::Event<> OnChangeStarted;               // the row leaves its rest
  Host::Event<int> OnPageChanged;              // a step has begun
  Host::Event<int> OnChangeEnded;              // the row rests again, on this page
  Host::Event<bool> OnDirectionChangedAction;  // with each move of the finger; true is forward
  Host::Event<bool> SwipeNavigationAttempted;  // whether or not it took a step
  Host::Event<> OnScrollPositionUpdate;

 protected:
  explicit CarouselScrollSnap(Host::Axis axis) : _axis(axis) {}

  virtual bool IsForward(float step) const = 0;

 private:
  void OnCreated() override;
  void OnUpdate() override;

  Host::RectTransform& Panel() const { return *Owner().Get<Host::RectTransform>(); }
  float Position() const { return _screenContainer->AnchoredPosition()[Index(_axis)]; }
  float LerpTarget() const { return -ChildSize * static_cast<float>(_currentPage); }
  Host::Vector2 Along(float distance) const;
  void MoveRow(float position);
  void DistributePages();
  void StartChange();
  void EndChange();
  void Hold(Host::Pointer& pointer);
  bool TakesOver(const Host::Pointer& pointer) const;

  Host::Axis _axis;
  Host::Ref<Host::RectTransform> _screenContainer;
  int _currentPage = 0, _previousPage = 0;
  bool _isNavigationEnabled = true, _isSettled = true, _isScrollingForward = true;
  Host::Shared<Host::Pointer> _finger;    // the one that holds the row
  Host::Shared<Host::Pointer> _newcomer;  // came down beside it, and may take the row over
  Host::Vector2 _fingerBefore{0};         // where the finger was then
  float _startPosition = 0;               // of the row, as its finger took it
  Host::Tween _scrollTween;
};

// Its next page lies to the right.
class CarouselScrollSnapHorizontal final : public CarouselScrollSnap {
 public:
  CarouselScrollSnapHorizontal() : CarouselScrollSnap(Host::Axis::Horizontal) {}

 private:
  bool IsForward(float step) const override { return step <= 0; }
};

// A swipe upwards leads to its next page.
class CarouselScrollSnapVertical final : public CarouselScrollSnap {
 public:
  CarouselScrollSnapVertical() : CarouselScrollSnap(Host::Axis::Vertical) {}

 private:
  bool IsForward(float step) const override { return step >= 0; }
};

}  // namespace Ombrel::TemplatesBookPlayer
