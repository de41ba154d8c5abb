/*
 * Drives creatures through states, expressions, drags, shelf jumps and group moves, in a scene
 * that holds little more than a camera with a raycaster and a floor. The fixture loads the shared
 * character content, binds the test's own types and sets up the shadow, walk, idle-break and
 * look-at factories, after which a test begins with `Create`. From there the tests step time by
 * hand and read what came of it from transforms, animator parameters, promises and the log.
 */
#include "content/ActivityContent.h"
#include "games/common/voxlings/MachineVoxlingController.h"
#include "games/common/voxlings/VoxlingFactoryBase.h"
#include "games/common/voxlings/VoxlingGroup.h"
#include "host/assets/Resources.h"
#include "host/assets/TextAsset.h"
#include "host/pointers/Pointers.h"
#include "legacy/game-kit/testing/GameKitTest.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Games::Common;
using Ombrel::Testing::IsAt;
using testing::ElementsAre;

namespace {

struct PlainView final : VoxlingViewBase {
  // A 12 that turns up in the animator can have come from "m" alone, as other phonemes give 0.
  int GetPhonemeBlendValue(const std::string& phoneme) const override { return phoneme == "m" ? 12 : 0; }
};

struct Creature final : MachineVoxlingController {
  bool IsShelfFull = false;
  int ShelfJumps = 0;
  // A full shelf answers false before the count is touched, so `ShelfJumps` counts successes. The
  // increment has to come first: the first success then gives 1, which is true, where a
  // post-increment would give 0 and look like a refusal.
  bool TryJumpToShelf() override { return !IsShelfFull && ++ShelfJumps; }
};

struct Factory final : VoxlingFactoryBase {
  auto Create(Parsed<VoxlingViewDataBase> data, int count) {
    return CreateBatch<Creature, PlainView>(data, count, "gameplay", 3);
  }
};

// The shared rig on a floor.
class VoxlingsTest : public Ombrel::Testing::GameKitTest {
 protected:
  using Creatures = std::vector<Shared<Creature>>;

  VoxlingsTest() {
    AddSharedContent({"legacy/characters"});
    Container->Bind<Creature>();
    Container->Bind<PlainView>();
    Container->Bind<Factory>();
    Container->Bind<VoxlingGroup<Creature>>();
    Spawn(R"({"position": [0, 0.05, -0.4], "components": [{"type": "Host.ColliderRaycaster"},
      {"type": "Host.Camera", "lens": {"fieldOfView": 30, "near": 0.01}}]})");
    // The box is 0.1 high about a centre at -0.05, which puts its upper face at y = 0, the height
    // at which a creature comes to rest.
    Spawn(R"({"components": [{"type": "Host.BoxCollider", "size": [4, 0.1, 0.4], "center": [0, -0.05, 0]}]})");
    Get<IShadowFactory>()->Setup(Spawn("{}"), Load<ShadowSetupInfo>("ShadowSetupInfo"));
    Get<IWalkerFactory>()->SetupNormalStyles({Load<WalkStyle>("SkippingWalk")});
    Get<IRandomizedAnimationFactory>()->Setup({Load<RandomAnimBehaviorData>("IdleBreaks")});
    Get<ILookAtTargetFactory>()->Setup(Make<LookAtTargetModel>(Parse<LookAtViewData>("VoxlingLookAtData")));
  }
  // Checked here, the rule holds for the tests of this fixture without a line in their bodies: a
  // warning that a test has not taken from the log fails it.
  ~VoxlingsTest() override { EXPECT_EQ(TakeLog(LogLevel::Warning), Lines{}); }

  template <class T>
  static Shared<T> Load(const std::string& key) {
    return The<Resources>().Load<T>(key);
  }
  template <class T>
  T Parse(const std::string& key) {
    return Get<JsonServices::V1::Interfaces::IJsonService>()->Deserialize<T>(Load<TextAsset>(key)->Text());
  }

  Creatures Create(int count, Lines skins = {"Bear"}, Lines blacklist = {}) {
    VoxlingFactoryBase::Objects templates;
    for (auto& skin : skins) {
      // The copy is what gets renamed and switched off, so the loaded template keeps its own name
      // and state for the next call. The name matters, as the creatures' names are built from it:
      // "Bear" becomes "Beargameplay(Clone)".
      templates.push_back(Load<Template>("GameVoxling_" + skin)->Copy());
      templates.back()->SetName(skin);
      templates.back()->SetActive(false);
    }
    auto factory = Get<Factory>();
    factory->Setup(templates, Spawn("{}"), Load<MaterialDictionary>("CharacterColors"), blacklist);
    return factory->Create(std::make_shared<VoxlingViewDataBase>(Parse<VoxlingViewDataBase>("VoxlingSetupData")),
                           count);
  }
  VoxlingGroupBase::Spots SpotsAt(std::vector<float> xs) {
    VoxlingGroupBase::Spots spots;
    // Doubled braces are literal ones to the formatter, so 0.15 gives {"position": [0.15, 0, 0]}.
    for (float x : xs) spots.push_back(Spawn(Format(R"({{"position": [{0}, 0, 0]}})", x)));
    return spots;
  }
  double SecondsOf(const IPromise<>& promise) {
    // Sixty steps make a second, and the result is rounded to the nearest 0.05: 27 steps give 9
    // and then 0.45, and 28 steps give 9.33, which rounds to the same.
    return std::round(StepUntil([&] { return promise->State() == PromiseState::Resolved; }) / 3.0) / 20;
  }
  static std::string ColourOf(const Creature& creature) {
    return creature.Transform()->FindBelow("Paint")->Get<Renderer>()->SharedMaterial()->Name();
  }
};

