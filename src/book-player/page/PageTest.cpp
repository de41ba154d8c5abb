/*
 * Plays small books, written as JSON, against a stepped clock and checks what a child would see,
 * hear and be able to tap. Typically a test opens its pages with `Read`, moves time on with the
 * stepping helpers, and compares sounds, lit words and progress with times worked out from the
 * clips' lengths. The fixtures for pop-overs, teaching moments and quick navigation build their
 * own book on the same base. Sounds, errors and reports are taken as they are checked, so what a
 * test takes early decides what a later check sees.
 */
#include "book-player/features/navigation/QuickNavButton.h"
#include "book-player/features/teaching/WebFormLinkerData.h"
#include "book-player/features/text/TextBox.h"
#include "book-player/testing/BookTest.h"
#include "host/frame/Application.h"
#include "host/video/VideoSource.h"
#include "host/window/Screen.h"

namespace Ombrel::TemplatesBookPlayer {
namespace {

using namespace Host;
using testing::ElementsAre, testing::IsEmpty, testing::Not;

constexpr auto Repeat = R"({"name": "Repeat", "template": "BookPageRepeat"})";
// Counts 8 seconds and has the 2-second clip as its prompt; the timer tests add their expected
// times up from these two numbers.
constexpr auto EightSeconds =
    R"({"template": "BookTimer", "components": [{"type": "@PageTimer", "_startTime": 8, "_audioClip": "two"}]})";

struct PageTest : Ombrel::Testing::BookTest {
  PageTest() {
    // The lengths matter as much as the names, since expected times below are sums of them.
    AddClip("two", 2s);
    AddClip("three", 3s);
    AddClip("WordSlow_cat", 1s);
  }

  // From the first page's start.
  void Read(const std::vector<std::string>& pages) {
    // Hides the base's `Read` in order to note the frame time once the pages are open; `Now` and
    // `StepTo` count from there.
    BookTest::Read(pages);
    _start = The<Frames>().Time();
  }
  double Now() const { return (The<Frames>().Time() - _start).count(); }
  // Takes a point in time, not a span: after `StepTo(1.15)`, `StepTo(1.35)` steps 0.2 s. The times
  // given within a test must therefore rise.
  void StepTo(double seconds) { StepFor(Duration(seconds - Now())); }
  double When(const std::function<bool()>& condition) {
    StepUntil(condition);
    return Now();
  }

  std::vector<bool> Lit(const std::string& line) {
    // A highlight counts as lit at any alpha above 0, so a word that is still fading is reported
    // as lit.
    std::vector<bool> lit;
    for (auto& highlight : Find(line)->GetAllBelow<ReadingHighlight>())
      lit.push_back(highlight->Image()->Color().A > 0);
    return lit;
  }
  Lines Errors() { return TakeLog(LogLevel::Error); }

  // A 3-second box of three words and a 2-second box of one. The third word's start, 0.9, is
  // earlier than the second's, 1.2, which puts the order of lighting to the test.
  const std::string TwoLines =
      Joined({Line("One", "three", "A fat cat.", {0, 1.2, 0.9}, {"cat"}), Line("Two", "two", "Yes", {0})});

