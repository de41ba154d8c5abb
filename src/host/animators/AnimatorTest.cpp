/*
 * Drives the animator and the clip player frame by frame and checks what reaches the objects:
 * poses, component fields, flags, materials, events and log lines. Tests write a chart as JSON,
 * spawn an object with it, set parameters or call Play, and then Step before they look. Step
 * advances by a sixtieth of a second unless it is given a time, and the expected numbers are
 * worked out from that.
 */
#include "host/animators/Animator.h"

#include "host/animators/ClipPlayer.h"
#include "host/looks/Renderer.h"
#include "host/testing/HostTest.h"

namespace Host {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Gives clips fields to write and events a method to call. Changes counts how often its fields
// were set, which shows whether an unchanged value is written again.
struct Lantern : Component {
  static void Describe(Description<Lantern>& d) {
    d.Name("Test.Lantern").Field("color", &Lantern::Tint).Field("word", &Lantern::Word).Method("Say", &Lantern::Say);
  }
  void Say(std::string text) { Log::Info(text); }
  void OnFieldsSet() override { ++Changes; }
  Color Tint;
  std::string Word;
  int Changes = 0;
};

struct Notebook : Object {
  std::vector<std::string> Lines;
};

// Notes what it hears under its own name, so that one list shows the order between behaviours of a
// group and of a state.
struct Witness : StateBehaviour {
  static void Describe(Description<Witness>& d) {
    d.Name("Test.Witness").Bases<StateBehaviour>().Field("name", &Witness::Name).Inject(&Witness::Notes);
  }
  void OnEnter(Animator&, const StateInfo& state) override { Note("enters " + state.Name()); }
  void OnExit(Animator&, const StateInfo& state) override { Note("leaves " + state.Name()); }
  void OnGroupEnter(Animator&, int) override { Note("begins"); }
  void OnGroupExit(Animator&, int) override { Note("ends"); }
  void Note(std::string what) { Notes->Lines.push_back(Name + " " + what); }
  std::string Name;
  Injected<Notebook> Notes;
};

// Rest lasts 1 s by its last key and Hop 0.1 s, Wide is a pose at x 100, and Tap also moves the
// separate Glow layer from Dark to Lit.
constexpr auto Tile = R"({
  "parameters": {"Tap": "Trigger", "Open": false, "Count": 0},
  "states": {
    "Rest": {"tags": ["Idle"], "loop": true, "keys": {"position.x": [[0, 0], [1, 10]]},
             "transitions": [{"to": "Hop", "when": "Tap, Count < 2"}, {"to": "Wide", "when": "Open", "fade": 0.5}]},
    "Hop": {"keys": {"position.y": [[0, 0], [0.1, 3]]}, "transitions": [{"to": "Land"}]},
    "Land": {"length": 0.1, "transitions": [{"to": "Rest"}]},
    "Wide": {"keys": {"position.x": [[0, 100]]}, "transitions": [{"to": "Rest", "when": "!Open"}]}},
  "layers": [{"name": "Glow", "anyState": [{"to": "Lit", "when": "Tap"}],
              "states": {"Dark": {}, "Lit": {"keys": {"scale": [[0, 3]]}}}}]})";

class AnimatorTest : public Testing::HostTest {
 protected:
  AnimatorTest() { TypeRegistry::Add<Lantern, Witness>(); }

  // Takes a chart as an object or as a quoted key. The doubled braces are Format's way to write a
  // single one.
  Ref<Animator> Animate(std::string_view chart) {
    return Spawn(
               Format(
                   R"({{"name": "Tile", "components": [{{"type": "Host.Animator", "chart": {0}}}, {{"type": "Test.Lantern"}}],
                            "children": [{{"name": "Star"}}]}})",
                   chart))
        ->Get<Animator>();
  }
};

