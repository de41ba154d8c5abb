/*
 * Plays small scenes in which operations on one object answer events kept in assets. The fixture
 * writes the event assets, `Stage` opens a scene with the operations under test and sets its
 * events up, and `Go` triggers the first intro event. The tests then read the effect from the
 * scene's objects. Where time matters they count frames, at 60 to a second.
 */
#include "host/assets/Resources.h"
#include "host/frame/Chance.h"
#include "host/pointers/Keyboard.h"
#include "legacy/game-kit/custom-events/ObjectOperations.h"
#include "legacy/game-kit/testing/GameKitTest.h"
#include "legacy/game-kit/timeline-events/EventListener.h"

using namespace Host;
using namespace Ombrel;
using Ombrel::Testing::IsAt;

namespace {

// In these tests' content "~" stands for the namespace of the events.
std::string Spelled(std::string_view json) {
  return Replace(json, "~", Keldra::Reading::CustomEventSystem::ContentName(""));
}

class CustomEventsTest : public Ombrel::Testing::GameKitTest {
 protected:
  CustomEventsTest() {
    // Go completes 1.5 seconds after its trigger, which is 90 frames. Later reaches its
    // subscribers 2 seconds after its own, which is 120.
    AddContent("Go.asset.json", Spelled(R"({"type": "~GameCustomEventAsset", "_eventDuration": 1.5})"));
    AddContent("Later.asset.json", Spelled(R"({"type": "~GameCustomEventAssetTimed", "_delay": 2})"));
    AddContent("Other.asset.json", Spelled(R"({"type": "~GameCustomEventAsset"})"));
    AddContent("Listener.asset.json", R"({"type": "Ombrel.Keldra.Reading.Timeline.EventListener",
      "Response": [{"target": "Go", "method": "TriggerCustomEvent"}]})");
    AddContent("Star.template.json", R"({"position": [1, 0, 0]})");
  }
  // The operations stand on "Actor". They hear "Go" unless they say otherwise.
  void Stage(std::string_view operations) {
    OpenScene(Spelled(Replace(R"({"objects": [
      {"name": "Actor", "position": [5, 0, 0], "components": [OPERATIONS]},
      {"name": "Lamp", "active": false},
      {"name": "Toy", "components": [{"type": "Host.ParticleEffect", "playsWhenEnabled": false},
        {"type": "Host.Animator", "enabled": false,
         "chart": {"parameters": {"F": 0.0, "I": 0, "B": false, "T": "Trigger"}, "states": {"Idle": {}}}}]},
      {"name": "Events", "components": [
        {"type": "~GameCustomEventAssetReference", "_introEvent": ["Go", "Later"], "_otherEvent": ["Other"]}]}]})",
                              "OPERATIONS", operations)));
    Events = Find<GameCustomEventAssetReference>("Events");
    // Opening the scene has already enabled the operations, so they are subscribed and waiting for
    // injection. This must come before the first trigger, because it gives the assets the injector
    // that triggering uses.
    Events->Setup(Container->Injector());
  }
  void Go() { Events->IntroEvent()[0]->TriggerCustomEvent(); }
  int FramesUntilLampIsOn() {
    return StepUntil([&] { return Find("Lamp")->IsActive(); });
  }

  Ref<GameCustomEventAssetReference> Events;
};

TEST_F(CustomEventsTest, AnEventReachesItsOperationsOnceUntilOneLeaves) {
  Stage(R"({"type": "~GCEOTransform", "_trans": "/Toy", "_setRot": true, "_rotateLocal": true, "_rotValue": [0, 0, 90]},
           {"type": "~GCEOIsActive"})");
  // The last component is the GCEOIsActive, which has no targets here and serves just as a second
  // subscriber.
  auto other = Find("Actor")->GetAll().back();
  Go();
  Go();
  EXPECT_THAT(Find("Toy")->LocalAngles(), IsAt(0, 0, 90));

  // Leaving readies the spent event for one more run, so the value is added again: 90 + 90 = 180.
  other->SetEnabled(false);
  Go();
  EXPECT_THAT(Find("Toy")->LocalAngles(), IsAt(0, 0, 180));

  // Destruction clears the event's whole list, the rotating operation included, so this trigger
  // turns nothing.
  other->DestroyNow();
  Go();
  EXPECT_THAT(Find("Toy")->LocalAngles(), IsAt(0, 0, 180));
}

TEST_F(CustomEventsTest, ATimedEventSwitchesALampOnAfterItsDelay) {
  Stage(R"({"type": "~GCEOIsActive", "_event": 1, "_targets": ["/Lamp"], "_isActive": true})");
  Events->IntroEvent()[1]->TriggerCustomEvent();
  EXPECT_EQ(FramesUntilLampIsOn(), 120);
}

