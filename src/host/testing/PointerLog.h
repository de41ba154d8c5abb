#pragma once
#include "host/core/Callback.h"
#include "host/pointers/PointerHandlers.h"

namespace Host::Testing {

// Writes what its object hears of pointers to the log: "Tile down". It takes no drags.
class PointerLog : public Component,
                   public IPointerEnterHandler,
                   public IPointerDownHandler,
                   public IPointerUpHandler,
                   public IClickHandler,
                   public IDropHandler,
                   public IPointerExitHandler {
 public:
  Shared<Pointer> Last;
  Callback<Pointer&> AtEnter;

  void OnPointerEnter(Pointer& pointer) override {
    Note("enter", pointer);
    AtEnter(pointer);
  }
  void OnPointerDown(Pointer& pointer) override { Note("down", pointer); }
  void OnPointerUp(Pointer& pointer) override { Note("up", pointer); }
  void OnClick(Pointer& pointer) override { Note("click", pointer); }
  void OnDrop(Pointer& pointer) override { Note("drop", pointer); }
  void OnPointerExit(Pointer& pointer) override { Note("exit", pointer); }

 protected:
  void Note(std::string_view what, Pointer& pointer) {
    Last = &pointer;
    Log::Info("{0} {1}", Owner().Name(), what);
  }
};

// One that takes drags too: "Tile begin 110,100".
class DragLog : public PointerLog,
                public IPotentialDragHandler,
                public IBeginDragHandler,
                public IDragHandler,
                public IEndDragHandler {
 public:
  bool BeginsAtOnce = false;
  Callback<Pointer&> AtBegin;

  void OnPotentialDrag(Pointer& pointer) override { pointer.UsesDragThreshold = !BeginsAtOnce; }
  void OnBeginDrag(Pointer& pointer) override {
    NoteWhere("begin", pointer);
    AtBegin(pointer);
  }
  void OnDrag(Pointer& pointer) override { NoteWhere("drag", pointer); }
  void OnEndDrag(Pointer& pointer) override { Note("end", pointer); }

 private:
  void NoteWhere(std::string_view what, Pointer& pointer) {
    Note(Format("{0} {1:.0f},{2:.0f}", what, pointer.Position.x, pointer.Position.y), pointer);
  }
};

}  // namespace Host::Testing