TEST_F(AnimatorTest, ATriggerWaitsForItsTransitionAndServesEveryLayerOfThatFrame) {
  AddContent("Tile.animator.json", Tile);
  auto animator = Animate(R"("Tile")");
  animator->SetTrigger(HashOf("Tap"));
  // The first frame only enters Rest, so the trigger has to wait for the next one.
  Step();
  EXPECT_TRUE(animator->State().HasTag("Idle"));
  Step();
  EXPECT_TRUE(animator->State().Is("Base.Hop"));
  EXPECT_EQ(animator->State(animator->LayerNamed("Glow")).Name(), "Lit");
  EXPECT_FALSE(animator->Bool("Tap"));

  for (auto name : {"Land", "Rest", "Rest"}) {
    Step(1, 0.3s);
    EXPECT_EQ(animator->State().Name(), name);  // one a frame, however long that is
  }
  // Rest has played 0.3 s since the frame that entered it, so x is 3, while y stays at Hop's last
  // key, as Rest does not move it.
  EXPECT_EQ(animator->Owner().LocalPosition(), Vector3(3, 3, 0));
}

TEST_F(AnimatorTest, FadesAndWeightsBlendThePose) {
  auto animator = Animate(Tile);
  auto& tile = animator->Owner();
  animator->Play("Lit");
  animator->SetLayerWeight(1, 0.5f);
  Step(71);
  // Progress goes on counting over the rounds of a loop, so 71 frames of a 1 s state give more
  // than 1.
  EXPECT_NEAR(animator->State().Progress, 71 / 60.0, 1e-5);
  EXPECT_EQ(tile.LocalScale(), Vector3(2));

  auto from = tile.LocalPosition().x;
  animator->SetLayerWeight(1, 0);
  animator->SetBool("Open", true);
  // One frame takes the transition and fifteen more make half of its 0.5 s fade. The fade starts
  // from the pose that was seen, so Rest does not move on beneath it.
  Step(16);
  EXPECT_NEAR(tile.LocalPosition().x, (from + 100) / 2, 1e-3);
  EXPECT_EQ(tile.LocalScale(), Vector3(1));
}

TEST_F(AnimatorTest, AStateTakesTheKeysThatItLacksFromTheRest) {
  auto hopper = Spawn(R"({"components": [{"type": "Host.Animator", "chart": {
    "rest": {"position.y": [[0, 0]], "scale": [[0, 1]]},
    "states": {"Hop": {"keys": {"position.y": [[0, 5]]}}, "Grow": {"keys": {"scale.x": [[0, 2]]}}}}}]})");
  Step();
  EXPECT_EQ(hopper->LocalPosition().y, 5);
  hopper->Get<Animator>()->Play("Grow");
  Step();
  EXPECT_EQ(hopper->LocalPosition().y, 0);
  // Grow writes scale.x alone, and the rest's scale of 1 fills y and z.
  EXPECT_EQ(hopper->LocalScale(), Vector3(2, 1, 1));
}

TEST_F(AnimatorTest, DisabledItHoldsItsPlaceAndSwitchedOffItStartsAnew) {
  auto animator = Animate(Tile);
  animator->SetBool("Open", true);
  StepFor(1s);
  animator->SetEnabled(false);
  animator->Owner().SetLocalPosition({7, 0, 0});
  Step();
  EXPECT_EQ(animator->Owner().LocalPosition().x, 7);
  animator->SetEnabled(true);
  Step();
  EXPECT_TRUE(animator->State().Is("Wide"));

  animator->Owner().SetActive(false);
  // Set while the object is off, Count has to survive the new start, for at 2 it keeps Tap from
  // leading to Hop. Open, on the other hand, must be back at false, or Rest would go on to Wide.
  animator->SetInt("Count", 2);
  animator->Owner().SetActive(true);
  animator->SetTrigger("Tap");
  Step(3);
  EXPECT_TRUE(animator->State().Is("Rest"));
}