TEST_F(CustomEventsTest, OperationsThatComeSecondOrWaitForCompletionGetTheirServicesToo) {
  Stage(R"({"type": "~GCEOIsActiveSwitch", "_eventType": "Other", "_onTargets": ["/Lamp"], "_offTargets": ["/Toy"]},
           {"type": "~GCEOEngineEvent", "_myEngineEvent": [{"target": "/Toy", "method": "SetTrigger", "argument": "T"}]},
           {"type": "~GCEOTimed", "_useOnCompleteInstead": true, "timedEvents": ["Other"]})");
  // The switch listens to Other, which the timed operation sets off when Go completes. No frame
  // passes before the animator is checked, so a routine must run to its first yield as soon as it
  // is started.
  Go();
  EXPECT_TRUE(Find<Animator>("Toy")->Bool("T"));
  EXPECT_EQ(FramesUntilLampIsOn(), 90);
  EXPECT_FALSE(Find("Toy")->IsActive());
}

TEST_F(CustomEventsTest, OperationsSetAnimatorsAndParticles) {
  Stage(R"({"type": "~GCEOAnim", "_anim": "/Toy", "_turnOnAnimator": true, "_floatName": "F", "_fValue": 3.5,
            "_randomize": true, "_intName": "I", "_iValue": 7, "_boolName": "B", "_triggerName": "T"},
           {"type": "~GCEOParticle", "_particles": ["/Toy"], "_play": true, "_setDuration": 5, "_setRateOverTime": 100,
            "_setMaxParticleCount": 4})");
  // Scripts the draw. `_randomize` cuts 3.5 down to 3 and draws from 0, 1 and 2, so 2 can come up.
  The<Chance>().Script({2});
  Go();
  auto animator = Find<Animator>("Toy");
  EXPECT_TRUE(animator->IsEnabled() && animator->Bool("B") && animator->Bool("T"));
  EXPECT_EQ(animator->Float("F"), 2);
  EXPECT_EQ(animator->Int("I"), 7);

  // At a rate of 100, 0.2 seconds would make about 20 particles; the cap holds them at 4.
  StepFor(0.2s);
  EXPECT_EQ(Find<ParticleEffect>("Toy")->ParticleCount(), 4);
  EXPECT_EQ(Find<ParticleEffect>("Toy")->Length, 5s);
}

TEST_F(CustomEventsTest, OperationsSpawnMoveAndDestroyObjects) {
  Stage(R"({"type": "~GCEOInstantiate", "_targetObj": "Star", "_targetPos": "", "_removeOnDisable": true},
           {"type": "~GCEOReparent", "_trans": "/Toy", "_newParent": "", "_keepWorldPos": true},
           {"type": "~GCEODestroy", "_targets": ["/Lamp"]})");
  auto lamp = Find("Lamp");
  Go();
  auto star = Find("Actor/Star(Clone)");
  // The star keeps its local x of 1 under Actor at 5, so it stands at 6. Toy keeps its world pose
  // and stays at 0.
  EXPECT_THAT(star->Position(), IsAt(6, 0, 0));
  EXPECT_THAT(Find("Actor/Toy")->Position(), IsAt(0, 0, 0));
  EXPECT_FALSE(lamp);

  Find("Actor")->SetActive(false);
  EXPECT_FALSE(star);
}

TEST_F(CustomEventsTest, AKeyOrAListenerSetsOffAnEventThatPicksAnother) {
  Stage(R"({"type": "~GCEORandomize", "_useSelf": true, "_myEvents": ["Later", "Other"]},
           {"type": "~GCEOIsActive", "_eventType": "Other", "_targets": ["/Lamp"], "_isActive": true},
           {"type": "~GCEOTesting", "_event1": "Go"})");
  // Both draws pick index 1, Other. Later would take 120 frames instead of 1.
  The<Chance>().Script({1, 1});
  The<Keyboard>().Press("R");
  EXPECT_EQ(FramesUntilLampIsOn(), 1);

  Find("Lamp")->SetActive(false);
  // Turning Actor off and on makes its operations leave and subscribe again, which readies the
  // spent events Go and Other for a second run.
  Find("Actor")->SetActive(false);
  Find("Actor")->SetActive(true);
  The<Resources>().Load<Keldra::Reading::Timeline::EventListener>("Listener")->OnEventRaised();
  EXPECT_TRUE(Find("Lamp")->IsActive());
}

}  // namespace
