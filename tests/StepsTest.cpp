// The child's own steps, on a small scene.
#include "host/pointers/Pointers.h"
#include "host/scene/Scenes.h"
#include "host/tweens/Tweens.h"
#include "tests/JourneyTest.h"
#include "tests/child/RestlessChild.h"
#include "tests/child/Sight.h"

namespace Journeys {
namespace {

using namespace Host;
using testing::AllOf, testing::ElementsAre, testing::HasSubstr, testing::ThrowsMessage;

constexpr auto Tiles = R"({"objects": [
  {"position": [0, 0, -10], "components": [
    {"type": "Host.Camera", "lens": {"orthographic": true, "halfHeight": 4}}, {"type": "Host.ColliderRaycaster"}]},
  {"name": "Tile", "position": [-2, 0, 0], "children": [
    {"components": [{"type": "Host.BoxCollider", "size": [1, 1, 1]}]},
    {"components": [{"type": "Host.WorldLabel", "text": "<b>to</b>"}]}]},
  {"name": "Tile", "components": [{"type": "Host.BoxCollider", "size": [1, 1, 1]}, {"type": "Host.WorldLabel", "text": "at"}]},
  {"name": "Slot 1", "position": [3, 2, 0]}]})";

struct StepsTest : JourneyTest {
  // Where the finger was in each frame in which it was down.
  std::vector<Vector2> TrackOf(std::string_view line) {
    std::vector<Vector2> track;
    App.AroundFrame = [&](auto& frame) {
      frame();
      if (The<Pointers>().IsHeld()) track.push_back(glm::round(The<Pointers>().Position()));
    };
    Player.Play(line);
    App.AroundFrame = nullptr;
    return track;
  }
};

TEST_F(StepsTest, AFingerGoesWhereAndAsFastAsItIsTold) {
  Player.Play("start \n see Grown-ups \n wait 2");
  The<Scenes>().Open(*SceneTemplate::Read(ParseJson(Tiles), JsonReader(AuthoredRules(), "test")));
  const struct {
    std::string Line;
    Vector2 From, To;
    std::size_t Frames;
  } cases[] = {
      {R"(tap "to")", {440, 400}, {440, 400}, 1},
      {"tap Tile#2", {640, 400}, {640, 400}, 1},
      {R"(hold Tile/"at"@10,-20 0.5)", {650, 380}, {650, 380}, 6},
      {R"(drag "to" to "at" to Slot 1 in 2s)", {440, 400}, {940, 600}, 21},
      {"drag Tile to @50,50 at 500", {440, 400}, {640, 400}, 5},
      {"swipe @50,10 left", {640, 80}, {320, 80}, 3},
      {"press Tile \n wait 0.2 \n move Slot 1 \n release", {440, 400}, {940, 600}, 9},
  };
  for (auto& [line, from, to, frames] : cases) {
    auto track = TrackOf(line);
    ASSERT_EQ(track.size(), frames) << line;
    EXPECT_EQ(track.front(), from) << line;
    EXPECT_EQ(track.back(), to) << line;
  }
  EXPECT_FALSE(Sight::Touchable("Tile#3"));

  Player.Play("reach Tile above @52,10");
  for (auto place : {"@55,10", "@50,90"}) EXPECT_FALSE(Sight::IsAbove("Tile", place)) << place;
}

TEST_F(StepsTest, AScriptRepeatsOverItsLessonsData) {
  auto file = App.DataFolder() / "spell.journey";
  Files::Replace(file,
                 "each rounds \n each letters \n drag $() to $(slot) in $(pace) \n end \n end \n see $(rounds.1.slot)"
                 "\n with rounds.0 \n see $(slot) \n end \n others rounds \n hear $(slot) \n end");
  auto data =
      ParseJson(R"({"pace": 2, "rounds": [{"slot": "A", "letters": ["u", "p"]}, {"slot": "B", "letters": ["a"]}]})");

  std::vector<std::string> lines;
  for (auto& step : LoadScript(file, data)) lines.push_back(step.Line());
  EXPECT_THAT(lines,
              ElementsAre("drag u to A in 2", "drag p to A in 2", "drag a to B in 2", "see B", "see A", "hear B"));
}

