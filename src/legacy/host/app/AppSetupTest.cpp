/*
 * Tests how the legacy app starts up inside its host: the first request and what its answer
 * changes, the failures on the way to a game, and the services and settings a running game finds.
 * Each test prepares the server's answers, the settings or the device, then enters or plays and
 * looks at requests, popups, logs and services. Failures share ExpectWayBackFrom, which follows
 * the popup back to the host and checks that nothing is left over.
 */
#include "app/config/AppSettings.h"
#include "host/assets/Resources.h"
#include "host/device/Device.h"
#include "host/physics/Physics.h"
#include "legacy/game-kit/look-at/LookAtTarget.h"
#include "legacy/host/services/VolumeOutputService.h"
#include "legacy/host/testing/PondGame.h"
#include "legacy/sdk/app/QualitySettings.h"
#include "legacy/web/analytics/AnalyticsService.h"
#include "legacy/web/api/ApiRetryRequestHelper.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Keldra::Reading;
using KeldraClientInfoConfiguration::ClientConfiguration::Data::AppSettings;
using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;

namespace {

constexpr auto Enumeration = "/legacy/Resource/Enumerate/init";

class AppSetup : public Ombrel::Testing::PondTest {
 protected:
  // The tests change this loaded asset in place, before they enter, so that the app starts with
  // the altered values.
  static Shared<AppSettings> Settings() { return The<Resources>().Load<AppSettings>(AppSettings::APP_SETTINGS_PATH); }