 private:
  Duration _start{};
};

// Reading

TEST_F(PageTest, APageReadsItsBoxesInTurnAndLightsEachWord) {
  Read({TwoLines, Finish});
  StepTo(0.15);
  EXPECT_THAT(Lit("One"), ElementsAre(true, false, false));
  // At 1.15 s the third word's 0.9 has passed, yet it is dark because the second still waits for
  // 1.2. By 1.35 both are lit.
  StepTo(1.15);
  EXPECT_THAT(Lit("One"), ElementsAre(true, false, false));
  StepTo(1.35);
  EXPECT_THAT(Lit("One"), ElementsAre(true, true, true));

  // A box takes its clip plus about a second: 3 + 1 starts the second at 4, and 4 + 2 + 1 finishes
  // the page at 7. Shortly before that, near 6.45, the first box's words begin to fade.
  EXPECT_NEAR(When([&] { return Ear.Heard("two"); }), 4.0, 0.12);
  EXPECT_FALSE(CanTap("Word_cat"));
  auto first = Find("One")->GetBelow<ReadingHighlight>()->Image();
  EXPECT_NEAR(When([&] { return first->Color().A < 1; }), 6.45, 0.15);
  EXPECT_NEAR(When([&] { return Progress().HasFinishedAll; }), 7.0, 0.15);

  // The word is locked while its 1-second clip plays: it is lit alone after 0.7 s, can be tapped
  // again after 1.1 s, and is dark by 1.7 s.
  Tap("Word_cat");
  StepUntil([&] { return Ear.Heard("WordSlow_cat"); });
  EXPECT_FALSE(CanTap("Word_cat"));
  StepFor(0.7s);
  EXPECT_THAT(Lit("One"), ElementsAre(false, false, true));
  StepFor(0.4s);
  EXPECT_TRUE(CanTap("Word_cat"));
  StepFor(0.6s);
  EXPECT_THAT(Lit("One"), ElementsAre(false, false, false));
}

TEST_F(PageTest, ACancelledReadingFallsSilentAndCountsForNothing) {
  Read({TwoLines, Finish});
  StepTo(1.5);
  // Drops the sounds so far, so that the take at the end sees only what came after the cancel.
  Ear.Take();
  CurrentPage()->Cancel();
  StepFor(0.6s);
  EXPECT_THAT(Lit("One"), ElementsAre(false, false, false));
  // Left alone, this reading would finish about 7 s in. The wait goes well past that, so a sound
  // or a mark of progress that was merely late would be caught too.
  StepFor(10s);
  EXPECT_THAT(Ear.Take(), IsEmpty());
  EXPECT_FALSE(Progress().HasFinishedReading || Progress().HasFinishedAll);
}

TEST_F(PageTest, AFinishedPageIsReadAgainOnlyOnRequest) {
  // This button repeats just the one box that its path leads to.
  auto again = R"({"name": "Again", "template": "BookLineRepeat", "components": [
    {"type": "Host.RectTransform", "position": [0, 0]}, {"type": "@FeatureRepeatButton", "_pageFeature": "../Two"}]})";
  Read({Joined({TwoLines, Repeat, again}), Finish});
  Turn();
  Turn("PreviousPage");
  Ear.Take();
  // Coming back to a page that has been read starts nothing, whereas a first reading lights its
  // first word within 0.15 s.
  StepFor(2s);
  EXPECT_THAT(Ear.Take(), IsEmpty());

  Tap("Repeat");
  // While the whole page is repeated, the button for the single box is out of sight. The takes
  // tell the two repeats apart: `three` and `two` for the page, `two` alone for the box.
  StepFor(1s);
  EXPECT_EQ(AlphaOf("Again"), 0);
  StepUntil([&] { return CanTap("Again"); });
  EXPECT_THAT(Ear.Take(), ElementsAre("three", "two"));
  Tap("Again");
  StepUntil([&] { return CanTap("Repeat"); });
  EXPECT_THAT(Ear.Take(), ElementsAre("two"));
  EXPECT_THAT(Lit("Two"), ElementsAre(false));
}

TEST_F(PageTest, MissingSoundsHoldNothingUp) {
  // No sound is at hand for any of these parts: `lost` is not among the clips added above, and the
  // label and the think-aloud name none here. The taps must still lead to the end of the page.
  Read({Joined({Line("One", "lost"), R"({"name": "Label", "template": "BookLabel"})",
                R"({"template": "BookAudioThinkAloud"})", Finish})});
  Tap("Label/Tag");
  StepFor(0.5s);
  EXPECT_FALSE(CanTap("Finish"));  // not before the page is complete
  Tap("Think");
  Tap("Finish");
  EXPECT_FALSE(Find("Bubble")->LocalScale().x > 0);
  EXPECT_EQ(Errors().size(), 4u);
}

TEST_F(PageTest, TheReadingGoesOnWithoutAFeatureThatFails) {
  Read({TwoLines, Finish});
  // Starting the box raises this event, so the exception strikes in the middle of the reading. The
  // page must log it once, with its text, and still unlock the word and the arrow.
  Find<TextBox>("Two")->OnStarted.Add([](Ref<PageFeature>) { throw Exception("Torn"); });
  StepUntil([&] { return CanTap("Word_cat") && CanTap("NextPage"); });
  EXPECT_THAT(Errors(),
              ElementsAre(testing::AllOf(testing::StartsWith("The page goes on without"), testing::HasSubstr("Torn"))));
}

TEST_F(PageTest, OnlyAPersistentPageKeepsItsContentWhenItIsLeft) {
  Read({"", Finish});
  // Set on the first page alone, so that the second shows what happens by default.
  Progress().ShouldPersist = true;
  auto kept = CurrentPage()->Content();
  Turn();
  auto dropped = CurrentPage()->Content();
  Turn("PreviousPage");
  Step(2);
  // The first page must come back with the very same content object, not an equal one, while the
  // reference to the second page's content must have gone empty.
  EXPECT_TRUE(kept && CurrentPage()->Content() == kept);
  EXPECT_FALSE(dropped);
}

