/*
 * Drives tiles and Voxlings through their factories in a simulated scene and checks what a player
 * would notice: hops, glances, mouths, colours, shadows and the answer to a finger. The fixture
 * loads the set-up assets, initialises them and hands them to the factories, so a test can begin
 * by adding a character. Time moves when a test steps it, which lets durations be compared as
 * frame counts. Log lines are checked as well: a warning that a test does not take for itself
 * fails it at the end.
 */
#include "content/ActivityContent.h"
#include "host/assets/Resources.h"
#include "host/looks/SpriteRenderer.h"
#include "host/testing/Finger.h"
#include "host/testing/Pictures.h"
#include "legacy/game-kit/testing/GameKitTest.h"
#include "legacy/game-kit/tiles/TileFactory.h"
#include "legacy/game-kit/voxlings/VoxlingFactory.h"

using namespace Host;
using namespace Ombrel;
using Host::Testing::Finger;
using Ombrel::Testing::IsAt;
using Promises::V1::Core::PromiseState;
using testing::ElementsAre;
using MaterialMethod = IVoxlingFactory::MaterialMethod;

namespace {

// The shared rigs on a floor, before a camera that looks down on them.
class CharactersTest : public Ombrel::Testing::GameKitTest {
 protected:
  // The content comes first because the assets are loaded from it by key. Load injects an info
  // before Init calls the factories through its injected members, and only then does the character
  // factory get it.
  CharactersTest() {
    AddSharedContent({"legacy/characters"});
    Spawn(R"({"position": [0, 0.17, -0.36], "rotation": [22, 0, 0], "components": [{"type": "Host.ColliderRaycaster"},
      {"type": "Host.Camera", "lens": {"fieldOfView": 30, "near": 0.01}, "background": "#BFE5F5"}]})");
    // Turned 90 degrees about x, the box has its local z pointing down. Its centre at 0.05 and its
    // depth of 0.1 make it reach from 0 to 0.1 below, so the floor's surface is at y 0, the height
    // that the tests expect of a landed character.
    Spawn(R"({"rotation": [90, 0, 0], "scale": [20, 0.6, 1], "components": [
      {"type": "Host.MeshRenderer", "sortingOrder": -9, "materials": [{"colors": {"color": "#F6DDA8"}}]},
      {"type": "Host.BoxCollider", "size": [1, 1, 0.1], "center": [0, 0, 0.05]}]})");
    TileInfo = Load<TileSetupInfo>("TileSetupInfo");
    TileInfo->Init(Shadows);
    Tiles->Setup(TileInfo);
    auto voxlingInfo = Load<VoxlingSetupInfo>("VoxlingSetupInfo");
    voxlingInfo->Init(Shadows);
    Voxlings->Setup(voxlingInfo);
  }
  // Errors count here too, as "git gud" below shows, which is logged as one and taken with the
  // warnings. A test that provokes a message must therefore take it before it ends.
  ~CharactersTest() override { EXPECT_EQ(TakeLog(LogLevel::Warning), Lines{}); }

  template <class T>
  Shared<T> Load(const std::string& key) {
    auto info = The<Resources>().Load<T>(key);
    Container->Injector().Inject(info);
    return info;
  }
  Ref<Tile> AddTile(const std::string& sound, const std::string& colour = "red", Vector3 position = Vector3(0)) {
    auto tile = Tiles->Create<Tile>(position, sound, nullptr, colour);
    tile->Owner().GetBelow<WorldLabel>()->SetText(sound);
    return tile;
  }
  Ref<Voxling> AddVoxling(Vector3 position = Vector3(0), MaterialMethod method = MaterialMethod::RandomExhaust) {
    return Voxlings->Create<Voxling>(position, nullptr, method);
  }
  // StepUntil gives a number of frames, at 60 to the second. Dividing by 6 gives tenths of a
  // second, which are rounded so that a frame more or less does no harm: 31 frames give 5.17, then
  // 5, then 0.5. The count starts at the call, not when the promise was made.
  double SecondsOf(const IPromise<>& promise) {
    return std::round(StepUntil([&] { return promise->State() == PromiseState::Resolved; }) / 6.0) / 10;
  }
  // An inactive part gives an empty name, so comparing with "" checks that the part is hidden.
  static std::string Shown(const SceneObject& root, std::string_view part) {
    auto object = root.FindBelow(part);
    return object->IsActive() ? object->Get<SpriteRenderer>()->Sprite->Name() : "";
  }
  static std::string Colour(const SceneObject& root, std::string_view part) {
    return root.FindBelow(part)->Get<Renderer>()->SharedMaterial()->Name();
  }

  // Member initialisers run before the constructor's body, which needs this object as the parent
  // of the shadows for both infos. Counting its children later tells whether a shadow is left.
  Ref<SceneObject> Shadows = Spawn("{}");
  Injected<ITileFactory> Tiles = Get<ITileFactory>();
  Injected<IVoxlingFactory> Voxlings = Get<IVoxlingFactory>();
  // Kept so that a test can alter the walk styles after they were handed over.
  Shared<TileSetupInfo> TileInfo;
};

