/*
 * Tests tiles, slots, zones and tokens in a small live scene, driven by a simulated finger,
 * `Child`, or by direct calls. Events are written to `Story` and sounds are gathered by `Ear`.
 * `Told` and `Ear.Take` empty what they return, so each check sees only what came since the last
 * one, and the order of the checks matters.
 */
#include "content/ActivityContent.h"
#include "host/testing/Pictures.h"
#include "templates/testing/TemplateTest.h"
#include "word-layouts/core/PlaceTheAnswerHelper.h"
#include "word-layouts/core/tiles/ExtendedDropzone.h"
#include "word-layouts/core/tiles/RaycastSchema.h"
#include "word-layouts/core/tiles/TileAnchors.h"
#include "word-layouts/core/views/ClickView.h"
#include "word-layouts/core/views/RefCarrier.h"

namespace {
using namespace Host;
using namespace Host::Testing;
using namespace Ombrel::Reading::DragAndDrop;
using namespace Ombrel::Templates;
using namespace Ombrel::WordLayouts;
using namespace testing;
using Host::Ref;
using enum TilesAnimationType;

// A tray with the tiles "ing" and "a_e", and a row of two slots.
struct WordLayoutPieces : Ombrel::Testing::TemplateTest {
  static constexpr float Multiplier = 30;

  WordLayoutPieces() {
    Ombrel::AddSharedContent({"word-layouts", "tiles"});
    AddContent("Sound.wav", ToneFile(0.5s));
    Play({Round("ScriptedRound")});
    Board = Put(R"({"components": [{"type": "Host.RectTransform"}], "children": [
      {"name": "Row", "template": "TileRow", "children": [
        {"name": "Left", "template": "TileDropzone"}, {"name": "Right", "template": "TileDropzone"}]},
      {"name": "Tray", "template": "TileTray", "children": [
        {"name": "First", "template": "TraySlot"}, {"name": "Second", "template": "TraySlot"}]}]})");

    auto cameras = OfScene<ITemplateCameraUtilitiesProvider>();
    cameras->AddPhysicsRaycasterToCameraByLayer(CameraLayers::Activity2DOrthographic,
                                                PhysicsRaycasterType::Raycaster2D);
    Drags = OfScene<IDragAndDropService>();
    // The schema is in place before zones and items are registered, and the tiles are dealt before
    // their anchors become drag items.
    Drags->RegisterDragAndDropSchema<RaycastSchema>(
        cameras->GetRootParentTransformForCameraLayer(CameraLayers::Drag2DOrthographic));
    Left = Drags->RegisterDropZone<TileDropzone>(Find("Row/Left"));
    Right = Drags->RegisterDropZone<TileDropzone>(Find("Row/Right"));
    Ing = Deal("Tray/First", {"ing", "Sound", "ing"});
    SilentE = Deal("Tray/Second", {"a_e"});
    Step();
    for (auto& anchor : {Ing, SilentE})
      Drags->RegisterDragItem<DefaultDragItem>(anchor->Owner(), "",
                                               Make<DragItemData>(DragDropColliderType::Collider_2D));
    // Only the left slot is listened to, so the right one adds nothing to the story. The sounds of
    // the set-up are then thrown away.
    Listen(*Left);
    Ear.Take();
  }

  Ref<SceneObject> Put(std::string_view json) {
    auto object = Spawn(json, Shown<RoundControllerBase>()->Owner());
    // The whole tree takes its parent's layer, whatever the templates say.
    object->SetLayerOfTree(object->Parent()->Layer());
    return object;
  }

  Ref<ITileAnchor> Deal(std::string_view slot, TileTextData text) {
    // Searches inactive objects too, since an anchor without a tile may be switched off.
    auto anchor = Find(slot)->GetBelow<ITileAnchor>(Inactive::Included);
    Await(anchor->CreateTile(text, TileMaterialColor::Green, true, Multiplier));
    anchor->TileClickedEvent.Add([this](auto) { Story.push_back("click"); });
    return anchor;
  }

  void Listen(TileDropzone& zone) {
    zone.DragItemAdded.Add([this](auto) { Story.push_back("added"); });
    zone.SilentETileSet.Add([this](auto, auto) { Story.push_back("silent e"); });
    zone.DragItemTweenCompleted.Add([this] { Story.push_back("landed"); });
    zone.DragItemOverlap.Add([this](auto, auto) { Story.push_back("overlap"); });
    // Tells whether the zone still counts as full when the event is raised: "removing" if so,
    // "removed" if not.
    zone.DragItemRemoved.Add([this](auto it) { Story.push_back(it->IsFull() ? "removing" : "removed"); });
    zone.DragItemReturned.Add([this](auto) { Story.push_back("returned"); });
  }

  void Drag(Ref<ITileAnchor> anchor, Spot to) {
    Child.Drag(Ref(anchor->Owner()), to);
    // Long enough for the tile to land or get home, so a test can check the end state right away.
    StepFor(0.6s);
  }
  Lines Told() { return std::exchange(Story, {}); }
  static Vector2 SizeOf(const Component& part) { return part.Owner().Get<RectTransform>()->Size(); }

  Ref<SceneObject> Board;
  Injected<IDragAndDropService> Drags;
  Ref<TileDropzone> Left, Right;
  Ref<ITileAnchor> Ing, SilentE;
  Lines Story;
};