TEST_F(VoxlingsTest, NeighboursDifferInShapeAndColourAsFarAsTheStockAllows) {
  // Four shapes and the four colours that the blacklist leaves must serve eight creatures. The
  // first four have to use up both stocks, and the next four repeat them in the same order.
  auto eight = Create(8, {"Bear", "Bunny", "Chick", "Dragon"}, {"red", "blue", "teal", "yellow"});
  // Sets forget the order of creation but show a repeat, which would leave fewer than four
  // entries.
  std::set<std::string> names, colours;
  for (int i = 0; i < 4; ++i) {
    names.insert(eight[i]->Transform()->Name());
    colours.insert(ColourOf(*eight[i]));
    EXPECT_EQ(eight[i + 4]->Transform()->Name(), eight[i]->Transform()->Name());
    EXPECT_EQ(ColourOf(*eight[i + 4]), ColourOf(*eight[i]));
  }
  EXPECT_THAT(names, ElementsAre("Beargameplay(Clone)", "Bunnygameplay(Clone)", "Chickgameplay(Clone)",
                                 "Dragongameplay(Clone)"));
  EXPECT_THAT(colours, ElementsAre("PieceGreen", "PieceOrange", "PiecePink", "PiecePurple"));

  // Three creatures of two shapes have to alternate, so the third looks like the first again.
  // Without a template there is nothing to make one from, and the factory throws.
  auto ofTwo = Create(3, {"Bear", "Bunny"});
  EXPECT_NE(ofTwo[0]->Transform()->Name(), ofTwo[1]->Transform()->Name());
  EXPECT_EQ(ofTwo[0]->Transform()->Name(), ofTwo[2]->Transform()->Name());
  EXPECT_THROW(Create(1, {}), InvalidOperationException);
}

TEST_F(VoxlingsTest, EachStateSwitchesShadowPhysicsAndIdleBreaks) {
  using enum VoxlingState;
  auto creature = Create(1)[0];
  auto view = creature->View();
  // Puts the creature's condition into one string to which a part that is off adds nothing, so
  // each comparison also catches a part that should have been off. A hidden creature with the rest
  // off gives the empty string.
  auto show = [&](VoxlingState state) {
    creature->SetState(state);
    return Format("{0}{1}{2}{3}{4}", creature->IsActive() ? "shown" : "", view->Shadow->IsEnabled() ? " shadow" : "",
                  view->RigidBody->IsKinematic() ? "" : " falls",
                  view->RandomAnimationControllers.at(0)->IsEnabled() ? " fidgets" : "",
                  view->Animator->Bool("IsCarried") ? " carried" : "");
  };
  EXPECT_EQ(show(Idle), "shown shadow falls");
  // Idle breaks start switched off, as the first Idle shows. Once on, the setting outlasts Held,
  // Placed and Finished, although the creature fidgets in none of them.
  creature->SetAreIdleBreaksEnabled(true);
  EXPECT_EQ(show(Held), "shown shadow carried");
  EXPECT_EQ(show(Placed), "shown shadow");
  EXPECT_EQ(show(Finished), "");
  EXPECT_EQ(show(Idle), "shown shadow falls fidgets");
  // This state also clears the idle-break setting: the Idle that follows it no longer fidgets.
  EXPECT_EQ(show(DomeIdle), "shown");
  EXPECT_EQ(show(Idle), "shown shadow falls");
  EXPECT_THROW(creature->SetState(VoxlingState(9)), ArgumentException);
}

TEST_F(VoxlingsTest, EachExpressionMovesTheRigAndTakesItsTime) {
  using enum VoxlingExpression;
  auto creature = Create(1)[0];
  // Needed by PhonemeJump, which hands the view's 12 for "m" to the animator. The last line of the
  // test finds it there, even after Celebration has played.
  creature->Phoneme = "m";
  auto animator = creature->View()->Animator;
  for (auto [expression, seconds] : {std::pair{Attraction, 0.5},
                                     {Excited, 1.5},
                                     {Surprised, 1.5},
                                     {Disappointed, 1},
                                     {NormalJump, 0.25},
                                     {ElongatedJump, 1.5},
                                     {Aghast, 1},
                                     {PhonemeJump, 1},
                                     {Celebration, 1}}) {
    SCOPED_TRACE(NameOf(expression));
    auto played = creature->PlayExpression(expression);
    // Gives the animator time to leave its idle state before it is looked at. These three steps
    // are 0.05 seconds of the expression, which is why that much is added to the measured time
    // below.
    Step(3);
    EXPECT_FALSE(animator->State().HasTag("Idle"));
    EXPECT_EQ(animator->Bool("IsDisappointed"), expression == Disappointed);
    EXPECT_NEAR(SecondsOf(played) + 0.05, seconds, 0.01);
    // Going back to Idle resolves without a step, but the rig gets three steps to follow before
    // the next expression starts.
    EXPECT_EQ(creature->PlayExpression(Idle)->State(), PromiseState::Resolved);
    Step(3);
  }
  EXPECT_EQ(animator->Float("PhonemeUsed"), 12);
}

