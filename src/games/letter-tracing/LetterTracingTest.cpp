/*
 * Plays levels of letter tracing with simulated fingers and stepped frames, then checks what was
 * spoken, which events were sent, the score and the state of the stroke. A test chooses a level,
 * may change its content, starts it, waits for the child's turn and acts through the gesture
 * helpers of the fixture. Ear.Take and TakeEvents hand over what has gathered so far, so many
 * tests call the former just before the part they are about.
 */
#include "games/common/testing/PackedGameTest.h"
#include "games/letter-tracing/canvas/PaintCanvas.h"
#include "games/letter-tracing/gameplay/PracticeGameplayController.h"
#include "games/letter-tracing/painter/PointerPainter.h"
#include "games/letter-tracing/painter/VoxlingMover.h"
#include "host/pointers/Pointers.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Keldra::Reading::Scrivenpath;
using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::SizeIs;

namespace {

class LetterTracingTest : public Ombrel::Testing::PackedGameTest {
 protected:
  using Controller = Keldra::Reading::Scrivenpath::Gameplay::PracticeGameplayController;

  // For levels played as they are. A test that edits the content calls Choose, makes its change
  // and then starts play itself, because the change must be in place before the level is read.
  void Begin(const std::string& letter) {
    Choose("trace-" + letter);
    Canvas = Play<Controller>()->PaintCanvasRef;
    WaitForTurn();
  }

  // Looked up at each call and not kept. During a stroke it holds the points still to be traced;
  // on the page its owner is where the tests tap to colour.
  PointerPainter& Painter() { return *GameContainer().Resolve<StrokeTracing>()->Painter(); }
  VoxlingMover& Mover() { return *Canvas->VoxlingMover; }
  Vector2 OnScreen(const SceneObject& object) { return Canvas->MainCamera->WorldToScreen(object.Position()); }
  Vector2 Voxling() { return OnScreen(Mover().Owner()); }

  // Between its turns the child only watches, so long frames will do.
  void Watch(Duration time) { Step(std::lround(time / 0.1s), 0.1s); }
  void WatchUntil(const std::function<bool()>& condition) {
    for (int frames = 0; !condition(); ++frames) {
      // 900 frames of 0.1 s are 90 s of game time. The throw then ends the test, which would
      // otherwise loop for ever.
      if (frames == 900) throw InvalidOperationException("It does not come.");
      Step(1, 0.1s);
    }
  }
  void WaitForTurn() {
    // A line is waiting to be dragged along, a dot to be tapped; either one is the child's turn.
    WatchUntil([&] { return Mover().AllowDragging() || Mover().AllowTapping; });
  }
  void WaitForPage() {
    WatchUntil([&] { return Ear.Heard("narr_color_here_to_find_out"); });
  }

