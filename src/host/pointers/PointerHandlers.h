#pragma once
#include "host/pointers/Pointer.h"

// What a component derives from to hear pointers, in the order in which a gesture brings the events.
// An event goes to the object that was hit or its nearest ancestor with a running component that handles it.
namespace Host {

// Enter and exit reach the object that was hit and all its ancestors.
struct IPointerEnterHandler {
  virtual ~IPointerEnterHandler() = default;
  virtual void OnPointerEnter(Pointer& pointer) = 0;
};

struct IPointerDownHandler {
  virtual ~IPointerDownHandler() = default;
  virtual void OnPointerDown(Pointer& pointer) = 0;
};

// The press may become a drag of this object.
struct IPotentialDragHandler {
  virtual ~IPotentialDragHandler() = default;
  virtual void OnPotentialDrag(Pointer& pointer) = 0;
};

struct IBeginDragHandler {
  virtual ~IBeginDragHandler() = default;
  virtual void OnBeginDrag(Pointer& pointer) = 0;
};

// Only an object with one of these can be dragged.
struct IDragHandler {
  virtual ~IDragHandler() = default;
  virtual void OnDrag(Pointer& pointer) = 0;
};

struct IPointerUpHandler {
  virtual ~IPointerUpHandler() = default;
  virtual void OnPointerUp(Pointer& pointer) = 0;
};

struct IClickHandler {
  virtual ~IClickHandler() = default;
  virtual void OnClick(Pointer& pointer) = 0;
};

// A drag ended over this object.
struct IDropHandler {
  virtual ~IDropHandler() = default;
  virtual void OnDrop(Pointer& pointer) = 0;
};

struct IEndDragHandler {
  virtual ~IEndDragHandler() = default;
  virtual void OnEndDrag(Pointer& pointer) = 0;
};

struct IPointerExitHandler {
  virtual ~IPointerExitHandler() = default;
  virtual void OnPointerExit(Pointer& pointer) = 0;
};

// The wheel turned over this object.
struct IScrollHandler {
  virtual ~IScrollHandler() = default;
  virtual void OnScroll(Pointer& pointer) = 0;
};

// A press selects the nearest object that has one of these; a press anywhere else takes the selection away.
struct ISelectionHandler {
  virtual ~ISelectionHandler() = default;
  virtual void OnSelectionChanged(bool isSelected) = 0;
};

}  // namespace Host
