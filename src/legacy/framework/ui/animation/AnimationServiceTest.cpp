/*
 * Taps a door with a real animator and counts how often a bell rings at the start and end of its
 * swing. The tests cover removal, two doors that share one clip, and arguments that are missing or
 * wrong.
 */
#include "legacy/framework/ui/animation/AnimationService.h"

#include "host/testing/Finger.h"

using namespace Host;
using Ombrel::UIServices::V1::Interfaces::IAnimationService;
using testing::ElementsAre;

namespace {

struct Bell : Object {
  void Ring() { ++Rings; }
  int Rings = 0;
};

// A door that swings for a second when it is tapped.
class AnimationServiceTest : public Host::Testing::HostTest {
 protected:
  // Half a second is the middle of the one-second swing: the start event has passed and the end
  // event is still to come.
  void Swing(Ref<Animator> door) {
    Host::Testing::Finger(*this).Tap(door);
    StepFor(0.5s);
  }

  Shared<Template> Doors = MakeTemplate(R"({"components": [
    {"type": "Host.Canvas"}, {"type": "Host.CanvasRaycaster"}, {"type": "Host.Image"},
    {"type": "Host.Button", "onClick": [{"target": "", "method": "SetTrigger", "argument": "Open"}]},
    {"type": "Host.Animator", "chart": {"parameters": {"Open": "Trigger", "IsLocked": false},
      "states": {"Shut": {}, "Swing": {"length": 1, "transitions": [{"to": "Shut"}]}},
      "anyState": [{"to": "Swing", "when": "Open"}]}}]})");
  Ref<Animator> Door = Doors->Copy()->Get<Animator>();
  Shared<IAnimationService> Service = Make<IAnimationService>();
  Shared<Bell> Chime = Make<Bell>();
  Callback<> Ring{Chime, &Bell::Ring};
};

TEST_F(AnimationServiceTest, OneCallbackHearsAClipsStartAndItsEndUntilEachIsRemoved) {
  ASSERT_TRUE(Service->AddAnimationStartedCallback(Door, "Swing", Ring));
  ASSERT_TRUE(Service->AddAnimationCompletedCallback(Door, "Swing", Ring));
  Swing(Door);
  EXPECT_EQ(Chime->Rings, 1);
  StepFor(1s);
  EXPECT_EQ(Chime->Rings, 2);

  // A callback built anew from the same object and method equals Ring, so the caller needn't keep
  // the original.
  EXPECT_TRUE(Service->RemoveAnimationStartedCallback(Door, "Swing", {Chime, &Bell::Ring}));
  Swing(Door);
  EXPECT_EQ(Chime->Rings, 2);
  StepFor(1s);
  EXPECT_EQ(Chime->Rings, 3);

  EXPECT_TRUE(Service->RemoveAnimationCompletedCallback(Door, "Swing", Ring));
  EXPECT_TRUE(Service->GetAnimationClip(Door, "Swing")->Events.empty());
  // The entry went with the first removal, so a second one finds no key.
  EXPECT_FALSE(Service->RemoveAnimationCompletedCallback(Door, "Swing", Ring));
}

TEST_F(AnimationServiceTest, DoorsThatShareAClipDoNotRingEachOthersBells) {
  auto other = Doors->Copy()->Get<Animator>();
  auto otherBell = Make<Bell>();
  Service->AddAnimationStartedCallback(Door, "Swing", Ring);
  Service->AddAnimationStartedCallback(other, "Swing", {otherBell, &Bell::Ring});
  Door->Owner().SetActive(false);
  Swing(other);
  // The shared clip now carries two start events, and the swinging door receives both. Its
  // listener knows the key of its own bell alone.
  EXPECT_THAT((std::vector{Chime->Rings, otherBell->Rings}), ElementsAre(0, 1));
}

TEST_F(AnimationServiceTest, WhatIsMissingGivesFalse) {
  EXPECT_TRUE(Service->IsValidAnimationTrigger(Door, "Open"));
  EXPECT_FALSE(Service->IsValidAnimationTrigger(Door, "IsLocked"));
  EXPECT_FALSE(Service->IsValidAnimationTrigger(nullptr, "Open"));
  EXPECT_FALSE(Service->AddAnimationStartedCallback(Door, "Slam", Ring));
  EXPECT_FALSE(Service->AddAnimationStartedCallback(Door, "Swing", {}));
  // This also shows that the failed add to "Slam" stored nothing: a callback left in the listener
  // would make the removal succeed.
  EXPECT_FALSE(Service->RemoveAnimationStartedCallback(Door, "Swing", Ring));

  Service->AddAnimationStartedCallback(Door, "Swing", Ring);
  // No clip has an empty name, so the event stays in "Swing" while the listener lets the callback
  // go. The swing then sends a key that nobody knows, and the bell stays silent.
  EXPECT_TRUE(Service->RemoveAnimationStartedCallback(Door, "", Ring));
  Swing(Door);
  EXPECT_EQ(Chime->Rings, 0);
}

}  // namespace