  // As a child does it: well beside the line, and shaking.
  void TraceStroke() {
    WaitForTurn();
    std::vector<Vector2> way;
    // Copied to screen positions before the press, because the painter's list shrinks while the
    // stroke is traced.
    for (auto& tracker : Painter().CurrentPathPoints()) way.push_back(OnScreen(tracker->Owner()));
    Finger.Press(Voxling());
    for (std::size_t i = 1; i < way.size(); ++i) {
      Vector2 heading = glm::normalize(way[i] - way[i - 1]);
      // Turning the unit heading by a quarter gives the direction beside the line. With heading
      // (1, 0) the finger is off by (0, 22) at odd points and (0, 14) at even ones, so it shakes
      // but stays on one side.
      Finger.MoveTo(way[i] + Vector2(-heading.y, heading.x) * (i % 2 ? 22.f : 14.f), 7);
    }
    // The finger stays down until dragging is over, so it is reaching the end, not the release,
    // that completes the stroke.
    StepUntil([&] { return !Mover().AllowDragging(); }, 1s);
    Finger.Release();
  }
  // Straight from corner to corner at that many pixels a second, and lifted at once.
  void TraceStrokeAt(float speed, int framesASecond) {
    WaitForTurn();
    Duration frame{1.0 / framesASecond};
    auto& pointers = The<Pointers>();
    Vector2 finger = Voxling();
    pointers.Press(0, finger);
    for (auto& corner : Painter().VoxlingPositions[Painter().Stroke()]->Parent()->Children()) {
      // The exchange yields the corner just left and stores the next, so each leg starts where the
      // last one ended.
      Vector2 from = std::exchange(finger, OnScreen(*corner));
      // Rounded up to whole frames: 100 pixels at 900 a second and 10 frames a second are 1.11
      // frames, so 2. The finger is thus never faster than asked, and a leg without length takes
      // no frame.
      int frames = std::ceil(glm::distance(from, finger) / speed / frame.count());
      for (int i = 1; i <= frames; ++i) {
        Step(1, frame);
        pointers.Move(0, Lerp(from, finger, float(i) / frames));
      }
    }
    // No frame passes between the last move and the release, so the game gets both in the same
    // frame.
    pointers.Release(0, finger);
    Step(1, frame);
  }
  void SkipStrokes(int count) {
    for (; count > 0; --count) {
      WaitForTurn();
      if (Painter().IsAtDot())
        Finger.Tap(Voxling());
      else
        Painter().ReachRemainingTrackers();
    }
  }
  void DragBy(std::initializer_list<Vector2> moves) {
    Finger.Press(Voxling());
    // All moves belong to one press, with 20 frames of rest after each.
    for (auto move : moves) {
      Finger.MoveBy(move, 20);
      Step(20);
    }
    Finger.Release();
  }

  Lines Spoken() {
    auto clips = Ear.Take();
    // Effects are dropped here, but Take has already removed them from the ear, so a later call
    // will not find them.
    std::erase_if(clips, [](auto& clip) { return !clip.starts_with("narr_"); });
    return clips;
  }
  static Json Column(const std::vector<Json>& events, std::string_view triggerType, const std::string& member) {
    auto column = Json::array();
    for (auto& event : events)
      if (event["trigger_type"] == triggerType) column.push_back(event.at(member));
    return column;
  }

  Ref<PaintCanvas> Canvas;
};

TEST_F(LetterTracingTest, SetsUpWithTwoMixersAndIsCancelledByItsMenu) {
  Choose("trace-c");
  // Takes out the items for which the function returns true, here all but the mixers for voice and
  // sound effects. That is why the query for the Background channel throws below.
  RemoveItems(EntryScene(), [](auto& name) { return !name.ends_with("VoiceOver") && !name.ends_with("SoundEffects"); });
  Play<Controller>();
  EXPECT_THAT(Server.Requests(),
              Contains(testing::Field(&Host::Testing::TestServer::Request::Path, HasSubstr("/v10/Studio"))));
  auto audio = GameContainer().Resolve<IGameAudioService>();
  EXPECT_NO_THROW(audio->IsMuted(GameAudioOutputChannel::SoundEffects));
  EXPECT_ANY_THROW(audio->IsMuted(GameAudioOutputChannel::Background));
  EXPECT_EQ(TakeEvents("UnitStart_Activity").at(0)["unit_name"], "Scrivenpaths");
  EXPECT_EQ(Lighting::OfOpenScene()->AmbientColor, Color::Parse("#695E5B"));

  Watch(1s);
  Finger.Tap(Find("Back_Button"));
  Watch(1s);
  Finger.Tap(Find("Yes_Button"));
  WaitForEnd();
  EXPECT_EQ(Scoring()["activity_id"], "48950");
  EXPECT_EQ(Scoring()["score"], "CANCEL");
  EXPECT_THAT(Scoring()["rounds"], IsEmpty());
  EXPECT_EQ(TakeEvents("UnitEnd_Activity").at(0)["score"], 0);
  EXPECT_NE(Lighting::OfOpenScene()->AmbientColor, Color::Parse("#695E5B"));
  // Steps taken times the length of a frame: control goes back about 2 s after the end.
  EXPECT_NEAR((StepUntil([&] { return !HandBacks.empty(); }) * Frame).count(), 2, 0.1);
  EXPECT_THAT(HandBacks, ElementsAre("cancel"));
}

TEST_F(LetterTracingTest, WithoutAMixerItEndsAtTheErrorPopup) {
  Choose("trace-c");
  RemoveItems(EntryScene(), [](auto&) { return true; });
  Launch();
  LeaveByErrorPopup();
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("No AudioMixers loaded!")));
  EXPECT_THAT(HandBacks, ElementsAre("cancel"));
}