TEST_F(PageTest, ABoxLightsAnySpanForALookBack) {
  Read({TwoLines});
  auto box = Find<TextBox>("Two");
  EXPECT_EQ(box->TextBoxId(), 1);
  auto lit = Find<TextBox>("One")->CreateHighlight("fat cat");
  // Two neighbouring words asked for together give one highlight, named after the whole span.
  ASSERT_EQ(lit.size(), 1u);
  EXPECT_EQ(lit[0]->Owner().Name(), "fat cat");
  EXPECT_EQ(lit[0]->Image()->Color().A, 1);
  EXPECT_THAT(box->CreateHighlight("dog"), IsEmpty());
  EXPECT_THAT(Errors(), ElementsAre("Failed to find \"dog\" in textbox Two with id 1"));
}

// The timer

TEST_F(PageTest, TheTimerRefusesAnEarlyTurnAndWaitsForItsPrompt) {
  Read({Joined({Repeat, EightSeconds}), Finish});
  // The early tap at 3 s is answered with the prompt instead of a turn, and both buttons are out
  // of sight while it plays. The 2-second clip is over well before 6, when the repeat is back.
  StepTo(3);
  Tap("NextPage");
  StepTo(4);
  EXPECT_THAT(Ear.Take(), ElementsAre("two"));
  EXPECT_EQ(AlphaOf("Repeat") + AlphaOf("NextPage"), 0);
  StepTo(6);
  EXPECT_TRUE(CanTap("Repeat"));
  // A swipe is refused as well, but in silence: three seconds later nothing has been heard and the
  // page is the same.
  Swipe(-400);
  StepTo(9);
  EXPECT_THAT(Ear.Take(), IsEmpty());
  EXPECT_EQ(PageId(), 0);
  // The 8 seconds of the countdown and the 2 of the prompt add up to 10.
  EXPECT_NEAR(When([&] { return Progress().HasFinishedAll; }), 10, 0.12);
  Turn();
}

TEST_F(PageTest, TheNextLineWaitsForTheTimersPrompt) {
  AddClip("last", 1s);
  Read({Joined({Line("One", "three"), Line("Two", "last"), Repeat, EightSeconds}), Finish});
  StepTo(1);
  Tap("NextPage");
  // The line is held back by the prompt: `last` may start only when the 2-second clip is over,
  // hence `prompt + 2`.
  double prompt = When([&] { return Ear.Heard("two"); });
  EXPECT_NEAR(When([&] { return Ear.Heard("last"); }), prompt + 2, 0.2);
  StepUntil([&] { return Progress().HasFinishedAll; });
}

TEST_F(PageTest, ARepeatSetsTheOneCountdownBackAndTheBackgroundHoldsIt) {
  Read({Joined({Repeat, EightSeconds}), Finish});
  StepTo(3);
  Tap("Repeat");
  The<Application>().SetPaused(true);
  // One frame of 60 s in the background. Were it counted, `Now` would already be past 63. Instead
  // the countdown, set back at 3 s, ends near 3 + 8 = 11.
  Step(1, 60s);
  The<Application>().SetPaused(false);
  EXPECT_NEAR(When([&] { return Progress().HasFinishedAll; }), 11.2, 0.3);
}

TEST_F(PageTest, ATimedPageThatIsLeftWhileItIsReadAgainDoesNotCountAsRead) {
  Read({"", Joined({Line("One", "three"), Repeat, EightSeconds}), Finish});
  Turn();
  // Fetched while the timed page is the current one, so that its progress can still be checked
  // after the turn.
  auto& timed = Progress();
  Tap("Repeat");
  // Half a second is far short of both the 3-second line and the 8-second timer, so the page is
  // left with its repeat unfinished.
  StepFor(0.5s);
  Ear.Take();
  Turn("PreviousPage");
  StepFor(1s);
  EXPECT_THAT(Ear.Take(), Not(testing::Contains("Book_PageDone")));
  EXPECT_FALSE(timed.HasFinishedReading || timed.HasFinishedAll);
}

TEST_F(PageTest, NothingOfARepeatOutlivesItsPage) {
  Read({Joined({Repeat, EightSeconds}), Finish});
  StepTo(3);
  // Starts the repeat three times over, then replaces the scene while the last may be under way.
  // There is no expectation to meet: the second that follows must simply run without a failure.
  for (int i = 0; i < 3; ++i) {
    Tap("Repeat");
    StepFor(0.3s);
  }
  OpenScene("{}");
  StepFor(1s);
}

// Pop-overs