TEST_F(CharactersTest, ATileHopsOverItsShadowLooksAroundIdlesAndStopsWhenItIsGrabbed) {
  // Init has already passed the styles on, but they are held by pointer, so the change still
  // reaches the walker. The way from -5 to 0 is 5 units, which two steps of 2 do not cover, hence
  // the three hops expected below.
  TileInfo->WalkStyles[0]->StepDistance = 2;
  auto& breaks = *The<Resources>().Load<RandomAnimBehaviorData>("IdleBreaks");
  // A fixed count makes the wait for the idle break predictable enough to be measured below.
  breaks.IsRandomIterationCount = false;
  auto tile = AddTile("sh", "red", {-5, 0, 0});
  auto shadow = tile->Shadow->View()->ShadowTransform();
  EXPECT_EQ(tile->Owner().Name(), "GameTile_Medium(Clone)");

  int hops = 0;
  tile->Walker->StateUpdated.Add([&](auto, auto args) { hops += args.WalkState == WalkState::InJump; });
  auto walk = tile->WalkToTarget({0, 0, 0}, false, true);
  // This is in the middle of a hop: the root is off the floor, while the shadow keeps its height
  // of 0 and follows in x.
  StepFor(0.17s);
  EXPECT_GT(tile->RootPosition().y, 0.01);
  EXPECT_THAT(shadow->Position(), IsAt(tile->RootPosition().x, 0, 0));
  Settled(walk);
  EXPECT_EQ(hops, 3);
  EXPECT_THAT(tile->CenterPosition(), IsAt(0, 0.025, 0));

  StepUntil([&] { return tile->Animator->State().HasTag("Idle"); });
  tile->LookAt(Spawn(R"({"position": [9, 0, 0]})"));
  // The glance is not immediate. After 4 frames the face is still in the middle, and after 60 in
  // all it has moved by about 0.0012 towards the target.
  Step(4);
  EXPECT_EQ(Find("ctrl_face")->LocalPosition().x, 0);
  Step(56);
  EXPECT_NEAR(Find("ctrl_face")->LocalPosition().x, 0.0012, 0.0001);
  // These 180 frames are counted from here, after the 60 that were stepped for the glance. The
  // tolerance of 5 allows for the moment at which the animator changes state.
  EXPECT_NEAR(StepUntil([&] { return !tile->Animator->State().HasTag("Idle"); }), 3 * 60, 5);

  Ref<Object> sender;
  tile->Dragged.Add([&](auto from, auto) { sender = from; });
  // The press comes while the tile is in the air. Three seconds later it is still up there and its
  // promise still pending, so grabbing halts a walk without resolving or failing it; whatever
  // waits for that promise goes on waiting.
  walk = tile->WalkToTarget({1, 0, 0}, false, false);
  StepFor(0.15s);
  Finger(*this).Press(Ref(tile->Owner()));
  StepFor(3s);
  EXPECT_GT(tile->RootPosition().y, 0.01);
  EXPECT_EQ(walk->State(), PromiseState::Pending);
  EXPECT_EQ(sender.Get(), tile.Get());
}

TEST_F(CharactersTest, ATileIsAsLargeAsItsLettersAndWearsItsColourAllOver) {
  // The number of letters does not settle the size: "ks" fits in 0.03 while "kw" takes 0.04. The
  // seven letters of "unheard" get no more than "str", and a tile without letters still gets 0.03.
  for (auto [sound, width] : {std::pair{"ks", 0.03f}, {"kw", 0.04f}, {"str", 0.06f}, {"unheard", 0.06f}, {"", 0.03f}})
    EXPECT_EQ(Tiles->Create(Vector3(0), sound, nullptr)->Get<BoxCollider>()->Size().x, width) << sound;

  // A colour's name need not resemble its material's: teal is PieceCyan. No colour is called
  // plaid, and such a tile must still get one of the Piece materials instead of none.
  auto teal = AddTile("a", "teal");
  auto any = AddTile("a", "plaid");
  Step();
  EXPECT_EQ(Colour(teal->Owner(), "Feet"), "PieceCyan");
  EXPECT_THAT(Colour(any->Owner(), "Tile_Mesh"), testing::StartsWith("Piece"));
  // TileSetupInfo parses its text once, so both tiles hold the same object. A CharacterSetupInfo
  // gives the opposite result in a later test.
  EXPECT_EQ(teal->Data, any->Data);
}