TEST_F(VoxlingsTest, ADragIsReportedToItsEndThoughTheColliderGoesOffAndNotAtAllOfAnIntroCreature) {
  auto creature = Create(1)[0];
  Lines heard;
  creature->Dragged.Add([&](Ref<Object> sender, Shared<DraggableEventArgs> args) {
    using enum DraggableEventArgs::EventType;
    EXPECT_EQ(sender.Get(), creature.Get());
    if (args->DragType == Begin) creature->SetColliderEnabled(false);
    std::string name(NameOf(args->DragType));
    // Moves come as several reports of the same kind, so a repeat of the last name is dropped.
    // Kinds that the enumeration puts after `End` are left out.
    if (args->DragType <= End && (heard.empty() || heard.back() != name)) heard.push_back(name);
  });
  auto drag = [&] {
    // The handler switched the collider off during the first drag. Were it still off, the second
    // drag would be silent for that reason and not because of `SetAsIntroVoxling`.
    creature->SetColliderEnabled(true);
    auto at = Vector2(The<Scenes>().Find<Camera>()->WorldToScreen(creature->CenterPosition()));
    for (auto report : {&Pointers::Press, &Pointers::Move, &Pointers::Move, &Pointers::Release}) {
      (The<Pointers>().*report)(0, at);
      // The finger goes down on the creature, moves at 80 and 160 pixels from there, and lifts at
      // 240.
      at.x += 80;
      Step();
    }
  };
  drag();
  creature->SetAsIntroVoxling();
  drag();
  // The list is not emptied between the drags, so an intro creature that reported anything would
  // add a second "Down" after "End".
  EXPECT_THAT(heard, ElementsAre("Down", "Begin", "Drag", "End"));
}

TEST_F(VoxlingsTest, ADroppedOneJumpsOnlyWhenItRestsAndTheShelfHasRoom) {
  auto creature = Create(1)[0];
  creature->SetRootPosition({0, 0.2f, 0});
  creature->SetIsRigidBodyEnabled(true);
  // With the shelf full, coming to rest is not enough: after three seconds the creature lies on
  // the floor and the routine still runs. Room on the shelf then ends it within two steps, with a
  // single jump counted.
  creature->IsShelfFull = true;
  auto jumping = The<Routines>().Run(creature->JumpToShelf());
  StepFor(3s);
  EXPECT_THAT(creature->RootPosition(), IsAt(0, 0, 0));
  EXPECT_TRUE(jumping);
  creature->IsShelfFull = false;
  Step(2);
  EXPECT_EQ(creature->ShelfJumps, 1);
  EXPECT_FALSE(jumping);
}

TEST_F(VoxlingsTest, AGroupShufflesItsPlacesAndLaterLinesUpToCelebrate) {
  auto three = Create(3);
  auto group = Get<VoxlingGroup<Creature>>();
  group->SetVoxlings(three);
  group->SetVoxlingStartingPositions(SpotsAt({-0.06f, 0, 0.06f}));
  Settled(group->MoveVoxlingsToRegionWithZ(0.1f));
  EXPECT_THAT(three[0]->RootPosition(), IsAt(-0.06f, 0, 0));

  Settled(group->ShuffleOrder());
  // The right-hand place goes to the first creature and the left one to the second, which leaves
  // the middle to the third. The group's list follows the places from left to right, hence 1, 2,
  // 0.
  EXPECT_THAT(three[0]->RootPosition(), IsAt(0.06f, 0, 0));
  EXPECT_THAT(three[1]->RootPosition(), IsAt(-0.06f, 0, 0));
  EXPECT_EQ(group->GetAllVoxlings(), (Creatures{three[1], three[2], three[0]}));
  // A sound that no creature has gives the first one in the present order.
  EXPECT_EQ(group->GetVoxlingBySound("unheard"), three[1]);

  group->SetStatesAll(VoxlingState::Finished);
  // Creatures that have finished stay known to the group after its current ones are taken away,
  // and those are the ones that celebrate.
  group->SetVoxlings({});
  // Two spots for three creatures: they are filled in the shuffled order, so 1 and 2 get them and
  // 0 stays hidden.
  group->MoveFinishedVoxlingsToCelebrationSequence(SpotsAt({-0.2f, 0.15f}));
  StepUntil([&] { return three[1]->State() == VoxlingState::Celebrating; });
  EXPECT_THAT(three[2]->RootPosition(), IsAt(0.15f, 0, 0));
  EXPECT_EQ(three[1]->AnimatorLinkPosition(), 1);
  EXPECT_EQ(three[2]->View()->AnimatorVersionParam(), 1);
  EXPECT_FALSE(three[0]->IsActive());
}

}  // namespace