TEST_F(LetterTracingTest, ALetterThatCannotBeReadEndsThereToo) {
  Choose("trace-c");
  // Replaces the second move of the first stroke by an unknown verb; the error has to quote the
  // whole move.
  HomeScene()["entityTypes"][3]["components"][0]["settings"]["strokes"][0][1] = "hop 1,2";
  Launch();
  LeaveByErrorPopup();
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("The move \"hop 1,2\" is unknown.")));
}

TEST_F(LetterTracingTest, AShakyFingerTracesAWholeLevel) {
  Begin("g");
  EXPECT_TRUE(Canvas->GreenVoxling->IsWithin(Mover().Owner()));
  EXPECT_TRUE(Canvas->PinkVoxling->IsWithin(*Canvas->Voxling2Attach));
  for (int stroke = 0; stroke < 4; ++stroke) TraceStroke();
  WaitForPage();
  Finger.Drag(OnScreen(Painter().Owner()), OnScreen(Painter().Owner()) + Vector2(90, 60), 120);
  for (int stroke = 0; stroke < 2; ++stroke) TraceStroke();
  WatchUntil([&] { return Session()->Outcome().has_value(); });

  auto lines = Spoken();
  EXPECT_THAT(Lines(lines.end() - 4, lines.end()),
              ElementsAre("narr_you_did_it", "narr_letter_g", "narr_letter_g", "narr_animal_goat"));
  auto events = TakeEvents();
  // Seven questions: four strokes before the page, the picture, and two strokes after it.
  EXPECT_EQ(Column(events, "UnitStart_Question", "unit_seq"), Json({0, 1, 0, 1, 0, 0, 0}));
  EXPECT_EQ(Column(events, "UnitStart_Round", "subject"), Json({"G", "goat", "g"}));
  EXPECT_EQ(Column(events, "UnitEnd_Round", "attempts"), Json({4, 0, 7}));
  EXPECT_EQ(Column(events, "UnitEnd_Round", "scaffolding"), Json({true, true, false}));
  EXPECT_THAT(Column(events, "SystemEvent_Feedback", "feedback_name"), IsEmpty());
  EXPECT_EQ(Scoring()["score"], "PASS");
  WatchUntil([&] { return !HandBacks.empty(); });
  EXPECT_THAT(HandBacks, ElementsAre("end"));
}

TEST_F(LetterTracingTest, OnlyAWayBackIsAMistake) {
  Begin("l");
  auto start = Voxling();
  DragBy({{0, -40}});
  EXPECT_EQ(Voxling(), start) << "too short to be a drag";

  Finger.Press(Voxling());
  // The sideways 30 is lost, since the voxling keeps to the stem; only the 120 along it count.
  Finger.MoveBy({30, -120}, 20);
  StepFor(3s);
  EXPECT_NEAR(glm::distance(Voxling(), start + Vector2(0, -120)), 0, 1) << "it keeps to the stem, and waits there";
  // The trembling adds up to nothing, and the next move takes the finger 330 further than the
  // voxling follows. Neither counts as a mistake.
  for (float trembling : {12, -12}) Finger.MoveBy({0, trembling});
  Finger.MoveBy({0, -330});
  StepFor(0.5s);
  EXPECT_NEAR(Voxling().y, start.y - 120, 1) << "a finger that has run away moves nothing";
  EXPECT_EQ(Mover().InvalidAttempts, 0);

  Finger.MoveTo(start);
  EXPECT_EQ(Mover().InvalidAttempts, 1);
  EXPECT_FALSE(Mover().IsDragging());
}