TEST_F(CharactersTest, ATileMouthsSoundsAndWords) {
  auto tile = AddTile("m");
  auto said = tile->PlayPhonemeAnimation("m");
  EXPECT_EQ(SecondsOf(said), 0.5);
  EXPECT_EQ(Shown(tile->Owner(), "Speech"), "MouthA");
  EXPECT_EQ(Shown(tile->Owner(), "Mouth"), "");

  // When the word is over, the blend stands at the value of the i in "pig", not at that of its
  // last letter.
  EXPECT_EQ(SecondsOf(tile->PlayWordAnimation("pig")), 1);
  EXPECT_EQ(tile->Animator->Float("Blend"), tile->PhonemeBlendData->GetPhonemeBlendValue("i"));
  EXPECT_EQ(SecondsOf(tile->PlayExpression("Shocked", 0.3s)), 0.3);
  EXPECT_EQ(Shown(tile->Owner(), "Mouth"), "MouthE");
  EXPECT_EQ(Find<Renderer>("Mark")->SharedMaterial()->MainMap().Offset.x, 0.25);
}

// A replaced jump or turn is dropped silently. The second pair starts halfway through the first
// and outlasts the half second that the first had left, so the old promises would have resolved by
// the end if their motions had gone on.
TEST_F(CharactersTest, ANewJumpOrTurnReplacesTheOldAndOneWalkCanFollowAnother) {
  auto tile = AddTile("a");
  auto jump = tile->JumpToPosition({1, 0, 0}, 1, 1s), turn = tile->RotateToValue(FromEuler({0, 90, 0}), 1s);
  StepFor(0.5s);
  // Motion is eased. Halfway through the time a cubic ease-out has covered 1 - 0.5 * 0.5 * 0.5 =
  // 0.875 of the way, where an even pace would have covered 0.5.
  EXPECT_NEAR(tile->RootPosition().x, 0.875, 0.02);
  tile->RotateToValue(FromEuler({0, 180, 0}), 0.2s);
  EXPECT_EQ(SecondsOf(tile->JumpToPosition({-1, 0, 0}, 1, 0.7s)), 0.7);
  EXPECT_THAT(tile->RootPosition(), IsAt(-1, 0, 0));
  EXPECT_THAT(tile->Owner().Forward(), IsAt(0, 0, -1));
  EXPECT_TRUE(jump->State() == PromiseState::Pending && turn->State() == PromiseState::Pending);

  // The second walk is called on the tile once the first resolves. It leads back past the starting
  // point, from -0.9 to -1.1, so the tile has to turn round between the two.
  Settled(
      tile->WalkToTarget({-0.9, 0, 0}, true, false)->Then(tile, &Tile::WalkToTarget, Vector3(-1.1, 0, 0), true, true));
  EXPECT_THAT(tile->RootPosition(), IsAt(-1.1, 0, 0));
}

TEST_F(CharactersTest, ADroppedTileWalksOnThoughTheFingerLeavesItAndAMousePassesOver) {
  using enum DraggableEventArgs::EventType;
  auto tile = AddTile("a");
  IPromise<> walk;
  std::vector<DraggableEventArgs::EventType> onItsWay;
  // The order of the two checks matters. The walk is still null when End arrives, so End itself is
  // not recorded, and the list holds just what happens once the tile is on its way.
  tile->Dragged.Add([&](auto, auto args) {
    if (walk) onItsWay.push_back(args->DragType);
    if (args->DragType == End) walk = tile->WalkToTarget({0.1, 0, 0}, false, false);
  });
  Finger finger(*this);
  finger.Press(Ref(tile->Owner()));
  finger.MoveBy({15, 0});
  finger.Release();
  // A second pointer passes over the walking tile. Its Enter and Exit arrive through the same
  // event as a grab, but must not halt the walk as a grab does. Other events may come in between,
  // so the list is checked as a superset.
  Finger(*this, Pointer::Mouse).MoveTo(finger.Position(), 1);

  StepFor(3s);
  EXPECT_THAT(onItsWay, testing::IsSupersetOf({Enter, Exit}));
  EXPECT_EQ(walk->State(), PromiseState::Resolved);
  EXPECT_THAT(tile->RootPosition(), IsAt(0.1, 0, 0));
}