  void ExpectWayBackFrom(std::string_view error) {
    StepUntil([&] { return !Popups.empty(); });
    EXPECT_THAT(TakeErrors(), Contains(HasSubstr(error)));
    EXPECT_THAT(LoadingSteps, IsEmpty());
    // Popups and HandBacks are emptied as they are read, so the next failure in the same test
    // starts from nothing.
    std::exchange(Popups, {}).at(0)->CloseButtonAction();
    Step();
    EXPECT_THAT(std::exchange(HandBacks, {}), ElementsAre("unload and end"));
    EXPECT_THAT(Survivors(), IsEmpty());
  }
};

TEST_F(AppSetup, TheFirstRequestSaysWhoAsksAndItsAnswerRulesTheLaterOnes) {
  Host::Testing::TestServer second;
  AnswerEnumeration(
      {{"api_domains", {{"api_root_url", second.Url("/")}}}, {"retry", {{"delay", "1.5"}, {"limit", "2"}}}});
  EnterWith(R"({"activity_data": {"id": "41234"}})");

  auto waited = StepUntil([&] { return !Popups.empty(); }) * Frame;
  // A limit of 2 allows two retries after the first attempt, each 1.5 seconds later, which makes
  // three manifest requests.
  EXPECT_NEAR(waited.count(), 0.8 + 2 * 1.5, 0.3);
  EXPECT_EQ(RequestsFor("/cdn/Game/41234/manifest.json").size(), 3u);
  EXPECT_THAT(RequestsFor("/legacy/error"), IsEmpty());
  // The error report goes to the root URL from the answer, not to the server that gave it.
  EXPECT_EQ(second.Requests().at(0).Path, "/legacy/error");
  TakeErrors();

  auto first = Server.Requests().at(0);
  EXPECT_EQ(first.Path, Enumeration);
  EXPECT_EQ(first.Form.Find("device_id"), The<Device>().Id());
  for (auto [header, value] : {std::pair("User-Agent", "mock user agent"),
                               {"keldra-client-application", "keldra_reading"},
                               {"keldra-client-version", "1.0.0"},
                               {"keldra-client-platform", "android"}})
    EXPECT_EQ(first.Headers.Find(header), value);
}

TEST_F(AppSetup, TheRetryPolicyIsTakenAsFarAsItCanBeRead) {
  // Numbers may come as strings. A limit alone is taken and leaves the delay at -1, and a delay
  // that is no number becomes 0. With an empty policy 6 and 3 stay, as they do when api_domains
  // cannot be read, even though the limit beside it could be.
  std::tuple<std::string, float, int> cases[] = {
      {R"({"retry": {"limit": "5"}})", -1, 5},
      {R"({"retry": {"delay": "soon", "limit": 2}})", 0, 2},
      {R"({"retry": {}})", 6, 3},
      {R"({"retry": {"limit": "5"}, "api_domains": {"api_root_url": "nowhere"}})", 6, 3},
      {R"({"retry": {"limit": "5"}, "api_domains": {}})", 6, 3}};
  for (auto& [answer, delay, limit] : cases) {
    AnswerEnumeration(ParseJson(answer));
    Play();
    EXPECT_EQ(Legacy<IApiRetryRequestHelper>()->TimeOutDuration().count(), delay) << answer;
    EXPECT_EQ(Legacy<IApiRetryRequestHelper>()->MaxAttempts(), limit) << answer;
    // Ends this activity, so that the next round enters afresh and gets its own answer.
    DropActivity();
    Step();
  }
}

TEST_F(AppSetup, WhateverComesBeforeTheLaunchEndsAtTheWayBack) {
  EnterWith("");
  ExpectWayBackFrom("we can't found a Data");
  // An id of blanks counts as none.
  EnterWith(R"({"activity_data": {"id": " "}})");
  ExpectWayBackFrom("No game CID to load found");

  // From here on each failure strikes earlier in the start than the one before: loading the game,
  // the enumeration, the connection. The faults already set can therefore stay in place.
  Settings()->LegacyContentURL = "games";
  Enter();
  ExpectWayBackFrom("Game load failed with exception: ");
  Server.Serve(Enumeration, {.Status = 503});
  Enter();
  ExpectWayBackFrom("Resources Enumerate failed");
  Settings()->ServerURL = "";
  Enter();
  ExpectWayBackFrom("Server Connection Failed: ");
}

TEST_F(AppSetup, ReportsNameTheProductsDomainInPlaceOfASharedHost) {
  for (auto [host, domain] : {std::pair("www.api.maths.example.org", "reading.example.org"),
                              {"www.school.example.org", "school.example.org"}}) {
    Settings()->ServerURL = Format("none://{0}", host);  // which no request reaches
    Enter();
    Step();
    // Built before the way back is taken, because nothing of the app survives that.
    auto packet = Legacy<Analytics::AnalyticsService>()->CreatePayloadWithEvents({}, {});
    EXPECT_EQ(packet->Domain, domain);
    // The full host is still reported beside the shortened or replaced domain.
    EXPECT_EQ(packet->HostName, host);
    ExpectWayBackFrom("Server Connection Failed: ");
  }
}

TEST_F(AppSetup, AGameHasServicesOfItsOwnAndPlaysThroughTheAppsMixer) {
  Play();
  auto& game = GameContainer();
  // The game has its own audio service but shares the app's back button service, and its look-at
  // factories are separate for each category.
  EXPECT_NE(game.Resolve<IGameAudioService>().Get(), Legacy<IGameAudioService>().Get());
  EXPECT_EQ(game.Resolve<IBackButtonService>().Get(), Legacy<IBackButtonService>().Get());
  EXPECT_NE(game.ResolveWithCategory<ILookAtTargetFactory>("Tile").Get(),
            game.ResolveWithCategory<ILookAtTargetFactory>("Voxling").Get());

  auto name = "AudioMixer-VoiceOver";
  auto item = Make<Sdk::RuntimeContentItemPayload>(name, name, "AudioMixers");
  auto voices = game.Resolve<Sdk::IContentFactory>()->Load<Mixer>(item)->Value();
  Legacy<Audio::IVolumeService>()->SetVolume(GameAudioOutputChannel::VoiceOver, -20);
  // -20 decibels are a factor of 10^(-20/20) = 0.1. The volume is set through the app's service
  // and read from the mixer that the game loaded, so both must be the same mixer.
  EXPECT_NEAR(voices->FindGroup("Master").Gain(), 0.1, 0.001);

  // Drops what was logged so far, so that only the message about the unknown channel is compared.
  TakeLog();
  EXPECT_EQ(Legacy<Audio::IVolumeService>()->GetVolume(GameAudioOutputChannel(12)), 0);
  EXPECT_THAT(TakeLog(), ElementsAre("Could not find parameter 12Volume for channel 12"));
}

TEST_F(AppSetup, RaysHitTriggersUntilTheAppExits) {
  Play();
  Spawn(R"({"name": "Zone", "position": [0, 0, 5], "components": [{"type": "Host.BoxCollider"}]})");
  // The ray along +z meets the box at z = 5, which as a trigger is hit only while the app's
  // physics setting holds; Exit has to put it back.
  Find<Collider>("Zone")->IsTrigger = true;
  Ray ahead{Vector3(0), Vector3(0, 0, 1)};
  EXPECT_TRUE(The<Physics>().Cast(ahead));
  Legacy<IAppSetup>()->Exit();
  EXPECT_FALSE(The<Physics>().Cast(ahead));
}

TEST_F(AppSetup, OnlySmallAndroidDevicesGetTheSmallVideos) {
  // 2500 is the last size that counts as small. The third case has less memory but another
  // platform, so both conditions are needed.
  for (auto [platform, megabytes, suffix] : {std::tuple(Host::Platform::Android, 2500, ""),
                                             {Host::Platform::Android, 2501, "_HD"},
                                             {Host::Platform::Linux, 1000, "_HD"}}) {
    The<Device>().Platform = platform;
    The<Device>().MemoryInMegabytes = megabytes;
    EXPECT_EQ(Make<IQualitySettings>()->GetVideoQualitySuffix(), suffix);
  }
}

}  // namespace
