#include "app/events/Events.h"
#include "app/popups/KeldraPopupServiceInstaller.h"
#include "app/ui/KeldraUIInstaller.h"
#include "dev-tools/validation/ActivityValidationDebugOptions.h"
#include "dev-tools/validation/ActivityValidationInstaller.h"
#include "host/assets/Assets.h"
#include "host/assets/Packer.h"
#include "host/debug-panel/DebugPanel.h"
#include "host/looks/Texture.h"
#include "shell/activity-loading/ActivityRemoteProcessorInstaller.h"
#include "shell/testing/ShellTest.h"
#include "templates/rounds/IRoundController.h"

namespace Ombrel::DevTools {
namespace {

using namespace Host;
using Templates::ActivityValidationData;
using testing::EndsWith, testing::IsEmpty, testing::StartsWith;

constexpr auto StartPath = "/Activity/Start/";
constexpr auto Square = R"(<svg xmlns="http://www.w3.org/2000/svg" width="4" height="4"/>)";

// Names the "Sounds" and "Pictures" of its round.
struct NamingRound : Component, virtual Templates::IRoundController {
  static void Describe(Description<NamingRound>& d) { d.Name("NamingRound"); }

  ActivityValidationData GetRoundValidationData(const Json& data) const override {
    return {data.value("Sounds", std::vector<std::string>()), data.value("Pictures", std::vector<std::string>())};
  }

  std::string GetCameraLayerForInstantiation() const override { return {}; }
  void SetNextRound(Callback<>) override {}
  Task<> Init() override { return {}; }
  Task<> Deinit() override { return {}; }
  Task<> StartRound() override { return {}; }
  Task<> EndRound() override { return {}; }
  Task<> RetryRound() override { return {}; }
  void Destroy() override {}
};

// The app's own loader, and a content network with the catalogue "k/c-17.json".
struct ActivityValidationTest : Ombrel::Testing::ShellTest {
  ActivityValidationTest() {
    TypeRegistry::Add<NamingRound>();
    AddContent("Empty.scene.json", "{}");
    AddContent("Built.svg", Square);
    AddContent("Broken.svg", "no picture");
    AddState("QuizState", "ActivityConfiguration");
    AddState("LegacyActivity_Hop_Configuration", "ActivityConfiguration");
    AddState("KeldraHub_HubStateConfiguration", "ApplicationStateConfiguration");
    AddState("KeldraWrapUp_WrapUpStateConfiguration", "ApplicationStateConfiguration");
    Files::Replace(Folder() / "source/quiz/Round.template.json", R"({"components": [{"type": "NamingRound"}]})");
    Files::Replace(Folder() / "source/quiz/Cat.svg", Square);
    std::filesystem::rename(Packer({Folder() / "source"}).WriteTo(Folder() / "network/k"),
                            Folder() / "network/k/c-17.json");

    Shell::KeldraUIInstaller::InstallBindings(Services());
    Shell::KeldraPopupServiceInstaller::InstallBindings(Services());
    ActivityRemoteLoader::Installers::ActivityRemoteProcessorInstaller::InstallBindings(Services());
    ActivityValidationInstaller::InstallBindings(Services());
    SignIn("mia");
    Answer("/Activity/End/", R"({"completed_activity_info": {"stars_earned": 1}})");
    EXPECT_TRUE(Await(Loader().InitializeSystem()));
  }

  void AddState(const std::string& key, const std::string& kind) {
    AddContent(key + ".asset.json",
               JsonText({{"type", "Ombrel.ApplicationFramework." + kind}, {"_mainScene", "Empty"}}));
  }
  ActivityValidationService::Loader& Loader() { return *Get<ActivityValidationService::Loader>(); }

  // A game without rounds, with these changes to its settings.
  void Offer(std::string_view changes = "{}") {
    Json settings = ParseJson(R"({"ActivityConfigurationAddressableKey": "QuizState", "catalog_urls": ["k/c-17.json"],
                                  "build_type": "lum-template", "RoundData": {"Rounds": []}})");
    settings.merge_patch(ParseJson(changes));
    Answer(StartPath, JsonText({{"activity_info", settings}}));
    Loader().ClearStartActivityPayloadCache();
  }
  void OfferRounds(std::string_view rounds) { Offer(Format(R"({{"RoundData": {{"Rounds": [{0}]}}}})", rounds)); }