TEST_F(AnimatorTest, WhatIsSwitchedOnAndToldToPopInNeverStandsThereWholeBefore) {
  auto animator = Animate(R"({"parameters": {"On": "Trigger", "Shrink": "Trigger"}, "states": {
      "Rest": {"loop": true, "keys": {"scale": [[0, 1]], "Star:active": [[0, false]]}},
      "PopIn": {"keys": {"scale": [[0, 0], [0.5, 1]]}}},
    "anyState": [{"to": "PopIn", "when": "On"}, {"to": "PopIn", "when": "Shrink", "fade": 0.5}]})");
  auto& tile = animator->Owner();
  // Switches the tile off and on again, with a trigger set before or after it comes back, and
  // returns its scale in the first frame and the next.
  auto firstScales = [&](std::string_view before, std::string_view after) {
    StepFor(1s);
    tile.SetActive(false);
    // Star is shown by hand, so that Rest's own key has to hide it again in the first frame.
    Find("Star")->SetActive(true);
    if (!before.empty()) animator->SetTrigger(before);
    tile.SetActive(true);
    if (!after.empty()) animator->SetTrigger(after);
    Step();
    EXPECT_TRUE(animator->State().Is("Rest"));
    EXPECT_FALSE(Find("Star")->IsActive()) << "what only the first state moves is there, too";
    float first = tile.LocalScale().x;
    Step();
    return std::pair(first, tile.LocalScale().x);
  };
  // The state is still Rest in the first frame, yet the scale is already PopIn's 0, because a cut
  // is due in the next.
  EXPECT_EQ(firstScales("", "On"), std::pair(0.f, 0.f));
  EXPECT_EQ(firstScales("On", ""), std::pair(0.f, 0.f));
  EXPECT_EQ(firstScales("", "Shrink"), std::pair(1.f, 1.f)) << "a fade begins with what is seen";
  EXPECT_EQ(firstScales("", ""), std::pair(1.f, 1.f));
}

TEST_F(AnimatorTest, ACutAfterTheFramesPassIsSeenInItsPicture) {
  auto camera =
      Animate(R"({"states": {"Near": {"keys": {"position.z": [[0, 1]]}}, "Far": {"keys": {"position.z": [[0, 9]]}}}})");
  Step();
  // Play is called late in the frame, and still the same Step has to end at Far's 9 instead of
  // Near's 1.
  The<Frames>().On(Phase::LateUpdate).Add([camera] { camera->Play("Far"); });
  Step();
  EXPECT_EQ(camera->Owner().LocalPosition().z, 9);
}

TEST_F(AnimatorTest, UnknownNamesOnlyWarn) {
  auto animator = Animate(R"({"states": {"Rest": {"keys": {"Moon:scale": [[0, 1]]}}}})");
  animator->SetTrigger("");
  animator->Play("Fly");
  Step(2);
  // There is no layer 3, and asking for its state must give one without tags and log nothing.
  EXPECT_FALSE(animator->State(3).HasTag("Idle"));
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("no parameter"), HasSubstr("no state \"Fly\""), HasSubstr("\"Moon\"")));
}

TEST_F(AnimatorTest, EventsFireAtBothEndsOfEveryRound) {
  auto animator = Animate(R"({"states": {"Tick": {"loop": true, "length": 0.2, "events": [
      {"time": 0.2, "method": "Say", "argument": "end"}, {"method": "Say", "argument": "start"}, {"method": "Nobody"}]}}})");
  // 0.3 s covers the start at 0, the end at 0.2 and the start of the second round, fired by time
  // and not in the order they are written. Nobody has no receiver and stays silent.
  Step(1, 0.3s);
  EXPECT_THAT(TakeLog(), ElementsAre("start", "end", "start"));
  // Five frames lead to about 0.383 s, short of the second end at 0.4, which the sixth reaches.
  Step(5);
  EXPECT_THAT(TakeLog(), IsEmpty());
  Step();
  EXPECT_THAT(TakeLog(), ElementsAre("end", "start"));
}

