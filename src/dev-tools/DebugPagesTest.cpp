#include "app/popups/KeldraPopupServiceInstaller.h"
#include "app/ui/KeldraUIInstaller.h"
#include "dev-tools/activity/ActivityDebugOptions.h"
#include "dev-tools/setup/DeveloperToolsInstaller.h"
#include "host/assets/Resources.h"
#include "host/debug-panel/DebugPanel.h"
#include "host/screen-reader/ScreenReader.h"
#include "host/testing/Finger.h"
#include "host/ui/InputField.h"
#include "host/ui/Toggle.h"
#include "shell/activity-loading/ActivityRemoteProcessorInstaller.h"
#include "shell/testing/ShellTest.h"

namespace Ombrel::DevTools {
namespace {

using namespace Host;
using Core::ServiceClient::ServiceClient;
using testing::ElementsAre, testing::EndsWith, testing::SizeIs;

// The open panel of an app whose settings have switched it on.
struct DebugPagesTest : Ombrel::Testing::ShellTest {
  DebugPagesTest() {
    Shell::KeldraUIInstaller::InstallBindings(Services());
    Shell::KeldraPopupServiceInstaller::InstallBindings(Services());
    ActivityRemoteLoader::Installers::ActivityRemoteProcessorInstaller::InstallBindings(Services());
    DeveloperToolsInstaller::InstallIfEnabled(Services());
    EXPECT_FALSE(The<Scenes>().Find(DebugPanel::Name)) << "The app's own settings must leave it off";

    The<Preferences>().SetText("legacy_content_url", "https://old.example.org");
    auto settings = The<Resources>().Load<DeveloperSettings>(DeveloperSettings::Path);
    settings->IsEnabled = true;
    DeveloperToolsInstaller::InstallIfEnabled(Services());
    The<DebugPanel>().Show();
    Step();
  }

  Ref<Label> Saying(std::string_view text) {
    for (auto& label : The<Scenes>().FindAll<Label>())
      if (label->Text() == text) return label;
    return nullptr;
  }
  void Tap(std::string_view text) { _finger.Tap(Saying(text)->Owner().Parent()); }
  void Type(std::string_view property, std::string text) { _finger.Type(Find(property), std::move(text)); }
  std::string TextIn(std::string_view property) { return Find<InputField>(property)->Text(); }

  std::optional<std::string> NextRequestsField(std::string_view name) {
    Await(Get<ServiceClient>()->Request<Json>("/Resource/Enumerate/"));
    return Platform.Requests("/Resource/Enumerate/").back().Field(name);
  }

  Host::Testing::Finger _finger{*this};
};

TEST_F(DebugPagesTest, AForcedNodeMapGoesWithEveryRequestUntilTheServerIsApplied) {
  Tap("Node Map Override");
  Tap("Clear");
  EXPECT_EQ(NextRequestsField("debug"), std::nullopt);
  Type("NodeMapID", "AB1");
  EXPECT_EQ(NextRequestsField("debug"), R"({"force_node_map":"ab1"})");
  Tap("Clear");
  EXPECT_EQ(NextRequestsField("debug"), "{}");

  Type("NodeMapID", "c2");
  SignIn();
  Tap("Server Override");
  Tap("Apply");
  EXPECT_EQ(NextRequestsField("debug"), std::nullopt);
  EXPECT_EQ(NextRequestsField("token"), std::nullopt);
}

TEST_F(DebugPagesTest, EachAddressIsStoredByApplyAPresetAndClear) {
  const struct {
    const char *Category, *Field, *Key, *Preset, *PresetsPath;
  } families[] = {
      {"Server Override", "ServerUrl", "server_url", "Dev Server", "/ws/mcs/0.1/json"},
      {"CDN Server Override", "CdnServerUrl", "content_url", "Staging CDN", "/ws/mcs/0.1/json/Resource/Enumerate/"},
      {"Legacy CDN Server Override", "LegacyCdnServerUrl", "legacy_content_url", "Prod Legacy CDN",
       "/content/reading-legacy-assets"}};
  auto& preferences = The<Preferences>();
  for (auto& [category, field, key, preset, presetsPath] : families) {
    SCOPED_TRACE(category);
    Tap(category);
    auto before = preferences.Text(key);
    EXPECT_EQ(TextIn(field), before);
    EXPECT_TRUE(Saying("Changes Saved"));

    Type(field, "/x ");
    EXPECT_TRUE(Saying("Unsaved Changes. Remember to Apply."));
    Tap("Apply");
    EXPECT_EQ(preferences.Text(key), before + "/x ");
    EXPECT_TRUE(Saying("Changes Saved"));

    Tap(preset);
    EXPECT_THAT(preferences.Text(key), EndsWith(presetsPath));
    EXPECT_EQ(TextIn(field), preferences.Text(key));
    Tap("Clear");
    EXPECT_FALSE(preferences.Has(key));
    EXPECT_TRUE(Saying("Changes Saved"));
  }
  StepUntil([&] { return Platform.Requests("/root.json").size() == 3; });  // once for each of the second family's
}

TEST_F(DebugPagesTest, TheValidationToolTakesThePagesPlaceAndBeginsAnewEachTime) {
  Tap("Open Activity Validation Tool");
  EXPECT_FALSE(Saying("Server Override"));
  Type("Cids", " ");
  Tap("Validate");
  EXPECT_EQ(TextIn("ValidationStatus"), "Please enter a valid CID.");

  Tap("Close Activity Validation Tool");
  EXPECT_FALSE(Saying("Activity Validation Options"));
  Tap("Open Activity Validation Tool");
  EXPECT_EQ(TextIn("ValidationStatus"), "");
}

TEST_F(DebugPagesTest, TheScreenReaderIsSwitchedOnReadsTheOpenerAndRestsWhileThePanelIsOpen) {
  Lines said;
  The<ScreenReader>().Voice = [&](std::string text) { said.push_back(text); };
  Tap("Accessibility");
  EXPECT_FALSE(Find<Toggle>("EnableAccessibility")->IsOn());
  _finger.Tap(Find("EnableAccessibility"));
  EXPECT_FALSE(The<DebugPanel>().IsVisible());

  OpenScene("{}");
  for (Key key : {Key::Tab, Key::Return, Key::Return, Key::Return}) _finger.PressKey(key);
  EXPECT_TRUE(Find<Toggle>("EnableAccessibility")->IsOn());
  Tap("Activity");
  EXPECT_THAT(said, ElementsAre("Screen reader on", "Debug Panel"));
}

}  // namespace
}  // namespace Ombrel::DevTools