  Task<ActivityValidationReport> Validate(std::string cid = "c-17", bool autoPlay = false) {
    return Get<IActivityValidationService>()->ValidateActivity(std::move(cid), autoPlay);
  }
};

TEST_F(ActivityValidationTest, AssetsAreCountedByTypeAndAsOftenAsTheyAreNamed) {
  const std::pair<const char*, std::string> cases[] = {
      {R"("Sounds": [])", "PASSED\nLoaded 0/0 assets \n"},
      {R"("Pictures": ["Cat", "Cat"])", "PASSED\nLoaded 2/2 assets (Texture: 2/2)\n"},
      {R"("Pictures": ["Cat", "Kat"], "Sounds": ["narr_Quit", "Cat"])",
       "FAILED\nLoaded 2/4 assets (AudioClip: 1/2, Texture: 1/2)\n"
       "Failed to load asset with key \"Cat\"\nFailed to load asset with key \"Kat\"\n"}};
  for (auto& [keys, expected] : cases) {
    OfferRounds(Format(R"({{"RoundControllerType": "Round", "Widgets": [], {0}}})", keys));
    for (std::string cid : {"c-17", "not-in-its-address"}) {
      auto report = Await(Validate(cid));
      EXPECT_EQ(report.Report, cid + ": VALIDATION " + expected);
      EXPECT_EQ(report.Success, expected.starts_with("PASSED"));
      EXPECT_THAT(The<Assets>().Catalogues(), IsEmpty());
    }
  }

  OfferRounds(R"({"RoundControllerType": "Round", "Widgets": [], "Pictures": ["Broken"]})");
  EXPECT_THAT(Await(Validate()).Report, testing::ContainsRegex("FAILED\nLoaded 0/1 .*Broken.svg"));
}

TEST_F(ActivityValidationTest, BooksVideosAndLegacyGamesPassWithoutAssets) {
  for (auto changes : {R"({"build_type": "lum-book", "RoundData": null})",
                       R"({"build_type": "lum-video-template", "RoundData": {"Rounds": [{}]}})"}) {
    Offer(changes);
    EXPECT_EQ(Await(Validate()).Report, "c-17: VALIDATION PASSED\nLoaded 0/0 assets \n");
  }
  Answer(StartPath, R"({"legacy_game": true, "legacy_activity_info": {"activity_data": {"type": "Hop"}}})");
  EXPECT_EQ(Await(Validate("40974")).Report, "40974: VALIDATION PASSED\nLoaded 0/0 assets \n");
}

TEST_F(ActivityValidationTest, WhatCannotBeLoadedIsNamedAndLeavesNothingBehind) {
  const std::pair<const char*, std::string> cases[] = {
      {R"({"catalog_urls": ["k/lost.json"]})",
       "Failed to load catalog at " + Platform.ContentRoot() + "/k/lost.json\n"},
      {R"({"ActivityConfigurationAddressableKey": "Lost"})",
       "Failed to load ActivityConfiguration with key Lost\nError: "},
      {R"({"RoundData": null})", "The activity has no \"RoundData\""},
      {R"({"RoundData": {"Rounds": [{"RoundControllerType": "Round"}]}})", "A round has no \"Widgets\"\n"},
      {R"({"RoundData": {"Rounds": [{"RoundControllerType": "Card"}]}})", "Failed to load RoundController: Card\n"},
      {R"({"RoundData": {"Rounds": [{"RoundControllerType": "Round", "Pictures": ["Built"],
                                     "Widgets": [{"AddressableKey": "Lost"}]}]}})",
       "Failed to load WorkspaceController: Lost\n"}};
  AssetHandle ownLoad = The<Assets>().Load<Texture>("Built");
  auto picture = Await(ownLoad.Loaded());
  for (auto& [changes, error] : cases) {
    Offer(changes);
    EXPECT_THAT(Await(Validate()).Report, StartsWith("c-17: VALIDATION FAILED\nLoaded 0/0 assets \nError: " + error));
    EXPECT_THAT(The<Assets>().Catalogues(), IsEmpty());
  }
  EXPECT_EQ(The<Assets>().LoadCount(*picture), 1);
  EXPECT_THAT(WaysBack, IsEmpty());
  EXPECT_THAT(TakeLog(LogLevel::Error), testing::SizeIs(3));  // the loader's own, of the first two
}

TEST_F(ActivityValidationTest, APlaythroughIsReportedWhenItHasEndedInAnyWay) {
  Offer();
  auto play = [&] {
    auto validation = Validate("c-17", /*autoPlay=*/true);
    StepFor(2s);
    EXPECT_FALSE(validation.IsDone());
    return validation;
  };
  constexpr auto cancelled =
      "FAILED\nLoaded 0/0 assets \nStarting Activity Playthrough\nCancelled Activity Playthrough\n";

  auto validation = play();
  Loader().UnloadAndEndActivity().Forget();
  EXPECT_THAT(Await(validation).Report,
              EndsWith("PASSED\nLoaded 0/0 assets \nStarting Activity Playthrough\nCompleted Activity Playthrough\n"));

  validation = play();
  Get<ApplicationEvents::ActivityCancelEvent>()->RaiseEvent();
  Loader().UnloadAndEndActivity().Forget();
  EXPECT_THAT(Await(validation).Report, EndsWith(cancelled));

  validation = play();
  Loader().AbandonActivity().Forget();
  EXPECT_THAT(Await(validation).Report, EndsWith(cancelled));
}

TEST_F(ActivityValidationTest, ThePageValidatesEachPieceOfItsListInTurnAndShowsTheTotals) {
  The<DebugPanel>().Initialize();
  auto page = Make<ActivityValidationDebugOptions>(Get<IActivityValidationService>());
  Offer();
  Await(Loader().GetStartActivityPayload("c-17"));
  Platform.Suffer(Sample::Mishap::Refuse().On(StartPath));

  page->SetCids(" c-1 7,\n,c-17");
  auto validation = page->Validate();
  EXPECT_EQ(page->ValidationStatus(), "Validating CID c-17...");
  EXPECT_TRUE(page->Validate().IsDone());
  Await(validation);

  const std::string passed = "c-17: VALIDATION PASSED\nLoaded 0/0 assets \n\n";
  auto sheet = Find<Label>("Description")->Text();
  EXPECT_THAT(sheet, StartsWith(passed + ": VALIDATION FAILED\nLoaded 0/0 assets \n"
                                         "Error: Failed to retrieve StartActivity Payload\nError: "));
  EXPECT_THAT(sheet, EndsWith("\n\n" + passed + "Validation Completed:\n2 Passed\n1 Failed\n"));
  EXPECT_EQ(page->ValidationStatus(), "");
  EXPECT_EQ(TakeLog(LogLevel::Error).size(), 1);
}

}  // namespace
}  // namespace Ombrel::DevTools