struct PopOverTest : PageTest {
  // Opening the book here gives each pop-over test the same start, with the word ready to be
  // tapped.
  PopOverTest() {
    Read({Joined({Line("One", "two", "A gust", {0, 1}), R"({"template": "BookVocabulary", "children": [
      {"name": "NewWord", "components": [{"type": "@OverText", "_textBox": "/One", "_text": "gust"}]},
      {"name": "PopOver", "components": [{"type": "@VocabPopOverContent", "_audioClip": "three"}]}]})"}),
          "", Finish});
    StepUntil([&] { return CanTap("NewWord"); });
  }
  // Read from the card's scale, so a card that is still shrinking counts as open.
  bool IsOpen() { return Find("PopOver/Card")->LocalScale().x > 0; }
};

TEST_F(PopOverTest, ItClosesWithItsSoundUnlessItIsHeld) {
  // The clip lasts 3 s, so the card is up at 3 and gone by 4. The page can't be turned in the
  // meantime.
  Tap("NewWord");
  StepFor(3s);
  EXPECT_TRUE(IsOpen());
  EXPECT_FALSE(CanTap("NextPage"));
  StepFor(1s);
  EXPECT_FALSE(IsOpen());
  EXPECT_TRUE(CanTap("NextPage"));

  Tap("NewWord");
  StepFor(1s);
  // The finger goes down 1 s in and stays for 5 more, which is well past the end of the 3-second
  // clip, and the card must stay with it.
  Child.Press(Find("PopOver/Card"));
  StepFor(5s);
  EXPECT_TRUE(IsOpen());
  Child.Release();
  Tap("NewWord");
  StepFor(0.5s);
  // A tap on the dimming closes the card within a second of its opening, long before its sound
  // would.
  Child.Tap(Find("PopOver/Dimming"));
  StepFor(0.4s);
  EXPECT_FALSE(IsOpen());
}

TEST_F(PopOverTest, ItsLateEndDoesNotOpenASecondTurn) {
  Tap("NextPage");
  // The swipe comes while the first turn still keeps the arrow locked. The book has a third page,
  // so a second turn would show as page 2.
  StepFor(0.38s);
  EXPECT_FALSE(CanTap("NextPage"));
  Swipe(-400);
  StepFor(2s);
  EXPECT_EQ(PageId(), 1);
  EXPECT_EQ(Find<RectTransform>("Row")->AnchoredPosition().x, -1816);
}

// Reminders

TEST_F(PageTest, AButtonSaysAgainAndAgainWhatItIsForWhileNobodySpeaksOrTouches) {
  Read({Line("One", "three"), R"({"template": "BookAudioThinkAloud", "components": [
    {"type": "@AudioThinkAloud", "_audioClipA": "two", "_audioClipB": "three"}]})",
        Finish});
  StepUntil([&] { return CanTap("NextPage"); });
  // The reminder doesn't come together with the arrow, but within the 2 s that follow.
  EXPECT_FALSE(Ear.Heard("Book_TurnThePage"));
  StepFor(2s);
  EXPECT_TRUE(Ear.Heard("Book_TurnThePage"));
  Turn();

  Ear.Take();
  // The touch starts the wait afresh: 4 + 4.5 s pass in silence, and the reminder comes between
  // 4.5 and 5.5 s after the tap.
  StepFor(4s);
  Child.Tap({100, 100});
  StepFor(4.5s);
  EXPECT_THAT(Ear.Take(), IsEmpty());
  StepFor(1s);
  EXPECT_THAT(Ear.Take(), ElementsAre("Book_TapTheCloud"));
  // After the first, reminders become rarer: two in 125 s.
  StepFor(125s);
  EXPECT_THAT(Ear.Take(), ElementsAre("Book_TapTheCloud", "Book_TapTheCloud"));

  Tap("Think");
  StepUntil([&] { return CanTap("Think") && CanTap("NextPage"); });
  Ear.Take();
  // With the think-aloud heard, its own reminder stays silent and the arrow's speaks in its place.
  StepFor(85s);
  EXPECT_THAT(Ear.Take(), ElementsAre("Book_TurnThePage", "Book_TurnThePage"));
}

// Think-alouds and videos

TEST_F(PageTest, AnAudioThinkAloudCompletesItsPage) {
  Read({R"({"template": "BookAudioThinkAloud", "components": [
    {"type": "@AudioThinkAloud", "_audioClipA": "two", "_audioClipB": "three"}]})",
        Finish});
  Tap("Think");
  StepFor(1s);
  EXPECT_TRUE(IsMusicLow());
  EXPECT_EQ(Find<Image>("Speaking")->Sprite()->Name(), "Pimm_Speaking");
  EXPECT_GT(Find<RectTransform>("Bars/2")->Height(), 15);
  // Now 3.5 s after the tap, the first clip of 2 s is over and the listening picture is up, but
  // the arrow is still withheld.
  StepFor(2.5s);
  EXPECT_EQ(AlphaOf("Listening"), 1);
  EXPECT_FALSE(CanTap("NextPage"));

  StepUntil([&] { return CanTap("NextPage"); });
  EXPECT_THAT(Ear.Take(), ElementsAre("two", "three", "Book_PageDone"));
  EXPECT_FALSE(IsMusicLow());
  EXPECT_TRUE(CanTap("Think"));
}