TEST_F(LetterTracingTest, AStrokeIsDoneWhenAQuickFingerLiftsOnTheStarHoweverLongTheFrames) {
  Choose("trace-n");
  // The new strokes include a way back over a line just drawn, curves, a closed round that ends
  // where it began, and a short line.
  HomeScene()["entityTypes"][3]["components"][0]["settings"]["strokes"] = {
      {"from 0,50", "line 0,100", "back 0,73", "round 0,50 23,50", "round 46,50 46,73", "line 46,100"},
      {"from 39,56", "round 32,50 21,50", "round 2,50 2,63", "round 2,72 21,75", "round 41,78 41,87",
       "round 41,100 21,100"},
      {"from 50,0", "round 0,0 0,50", "round 0,100 50,100", "round 100,100 100,50", "round 100,0 50,0"},
      {"from 0,50", "line 40,50"}};
  Canvas = Play<Controller>()->PaintCanvasRef;
  const struct {
    // The finger jumps up to 90 pixels a frame in the first pass and 80 in the second. The passes
    // follow each other in one level, eight strokes in all.
    float Speed;
    int FramesASecond;
  } passes[] = {{900, 10}, {1200, 15}};
  for (auto& [speed, framesASecond] : passes)
    for (int stroke = 0; stroke < 4; ++stroke) {
      SCOPED_TRACE(Format("stroke {0} in {1} frames a second", stroke, framesASecond));
      TraceStrokeAt(speed, framesASecond);
      // An assertion, because the next stroke can only be traced once this one is done.
      ASSERT_THAT(Painter().CurrentPathPoints(), IsEmpty());
      EXPECT_EQ(Mover().InvalidAttempts, 0);
    }
}

TEST_F(LetterTracingTest, AFlickThatIsOverInAFewLongFramesCountsToo) {
  Begin("w");
  // About 233 pixels a frame.
  TraceStrokeAt(/*speed=*/3500, /*framesASecond=*/15);
  EXPECT_THAT(Painter().CurrentPathPoints(), IsEmpty());
}

TEST_F(LetterTracingTest, AFingerThatCutsAcrossOrLiftsHalfWayHasNotTracedTheStroke) {
  Begin("c");
  Finger.Drag(Voxling(), OnScreen(*Canvas->StarEndpoint));
  // A reference to the painter's own list, so its size is the current one at each check, while
  // beforeHalfWay keeps the old number.
  auto& untraced = Painter().CurrentPathPoints();
  std::size_t beforeHalfWay = untraced.size();
  // Aims at the middle of what is left. Of 20 points, fewer than 20 but more than 6 must remain.
  Finger.Drag(Voxling(), OnScreen(untraced[untraced.size() / 2]->Owner()));
  EXPECT_LT(untraced.size(), beforeHalfWay);
  EXPECT_GT(untraced.size(), beforeHalfWay / 3);
  TraceStroke();
  EXPECT_THAT(untraced, IsEmpty()) << "it goes on where it was left";
  EXPECT_EQ(Mover().InvalidAttempts, 0);
}

TEST_F(LetterTracingTest, AVoxlingAtTheEdgeOfTheStarIsNoLongerToldToGoThere) {
  Begin("l");
  // The line has to be under way first; only then does the last check show that finishing the
  // stroke, 40 pixels off the star's centre, silences it.
  WatchUntil([&] { return Ear.Hears("narr_drag_the_voxling_to_the_star"); });
  Finger.Drag(Voxling(), OnScreen(*Canvas->StarEndpoint) + Vector2(0, 40));
  EXPECT_THAT(Painter().CurrentPathPoints(), IsEmpty());
  EXPECT_FALSE(Ear.Hears("narr_drag_the_voxling_to_the_star"));
}

