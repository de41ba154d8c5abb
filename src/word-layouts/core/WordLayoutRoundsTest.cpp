#include "content/ActivityContent.h"
#include "host/physics/ColliderRaycaster.h"
#include "host/pointers/Pointers.h"
#include "host/sound/AudioSource.h"
#include "host/ui/RectTransform.h"
#include "templates/testing/TemplateTest.h"
#include "word-layouts/core/WordLayoutsRoundView.h"

namespace {

using namespace Host;
using namespace Host::Testing;
using namespace Ombrel::Templates;
using namespace testing;
using Ombrel::Testing::ScriptedWorkspace;
using Ombrel::WordLayouts::WordLayoutsRoundView;

constexpr auto Usual = "WordLayoutsRound", General = "GeneralWordAndSyllableRound";

struct WordLayoutRounds : Ombrel::Testing::TemplateTest {
  WordLayoutRounds() { Ombrel::AddSharedContent({"word-layouts"}); }

  // Up to the workspace's end.
  Lines StoryOfAnswer(bool isCorrect) {
    TakeStory();
    Answer(isCorrect);
    Lines story = TakeStory();
    story.erase(std::find(story.begin(), story.end(), "deinit"), story.end());
    return story;
  }
};

TEST_F(WordLayoutRounds, ThreeRoundsOfTwoTypesArePlayedReportedAndTidiedUp) {
  Json settings = Settings({Round(Usual), Round(Usual), Round(General)});
  settings["ActivityTemplateAddressableKey"] = "WordLayoutsActivityController";
  PlayWith(settings);
  auto music = Find<AudioSource>("node_background_music");
  auto toy = Find("Toy(Clone)");
  EXPECT_TRUE(music->IsPlaying());
  EXPECT_FALSE(The<Pointers>().IsMultiTouchEnabled);

  std::set<int> controllers;
  for (bool isCorrect : {false, true, /**/ true, /**/ false, false, false}) {
    controllers.insert(Shown<RoundControllerBase>()->InstanceId());
    EXPECT_EQ(bool(toy), controllers.size() == 1);
    Answer(isCorrect);
  }
  StepFor(1s);

  EXPECT_THAT(controllers, SizeIs(2));
  EXPECT_THAT(Scores(), ElementsAre(Pair(0, 0), Pair(1, 1), Pair(0, 1), Pair(0, 0), Pair(1, 0), Pair(2, 0)));
  EXPECT_EQ(Reports("activity.start").at(0)["activity_id"], "5000000123");
  EXPECT_THAT(Reports("activity.complete"), SizeIs(1));
  EXPECT_EQ(Ends, 1);
  EXPECT_FALSE(music->IsPlaying());
  EXPECT_TRUE(The<Pointers>().IsMultiTouchEnabled);
  EXPECT_THAT(TakeLog(LogLevel::Warning), IsEmpty());
}

TEST_F(WordLayoutRounds, TheUsualRoundReleasesInputAroundItsSteps) {
  Play({Round(Usual), Round(Usual)});
  EXPECT_TRUE(Shown<ScriptedWorkspace>()->Owner().Parent()->Get<WordLayoutsRoundView>());
  EXPECT_THAT(StoryOfAnswer(false), ElementsAre("block", "judge", "block", "highlight wrong", "release", "block",
                                                "wrong 1", "release", "release", "reset"));
  EXPECT_FALSE(SubmitButton()->IsActive());
  EXPECT_THAT(StoryOfAnswer(false), IsSupersetOf({"wrong 2", "reset"}));
  EXPECT_THAT(StoryOfAnswer(false), AllOf(Contains("wrong 3"), Not(Contains("reset"))));
  EXPECT_THAT(StoryOfAnswer(true), ElementsAre("block", "judge", "release", "highlight right", "right", "release"));
}

TEST_F(WordLayoutRounds, AChildWhoPlaysOnDuringThePraiseCanNotSubmitAgain) {
  Play({Round(Usual, "ScriptedWorkspace", R"({"Takes": 1})"), Round(Usual), Round(Usual)});
  auto workspace = Shown<ScriptedWorkspace>();
  workspace->SetAnswer(true);
  workspace->SetAnswer(std::nullopt);
  EXPECT_FALSE(SubmitButton()->IsActive());
  workspace->SetAnswer(true);
  Submit();

  workspace->SetAnswer(true);
  EXPECT_FALSE(SubmitButton()->IsActive());
  SubmitButton()->Get<ButtonView>()->OnSubmit().Raise(SubmitButton()->Get<ButtonView>(), nullptr);
  StepFor(8s);
  EXPECT_THAT(Scores(), SizeIs(1));
  EXPECT_THAT(Reports("activity.round.start"), SizeIs(2));
}

TEST_F(WordLayoutRounds, TheGeneralRoundBlocksThroughoutAndKeepsARaycasterWhileItLasts) {
  Play({Round(General), Round(General, "ScriptedWorkspace", R"({"Takes": 1})"), Round(Usual)});
  EXPECT_THAT(StoryOfAnswer(true), ElementsAre("block", "judge", "block", "highlight right", "right"));
  EXPECT_THAT(Ear.Take(), Contains("SFXAnswerSubmission"));
  EXPECT_EQ(Shown<ColliderRaycaster>()->Owner().Parent()->Name(), "Activity3DPerspective");

  Shown<ScriptedWorkspace>()->SetAnswer(false);
  TakeStory();
  Submit();
  EXPECT_NEAR(StepUntil([&] { return IsUsable(ReplayButton()); }), 3 * 60, 3);  // the reset is awaited, no pause added
  EXPECT_THAT(TakeStory(), ElementsAre("block", "judge", "block", "highlight wrong", "wrong 1", "release", "reset"));

  Answer(true);
  EXPECT_FALSE(Shown<ColliderRaycaster>());
}

TEST_F(WordLayoutRounds, TheViewStretchesWhatItIsGivenOverItsPlace) {
  Play({Round(Usual)});
  auto view = Shown<WordLayoutsRoundView>();
  auto prompt = Spawn(R"({"scale": 3, "components": [{"type": "Host.RectTransform", "size": [10, 10]}]})");
  view->ParentPrompt(prompt);
  view->ParentPrompt(nullptr);
  EXPECT_EQ(prompt->Get<RectTransform>()->WorldCorners(), view->Owner().Get<RectTransform>()->WorldCorners());

  view->DestroyParentedWorkspacePrompt();
  EXPECT_TRUE(prompt);
  view->DestroyParentedPrompt();
  EXPECT_FALSE(prompt);
}

}  // namespace
