/*
 * Sets up the services and content for a template activity, drives it as a child would, and
 * gathers what it reports. `Open` clears the last run and enters the scene, `PlayWith` also waits
 * for the first turn, and `Answer` submits and waits again. Event handlers keep the counts, the
 * block state and the reports up to date, and the waits watch these and the replay button.
 */
#include "templates/testing/TemplateTest.h"

#include "app/popups/IKeldraPopupService.h"
#include "app/popups/KeldraPopupServiceInstaller.h"
#include "app/ui/KeldraUIInstaller.h"
#include "app/ui/KeldraUIKeys.h"
#include "app/video-player/VideoPlayerServiceInstaller.h"
#include "backend/analytics/AnalyticsClient.h"
#include "content/ActivityContent.h"
#include "host/ui/Button.h"
#include "presentation/themes/ThemeFrameworkInstaller.h"
#include "presentation/themes/ThemeService.h"

namespace Ombrel::Testing {
using namespace Host;

TemplateTest::TemplateTest() {
  AddSharedContent({"framework", "theme"});
  TypeRegistry::Add<ScriptedWorkspace, ScriptedRound>();
  // The "type" is the name under which the scripted class describes itself, and the file name
  // begins with the key that rounds and widgets use.
  AddContent("ScriptedWorkspace.template.json", R"({"components": [{"type": "ScriptedWorkspace"}]})");
  AddContent("ScriptedRound.template.json",
             R"({"template": "Round2D", "components": [{"type": "ScriptedRound", "_mainResolverComponent": "Toy"}]})");

  ThemeService::Installers::ThemeFrameworkInstaller::InstallBindings(Services());
  Shell::KeldraUIInstaller::InstallBindings(Services());
  Shell::KeldraPopupServiceInstaller::InstallBindings(Services());
  VideoPlayerService::VideoPlayerServiceInstaller::InstallBindings(Services());
  Await(
      Get<VideoPlayerService::VideoPlayerFactory>()->Initialize(Shell::KeldraUIAddressableKeys::CanvasLoadingSpinner));
  Await(Get<Shell::IKeldraPopupService>()->Initialize());
  Get<ThemeService::ThemeService>()->ConfigureTheme("meadow");

  Get<ApplicationEvents::ActivityEndEvent>()->Register([this] { ++Ends; });
  Get<ApplicationEvents::ActivityCancelEvent>()->Register([this] { ++Cancels; });
  // One request can carry several events; they are stored singly, in the order in which they stand
  // there.
  Get<Core::Analytics::Client::AnalyticsClient>()->Dispatcher()->OnEventLogRequest().Add([this](auto, auto args) {
    for (auto& event : args->Request.Events) _reports.emplace_back(event.Type, Write(event.Data));
  });
}

Json TemplateTest::Round(const std::string& type, const std::string& workspaceKey, std::string_view workspaceData) {
  Json workspace = ParseJson(workspaceData);
  // Set after parsing, these two win over the same names in the given data.
  // `Round("ScriptedRound")` yields one widget with the key "ScriptedWorkspace" and its layout
  // type, and nothing else.
  workspace["AddressableKey"] = workspaceKey;
  workspace["LayoutType"] = "Workspace";
  return {{"RoundControllerType", type}, {"Widgets", Json::array({workspace})}};
}

Json TemplateTest::Settings(std::vector<Json> rounds) {
  return {{"activity_id", ActivityId},
          {"ThemeSettings", {{"background_addressable_key", "Background_Meadow"}}},
          {"RoundData", {{"Rounds", rounds}}}};
}

Json TemplateTest::ThemeTransitions() {
  return ParseJson(R"({
    "ActivityIntro": {"IsEmpty": false, "AddressableKey": "node_intro"},
    "ActivityRoundTransition": {"IsEmpty": false, "AddressableKey": "node_transition"},
    "ActivityOutro": {"IsEmpty": false, "AddressableKey": "node_outro"},
    "LinkIntroAndRoundTransition": false, "LinkOutroAndRoundTransition": false})");
}

void TemplateTest::Open(const std::string& settingsText) {
  // Cleared before the scene loads, so that reports sent while it opens are kept.
  _reports.clear();
  Ends = Cancels = 0;
  // Counts as blocked until the game block says otherwise, so that a wait cannot end too early.
  IsBlocked = true;
  Get<Shell::IKeldraActivityAnalyticsService>()->InitActivityData(std::to_string(ActivityId), "", "tests");
  if (!LoadState("TemplateActivity_Scene", settingsText)) throw Exception("The activity's scene did not open");
  // The event comes from the scene's own services, so it can be reached only once the scene is
  // open, and every opening registers anew.
  OfScene<Templates::GameBlockEvent>()->Register([this](bool isBlocked) { IsBlocked = isBlocked; });
}

void TemplateTest::PlayWith(const Json& settings) {
  Open(JsonText(settings));
  WaitForTurn();
}

void TemplateTest::Answer(bool isCorrect) {
  // The workspace has no valid input until it has an answer, so this comes before the tap.
  Shown<ScriptedWorkspace>()->SetAnswer(isCorrect);
  Submit();
  // An end or a cancellation stops the wait too, as no further turn would come.
  StepUntil([&] { return Ends || Cancels || IsChildsTurn(); });
}

void TemplateTest::Leave() {
  Child.Tap(BackButton());
  // Gives the popup time to come up before its button is looked for. The cancellation itself is
  // not awaited here.
  StepFor(1s);
  Child.Tap(Find("PopupButton Yes"));
}

void TemplateTest::WaitForTurn() {
  StepUntil([&] { return Ends || Cancels || IsChildsTurn(); });
  // Unlike in `Answer`, an early end is an error here, for the caller expects a turn to play.
  if (Ends || Cancels) throw Exception("The activity is over before the child's turn");
}

void TemplateTest::WaitForTheEnd() {
  StepUntil([&] { return Ends || Cancels; });
}

bool TemplateTest::IsChildsTurn() { return !IsBlocked && IsUsable(ReplayButton()); }

bool TemplateTest::IsUsable(Ref<SceneObject> button) { return button->Get<Button>()->IsUsable(); }

TemplateTest::Lines TemplateTest::ReportTypes() const {
  Lines types;
  for (auto& [type, data] : _reports) types.push_back(type);
  return types;
}

std::vector<Json> TemplateTest::Reports(std::string_view type) const {
  std::vector<Json> found;
  for (auto& [itsType, data] : _reports)
    if (itsType == type) found.push_back(data);
  return found;
}

std::vector<std::pair<int, int>> TemplateTest::Scores() const {
  std::vector<std::pair<int, int>> scores;
  // Each scoring report gives a pair of its own, so a later attempt replaces no earlier one.
  for (auto& report : Reports("activity.scoring"))
    scores.emplace_back(report.at("scoring_info").at("attempt_index"), report.at("scoring_info").at("score"));
  return scores;
}

}  // namespace Ombrel::Testing
