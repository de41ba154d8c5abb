/*
 * Runs a packed sample game from a served folder and lets a test steer it and read its results.
 * Choose comes first and fills the packet and the start answer, which a test may alter until
 * Launch hands them over. After that the helpers step time until something is heard, shown or
 * finished, press the menu's buttons, and read the outcome and the analytics events.
 */
#include "games/common/testing/PackedGameTest.h"

#include "app/analytics/IKeldraActivityAnalyticsService.h"
#include "legacy/sdk/app/IBackButtonService.h"
#include "sample/lessons/Lessons.h"

using namespace Host;

namespace Ombrel::Testing {

PackedGameTest::PackedGameTest() { Server.ServeFolder("/cdn", SAMPLE_NETWORK); }

void PackedGameTest::Choose(const std::string& name) {
  auto& lesson = Sample::Lessons::OfProject().Named(name);
  _packetPath = lesson.ManifestPath() + "/packet.json";
  Packet = ParseJson(Files::Read(Files::Path(SAMPLE_NETWORK) / _packetPath));
  StartAnswer = {{"activity_data", {{"id", lesson.Id}, {"type", "Game"}, {"name", lesson.Name}}},
                 {"game_data", Json::object()}};
  // Merging objects keeps the id, type and name set above when the settings bring further fields
  // for the same object; a plain update would replace it whole.
  StartAnswer.update(lesson.Document.at("settings"), /*merge_objects=*/true);
}

void PackedGameTest::RemoveItems(Json& scene, const std::function<bool(const std::string& name)>& isUnwanted) {
  // Taken by reference, so that the erasure changes the caller's scene and not a copy. Just the
  // first item list of the first content set is searched.
  auto& items = scene["contentSets"][0]["contentItems"].get_ref<Json::array_t&>();
  std::erase_if(items, [&](const Json& item) { return isUnwanted(item["name"]); });
}

void PackedGameTest::Launch() {
  // Served from the packet in memory under the path of its file, so that a test's changes reach
  // the game.
  Server.Serve("/cdn/" + _packetPath, {JsonText(Packet)});
  Get<Shell::IKeldraActivityAnalyticsService>()->InitActivityData(StartAnswer["activity_data"]["id"], "map", "test");
  EXPECT_TRUE(LoadState("LegacyActivity", JsonText(StartAnswer)));
}

void PackedGameTest::WaitForLevel() {
  StepUntil([&] { return std::ranges::count(LoadingSteps, "hide") > 0; });
}

// Returns the game time it took, in steps of 0.1 s: 0 if the condition holds already, 0.3 if it
// holds after three steps. After 1200 steps, which are 120 s, it throws, so a stuck game can't
// hang the test.
double PackedGameTest::HurryUntil(const std::function<bool()>& condition) {
  int frames = 0;
  for (; !condition(); Step(1, 0.1s))
    if (++frames > 1200) throw Exception("The game does not get there");
  return frames * 0.1;
}

// Rounded to whole steps of 0.1 s: 0.26 s makes three, and less than 0.05 s makes none.
void PackedGameTest::Pass(Duration time) { Step(static_cast<int>(std::lround(time / 0.1s)), 0.1s); }

void PackedGameTest::WaitToHear(const std::string& clip) {
  StepUntil([&] { return Ear.Heard(clip); });
}

void PackedGameTest::OpenMenu() { GameContainer().Resolve<IBackButtonService>()->BackButtonSelected.Raise(); }

void PackedGameTest::AnswerMenu(bool quits) {
  auto menu = GameContainer().Resolve<IBackButtonService>();
  (quits ? menu->YesButtonSelected : menu->NoButtonSelected).Raise();
}

// To be called when one round is scored with a point and the second is under way. The outcome is
// there as soon as the menu is answered, while the hand-back takes further steps.
void PackedGameTest::QuitInTheSecondRound() {
  OpenMenu();
  AnswerMenu(/*quits=*/true);
  EXPECT_EQ(Scoring()["rounds"].size(), 1u);
  EXPECT_EQ(Session()->Outcome()->FinalScore, 1);
  StepUntil([&] { return !HandBacks.empty(); });
  EXPECT_THAT(HandBacks, testing::ElementsAre("cancel"));
}

void PackedGameTest::WaitForEnd() {
  StepUntil([&] { return Session()->Outcome().has_value(); });
}

// Needs a finished session: without an outcome, value() throws.
Json PackedGameTest::Scoring() {
  auto json = Legacy<JsonServices::V1::Interfaces::IJsonService>();
  return ParseJson(json->Serialize(Session()->Outcome().value().Scoring));
}

// Reads the events back from the log, parsing what follows the mark as JSON and passing over other
// lines. An empty trigger type lets every event through.
std::vector<Json> PackedGameTest::TakeEvents(std::string_view triggerType) {
  constexpr std::string_view mark = "Added Analytics Event: ";
  std::vector<Json> events;
  for (auto& line : TakeLog()) {
    auto at = line.find(mark);
    if (at == line.npos) continue;
    auto event = ParseJson(line.substr(at + mark.size()));
    if (triggerType.empty() || event["trigger_type"] == triggerType) events.push_back(event);
  }
  return events;
}

auto PackedGameTest::Told(std::string_view triggerType, const std::string& field) -> Lines {
  Lines values;
  for (auto& event : TakeEvents(triggerType)) values.push_back(event[field]);
  return values;
}

// Makes one line per event from the members it has, in the order asked for: "a" and "b" of {"a":
// "x", "b": 2} give "x 2". An event with none of them gives no line.
std::vector<std::string> PackedGameTest::Reported(std::initializer_list<const char*> members,
                                                  std::string_view triggerType) {
  std::vector<std::string> lines;
  for (auto& event : TakeEvents(triggerType)) {
    std::vector<std::string> values;
    for (auto member : members)
      if (event.contains(member)) values.push_back(Replace(event[member].dump(), "\"", ""));
    if (!values.empty()) lines.push_back(fmt::to_string(fmt::join(values, " ")));
  }
  return lines;
}

}  // namespace Ombrel::Testing