TEST_F(WordLayoutPieces, AnAnchorAndItsTraySlotTakeTheSizeOfTheOneTile) {
  // Widths before scaling. At 0.5, "tion" becomes 4 / 2 = 2 wide, and each tile is 4.75 / 2 =
  // 2.375 high. An empty text gets the widest tile.
  std::map<std::string, float> widths{{"a", 3}, {"sh", 3}, {"tion", 4}, {"plant", 6}, {"extraordinary", 7}, {"", 7}};
  for (auto& [text, width] : widths) {
    Await(Ing->CreateTile({text}, TileMaterialColor::Random, false, 0.5f));
    Step();
    // The loop reuses one anchor, so a single child shows that a new tile replaces the old one.
    EXPECT_EQ(Ing->Owner().ChildCount(), 1);
    EXPECT_EQ(SizeOf(*Ing), Vector2(width / 2, 2.375f));
    EXPECT_EQ(Ing->Owner().Get<BoxCollider2D>()->Size(), SizeOf(*Ing));
    EXPECT_EQ(Find<RectTransform>("Tray/First")->Size(), SizeOf(*Ing));
    // The tile hangs half its height, 2.375 / 2 = 1.1875, below the middle of the anchor.
    EXPECT_EQ(Ing->InstancedTile()->Owner().LocalPosition(), Vector3(0, -1.1875f, 0));
  }
  Ing->Clear();
  EXPECT_FALSE(Ing->InstancedTile() || Ing->Owner().IsActive());
}

TEST_F(WordLayoutPieces, ThePhonemeRecordHoldsOverThePhonemesName) {
  auto phonemeOf = [](auto json) { return Read<TileTextData>(ParseJson(json)).EffectivePhoneme(); };
  EXPECT_EQ(phonemeOf(R"({"Phoneme": "t", "PhonemeData": {"phoneme": "th"}})"), PhonemeType::th);
  // An empty record still wins over the name "t" and gives the default `a`. The name counts only
  // when there is no record.
  EXPECT_EQ(phonemeOf(R"({"Phoneme": "t", "PhonemeData": {}})"), PhonemeType::a);
  EXPECT_EQ(phonemeOf(R"({"Phoneme": "t"})"), PhonemeType::t);
  EXPECT_EQ(phonemeOf("{}"), PhonemeType::a);
}

TEST_F(WordLayoutPieces, ASlotFitsItselfToADroppedTileAndForgetsThatWhenItLeaves) {
  Vector2 empty = SizeOf(*Left);
  auto collider = Left->Owner().Get<BoxCollider2D>();
  Drag(Ing, Ref(Left->Owner()));
  EXPECT_THAT(Told(), ElementsAre("added", "landed"));
  // The tile speaks its own sound on being picked up, between the two effects.
  EXPECT_THAT(Ear.Take(), ElementsAre("SFXManipulativePickup", "Sound", "SFXDrop"));
  // "ing" is 4 wide, so the slot grows to 120 by 142.5.
  EXPECT_EQ(SizeOf(*Left), Vector2(4, 4.75f) * Multiplier);
  // A full slot switches its collider off, and the end of the test sees it come back.
  EXPECT_FALSE(collider->IsEnabled());
  EXPECT_EQ(Ing->Owner().Position(), Left->Owner().Position());

  // These pieces are only for the picture; no check looks at them.
  Put(R"({"children": [{"template": "PlayButton", "position": [420, 100, 0]}, {"template": "StarBurst", "active": true, "position": [-300, 100, 0]},
    {"template": "ConsonantToken", "position": [-60, 280, 0]}, {"template": "VowelToken", "position": [60, 280, 0]}]})");
  StepFor(0.3s);
  SavePicture("WordLayoutPieces");

  // A point away from both slots, so the tile goes home. The slot is still full when it tells of
  // the removal.
  Drag(Ing, Vector2(900, 700));
  EXPECT_THAT(Told(), ElementsAre("removing", "returned"));
  EXPECT_EQ(SizeOf(*Left), empty);
  EXPECT_EQ(collider->Size(), empty);
  EXPECT_TRUE(collider->IsEnabled());
  EXPECT_EQ(Ing->Owner().Parent(), Find("Tray/First"));
}