TEST_F(LetterTracingTest, AfterTheThirdMistakeItFillsTheStrokeAndStaysAtTheNext) {
  Begin("x");
  Watch(1s);
  Ear.Take();
  Vector2 along = glm::normalize(OnScreen(*Canvas->StarEndpoint) - Voxling());
  // Going 440 forward and 60 back is the first mistake. The two drags of 80 back are the second,
  // which brings the spoken hint, and the third, which starts the fill.
  DragBy({along * 440.f, along * -60.f});
  DragBy({along * -80.f});
  EXPECT_THAT(Spoken(), ElementsAre("narr_drag_the_voxling_to_the_star"));
  DragBy({along * -80.f});
  EXPECT_TRUE(Mover().AutofillingStroke);

  WatchUntil([&] { return Painter().Stroke() == 1; });
  Watch(2s);
  // Two seconds on, the voxling still waits at the start of the second stroke, so the fill has not
  // run on into it.
  EXPECT_NEAR(glm::distance(Voxling(), OnScreen(*Painter().VoxlingPositions[1])), 0, 0.1f);
  auto events = TakeEvents();
  EXPECT_EQ(Column(events, "SystemEvent_Feedback", "feedback_name"),
            Json({"WA_NOT_APPLICABLE", "WA_DRAG_THE_VOXLING_TO_THE_STAR", "WA_NOT_APPLICABLE"}));
  auto submit = *std::ranges::find_if(events, [](auto& event) { return event.contains("is_correct"); });
  EXPECT_EQ(submit["is_correct"], false);
  EXPECT_EQ(submit["submit_type"], "Hint");
  EXPECT_EQ(submit["attempts"], 3);
}

TEST_F(LetterTracingTest, AMistakeRightAfterAnotherIsHeardToo) {
  Begin("l");
  Mover().HandleInvalidAttempt();
  Step();
  Mover().HandleInvalidAttempt();
  EXPECT_THAT(Ear.Take(), Contains("sfx_invalid_input").Times(2));
}

TEST_F(LetterTracingTest, AFillInOneLongFrameStillCompletesItsStroke) {
  Begin("o");
  Mover().AutofillStroke();
  // Frames of 0.3 s, 3.6 s in all; the stroke must end exactly once.
  Step(12, 0.3s);
  EXPECT_THAT(TakeEvents("UnitEnd_Question"), SizeIs(1));
}

TEST_F(LetterTracingTest, AnIdleChildHearsWhatToDoAtAStrokeOnThePageAndAtADot) {
  Begin("i");
  Watch(1s);
  Ear.Take();
  Watch(5s);
  EXPECT_TRUE(Canvas->ArrowGO->IsActive());
  // With the 5 s above, the child has been idle for 61 s, in which three prompts are due.
  Watch(56s);
  EXPECT_THAT(Spoken(), ElementsAre("narr_drag_the_voxling_to_the_star", "narr_trace_the_letter",
                                    "narr_drag_the_voxling_to_the_star"));

  SkipStrokes(6);
  WaitForPage();
  Ear.Take();
  Watch(68s);
  EXPECT_THAT(Spoken(), ElementsAre("narr_color_the_animal", "narr_color_the_animal",
                                    "narr_what_animal_starts_with_this_letter", "narr_color_here_to_find_out"));

  Finger.Tap(OnScreen(Painter().Owner()));
  SkipStrokes(1);
  WaitForTurn();
  Ear.Take();
  Watch(11s);
  EXPECT_THAT(Spoken(), ElementsAre("narr_tap_here"));
  Finger.Tap(OnScreen(*Find("Glove")));
  EXPECT_FALSE(Canvas->HelpingHandRef->IsActive()) << "a child taps the hand that it sees";
}

TEST_F(LetterTracingTest, AChildWhoColoursDuringTheQuestionIsNotToldToColour) {
  Begin("l");
  SkipStrokes(4);
  WaitForPage();
  Ear.Take();
  // The tap must fall after the question has begun, and the ear is emptied again so that only what
  // follows the tap is compared.
  WatchUntil([&] { return Ear.Heard("narr_what_animal_starts_with_this_letter"); });
  Ear.Take();
  Finger.Tap(OnScreen(Painter().Owner()));
  WatchUntil([&] { return Ear.Heard("narr_animal_lion"); });
  EXPECT_THAT(Spoken(), ElementsAre("narr_animal_lion"));
}

