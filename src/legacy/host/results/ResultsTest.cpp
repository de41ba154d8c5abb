/*
 * Plays the results screen from a running game against a test server and checks what is heard,
 * seen and logged. The helpers publish the screen's bundle, ask for the screen and award stars;
 * awarding before or after asking gives the two orders in which the controller can learn the
 * results. Time moves just by the steps that a test takes, so the durations follow from the delays
 * in the controller's routines.
 */
#include "content/ActivityContent.h"
#include "host/assets/Bundle.h"
#include "host/testing/Ear.h"
#include "host/testing/Finger.h"
#include "host/testing/Pictures.h"
#include "legacy/host/launch/FeatureInvocationFacade.h"
#include "legacy/host/results/ResultSceneFeatureHandler.h"
#include "legacy/host/testing/PondGame.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Keldra::Reading;
using namespace Activities::Payloads;
using Promises::V1::Core::PromiseState;
using testing::Contains;
using testing::ElementsAre;
using testing::StartsWith;

namespace {

// The results screen on the content network, asked for from a running game.
class ResultsTest : public Ombrel::Testing::PondTest {
 protected:
  // Publishes the box picture and starts the game, then throws away the log and the sounds so far,
  // so that tests see just their own.
  ResultsTest() {
    Publish("GameAssets/Textures", "pond", R"(<svg xmlns="http://www.w3.org/2000/svg" width="90" height="90">
      <path fill="#AADDFF" d="M0 0h90v90H0z"/><circle cx="45" cy="45" r="26" fill="#55BB55"/></svg>)");
    Play();
    TakeLog();
    Ear.Take();
  }

  // The manifest lies under the path, but the file itself lies right under /cdn/. The key "pond"
  // gives "pond.file", listed with its checksum.
  void Publish(const std::string& path, const std::string& key, std::string bytes) {
    Json manifest{{"assets", {{key, key + ".file"}}},
                  {"crc", {{key + ".file", std::to_string(Bundle::Checksum(bytes))}}}};
    Server.Serve("/cdn/" + path + "/manifest.json", {JsonText(manifest)});
    Server.Serve("/cdn/" + key + ".file", {std::move(bytes)});
  }
  void PublishScreen() {
    std::map<std::string, Files::Path> files;
    // Of the parcels whose names begin with "shared.words", just those ending in "tables" go in. A
    // path found in two parcels is packed once, from the later one.
    for (auto& [name, parcel] : ActivityContent::OfSubjects({"legacy/results"}).AllParcels())
      if (!name.starts_with("shared.words") || name.ends_with("tables"))
        for (auto& entry : parcel.Entries) files[entry.Path] = entry.Folder / entry.Path;
    Publish("ResultsScene/v1", "Results-Scene-Assets", Bundle::Pack(files));
  }

  IPromise<> Ask(std::string_view activity = R"({"image": "pond", "hub_icon": "Game"})") {
    auto json = Legacy<JsonServices::V1::Interfaces::IJsonService>();
    auto start = json->Deserialize<ReadingActivityStartResponse<>>(Format(R"({{"activity_data": {0}}})", activity));
    auto asked = Legacy<Features::IFeatureInvocationFacade>()->LoadResultsScene(start);
    // Steps until the promise is settled, whether it resolved or failed; the tests look at its
    // state.
    StepUntil([&] { return asked->State() != PromiseState::Pending; });
    return asked;
  }
  // Before Ask, the results are already known when the screen is set up; after it, they reach a
  // screen that waits.
  void Award(int stars, int tickets = 0) {
    auto end = Make<ReadingActivityEndResponse>();
    end->AdaptiveScoringResults = Make<AdaptiveScoringResultsPayload>("77", tickets, stars);
    Legacy<IReadingTransitionService>()->GameEndComplete(nullptr, end);
  }
  int FilledStars() {
    // The second child of a place is the filled star, as in StarView.
    return std::ranges::count_if(Find("Stars")->Children(), [](auto& star) { return star->Child(1)->IsActive(); });
  }

