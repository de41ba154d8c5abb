/*
 * Taps a registered manipulative with a simulated finger and compares what its listeners logged.
 * The fixture opens a scene with raycasters for both kinds of collider, resolves the registration
 * service from it and registers `Tile`, which has no listeners yet. The children of `Tile` give it
 * one part of each kind, and `Spare` adds parts that are off from the beginning.
 */
#include "reading-kit/manipulatives/ManipulativeObject.h"

#include "host/testing/Finger.h"
#include "reading-kit/manipulatives/IManipulativeRegistrationService.h"
#include "reading-kit/manipulatives/InputEventHandler.h"

namespace Ombrel::Reading::Manipulatives {

namespace {

using namespace Host;
using testing::ElementsAre, testing::IsEmpty;

struct Widget : Object {
  void OnClick(Ref<SceneObject> object) { Log::Info("click {0}", object->Name()); }
};

struct ManipulativeObjectTest : Testing::HostTest {
  ManipulativeObjectTest() {
    OpenScene(R"({"objects": [
      {"components": [{"type": "Ombrel.Reading.Manipulatives.ManipulativeInputColliderEventSystemInstaller"}]},
      {"position": [0, 0, -10], "components": [
        {"type": "Host.Camera"}, {"type": "Host.ColliderRaycaster"}, {"type": "Host.ColliderRaycaster2D"}]},
      {"name": "Tile", "children": [
        {"name": "Solid", "components": [{"type": "Host.BoxCollider"}]},
        {"name": "Flat", "components": [{"type": "Host.BoxCollider2D"}]},
        {"name": "Face", "components": [{"type": "Host.Image"}]},
        {"name": "Spare", "components": [{"type": "Host.BoxCollider", "enabled": false},
                                         {"type": "Host.Image", "catchesPointers": false}]}]}]})");
    service = Find("Tile")->Scene()->Services().Resolve<IManipulativeRegistrationService>();
    tile = service->RegisterSceneObjectAsManipulative(Find("Tile"));
  }

  Injected<IManipulativeRegistrationService> service;
  Ref<IManipulativeObject> tile;
  // Must stay above `onClick`, whose initializer reads it, because members are initialized in the
  // order of their declaration.
  Shared<Widget> widget = Make<Widget>();
  ManipulativeListener onClick{widget, &Widget::OnClick};
  Testing::Finger finger{*this};
};

// The tap lands on the child `Solid`, yet each line names `Tile`, since a handler passes its owner
// to the listeners.
TEST_F(ManipulativeObjectTest, ListenersHearOfATapOnAPartWithTheObjectItself) {
  auto says = [](std::string what) {
    return [what](Ref<SceneObject> object) { Log::Info("{0} {1}", what, object->Name()); };
  };
  tile->AddClickListener(onClick);
  tile->AddPointerDownListener(says("down"));
  tile->AddPointerUpListener(says("up"));
  tile->AddPointerEnterListener(says("enter"));
  tile->AddPointerExitListener(says("exit"));
  finger.Tap(Find("Solid"));
  EXPECT_THAT(TakeLog(), ElementsAre("enter Tile", "down Tile", "up Tile", "click Tile", "exit Tile"));
}

TEST_F(ManipulativeObjectTest, AHandlerIsThereOnlyWhileItsEventHasListeners) {
  // Neither this removal nor the null callback below may create a handler, so the one that is
  // counted comes from the click listener.
  tile->RemovePointerUpListener(onClick);
  tile->AddPointerDownListener(nullptr);
  tile->AddClickListener(onClick);
  tile->AddClickListener(onClick);
  EXPECT_EQ(Find("Tile")->GetAll<InputEventHandler>().size(), 1u);
  // One removal undoes both additions, because the second added nothing.
  tile->RemoveClickListener(onClick);
  EXPECT_THAT(Find("Tile")->GetAll<InputEventHandler>(), IsEmpty());

  // The handler destroyed just before must not be the one that takes this listener, or the tap
  // would log nothing.
  tile->AddClickListener(onClick);  // in the same frame
  finger.Tap(Find("Tile"));
  EXPECT_THAT(TakeLog(), ElementsAre("click Tile"));
}

TEST_F(ManipulativeObjectTest, InteractableSwitchesOnlyWhatWasOnAtTheStart) {
  tile->AddClickListener(onClick);
  tile->SetInteractable(false);
  Step();
  finger.Tap(ScriptedFinger::Middle(Find("Solid")));
  EXPECT_THAT(TakeLog(), IsEmpty());
  EXPECT_FALSE(Find<Graphic>("Face")->CatchesPointers());

  // Leaves a dead reference in the tile's list, which switching back on has to pass over.
  Find("Solid")->DestroyNow();
  Step();
  tile->SetInteractable(true);
  finger.Tap(Find("Flat"));
  EXPECT_THAT(TakeLog(), ElementsAre("click Tile"));
  EXPECT_TRUE(Find<Graphic>("Face")->CatchesPointers());
  // Both parts of `Spare` were off when the tile gathered its own, so switching back on leaves
  // them off.
  EXPECT_FALSE(Find<Graphic>("Spare")->CatchesPointers() || Find<Collider>("Spare")->IsEnabled());
}

TEST_F(ManipulativeObjectTest, RegisteringKeepsAManipulativeAndNeedsAnObject) {
  // `Face` gets a new manipulative while `Tile` keeps the one from the fixture, and the results
  // follow the order of the input.
  auto both = service->RegisterSceneObjectAsManipulative(std::vector{Find("Face"), Find("Tile")});
  EXPECT_THAT(both, ElementsAre(Find<IManipulativeObject>("Face"), tile));
  // A list with a null entry and a list that is absent throw different exceptions.
  EXPECT_THROW(service->RegisterSceneObjectAsManipulative(std::vector<Ref<SceneObject>>{nullptr}),
               ManipulativeComponentServiceNullSceneObjectException);
  EXPECT_THROW(service->RegisterSceneObjectAsManipulative(std::nullopt),
               ManipulativeComponentServiceNullArrayException);
}

}  // namespace

}  // namespace Ombrel::Reading::Manipulatives