TEST_F(LetterTracingTest, EachAreaOfAPictureIsClosedOnceWhateverTheFingerDoes) {
  Begin("x");
  auto& picture = *Canvas->AnimalPainter;
  // Adds a copy of the first area. Object, renderer and required number are changed together, so
  // that one closed area does not complete the picture.
  picture.StrokeObjects.push_back(picture.StrokeObjects.front()->Copy(picture.Owner()));
  picture.StrokeRenderers.push_back(picture.StrokeObjects.back()->Get<Renderer>());
  picture.StrokesRequired = 2;
  int closings = 0;
  picture.TraceComplete.Add([&] { ++closings; });
  SkipStrokes(4);
  WaitForPage();
  EXPECT_THAT(Spoken(), Contains("narr_what_animal_ends_with_this_letter"));
  auto middle = OnScreen(picture.Owner());

  OpenMenu();
  Finger.Tap(middle);
  AnswerMenu(/*quits=*/false);
  Finger.Tap(middle - Vector2(400, 0));
  Watch(2s);
  EXPECT_EQ(closings, 0) << "neither a tap in the menu nor one beside the picture";
  EXPECT_TRUE(Legacy<IHelpingHandService>()->IsVisible());

  // A press of 10.5 s and a further tap right after it close one area between them; only the tap
  // after the pause closes the second.
  Finger.Press(middle);
  Watch(10.5s);
  Finger.Release();
  Finger.Tap(middle);
  Watch(4s);
  EXPECT_EQ(closings, 1);

  Finger.Tap(middle);
  WatchUntil([&] { return Ear.Heard("narr_animal_fox"); });
  EXPECT_EQ(closings, 2);
}

TEST_F(LetterTracingTest, AFingerColoursWhileTheOtherHandSlides) {
  Begin("l");
  SkipStrokes(4);
  WaitForPage();
  auto middle = OnScreen(Painter().Owner());
  // A second finger with its own pointer number, which rests beside the picture and is down first.
  Host::Testing::Finger palm(*this, 1);
  palm.Press(middle - Vector2(400, 0));
  palm.MoveBy({0, 40});
  Watch(0.4s);
  Finger.Press(middle);
  Finger.MoveBy({40, 0});
  Watch(0.5s);
  EXPECT_EQ(The<Pointers>().Position(), Finger.Position());

  palm.Release();
  // Pressing again makes the palm the latest touch, yet the pointer position must stay with the
  // finger that colours.
  palm.Press(middle - Vector2(400, 0));
  EXPECT_EQ(The<Pointers>().Position(), Finger.Position());
  Finger.Release();
  WatchUntil([&] { return Ear.Heard("narr_animal_lion"); });
}

TEST_F(LetterTracingTest, APictureIsFilledAlsoWhenAPauseTakesTheFingerAway) {
  Begin("l");
  SkipStrokes(4);
  WaitForPage();
  Finger.Press(OnScreen(Painter().Owner()));
  Watch(0.5s);
  // The menu opens while the finger is down, and the test never releases it; the picture has to be
  // completed all the same.
  OpenMenu();
  Watch(1s);
  AnswerMenu(/*quits=*/false);
  WatchUntil([&] { return Ear.Heard("narr_animal_lion"); });
}

TEST_F(LetterTracingTest, AMissingLineDoesNotStopTheLevel) {
  Choose("trace-l");
  // Leaves a single sound bank, so the letter's line cannot be found. The turn must still come,
  // and the error must name the line.
  ControllerSettings()["sound_bank_keys"] = Json::array({"TracingSounds"});
  Canvas = Play<Controller>()->PaintCanvasRef;
  WaitForTurn();
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("narr_letter_uppercase_l")));
}

}  // namespace