TEST_F(PageTest, AVideoThinkAloudCanBeSkippedOnceSeenAndFailsIntoASkip) {
  // Doubled braces come out of `Format` as single ones, so only `{0}` is filled in.
  auto watch = [](const char* key) {
    return Format(R"({{"template": "BookVideoThinkAloud", "components": [
      {{"type": "@VideoThinkAloud", "_videoPath": "{0}"}}]}})",
                  key);
  };
  Settings["video_urls_map"]["gone"] = Server.Url("/gone.mp4");
  Read({watch("in"), watch("gone"), Finish});
  TakeReports();
  Tap("Watch");
  StepFor(2s);
  EXPECT_TRUE(IsMusicLow());
  EXPECT_FALSE(CanTap("VideoSkip"));
  // The first showing offers no skip and runs to its end, as the reports bear out:
  // `video.complete` stands before the second start. The second showing can be skipped, and
  // reports a cancel instead.
  Tap("Watch");
  Tap("VideoSkip");
  StepUntil([&] { return CanTap("NextPage"); });
  EXPECT_THAT(TakeReports(), ElementsAre("video.start in", "video.complete", "video.start in", "video.cancel"));

  Turn();
  Tap("Watch");
  // The film can't be had, so the page must let itself be turned without one, and must not leave
  // the music low.
  Turn();
  EXPECT_FALSE(IsMusicLow());
  EXPECT_THAT(Errors(), Not(IsEmpty()));
}

TEST_F(PageTest, AFloatingVideoStandsUntilThePageIsReadAndABrokenOneIsLeftOut) {
  auto film = [](const char* key) {
    return Format(R"({{"name": "Video", "template": "BookFloatingVideo", "components": [
      {{"type": "@FloatingVideo", "_videoPath": "{0}"}}]}})",
                  key);
  };
  Settings["video_urls_map"]["gone"] = Server.Url("/gone.mp4");
  Read({Joined({Line("One", "two"), film("in"), film("unlisted")}), film("gone")});
  EXPECT_THAT(Errors(), ElementsAre(testing::HasSubstr("unlisted")));
  // At 2 s the line is still being read and the film stands at its beginning. The line is done at
  // about 2 + 1 = 3 s, so by 4 the film has run for more than half a second.
  StepTo(2);
  EXPECT_TRUE(Find("Video/Film")->GetAll<Graphic>()[0]->IsEnabled());
  EXPECT_EQ(Find<VideoSource>("Video")->Time(), 0s);
  StepTo(4);
  EXPECT_GT(Find<VideoSource>("Video")->Time(), 0.5s);
  Turn();
  Step(2);
  EXPECT_FALSE(Find<Graphic>("Video/Film")->IsEnabled());
}

TEST_F(PageTest, APageStaysCoveredWhileItsFilmIsFetched) {
  Read({"", R"({"name": "Video", "template": "BookFloatingVideo", "components": [
    {"type": "@FloatingVideo", "_videoPath": "in"}]})"});
  // Tapped directly, so that the next step can stop in mid-turn, as soon as the film's object
  // exists, and look at the card before it is uncovered.
  Tap("NextPage");
  StepUntil([&] { return bool(The<Scenes>().Find("Video")); });
  auto card = Find("Row")->Child(1)->Find("Background");
  EXPECT_EQ(card->Child(card->ChildCount() - 1)->Name(), "Cover");
  EXPECT_EQ(card->Find("Cover")->Get<Graphic>()->Color().A, 1);
}

TEST_F(PageTest, OnlyAMouseGetsAZonesPointer) {
  Read({R"({"name": "Label", "template": "BookLabel", "components": [{"type": "@LabelButton", "_audioClip": "two"}]})",
        Finish});
  StepUntil([&] { return CanTap("Label/Tag"); });
  // A press by the child's finger brings no picture, while the mouse gets one merely by moving
  // there. The turn must take it away although the mouse stays where it is.
  Child.Press(Find("Label/Tag"));
  EXPECT_FALSE(The<Screen>().Pointer.Picture);
  Child.Release();
  StepUntil([&] { return CanTap("Label/Tag"); });
  Host::Testing::Finger(*this, Pointer::Mouse).MoveTo(Find("Label/Tag"));
  EXPECT_TRUE(The<Screen>().Pointer.Picture);
  Turn();
  EXPECT_FALSE(The<Screen>().Pointer.Picture);
}