TEST_F(CharactersTest, AListenerMayDestroyAWalkerInAnyPhase) {
  for (auto phase : {WalkState::PreJump, WalkState::InJump, WalkState::PostJump, WalkState::WalkCompleted}) {
    auto voxling = AddVoxling();
    // The walker raises this event in the middle of its own work, so its owner disappears while
    // the walk is still under way. The handler holds its own copy of the reference, which turns
    // false once the Voxling is gone. That also proves that the phase was reached, for otherwise
    // the Voxling would still be there.
    voxling->Walker->StateUpdated.Add([=](auto, auto args) {
      if (args.WalkState == phase) voxling->Owner().Destroy();
    });
    voxling->WalkToTarget({0.01, 0, 0}, false);
    StepFor(2s);
    EXPECT_FALSE(voxling);
  }
}

TEST_F(CharactersTest, TwoDesyncsGiveTheAnimatorItsSpeedBack) {
  auto tile = AddTile("a");
  tile->Animator->Speed = 2;
  // Fixes the two draws. The animator must still stand at 0.9 seconds and run again at 1.1, so the
  // second draw, 1, decides when the pause ends.
  The<Chance>().Script({0.5, 1});
  tile->ForceDesyncAnimator();
  // The speed is already 0 when this call comes. Taking that for the speed to restore would leave
  // the animator stopped for good; the 2 set above has to survive both calls.
  tile->ForceDesyncAnimator();
  StepFor(0.9s);
  EXPECT_EQ(tile->Animator->Speed, 0);
  StepFor(0.2s);
  EXPECT_EQ(tile->Animator->Speed, 2);
}

TEST_F(CharactersTest, ATilesControllerHearsFingersAndTakesItsShadowWithIt) {
  auto slot = Spawn(R"({"position": [0.05, 0, 0]})");
  // The slot decides the place: the tile's centre is found above the slot at x 0.05, not at the 9,
  // 9, 9 given here.
  auto tile = Tiles->Create({9, 9, 9}, 2, Make<TileModel>(), slot, true, "green");
  Lines heard;
  // The list is captured by reference and the word by copy, because the parameter is gone by the
  // time the handler runs.
  auto note = [&](std::string what) { return [&heard, what](auto, auto) { heard.push_back(what); }; };
  tile->Setup(
      "cat", "k", 4, false, "letter_tile_4",
      [&](auto, auto args) {
        // A drag raises several events, and noting just the first of them keeps the expected list
        // to one "drag".
        if (args->DragType == DraggableEventArgs::EventType::Begin) heard.push_back("drag");
      },
      note("click"), note("down"), note("up"));
  auto& view = *tile->View();
  EXPECT_THAT(view.TileCenter->Position(), IsAt(0.05, 0.025, 0));
  EXPECT_TRUE(view.Collider && view.Text && view.TileAnimator);
  EXPECT_EQ(Colour(*view.RootObject, "Tile_Mesh"), "PieceGreen");
  EXPECT_EQ(tile->Model()->TileSize(), 2);

  Finger finger(*this);
  // A tap ends in a click, whereas a drag of the same tile gives down, drag and up without one.
  finger.Tap(view.RootObject);
  finger.Drag(view.RootObject, {100, 100});
  EXPECT_THAT(heard, ElementsAre("down", "up", "click", "down", "drag", "up"));
  EXPECT_THAT(FailureOf(tile->WalkToTarget(Vector3(0), false, false)), testing::StartsWith("NotImplemented"));

  tile->LookAt(slot);
  // The tile hangs under the slot and its shadow under Shadows. Counts cannot be negative, so a
  // sum of 0 means that both are empty.
  tile->Destroy();
  Step(2);
  EXPECT_EQ(Shadows->ChildCount() + slot->ChildCount(), 0);
}

