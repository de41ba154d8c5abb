#pragma once
#include "host/pointers/PointerHandlers.h"
#include "legacy/game-kit/ControllerFactory.h"
#include "legacy/game-kit/touch/TouchView.h"

namespace Ombrel {
namespace Keldra::Reading::Ui::Clickables {

// One press, release or click. An object hands the same one on each time: copy what you keep.
struct ClickableEventArgs final : Host::Object {
  enum class EventType { Click, Down, Up };

  EventType ClickType = EventType::Click;
  Host::Shared<Host::Pointer> PointerData;
};

using ClickableEvent = Host::Event<Host::Ref<Host::Object>, Host::Shared<ClickableEventArgs>>;
using ClickableEventHandler = ClickableEvent::Handler;

// The set-up of a clickable.
struct ClickableModel final : Host::Object {
  struct SetupData : StatePaths {
    static SetupData& DefaultData();  // each default one gets a copy
  };

  explicit ClickableModel(SetupData data) : Data(std::move(data)) {}

  SetupData Data;
};

// Hears the presses and clicks of its object.
class ClickableSceneComponent final : public PointerRelay,
                                      public Host::IPointerDownHandler,
                                      public Host::IPointerUpHandler,
                                      public Host::IClickHandler {
 public:
  Clickables::ClickableEvent ClickableEvent;

 private:
  using enum ClickableEventArgs::EventType;

  void OnPointerDown(Host::Pointer& pointer) override { Raise(Down, pointer); }
  void OnPointerUp(Host::Pointer& pointer) override { Raise(Up, pointer); }
  void OnClick(Host::Pointer& pointer) override { Raise(Click, pointer); }
  void Raise(ClickableEventArgs::EventType type, Host::Pointer& pointer);

  Host::Shared<ClickableEventArgs> _clickableEventArgsFlyweight = Host::Make<ClickableEventArgs>();
};

// Looks pressed while a finger is down, and tells of each kind of event apart.
class ClickableView final : public TouchView<ClickableModel, ClickableSceneComponent> {
 public:
  static void Describe(Host::Description<ClickableView>& d) { d.Bases<TouchView>(); }

  ClickableEvent ButtonDown, ButtonUp, ButtonClicked;

  void OnReady() override;
  void Dispose() override;

 private:
  void OnClickableEvent(Host::Ref<Host::Object> sender, Host::Shared<ClickableEventArgs> args);
};

// Makes a scene object a button. A tap is down, up and click; a release elsewhere is no click.
//
//   _clickables->CreateDefault(ear)->ButtonClicked.Add({this, &Round::OnEarClicked});
class ClickableController final : public TouchController<ClickableModel, ClickableView> {
 public:
  ClickableEvent ButtonDown, ButtonUp, ButtonClicked;

  void OnReady() override;
  void Dispose() override;

 private:
  using Args = Host::Shared<ClickableEventArgs>;

  void OnButtonDown(Host::Ref<Host::Object>, Args args) { ButtonDown.Raise(this, args); }
  void OnButtonUp(Host::Ref<Host::Object>, Args args) { ButtonUp.Raise(this, args); }
  void OnButtonClicked(Host::Ref<Host::Object>, Args args) { ButtonClicked.Raise(this, args); }
};

// Makes clickables.
class ClickableFactory final : public ControllerFactory {
 public:
  static void Describe(Host::Description<ClickableFactory>& d) { d.Bases<ControllerFactory>(); }

  Host::Shared<ClickableController> CreateDefault(Host::Ref<Host::SceneObject> sceneObject);
  Host::Shared<ClickableController> Create(Host::Ref<Host::SceneObject> sceneObject,
                                           Host::Shared<ClickableModel> model);
};

using IClickableModel = ClickableModel;
using IClickableView = ClickableView;
using IClickableController = ClickableController;
using IClickableFactory = ClickableFactory;

}  // namespace Keldra::Reading::Ui::Clickables

using Keldra::Reading::Ui::Clickables::ClickableEventArgs;
using Keldra::Reading::Ui::Clickables::IClickableController;
using Keldra::Reading::Ui::Clickables::IClickableFactory;

}  // namespace Ombrel