// Teaching moments

struct TeachingMomentTest : PageTest {
  // Pause points at 1 and 2 s make two slides, and the completing signal follows at 2.5. The
  // highlight and the pointer are linked by clips of 1.5 s, so they are on at the first hold and
  // off at the second.
  void Begin() {
    Read({Joined({Line("One", "two", "A cat", {0, 1}), R"({"template": "BookTeachingMoment", "children": [
      {"name": "Content/Highlight", "components": [{"type": "@OverText", "_textBox": "/One", "_text": "cat"}]},
      {"name": "Content/Pointer", "components": [{"type": "@OverText", "_textBox": "/One", "_text": "cat"}]},
      {"name": "Content/Slides", "components": [{"type": "Host.TimelinePlayer", "timeline": {"tracks": [
        {"markers": [[1, "PausePointSignal"], [2, "PausePointSignal"], [2.5, "OnCompleteSignal"]]},
        {"type": "Host.Track", "clips": [{"type": "@PointerWebFormLinker", "_key": "Pointer", "length": 1.5}]},
        {"type": "Host.Track", "clips": [{"type": "@TextHighlightWebFormLinker", "_key": "Highlight", "length": 1.5}]}
      ]}}]}]})"}),
          Finish});
  }
  double Time() { return Find<TimelinePlayer>("Slides")->Time().count(); }
  Lines Offered() {
    Lines names;
    for (std::string name : {"Continue", "Replay", "Finish"})
      if (CanTap(name + "Button")) names.push_back(name);
    return names;
  }
};

TEST_F(TeachingMomentTest, ItHoldsAtEachSlideAndPlaysThreeTimesAtMost) {
  Begin();
  StepFor(3s);
  // Three seconds have passed, but the timeline stands at its first pause point until it is
  // answered.
  EXPECT_EQ(Time(), 1);
  EXPECT_THAT(Offered(), ElementsAre("Continue"));
  EXPECT_TRUE(IsMusicLow());
  EXPECT_EQ(AlphaOf("Content/Highlight") + AlphaOf("Arrow"), 2);
  EXPECT_EQ(Find("ProgressIndicator")->ChildCount(), 2);

  Tap("ContinueButton");
  StepFor(2s);
  EXPECT_EQ(Time(), 2);
  EXPECT_THAT(Offered(), ElementsAre("Replay", "Finish"));
  EXPECT_EQ(AlphaOf("Content/Highlight") + AlphaOf("Arrow"), 0);

  // Two replays after the first showing make three, and then `Replay` is no longer offered.
  for (int replay = 0; replay < 2; ++replay) {
    Tap("ReplayButton");
    StepFor(0.3s);
    Tap("ContinueButton");  // cuts the first slide short
    StepFor(0.2s);
    // Only about 0.5 s has gone by since the replay began, so a time beyond 1 shows that the tap
    // jumped to the first pause point and played on from there.
    EXPECT_GT(Time(), 1);
    StepFor(2s);
  }
  EXPECT_THAT(Offered(), ElementsAre("Finish"));
  // The line has waited through all the slides, and is read once `Finish` is tapped.
  EXPECT_THAT(Ear.Take(), IsEmpty());
  Tap("FinishButton");
  StepUntil([&] { return Ear.Heard("two"); });
  EXPECT_FALSE(IsMusicLow());
}

TEST_F(TeachingMomentTest, ACancelAtAHoldEndsItAndLeavesNoAnswerForTheNextRun) {
  Begin();
  StepFor(2s);
  CurrentPage()->Cancel();
  Step();
  EXPECT_FALSE(IsMusicLow());
  EXPECT_FALSE(Find("Content")->IsActive());

  // The new run must stop at the first pause point again. An answer left over from the cancelled
  // hold would carry it past 1.
  CurrentPage()->Run().Forget();
  StepFor(3s);
  EXPECT_EQ(Time(), 1);
  EXPECT_THAT(Ear.Take(), IsEmpty());
}

TEST_F(TeachingMomentTest, ItBelongsToOneReadingOfTheBook) {
  // Must be set before the book opens. In a second reading the moment is left out, so the line is
  // heard within 0.2 s instead of after the slides.
  Settings["ReadIterationCount"] = 2;
  Begin();
  StepFor(0.2s);
  EXPECT_TRUE(Ear.Heard("two"));
}

TEST_F(PageTest, ALinksTextLosesItsTags) {
  TextHighlightWebFormLinkerData link;
  // Plain tags vanish, `<br>` becomes a line break, and a bracket that is never closed takes the
  // rest of the text with it.
  link.SetTextToHighlight("A <b>big</b><br>cat <unclosed");
  EXPECT_EQ(link.TextToHighlight(), "A big\ncat ");
}