  Host::Testing::Ear Ear;
};

TEST_F(ResultsTest, TheDrumRollsUntilTheStarsAreKnownAndTheChildGoesOnOnce) {
  PublishScreen();
  ASSERT_EQ(Ask()->State(), PromiseState::Resolved);
  // Long enough for the drum to roll, and with no results the timeline holds there: no star, cheer
  // or crash is heard.
  StepFor(8s);
  EXPECT_THAT(Ear.Take(), ElementsAre("RS_BoxFall", "RS_LookUp", "RS_DrumRoll"));
  EXPECT_TRUE(Find("GameBox")->IsActive());
  EXPECT_FALSE(Find("BookBox")->IsActive());
  EXPECT_EQ(Find<Animator>("Bear/GameVoxling_Bear/Rig")->State().Name(), "LookUp");
  Host::Testing::SavePicture("Results-waiting");

  Award(3, 25);
  // The cheer and the crash come 2 s after the results, since the timeline was already holding.
  StepFor(4.2s);
  EXPECT_THAT(Ear.Take(), ElementsAre("KeldraWrapUp_SFXStar1", "KeldraWrapUp_SFXStar2", "KeldraWrapUp_SFXStar3",
                                      "RS_Cheer3", "RS_Crash", "RS_GoodJob"));
  EXPECT_FALSE(Find<AudioSource>("DrumRoll")->IsPlaying());
  EXPECT_EQ(FilledStars(), 3);
  EXPECT_EQ(Find<Label>("TicketValue")->Text(), "25");
  EXPECT_GT(Find<ParticleEffect>("Confetti_VFX/Confetti")->ParticleCount(), 150);
  Host::Testing::SavePicture("Results");

  auto cheer = Find<AudioSource>("VoxlingReaction_3Stars");
  // Now 11.2 s have passed since the award. The cheer began at 2 s and its fade ran from 10 s to
  // 11 s, so the volume has reached 0.25.
  StepFor(7s);
  EXPECT_FLOAT_EQ(cheer->Volume(), 0.25f);
  // Cleared so that the single "show" below comes from leaving the screen.
  LoadingSteps.clear();
  Host::Testing::Finger finger(*this);
  finger.Tap(Find("ContinueButton"));
  // The second tap must not close the screen again, hence one "show" and not two.
  finger.Tap(Find("ContinueButton"));
  StepFor(0.5s);
  EXPECT_EQ(cheer->Volume(), 0);
  EXPECT_THAT(LoadingSteps, ElementsAre("show"));
  EXPECT_EQ(TakeLog(LogLevel::Warning), Lines{});
}

// Each screen comes from the same bundle, and must find the tracks that the one before has silenced.
TEST_F(ResultsTest, StarsThatAreKnownBeforehandChooseTheSoundsWithoutAPause) {
  PublishScreen();
  const std::string star = "KeldraWrapUp_SFXStar";
  // Three stars come right after one star, whose screen has silenced the second and third star
  // sounds; they must be heard again.
  for (auto& [stars, heard] : std::vector<std::pair<int, Lines>>{
           {1, {star + "1", "RS_Cheer1", "RS_Crash", "RS_KeepPracticing"}},
           {3, {star + "1", star + "2", star + "3", "RS_Cheer3", "RS_Crash", "RS_GoodJob"}},
           {2, {star + "1", star + "2", "RS_Cheer2", "RS_Crash", "RS_KeepPracticing"}}}) {
    // Awarded before asking, so the timeline doesn't hold at the drum roll.
    Award(stars);
    Ask(R"({"image": "pond", "hub_icon": "Book"})");
    StepUntil([&] { return Ear.Heard("RS_DrumRoll"); });
    Ear.Take();
    // Covers the 2 s between the reveal point and the cheer.
    StepFor(3s);
    EXPECT_EQ(Ear.Take(), heard);
    EXPECT_EQ(FilledStars(), stars);
    EXPECT_TRUE(Find("BookBox")->IsActive());
    EXPECT_EQ(Find<Animator>("Bear/GameVoxling_Bear/Rig")->Float("StarCount"), stars - 1);
    // The bear has an odd place in the list of animators, hence 1.
    EXPECT_EQ(Find<Animator>("Bear/GameVoxling_Bear/Rig")->Float("Version"), 1);
    // The stars' grandparent is the root of the screen. Destroying it keeps the next round from
    // finding the old objects.
    Find("Stars")->Parent()->Parent()->DestroyNow();
  }
}

TEST_F(ResultsTest, WithoutItsPictureOrItsActivityTheScreenGoesOnWithoutABox) {
  PublishScreen();
  Award(1);
  // No picture named "lake" is published, so the download fails while the celebration goes on.
  Ask(R"({"image": "lake", "hub_icon": "Game"})");
  StepUntil([&] { return Ear.Heard("RS_Crash"); });
  EXPECT_THAT(TakeErrors(), Contains(StartsWith("ActivityImage failed to load. Exception: ")));
  EXPECT_FALSE(Find("GameBox")->IsActive());

  Find("Stars")->Parent()->Parent()->DestroyNow();
  Ear.Take();
  // Without activity data no box is chosen, so its falling sound must stay away. The earlier award
  // still counts.
  Ask("null");
  StepUntil([&] { return Ear.Heard("RS_Crash"); });
  EXPECT_FALSE(Ear.Heard("RS_BoxFall"));
}

TEST_F(ResultsTest, ABundleThatIsMissingOrEmptyEndsAtTheErrorPopup) {
  // Nothing has been published, so loading fails before the scene changes. The handler and its
  // caller each log an error.
  EXPECT_EQ(Ask()->State(), PromiseState::Failed);
  auto errors = TakeErrors();
  EXPECT_THAT(errors, Contains(StartsWith("Results Screen failed to load: ")));
  EXPECT_THAT(errors, Contains(StartsWith("Failed to load feature: ")));
  EXPECT_EQ(Legacy<SceneServices::ISceneService>()->CurrentSceneName(), "ReadingGame");
  EXPECT_TRUE(Legacy<IActivityErrorScreenService>()->IsActive());

  // This bundle loads but lacks the screen's assets. The scene opens and the promise resolves,
  // then building fails, which leaves the handler's message alone in the log.
  Publish("ResultsScene/v1", "Results-Scene-Assets", Bundle::PackContents({{"Nothing.json", "{}"}}));
  EXPECT_EQ(Ask()->State(), PromiseState::Resolved);
  EXPECT_THAT(TakeErrors(), ElementsAre(StartsWith("Results Screen failed to load: ")));
}

}  // namespace