TEST_F(AnimatorTest, EachAnimatorHasItsOwnInjectedBehaviours) {
  Services().Bind<Notebook>();
  auto animator = Animate(R"({"groups": {"Play": [{"type": "Test.Witness", "name": "group"}]}, "states": {
      "A": {"group": "Play", "length": 1, "behaviours": [{"type": "Test.Witness", "name": "a"}]}, "B": {}}})");
  Step();
  // Play starts A again from its middle without leaving it, so no second entry is noted. One frame
  // later it is at 0.5 + 1/60, about 0.517.
  animator->Play("A", 0, 0.5f);
  Step();
  EXPECT_NEAR(animator->State().Progress, 0.517, 1e-3);
  animator->Play("B");
  Step();
  EXPECT_THAT(Services().Resolve<Notebook>()->Lines, ElementsAre("group begins", "group enters A", "a enters A",
                                                                 "group leaves A", "a leaves A", "group ends"));

  auto twins = animator->Owner().Copy()->Get<Animator>()->Behaviours<Witness>();
  EXPECT_EQ(twins.at(1)->Name, "a");
  EXPECT_FALSE(twins[1] == animator->Behaviours<Witness>()[1]);
}

TEST_F(AnimatorTest, AClipPlayerMovesFieldsFlagsAndTextsAndWritesOnlyChanges) {
  auto object = Spawn(R"({"children": [{"name": "Star"}], "components": [{"type": "Test.Lantern", "color": "#FF0000"},
      {"type": "Host.ClipPlayer", "autoPlay": "Show", "clips": {"Show": {"length": 2, "keys": {
        "Lantern.color.a": [[0, 0], [1, 1]], "word": [[0, "cat"], [0.75, "hat"]], "Star:active": [[0, false], [1, true]],
        "Star:rotation": [[0, 0], [1, -90]]}}}}]})");
  auto lantern = object->Get<Lantern>();
  // Half a second in, alpha is halfway from 0 to 1, the word waits for its key at 0.75, and -45
  // degrees reads as 315.
  Step(30);
  EXPECT_EQ(lantern->Tint, (Color{1, 0, 0, 0.5f}));
  EXPECT_EQ(lantern->Word, "cat");
  EXPECT_FALSE(Find("Star")->IsActive());
  EXPECT_EQ(Find("Star")->LocalAngles(), Vector3(0, 0, 315));

  Step(31);
  EXPECT_EQ(lantern->Word, "hat");
  EXPECT_TRUE(Find("Star")->IsActive());
  lantern->Changes = 0;
  // 61 of the clip's 120 frames have passed, which leaves 59. All keys lie behind, so the values
  // stand still and the lantern is not told of any change.
  EXPECT_EQ(StepUntil([&] { return !object->Get<ClipPlayer>()->IsPlaying(); }), 59);
  EXPECT_EQ(lantern->Changes, 0);
}

TEST_F(AnimatorTest, WhatGoesInTheFrameInWhichItCameIsNotMissed) {
  Animate(R"({"states": {"Turn": {"keys": {"rotation": [[0, 9]]}}}})")->Owner().Destroy();
  Spawn(R"({"components": [{"type": "Host.ClipPlayer", "autoPlay": "Turn",
                            "clips": {"Turn": {"keys": {"rotation": [[0, 9]]}}}}]})")
      ->Destroy();
  Step();
  EXPECT_THAT(TakeLog(), IsEmpty());
}