// Keeps objects under keys.
struct Linker : Component {
  static void Describe(Description<Linker>& d) { d.Name("Linker").Field("links", &Linker::Links); }
  WebFormLinkerDictionary Links;
};

TEST_F(PageTest, LinksAreFoundByTheirKeysInEachCopyOfATemplate) {
  // The type has to be registered before the JSON below can name it.
  TypeRegistry::Add<Linker>();
  auto linked = MakeTemplate(R"({"components": [{"type": "Linker", "links": {
    "keys": ["Cat", "Hat"], "values": [["Arrow"], ["Frame", "Arrow"]]}}], "children": [
    {"name": "Arrow", "components": [{"type": "Linker"}]}, {"name": "Frame", "components": [{"type": "Linker"}]}]})");
  // The values name children, and each copy must link to its own: a link that led to the template
  // or to the other copy would fail the comparison.
  for (auto copy : {linked->Copy(), linked->Copy()}) {
    auto& entries = copy->Get<Linker>()->Links.Entries;
    auto arrow = copy->Find("Arrow")->Get<Linker>(), frame = copy->Find("Frame")->Get<Linker>();
    EXPECT_EQ(entries.size(), 2);
    EXPECT_THAT(entries["Cat"], ElementsAre(arrow));
    EXPECT_THAT(entries["Hat"], ElementsAre(frame, arrow));
  }

  // Keys and values must pair up, so a missing list of values is refused, and so is a key that is
  // given twice.
  for (std::string lists : {R"("keys": ["Cat"])", R"("keys": ["Cat", "Cat"], "values": [[], []])"})
    EXPECT_ANY_THROW(MakeTemplate(R"({"components": [{"type": "Linker", "links": {)" + lists + "}}]}")) << lists;
}

// A quiz

// Does what a quiz does to its page, and waits to be told that it is over.
struct ScriptedQuiz final : QuizFeature {
  static void Describe(Description<ScriptedQuiz>& d) { d.Name("ScriptedQuiz").Bases<QuizFeature>(); }

  void Setup(int, bool, GetShiftablePageFeaturesDelegate shiftable, EnablePageFeaturesDelegate enable,
             DisablePageFeaturesDelegate) override {
    Shiftable = shiftable;
    Enable = enable;
  }
  Task<> StartTask() override {
    // Set before the base raises `OnStarted`, so that listeners already find the quiz being taken.
    // The wait takes `_lifetime` and not `CancellationToken`, so a cancelled run doesn't end the
    // quiz.
    IsTaken = true;
    co_await QuizFeature::StartTask();
    co_await Until([this] { return IsOver; }, _lifetime);
    IsTaken = false;
    co_await EndTask();
  }
  bool IsTakingQuiz() const override { return IsTaken; }
  bool IsCompleted() const override { return IsOver; }
  QuizPresentationType CurrentQuestionPresentationType() const override { return QuizPresentationType::Embedded; }
  void ToggleAnswerOptions(bool toShow) override { ShowsOptions = toShow; }
  void InterruptVO() override {}

  GetShiftablePageFeaturesDelegate Shiftable;
  EnablePageFeaturesDelegate Enable;
  bool IsTaken = false, IsOver = false, ShowsOptions = true;
};

TEST_F(PageTest, AQuizHasThePageUntilItsEndCompletesIt) {
  TypeRegistry::Add<ScriptedQuiz>();
  auto quizNamed = [](const char* name) {
    return Format(R"({{"name": "{0}", "template": "BookEndButton", "components": [
      {{"type": "ScriptedQuiz", "_button": ""}}]}})",
                  name);
  };
  Read({Joined({Line("One", "two", "cat", {0}, {"cat"}), Repeat, quizNamed("Quiz"), quizNamed("Spare")}), Finish});
  EXPECT_FALSE(The<Scenes>().Find("Spare"));
  // Ending the reading by force leaves the page incomplete, because the quiz has still to end.
  CurrentPage()->ForceFinishReading().Forget();
  EXPECT_TRUE(Progress().HasFinishedReading && !Progress().HasFinishedAll);

  Tap("Quiz");
  auto quiz = Find<ScriptedQuiz>("Quiz");
  EXPECT_THAT(quiz->Shiftable(), ElementsAre(Find<PageFeature>("One"), Find<PageFeature>("Word_cat")));
  // With the page enabled for an embedded question, the repeat can be tapped but the word can't.
  // The repeat puts the answers away while it reads, and brings them back afterwards.
  quiz->Enable(QuizPresentationType::Embedded);
  Tap("Repeat");
  EXPECT_FALSE(quiz->ShowsOptions);
  StepUntil([&] { return quiz->ShowsOptions; });
  EXPECT_TRUE(CanTap("Repeat"));
  EXPECT_FALSE(CanTap("Word_cat"));

  // Lets the wait in `StartTask` finish, which raises the end event and completes the page. When
  // the child comes back, the page is there without its quiz.
  quiz->IsOver = true;
  Turn();
  Turn("PreviousPage");
  EXPECT_FALSE(The<Scenes>().Find("Quiz"));
}