TEST_F(WordLayoutPieces, AFullSlotRefusesUnlessItIsGrouped) {
  Left->AddDragItem(Ing->GetDragComponent());
  // Calls the slot directly, with no drag in between. The refusal gives an empty result and the
  // first tile stays.
  EXPECT_FALSE(Left->AddDragItem(SilentE->GetDragComponent()));
  EXPECT_THAT(Left->GetDragItems(), ElementsAre(Ing->GetDragComponent()));
  // The refused tile is still the one that `TileAnchor` names. Taking it out again adds nothing to
  // the story.
  EXPECT_EQ(Left->TileAnchor(), SilentE);
  Left->RemoveDragItem(SilentE->GetDragComponent());
  EXPECT_THAT(Told(), ElementsAre("added", "overlap"));

  Left->SetGroupStatus(true);
  Left->AddDragItem(SilentE->GetDragComponent());
  // A bare object without a tile is also taken by a grouped slot, but only "a_e" brings the extra
  // "silent e".
  Left->AddDragItem(Drags->RegisterDragItem<DefaultDragItem>(Put("{}")));
  EXPECT_THAT(Told(), ElementsAre("added", "silent e", "added"));
}

TEST_F(WordLayoutPieces, CodeCanSwapTheTileOfASlotAndSendItHome) {
  Await(Left->SetTile(Ing, 0.5s, true));
  auto swap = Left->SetTile(SilentE, 0.5s, true);
  // The count fits two moves of half a second one after the other, the old tile out and then the
  // new one in, with a little slack.
  EXPECT_NEAR(StepUntil([&] { return swap.IsDone(); }), 62, 2);
  EXPECT_THAT(Left->Owner().Children(), ElementsAre(Ref(SilentE->Owner())));
  EXPECT_EQ(Ing->Owner().Position(), Find("Tray/First")->Position());

  // Done at once in spite of the one second, so the position can be checked without a step.
  EXPECT_TRUE(Left->ReturnTile(true, 1s).IsDone());
  EXPECT_EQ(SilentE->Owner().Position(), Find("Tray/Second")->Position());
  // The slot is empty by now, which is logged as an error and does not throw.
  Left->CenterChildToParent();
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(HasSubstr("Cant Center: Left")));
}

TEST_F(WordLayoutPieces, ATapClicksAndSpeaksUnlessInputIsBlocked) {
  Child.Tap(Ref(Ing->Owner()));
  Child.Tap(Ref(SilentE->Owner()));
  EXPECT_THAT(Told(), ElementsAre("click", "click"));
  // Both tiles click, but "a_e" was dealt without a sound, so it stays silent and does not play
  // the tap animation.
  EXPECT_THAT(Ear.Take(), ElementsAre("Sound"));
  EXPECT_EQ(Ing->InstancedTile()->CurrentAnimationType(), Tapped);
  EXPECT_NE(SilentE->InstancedTile()->CurrentAnimationType(), Tapped);

  OfScene<GameBlockEvent>()->RaiseEvent(true);
  Child.Tap(Ref(Ing->Owner()));
  EXPECT_THAT(Told(), IsEmpty());
}

TEST_F(WordLayoutPieces, ATileThatWasBlockedInTheAirGoesHomeAndTakesTheNextTap) {
  Child.Press(Ref(Ing->Owner()));
  Child.MoveBy({0, 200}, 5);
  StepFor(0.5s);
  // A held tile is lifted to -40 in depth.
  EXPECT_NEAR(Ing->Owner().Position().z, -40, 0.01);
  // The block comes while the finger is still down, so the release that follows must not count as
  // a drop.
  OfScene<GameBlockEvent>()->RaiseEvent(true);
  Drags->SetInteractable(false);
  Child.Release();
  StepFor(0.5s);
  EXPECT_THAT(Ear.Take(), Not(Contains("SFXDrop")));
  EXPECT_NE(Ing->InstancedTile()->CurrentAnimationType(), Dragging);

  OfScene<GameBlockEvent>()->RaiseEvent(false);
  // A tap that clicks shows that the broken drag has left the tile neither stuck nor deaf.
  Child.Tap(Ref(Ing->Owner()));
  EXPECT_THAT(Told(), ElementsAre("click"));
}

