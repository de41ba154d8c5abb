/*
 * Declares the parts that report drags, presses and hovering on a scene object, with the option to
 * freeze axes. Events go from DraggableSceneComponent to DraggableView to DraggableController,
 * each with its own event to listen to. They share one args object per component, and the view
 * reads the axes to freeze from the DraggableModel. Game code gets its controller from
 * DraggableFactory.
 */
#pragma once
#include "host/pointers/PointerHandlers.h"
#include "legacy/game-kit/ControllerFactory.h"
#include "legacy/game-kit/touch/DraggableEventArgs.h"
#include "legacy/game-kit/touch/TouchView.h"

namespace Ombrel {
namespace Keldra::Reading::Ui::Draggables {

// Flags. While `None` is set, the others don't count.
enum class DraggableAxisFreeze { None = 1, X = 2, Y = 4 };

// Joins flags bit by bit: X|Y is 2|4 = 6, a value without a name of its own that HasFlag can still
// take apart.
constexpr DraggableAxisFreeze operator|(DraggableAxisFreeze a, DraggableAxisFreeze b) {
  return static_cast<DraggableAxisFreeze>(static_cast<int>(a) | static_cast<int>(b));
}

// The set-up of one draggable.
struct DraggableModel final : Host::Object {
  struct SetupData : StatePaths {
    static SetupData& DefaultData();  // each default one gets a copy

    // Replaces the flags instead of adding to them; to freeze both axes, pass X|Y in one call.
    void SetFreezeAxes(DraggableAxisFreeze axes) { FreezeAxes = axes; }

    // Don't join new flags onto this default: None|X is 3, which still has the None bit and so
    // freezes nothing.
    DraggableAxisFreeze FreezeAxes = DraggableAxisFreeze::None;
  };

  // Taken by value and moved in, so the model has its own set-up, apart from the one passed.
  explicit DraggableModel(SetupData data) : Data(std::move(data)) {}
  void SetFreezeAxes(DraggableAxisFreeze axes) { Data.SetFreezeAxes(axes); }

  SetupData Data;
};

// Hears all that a pointer does to its object, except clicks.
class DraggableSceneComponent final : public PointerRelay,
                                      public Host::IBeginDragHandler,
                                      public Host::IDragHandler,
                                      public Host::IEndDragHandler,
                                      public Host::IPointerDownHandler,
                                      public Host::IPointerUpHandler,
                                      public Host::IPointerEnterHandler,
                                      public Host::IPointerExitHandler {
 public:
  // The type is qualified because the member bears the same name and would otherwise hide it.
  Draggables::DraggableEvent DraggableEvent;

 private:
  using Type = DraggableEventArgs::EventType;

  void OnBeginDrag(Host::Pointer& pointer) override { Raise(Type::Begin, pointer); }
  void OnDrag(Host::Pointer& pointer) override { Raise(Type::Drag, pointer); }
  void OnEndDrag(Host::Pointer& pointer) override { Raise(Type::End, pointer); }
  void OnPointerDown(Host::Pointer& pointer) override { Raise(Type::Down, pointer); }
  void OnPointerUp(Host::Pointer& pointer) override { Raise(Type::Up, pointer); }
  void OnPointerEnter(Host::Pointer& pointer) override { Raise(Type::Enter, pointer); }
  void OnPointerExit(Host::Pointer& pointer) override { Raise(Type::Exit, pointer); }
  void Raise(Type type, Host::Pointer& pointer);

  // Overwritten at each event. A listener that keeps the args of a Down will find the values of a
  // later event in them, so it must copy what it needs.
  Host::Shared<DraggableEventArgs> _draggableEventArgsFlyweight = Host::Make<DraggableEventArgs>();
};

// Looks pressed while a finger holds it, and takes the frozen axes out of each movement.
class DraggableView final : public TouchView<DraggableModel, DraggableSceneComponent> {
 public:
  static void Describe(Host::Description<DraggableView>& d) { d.Bases<TouchView>(); }
  static Host::Vector2 FreezeAxes(Host::Vector2 source, DraggableAxisFreeze flags);
  // True if the two share at least one bit: 6 and 2 do, 4 and 2 don't.
  static bool HasFlag(DraggableAxisFreeze value, DraggableAxisFreeze flag) {
    return static_cast<int>(value) & static_cast<int>(flag);
  }

  // Raised after the frozen axes are taken out and the look is set.
  DraggableEvent Dragged;

  void OnReady() override;
  void Dispose() override;

 private:
  void OnDraggableEvent(Host::Ref<Host::Object> sender, Host::Shared<DraggableEventArgs> args);
};

// Tells of every pointer event of a scene object. It moves nothing: an `Interactable` does.
class DraggableController final : public TouchController<DraggableModel, DraggableView> {
 public:
  DraggableEvent Dragged;

  void OnReady() override;
  void Dispose() override;

 private:
  // Passes on the same args object; only the sender changes, from the view to this controller.
  void OnDragged(Host::Ref<Host::Object>, Host::Shared<DraggableEventArgs> args) { Dragged.Raise(this, args); }
};

// Makes draggables.
class DraggableFactory final : public ControllerFactory {
 public:
  static void Describe(Host::Description<DraggableFactory>& d) { d.Bases<ControllerFactory>(); }

  Host::Shared<DraggableController> CreateDefault(Host::Ref<Host::SceneObject> sceneObject);
  // Takes a model of the caller's, for a draggable whose frozen axes differ from the defaults.
  Host::Shared<DraggableController> Create(Host::Ref<Host::SceneObject> sceneObject,
                                           Host::Shared<DraggableModel> model);
};

using IDraggableModel = DraggableModel;
using IDraggableView = DraggableView;
using IDraggableController = DraggableController;
using IDraggableFactory = DraggableFactory;

}  // namespace Keldra::Reading::Ui::Draggables

using Keldra::Reading::Ui::Draggables::DraggableAxisFreeze;
using Keldra::Reading::Ui::Draggables::IDraggableController;
using Keldra::Reading::Ui::Draggables::IDraggableFactory;

}  // namespace Ombrel