// Quick navigation

struct QuickNavTest : PageTest {
  QuickNavTest() {
    // The book's ids run from 0 to 2, so the thumbnail for page 7 leads nowhere and tests the
    // failing case.
    auto thumbnail = [](int id) {
      return Format(R"({{"name": "Thumb{0}", "template": "BookThumbnail", "components": [
        {{"type": "@QuickNavPageThumbnail", "_pageId": {0}, "_thumbnailAddressableKey": "look_star"}}]}})",
                    id);
    };
    Read({Joined({Line("One", "two"), Repeat, R"({"template": "BookAudioThinkAloud", "name": "Extra"})"}),
          R"({"name": "Nav", "template": "BookQuickNav", "children": [{"name": "Panel/List/Grid", "children": [)" +
              Joined({thumbnail(0), thumbnail(7)}) + "]}]}",
          Finish});
    // Marks the first page as finished, so that the swipe can leave it without waiting for its
    // reading.
    Progress().HasFinishedAll = true;
    Swipe(-400);
    StepUntil([&] { return PageId() == 1; });
    StepFor(1s);
    Ear.Take();
  }
  Ref<QuickNavButton> Nav() { return Find<QuickNavButton>("Nav"); }
  int OpenPages() { return Find("PageView")->ChildCount(); }
};

TEST_F(QuickNavTest, TheChildOpensOnePageWhichReadsItself) {
  EXPECT_FALSE(CanTap("LookBack"));
  Nav()->ToggleMainButton(true, false);
  Tap("LookBack");
  StepFor(1s);
  EXPECT_FALSE(CanTap("Back") || CanTap("NextPage"));

  Tap("Thumb7");
  StepFor(0.5s);
  EXPECT_THAT(Errors(), ElementsAre("No page data found with ID: 7"));
  // Two clicks with no step between them must open one page and read it once. The view stays at
  // alpha 0 until there is something to see.
  Find<Button>("Thumb0")->Click();
  Find<Button>("Thumb0")->Click();
  EXPECT_EQ(Find<CanvasGroup>("PageView")->Alpha(), 0) << "an empty page is in sight";
  StepFor(5s);
  EXPECT_EQ(OpenPages(), 1);
  EXPECT_EQ(Find<CanvasGroup>("PageView")->Alpha(), 1);
  EXPECT_THAT(Ear.Take(), ElementsAre("two"));
  // The opened page reads its line but comes without its think-aloud.
  EXPECT_FALSE(Find("PageView")->FindBelow("Extra"));

  Tap("LookBack");
  Tap("ClosePanel");
  StepFor(1s);
  EXPECT_EQ(OpenPages(), 0);
  EXPECT_TRUE(CanTap("Back") && CanTap("NextPage"));
}

TEST_F(QuickNavTest, AQuizLooksBackWithoutTheChild) {
  // Follows the order in which `LookBack` makes these calls: panel, frame, page, then page and
  // panel away again. With `false` the child can't tap what is open, and the page stays silent.
  Await(Nav()->OpenQuickNavPanel(false));
  EXPECT_FALSE(CanTap("Thumb0") || CanTap("ClosePanel"));
  // Awaited only further down, so that the frame can be checked while it is up.
  auto framing = Nav()->HighlightThumbnail(0, 1s);
  StepFor(1s);
  EXPECT_TRUE(Find("Thumb0/Frame")->IsActive());
  Await(framing);
  EXPECT_TRUE(Await(Nav()->OpenPage(0, false))->Content()->GetFeature<TextBox>());
  Await(Nav()->ClosePage(false));
  Await(Nav()->CloseQuickNavPanel(false));
  EXPECT_THAT(Ear.Take(), Not(testing::Contains("two")));
  EXPECT_TRUE(CanTap("Back"));

  Await(Nav()->RemindUserOfButton());
  EXPECT_THAT(Ear.Take(), ElementsAre("Book_LookBackReminder"));
  EXPECT_EQ(AlphaOf("LookBack"), 1);
}

}  // namespace
}  // namespace Ombrel::TemplatesBookPlayer