TEST_F(CharactersTest, ACharacterSetUpGoesBeforeTheTilesOwnAndIsParsedForEach) {
  auto info = Load<CharacterSetupInfo>("TileCharacterSetupInfo");
  info->Init();
  // The fixture has already given the factory a TileSetupInfo. The differing Data of the two tiles
  // shows that this one is asked first, since it parses its text again for each tile.
  Tiles->Setup(info);
  auto first = AddTile("sh"), second = AddTile("a");
  EXPECT_NE(first->Data, second->Data);
  EXPECT_EQ(first->RandomAnimationControllers.size(), 1);

  Get<IShadowFactory>()->Setup(Shadows, The<Resources>().Load<ShadowSetupInfo>("ShadowSetupInfo"));
  EXPECT_EQ(Get<IShadowFactory>()->Create(first->Owner(), "Car", true)->Model()->ViewData.UpdateType, UpdateType::Late);
}

TEST_F(CharactersTest, ACharacterSetUpBindsWhatItsKindLacksOnceAndNamesWhatItLacksItself) {
  // The object is left open so that each asset can add its own fields and close it.
  std::string type = R"({"type": "Ombrel.Keldra.Reading.Characters.CharacterSetupInfo")";
  AddContent("Nobody.asset.json", type + "}");
  AddContent("Truck.asset.json", type + R"(, "_characterType": "Truck", "_randomAnimationKeys": ["IdleBreaks"]})");
  Load<CharacterSetupInfo>("Nobody")->Init();
  auto truck = Load<CharacterSetupInfo>("Truck");
  truck->Init();
  EXPECT_FALSE(truck->WordBlendData());
  // The messages come in the order of the calls: Nobody stops at once for want of a kind, Truck
  // has keys for its idle breaks and so is silent about them, then misses the look-at data and the
  // walk styles, and the last is from asking for its word table.
  EXPECT_THAT(TakeLog(LogLevel::Warning), ElementsAre("git gud", "No LookAtData for: Truck",
                                                      "No Walk Styles for: Truck", "No WordBlendDataJson set."));
  EXPECT_TRUE(Container->HasBindingForCategory<IRandomizedAnimationFactory>("Truck"));

  // A second Init must find the bindings of the first and add none. It repeats its warnings, which
  // are taken here so that the fixture's final check does not see them.
  auto bindings = Container->GetBindings().size();
  truck->Init();
  TakeLog();
  EXPECT_EQ(Container->GetBindings().size(), bindings);
}

TEST_F(CharactersTest, VoxlingsUseUpTheColoursBeforeAnyComesAgain) {
  // Eight independent draws from eight colours would all differ with a chance of 8!/8^8, about
  // 0.24 percent, so two full rounds show that the colours are used up and then start afresh.
  for (int round = 0; round < 2; ++round) {
    std::set<std::string> colours;
    for (int i = 0; i < 8; ++i) colours.insert(AddVoxling()->Material()->Name());
    EXPECT_EQ(colours.size(), 8);
  }
  // A value that the enum does not name brings a warning, yet the Voxling still gets a material
  // and wears it.
  auto odd = AddVoxling(Vector3(0), MaterialMethod(7));
  Step();
  EXPECT_EQ(Colour(odd->Owner(), "Body"), odd->Material()->Name());
  EXPECT_THAT(TakeLog(LogLevel::Warning), ElementsAre(testing::HasSubstr("not recognized")));
}

TEST_F(CharactersTest, AVoxlingSaysItsSoundAndItsBodyRestsWhileItWalks) {
  auto voxling = AddVoxling();
  voxling->SoundId = "thh";
  EXPECT_EQ(voxling->Text(), "th");
  auto unison = voxling->PlayUnison();
  StepFor(0.2s);
  EXPECT_EQ(Shown(voxling->Owner(), "Speech"), "MouthI");
  // 0.2 seconds have already been stepped, so the whole animation lasts one second.
  EXPECT_EQ(SecondsOf(unison), 0.8);

  auto body = voxling->Owner().Get<Body>();
  voxling->SetIsRigidBodyEnabled(true);
  auto walk = voxling->WalkToTarget({0.1, 0, 0}, true);
  // While it walks the body is kinematic, so that physics does not pull against the walk.
  // IsRigidBodyEnabled keeps reporting what was asked for, and the body returns to that when the
  // walk ends.
  EXPECT_TRUE(body->IsKinematic() && voxling->IsRigidBodyEnabled());
  Settled(walk);
  EXPECT_FALSE(body->IsKinematic());
}