TEST_F(WordLayoutPieces, ASecondGrabByTheSamePointerSendsTheFirstTileHome) {
  Ref<Host::Pointer> finger;
  // Keeps the pointer of the first drag, so that the second tile can be grabbed with the very same
  // one while it is still down.
  Ing->GetDragComponent()->RegisterOnDragBeginCallback([&](auto, auto pointer) { finger = pointer; });
  Child.Press(Ref(Ing->Owner()));
  Child.MoveBy({0, 200}, 5);
  SilentE->GetDragComponent()->OnBeginDrag(*finger);
  StepFor(0.5s);
  EXPECT_EQ(Ing->Owner().Parent(), Find("Tray/First"));
  // The tile must be back home and able to be touched again.
  EXPECT_TRUE(Ing->Owner().Get<BoxCollider2D>()->IsEnabled());
}

TEST_F(WordLayoutPieces, AnExtendedZoneTellsOfWhatComesAndGoes) {
  auto zone = Drags->RegisterDropZone<ExtendedDropzone>(Put("{}"));
  zone->DragItemAddedEvent.Add([&](auto, auto) { Story.push_back("in"); });
  zone->DragItemRemovedEvent.Add([&](auto, auto) { Story.push_back("out"); });
  zone->AddDragItem(Ing->GetDragComponent());
  // The zone takes the second tile and hands back the one it displaced.
  EXPECT_EQ(zone->AddDragItem(SilentE->GetDragComponent()), Ing->GetDragComponent());
  // The first tile no longer belongs to the zone, so removing it tells nothing. Only the second
  // gives "out".
  zone->RemoveDragItem(Ing->GetDragComponent());
  zone->RemoveDragItem(SilentE->GetDragComponent());
  EXPECT_THAT(Told(), ElementsAre("in", "in", "out"));
}

TEST_F(WordLayoutPieces, ATokenShowsItsValueGleamsWigglesAndPassesOnTaps) {
  auto token = Put(R"({"template": "VowelToken", "position": [0, 280, 0], "components": [
    {"type": "Ombrel.WordLayouts.ClickView"},
    {"type": "Ombrel.WordLayouts.CVTokenAnimaitonController", "_gleamObject": "Look/Gleam"},
    {"type": "Ombrel.WordLayouts.RefCarrier", "_text": "Look/Letter", "_cvTokenAnimation": "", "StringValue": " v "}]})");
  auto carrier = token->Get<RefCarrier>();
  carrier->UpdateView_String();
  // The spaces around the value are trimmed.
  EXPECT_EQ(carrier->Text->Text(), "v");
  carrier->UpdateView();
  EXPECT_EQ(carrier->Text->Text(), "0");

  carrier->CorrectAnswer();
  carrier->WrongAnswer(false);
  // The gleam is still on although `WrongAnswer(false)` came right after the praise.
  EXPECT_TRUE(token->Get<Animator>()->Bool("Gleam"));
  StepFor(1.1s);
  // After 1.1 seconds the gleam has slid to this offset.
  EXPECT_EQ(Find<Renderer>("Look/Gleam")->OwnMaterial()->MainMap().Offset, Vector2(0, 1.43f));

  token->Get<ClickView>()->onPointerUpEvent.Add([&](auto) { Story.push_back("up"); });
  Child.Tap(token);
  token->Get<ClickView>()->BlockInput(true);
  Child.Tap(token);
  // Two taps but one "up": the second fell on a blocked view.
  EXPECT_THAT(Told(), ElementsAre("up"));
}

TEST_F(WordLayoutPieces, EachSwapOfTheShuffleDrawsFromTheWholeList) {
  Lines letters{"a", "b", "c"};
  // From a, b, c the draws give c, b, a, then c, a, b, then b, a, c. The last draw, 0, reaches
  // back to a place already passed, which a shuffle drawing only from the rest could not do.
  The<Chance>().Script({2, 2, 0});
  PlaceTheAnswerHelper::ShuffleArray(letters);
  EXPECT_THAT(letters, ElementsAre("b", "a", "c"));
}

}  // namespace
