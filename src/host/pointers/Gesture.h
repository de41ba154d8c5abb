#pragma once
#include <vector>

#include "host/pointers/Pointer.h"

namespace Host {

// Turns what one pointer does into events, in their fixed order. It serves `Pointers`.
class Gesture {
 public:
  Gesture(int id, Vector2 position) : _pointer(Make<Pointer>(id, position)) {}

  const Pointer& Record() const { return *_pointer; }

  void BeginFrame();
  void Hover();                   // enter and exit, for what lies under it now
  void MoveTo(Vector2 position);  // also before each press and release
  void Press(bool isSecondTap);
  void Release();
  void Scroll(Vector2 notches);
  void Leave();  // exits everything, and ends a press without click or drop

  bool IsSecondTap() const { return _isSecondTap; }
  bool IsResting() const;                         // a finger that has long lain still: it holds the tablet
  bool GivesWay(Ref<SceneObject> touched) const;  // to another that comes down on that, where one finger counts

 private:
  void NoteStillness();
  bool IsPressingFinger() const { return _pointer->IsPressed && _pointer->Id != Pointer::Mouse; }
  void FindHit();
  void Drag();
  void SetHovered(Ref<SceneObject> object);
  void EndPress();

  Shared<Pointer> _pointer;
  std::vector<Ref<SceneObject>> _hovered;  // the object that is hit, then its ancestors
  Ref<SceneObject> _clickable;             // who hears a click if the press ends over it
  Vector2 _stillAt{0};
  Duration _stillSince{};
  bool _isSecondTap = false;
};

}  // namespace Host