TEST_F(AnimatorTest, ANumberPicksTheClipOfAStateAndTheStateLastsAsLongAsThat) {
  AddContent("Hum.clip.json", R"({"length": 1, "keys": {"word": [[0, "m"]]}})");
  auto animator =
      Animate(R"({"parameters": {"Say": "Trigger", "Sound": 0.0}, "anyState": [{"to": "Say", "when": "Say"}],
      "states": {"Rest": {}, "Say": {"length": 0.5, "keys": {"word": [[0, "other"]]}, "transitions": [{"to": "Rest"}],
        "pick": {"by": "Sound", "clips": {"5, 46": "Hum", "-1": {"length": 2, "keys": {"word": [[0, "a"]]}}}}}}})");
  auto lantern = animator->Owner().Get<Lantern>();
  Step();
  // 45.9 is rounded to 46 and picks Hum, while 6 has no entry and falls back to the state's own
  // clip of 0.5 s, or 30 frames. The way back to Rest has no condition, so it waits for the whole
  // picked clip.
  for (auto [sound, word, frames] : {std::tuple{5.f, "m", 60}, {45.9f, "m", 60}, {-1, "a", 120}, {6, "other", 30}}) {
    animator->SetFloat("Sound", sound);
    animator->SetTrigger("Say");
    Step();
    EXPECT_EQ(lantern->Word, word);
    EXPECT_EQ(animator->State().Length().count() * 60, frames);
    EXPECT_EQ(StepUntil([&] { return animator->State().Is("Rest"); }), frames);
  }

  animator->Play("Say", 0, 0.5f);
  animator->SetFloat("Sound", -1);
  Step();
  EXPECT_EQ(lantern->Word, "a");
  // The place is kept as a share of the clip. One frame of the 2 s clip adds under 0.01, whereas
  // on the 0.5 s clip it would add 0.033.
  EXPECT_NEAR(animator->State().Progress, 0.5, 0.01) << "it changes clips under way";
}

TEST_F(AnimatorTest, NumbersSetThePlaceInAClipAndItsSpeed) {
  auto animator = Animate(R"({"parameters": {"Blend": 0.0, "Speed": 0.0},
      "states": {"Sway": {"timeBy": "Blend", "timeRange": [-1, 1], "keys": {"position.x": [[0, -8], [2, 8]]}}},
      "layers": [{"states": {"Roll": {"speedBy": "Speed", "loop": true, "keys": {"position.y": [[0, 0], [1, 10]]}}}}]})");
  // Blend -1 to 1 spans the clip, so 0.5 gives -8 + 16 * 0.75 = 4, and 3 or -3 stops at an end.
  // Roll plays 0.25 s times Speed: 2 leads to 0.5 s, then -3 goes back to -0.25 s, which wraps to
  // 0.75 s and y 7.5, where 0 leaves it.
  for (auto [blend, speed, place] :
       {std::tuple{0.f, 0.f, Vector3(0, 0, 0)}, {0.5f, 2, {4, 5, 0}}, {-3, -3, {-8, 7.5f, 0}}, {3, 0, {8, 7.5f, 0}}}) {
    animator->SetFloat("Blend", blend);
    animator->SetFloat("Speed", speed);
    Step(1, 0.25s);
    EXPECT_EQ(animator->Owner().LocalPosition(), place);
  }
}

TEST_F(AnimatorTest, KeysMoveTheRenderersOwnMaterialsAlsoAfterCodeHasReplacedThem) {
  AddContent("Sea.svg", R"(<svg width="4" height="4"/>)");
  AddContent("Paint.material.json", R"({"colors": {"_Base": "#F00"}, "numbers": {"_Glow": 0}, "maps": {"_Map": {}}})");
  auto renderer = Spawn(R"({"components": [{"type": "Host.MeshRenderer", "materials": ["Paint", "Paint", "Paint"]},
      {"type": "Host.ClipPlayer", "autoPlay": "Show", "clips": {"Show": {"keys": {
        "material.color.a": [[0, 1], [1, 0]], "material._Map.offset.x": [[0, 0], [1, 4]], "material._Map": [[0, "Sea"]],
        "material[1]._Glow": [[0, 0], [1, 2]], "material._Glitter": [[0, 1]]}}}}]})")
                      ->Get<Renderer>();
  auto paint = renderer->SharedMaterial(2);
  Step(1, 0.25s);
  EXPECT_EQ(renderer->SharedMaterial()->ColorOf("_Base"), (Color{1, 0, 0, 0.75f}));
  EXPECT_EQ(renderer->SharedMaterial()->MainMap().Offset, Vector2(1, 0));
  EXPECT_EQ(renderer->SharedMaterial()->MainMap().Texture->Name(), "Sea");
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("material._Glitter")));

  // The original now takes the second slot, and the keys must move a copy of it: _Glow reaches 1
  // there at 0.5 s and stays 0 on paint.
  renderer->SetMaterial(paint, 1);
  Step(1, 0.25s);
  EXPECT_EQ(renderer->SharedMaterial(1)->NumberOf("_Glow"), 1);
  EXPECT_EQ(paint->NumberOf("_Glow"), 0);
  EXPECT_EQ(paint->MainColor().A, 1);
}