TEST_F(CharactersTest, CancellingAVoxlingsJumpStopsThatJumpOnly) {
  auto voxling = AddVoxling();
  auto first = voxling->JumpToPosition({1, 0, 0}, 1, 1s), second = voxling->JumpToPosition({2, 0, 0}, 1, 1s);
  // The second jump has already replaced the first. Cancelling the old promise fails it but must
  // not touch the motion now running, which still takes its full second.
  first->RequestCancel();
  EXPECT_EQ(first->State(), PromiseState::Failed);
  EXPECT_EQ(SecondsOf(second), 1);

  // Here the running jump is the one cancelled, so the Voxling stays at 2.
  voxling->JumpToPosition({3, 0, 0}, 1, 1s)->RequestCancel();
  StepFor(1s);
  EXPECT_THAT(voxling->RootPosition(), IsAt(2, 0, 0));
}

TEST_F(CharactersTest, ARowOfVoxlingsHoldsHandsInward) {
  for (auto& expected : {Lines{"-R", "LR", "L-"}, Lines{"-R", "L-"}}) {
    Lines hands;
    for (int place = 0; place < std::ssize(expected); ++place) {
      auto voxling = AddVoxling();
      // The size and the place must be set before the animation, which picks the arms by them. The
      // Voxlings stand at the same spot, so position cannot tell: the first reaches right, the
      // last left, and those between both ways.
      voxling->SetCelebrationGroupSize(expected.size());
      voxling->SetPlaceInGroup(place);
      Settled(voxling->PlayLinkAnimation(true));
      // An arm counts as reaching when it is stretched to more than 1.2 of its length.
      auto reaches = [&](auto arm) { return voxling->Owner().FindBelow(arm)->LocalScale().y > 1.2; };
      hands.push_back({reaches("ArmL") ? 'L' : '-', reaches("ArmR") ? 'R' : '-'});
    }
    EXPECT_EQ(hands, expected);
  }
}

// Also for the eye: build/pictures/GameCharacters*.png.
TEST_F(CharactersTest, EveryExpressionPlaysAndEndsAtRest) {
  std::vector<Ref<Animator>> animators;
  Vector3 place(-0.2, 0, 0.24);
  for (auto [sound, colour, trigger] : {std::tuple{"a", "red", "Celebrate"},
                                        {"sh", "blue", "Disappointed"},
                                        {"str", "green", "Shocked"},
                                        {"m", "pink", "Phonemes"},
                                        {"g", "purple", "DrawAttention"},
                                        {"ee", "orange", "IdleBreak"}}) {
    // The place moves on before it is used, so the six tiles stand from -0.143 to 0.142, about the
    // middle of the picture.
    auto tile = AddTile(sound, colour, place += Vector3(0.057, 0, 0));
    // Otherwise an idle break could start by itself and spoil the check that everyone is at rest.
    tile->SetAreIdleBreaksEnabled(false);
    tile->Animator->SetInt("IdleBreakInt", 2);
    animators.emplace_back(tile->Animator)->SetTrigger(trigger);
  }
  place = {-0.175, 0, 0.05};
  for (auto trigger : {"Excited", "Surprised", "Disappointed", "ElongatedJump", "Attract", "IdleBreak"}) {
    auto voxling = AddVoxling(place += Vector3(0.05, 0, 0));
    voxling->SetAreIdleBreaksEnabled(false);
    voxling->Animator->SetInt("IdleBreakInt", 1);
    animators.emplace_back(voxling->Animator)->SetTrigger(trigger);
  }
  The<Resources>().Load<Template>("GameTile_Bonus")->Copy()->SetPosition({0.03, 0, -0.1});
  auto flipped = AddTile("b", "teal", {0.085, 0, -0.1});
  flipped->SetAnimatorTrigger("Flip");
  StepFor(0.55s);
  // These two start later than the rest so that the first picture, 0.18 seconds on, catches them
  // in mid-hop. They are not among the animators checked below.
  AddTile("ch", "yellow", {-0.125, 0, -0.1})->WalkToTarget({1, 0, -0.1}, true, false);
  AddVoxling({-0.07, 0, -0.1})->WalkToTarget({1, 0, -0.1}, false);
  StepFor(0.18s);
  Host::Testing::SavePicture("GameCharacters");
  // A character fails if it has settled in Idle by now, that is, if it is past a fifth of that
  // state. One that has just come back to it is let through.
  for (auto& animator : animators) EXPECT_FALSE(animator->State().HasTag("Idle") && animator->State().Progress > 0.2);

  StepFor(2s);
  Host::Testing::SavePicture("GameCharactersAtRest");
  for (auto& animator : animators) EXPECT_TRUE(animator->State().HasTag("Idle")) << animator->State().Name();
}

}  // namespace