TEST_F(StepsTest, AScriptIsReadForEitherAnswer) {
  auto file = App.DataFolder() / "answer.journey";
  Files::Replace(
      file,
      "wrong \n each words \n tap $() \n end \n wrong \n see no \n right \n see yes \n end \n right \n tap at \n end"
      "\n wrong \n wait 1 \n end \n hear at");
  auto linesFor = [&](Answers answers) {
    std::vector<std::string> lines;
    for (auto& step : LoadScript(file, ParseJson(R"({"words": ["it", "on"]})"), answers)) lines.push_back(step.Line());
    return lines;
  };
  EXPECT_THAT(linesFor(Answers::Wrong), ElementsAre("tap it", "tap on", "see no", "wait 1", "hear at"));
  EXPECT_THAT(linesFor(Answers::Right), ElementsAre("tap at", "hear at"));
}

TEST_F(StepsTest, AMistakeIsToldWithItsLine) {
  auto file = App.DataFolder() / "spell.journey";
  auto data = ParseJson(R"({"rounds": [{"word": "cat"}]})");
  const std::pair<const char*, const char*> mistakes[] = {
      {"# A cat\n\ntpa Box1", "spell.journey:3: No step begins like \"tpa Box1\""},
      {"each rounds\n see $(wrod)\nend", "spell.journey:2: The lesson has no \"wrod\""},
      {"wait 0\neach rounds", "spell.journey:2: \"each rounds\" lacks its \"end\""},
      {"wait 0\nwait soon", "spell.journey:2: \"wait soon\" lacks its seconds"}};
  for (auto& [text, complaint] : mistakes) {
    Files::Replace(file, text);
    EXPECT_THAT([&] { Player.Play(LoadScript(file, data)); }, ThrowsMessage<Exception>(HasSubstr(complaint)));
  }
}

TEST_F(StepsTest, AWarningIsTroubleUnlessEveryCorrectRunLogsIt) {
  Log::Warning("[LOADING_SCREEN] You are trying to Dismiss a NULL loading screen");
  App.ThrowIfTroubled();
  Log::Warning("The animator has no parameter \"Hopp\"");
  EXPECT_THAT([&] { App.ThrowIfTroubled(); }, ThrowsMessage<Exception>(HasSubstr("Hopp")));
  TakeErrors();
}

TEST_F(StepsTest, WhatOutlastsALessonIsFound) {
  Player.Play("lesson hear-the-start");
  Leftovers leftovers;
  Player.Play("tap Box1 \n play turn");
  auto button = Sight::Touchable("GlobalReplayButtonViewPrefab");
  button->SetParent(The<Scenes>().Survivors().Root());
  Tweens::Scale(button, 2, 1000s);
  Player.Play("tap BackButtonViewPrefab \n tap PopupButton Yes \n hub");

  EXPECT_THAT(leftovers.Now(), testing::IsSupersetOf({"the object GlobalReplayButtonViewPrefab",
                                                      "a tween of GlobalReplayButtonViewPrefab",
                                                      "the asset ActivityButton_Speaker.svg"}));
}

TEST_F(StepsTest, TheRestlessChildTellsOfAQuitButtonThatDoesNothing) {
  auto lesson = Sample::Lessons::OfProject().Named("hear-the-start");
  lesson.Document["quit"] = {{"open", "GlobalReplayButtonViewPrefab"}};
  EXPECT_THAT([&] { RestlessChild(App, Player, lesson, 4).Play(); },
              ThrowsMessage<Exception>(
                  AllOf(HasSubstr("gave up on: opening the quit menu"), HasSubstr("--restless 4 hear-the-start"))));
}

}  // namespace
}  // namespace Journeys