TEST_F(AnimatorTest, AChartExtendsAnotherAndGoesBeforeIt) {
  AddContent("Frog.animator.json", R"({
    "parameters": {"Tap": "Trigger", "Hop": "Trigger"}, "rest": {"position.y": [[0, 0]]},
    "states": {"Sit": {}, "Hop": {"keys": {"position.y": [[0, 5]]}}, "Croak": {}},
    "anyState": [{"to": "Hop", "when": "Hop"}, {"to": "Croak", "when": "Tap"}]})");
  auto frog = Animate(R"({"extends": "Frog", "parameters": {"IsWet": false},
    "states": {"Dive": {"length": 1, "transitions": [{"to": "Sit"}]}, "Sit": {"tags": ["Idle"]}},
    "anyState": [{"to": "Dive", "when": "Tap, IsWet"}]})");
  auto after = [&](const char* trigger) {
    frog->SetTrigger(trigger);
    Step(2);
    return Format("{0} at {1}", frog->State().Name(), frog->Owner().Position().y);
  };

  EXPECT_TRUE(frog->State().HasTag("Idle"));
  EXPECT_EQ(after("Tap"), "Croak at 0");
  EXPECT_EQ(after("Hop"), "Hop at 5");
  frog->SetBool("IsWet", true);
  // Croak's condition holds as well, but the chart's own transition stands first. Dive has no keys
  // and gets its y of 0 from the inherited Sit.
  EXPECT_EQ(after("Tap"), "Dive at 0");
  StepFor(1.1s);
  EXPECT_EQ(frog->State().Name(), "Sit");
}

TEST_F(AnimatorTest, ALayerMayTakeANumberAmongThoseOfTheChartThatItExtends) {
  AddContent("Toad.animator.json", R"({"states": {"Sit": {}}, "layers": [{"name": "Mouth", "states": {"Shut": {}}}]})");
  // Trip is added behind Base and Mouth and then moved to 1, which makes Mouth number 2.
  auto toad = Animate(R"({"extends": "Toad", "layers": [{"name": "Trip", "number": 1, "states": {"Home": {}}}]})");
  EXPECT_EQ(toad->State(1).Name(), "Home");
  EXPECT_EQ(toad->LayerNamed("Mouth"), 2);
}

TEST_F(AnimatorTest, MistakesInAChartAreNamed) {
  // Each message need only contain the text beside its chart. The first also shows that the
  // state's name is put in front.
  for (auto [chart, message] : std::initializer_list<std::pair<const char*, const char*>>{
           {R"({"states": {"A": {"transitions": [{"to": "B"}]}}})", "A: there is no state \"B\""},
           {R"({"states": {"A": {"transitions": [{"to": "A", "when": "Go"}]}}})", "no parameter \"Go\""},
           {R"({"parameters": {"N": 0}, "states": {"A": {"transitions": [{"to": "A", "when": "N >= 1"}]}}})", "number"},
           {R"({"parameters": {"N": 0}, "states": {"A": {"pick": {"by": "N", "clips": {"1, 2": {}, "2": {}}}}}})",
            "2 picks"},
           {R"({"states": {"A": {"keys": {"sprite": [[0, "Nowhere"]]}}}})", "Nowhere"},
           {R"({})", "has no states"}})
    EXPECT_THAT(([&, chart = chart] { Animate(chart); }), testing::ThrowsMessage<JsonError>(HasSubstr(message)));
}

}  // namespace
}  // namespace Host
