#include <filesystem>

#include "games/common/testing/PackedGameTest.h"
#include "games/read-along/gameplay/PracticeGameplayController.h"
#include "games/read-along/projector/TextController.h"
#include "host/web/Web.h"
#include "legacy/sdk/lifecycle/GameVersionService.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Keldra::Reading::ReadingWithPimm;
using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::Not, testing::SizeIs;

namespace {

constexpr auto EchoLesson = "read-the-cat-and-the-box", ChoralLesson = "read-a-hat-for-bug";

class ReadAlongTest : public Ombrel::Testing::PackedGameTest {
 protected:
  using Story = Keldra::Reading::ReadingWithPimm::Gameplay::PracticeGameplayController;

  void Begin() {
    Controller = Play<Story>();
    Projector = The<Host::Scenes>().Find<ProjectorController>();
    Slider = Projector->SliderScript;
  }
  void Begin(const std::string& lesson, const Lines& sentences = {}) {
    Choose(lesson);
    if (!sentences.empty()) ControllerSettings()["sentences"] = sentences;
    Begin();
  }

  // While the child only watches, long frames will do.
  void Watch(Duration time) { Step(std::lround(time / 0.1s), 0.1s); }
  void Hear(const std::string& clip) {
    HurryUntil([&] { return Ear.Heard(clip); });
  }
  bool IsHandShown() { return GameContainer().Resolve<IHelpingHandService>()->IsVisible(); }
  void WaitForHand() {
    HurryUntil([&] { return IsHandShown(); });
  }
  void WaitForSlider() {
    HurryUntil([&] { return Slider->AllowInputs; });
  }
  bool IsNextOn() { return Find("Proj_Ctrl_Button_Right/On")->IsActive(); }

  void TapEar() { Finger.Tap(Find("Left_Button_Collider")); }
  void TapNext() { Finger.Tap(Find("Right_Button_Collider")); }
  Vector2 OnTrack(const Place& object) {
    auto& camera = *Projector->MainCamera;
    return {camera.WorldToScreen(object->Position()).x, camera.WorldToScreen(Slider->Owner().Position()).y};
  }
  void Grip() { Finger.Press(OnTrack(Slider->Owner())); }
  void SlideTo(const std::string& name, Duration time) { Finger.MoveTo(OnTrack(Find(name)), time / Frame); }
  void Sweep(Duration time) {
    Grip();
    SlideTo("SentenceEnd", time);
    Finger.Release();
  }

  void ListenToTitle() {
    WaitForHand();
    TapEar();
    WaitForSlider();
  }
  void ReadTitle() {
    ListenToTitle();
    Watch(0.4s);
    Sweep(1s);
    WaitForHand();
  }
  void TurnToSentence() {
    TapNext();
    HurryUntil([&] { return Slider->AllowInputs && !Projector->Resetting; });
  }
  void ReadToTheDialogue() {  // of a story that is only a title
    ReadTitle();
    TapNext();
    WaitForHand();
    TapNext();
    Hear("Window_Up_SFX");
    Watch(0.3s);
  }

  Lines Spoken() {
    Lines lines;
    for (auto& clip : Ear.Take())
      if (clip.starts_with("pimm_")) lines.push_back(clip.substr(5));
    return lines;
  }
  Lines ShownWords() {
    Lines words;
    for (auto& word : Projector->TextControllers())
      if (word->Owner().IsActive()) words.push_back(word->CurrentText());
    return words;
  }
  std::string ShownPicture() { return Find<SpriteRenderer>("Slides/Picture")->Sprite->Name(); }
  static Json Column(const std::vector<Json>& events, std::string_view triggerType, const std::string& member) {
    auto column = Json::array();
    for (auto& event : events)
      if (event["trigger_type"] == triggerType && event.contains(member)) column.push_back(event[member]);
    return column;
  }

  using Reply = Host::Testing::TestServer::Reply;
  void ServeBeginning(const std::function<Reply(const Files::Path&)>& replyFor) {  // the bundle of the first sentences
    for (auto& file : std::filesystem::directory_iterator(SAMPLE_NETWORK "/games/read-along/v10"))
      if (auto name = file.path().filename().string(); name.starts_with("BugBeginning"))
        Server.Serve("/cdn/games/read-along/v10/" + name, replyFor(file.path()));
  }

  Ref<Story> Controller;
  Ref<ProjectorController> Projector;
  Ref<DragAndDrop> Slider;
};

// Echo reading

TEST_F(ReadAlongTest, AStoryIsReadAfterPimmAndNotAgain) {
  Begin(EchoLesson, {"The Cat", "A cat sat.", "It ran."});
  ReadTitle();
  EXPECT_THAT(ShownWords(), ElementsAre("The", "Cat"));
  EXPECT_THAT(Spoken(), ElementsAre("ReadyToReadWithPimm", "YipYippityYay", "PimmWillReadFirst",
                                    "TapTheEarButtonToHearMeRead", "slide0_1", "slide0_2", "NowItsYourTurnToRead",
                                    "DragTheSliderAndReadOutLoud", "LetsGoToTheNextPage"));
  for (auto picture : {"Cat_BigBox", "Cat_HopsIn"}) {
    TurnToSentence();
    EXPECT_EQ(ShownPicture(), picture);
    EXPECT_FALSE(IsNextOn());
    Sweep(1.5s);
  }
  TapNext();
  WaitForHand();
  EXPECT_THAT(ShownWords(), IsEmpty());
  TapNext();
  Hear("pimm_LetsReadTheStoryAgain");
  EXPECT_EQ(ShownPicture(), "Cat_Title");
  Spoken();

  Finger.Tap(Find("ButtonNo"));
  Finger.Tap(Find("ButtonYes"));
  Hear("Window_Down_SFX");
  EXPECT_FALSE(IsNextOn());
  HurryUntil([&] { return Controller->HasEnded(); });
  EXPECT_THAT(Spoken(), ElementsAre("NoppityNo", "OhKiddyDoke", "ThanksForReadingWithPimm", "BibBibbityByeBye"));
  EXPECT_EQ(ShownPicture(), "Pimm_Goodbye");
  EXPECT_EQ(Scoring()["score"], "PASS");
  EXPECT_EQ(Scoring()["activity_id"], "45114");

  auto events = TakeEvents();
  EXPECT_EQ(Column(events, "UnitStart_Activity", "story_name"), Json::array({EchoLesson}));
  EXPECT_EQ(Column(events, "UnitStart_Round", "sentence"), Json({"The Cat", "A cat sat.", "It ran."}));
  EXPECT_EQ(Column(events, "UnitEnd_Round", "unit_seq"), Json({0, 1, 2}));
  EXPECT_EQ(Column(events, "UnitEnd_Round", "duration")[1], 1000);
  EXPECT_EQ(Column(events, "SystemEvent_SliderStart", "sentence_words")[1], Json({"A", "cat", "sat"}));
  EXPECT_EQ(Column(events, "SystemEvent_SliderRead", "word"), Json({"The", "Cat", "A", "cat", "sat.", "It", "ran."}));
  EXPECT_NEAR(Column(events, "SystemEvent_SliderEnd", "duration")[2].get<int>(), 1500, 50);
  EXPECT_THAT(Column(events, "SystemEvent_SliderSpeak", "word"), IsEmpty());
  EXPECT_THAT(Column(events, "PlayerAction_Interact", "object_name"), Not(Contains("ReplayYesButton")));
}

TEST_F(ReadAlongTest, ASweepThatIsTooFastIsToldOffOnce) {
  Begin(EchoLesson);
  ListenToTitle();
  Watch(0.4s);
  Spoken();
  Grip();
  SlideTo("SentenceEnd", 0.5s);
  WaitForSlider();
  EXPECT_THAT(Spoken(), ElementsAre("WhoaThatWasALittleTooFast", "TryReadingThatAgain"));
  EXPECT_FALSE(IsNextOn());

  TakeLog();
  Finger.MoveBy({20, 0}, 3);
  Finger.Release();
  EXPECT_FALSE(Slider->HasLeftStart());
  EXPECT_EQ(Column(TakeEvents(), "PlayerAction_Interact", "name"), Json::array({"drag_end"}));

  // The rewind went through the last word, but a short pull is no reading.
  Finger.Drag(OnTrack(Slider->Owner()), OnTrack(Slider->Owner()) + Vector2(30, 0));
  Watch(1s);
  EXPECT_THAT(Spoken(), IsEmpty());
}

TEST_F(ReadAlongTest, TheHandleLightsWordsAndGoesBackOnlyFromTheEnd) {
  Begin(EchoLesson);
  ReadTitle();
  TurnToSentence();
  Grip();
  SlideTo("Word2", 0.8s);
  Step(2);
  EXPECT_TRUE(Find<SpriteRenderer>("Word2/Highlight")->IsEnabled());
  EXPECT_FALSE(Find<SpriteRenderer>("Word1/Highlight")->IsEnabled());
  float reached = Slider->X();
  SlideTo("Word0", 0.1s);
  EXPECT_EQ(Slider->X(), reached);

  SlideTo("Word5", 0.2s);
  Step(2);
  Finger.Release();
  EXPECT_TRUE(IsNextOn());

  Grip();
  Finger.MoveBy({100, 0}, 3);
  EXPECT_LT(Slider->X(), Slider->MaxX());
  Finger.MoveTo({0, Finger.Position().y});
  Finger.Release();
  EXPECT_EQ(Slider->X(), Slider->MinX());
  EXPECT_FALSE(Slider->ReverseSlider);
  EXPECT_THAT(TakeEvents("SystemEvent_SliderEnd"), SizeIs(2));  // the title's, and one of this page
}

TEST_F(ReadAlongTest, ASweepMayEndAnywherePastTheLastWord) {
  Begin(EchoLesson, {"The Cat", "It ran."});
  ReadTitle();
  TurnToSentence();
  Grip();
  Finger.MoveTo(OnTrack(Find("Word1")) + Vector2(120, 0), 1s / Frame);
  Finger.Lose();
  EXPECT_FALSE(IsNextOn());
  Grip();
  Finger.MoveBy({10, 0});
  Finger.Release();
  EXPECT_LT(Slider->X(), Slider->MaxX());
  EXPECT_TRUE(IsNextOn());
}

TEST_F(ReadAlongTest, ClosedGatesOnlyReportTheirTaps) {
  Begin(EchoLesson);
  Hear("pimm_PimmWillReadFirst");
  TakeLog();
  for (auto name : {"Left_Button_Collider", "Intro_Screen", "Right_Button_Collider", "Word1"}) Finger.Tap(Find(name));
  Sweep(0.2s);
  auto taps = TakeEvents();
  EXPECT_EQ(Column(taps, "PlayerAction_Interact", "object_name"),
            Json({"listen_button", "screen", "done_button", "word_1"}));
  EXPECT_EQ(Column(taps, "PlayerAction_Interact", "is_interactable"), Json({false, false, false, false}));
  EXPECT_FALSE(Slider->HasLeftStart());

  ReadTitle();
  TurnToSentence();
  WaitForHand();
  Spoken();
  Finger.Tap(Find("Word5"));
  EXPECT_THAT(Spoken(), ElementsAre("word_echo_box"));
}

TEST_F(ReadAlongTest, AChildWhoReadsBeforePimmHasAskedMayTapTheWordsToo) {
  Begin(EchoLesson);
  ReadTitle();
  TurnToSentence();
  Hear("pimm_KeepReadingOutLoudAfterPimm");
  Sweep(1s);
  Spoken();
  Finger.Tap(Find("Word5"));
  EXPECT_THAT(Spoken(), ElementsAre("word_echo_box"));
}

TEST_F(ReadAlongTest, PimmDoesNotSpeakOfTheNextPageToAChildWhoHearsTheTitleAgain) {
  Begin(EchoLesson);
  ListenToTitle();
  Watch(0.4s);
  Sweep(1s);
  Spoken();
  Finger.Tap(Find("Intro_Screen"));
  WaitForSlider();
  EXPECT_THAT(Spoken(), Not(Contains("LetsGoToTheNextPage")));
  EXPECT_FALSE(IsNextOn());
}

TEST_F(ReadAlongTest, AnIdleChildIsRemindedOfWhatComesNext) {
  Begin(EchoLesson);
  WaitForHand();
  Spoken();
  Watch(9.8s);
  EXPECT_THAT(Spoken(), IsEmpty());
  Watch(0.5s);
  EXPECT_THAT(Spoken(), ElementsAre("TapTheEarButtonToHearMeRead"));
  EXPECT_THAT(TakeEvents("SystemEvent_InactivityPrompt"), IsEmpty());
  Watch(4s);
  auto prompt = TakeEvents("SystemEvent_InactivityPrompt").at(0);
  EXPECT_EQ(prompt["prompt_name"], "IP_pimm_TapTheEarButtonToHearMeRead");
  EXPECT_EQ(prompt["idle_time_duration"], 10000);

  // A prompt that the slider cuts off is not reported.
  ListenToTitle();
  Spoken();
  Hear("pimm_DragTheSliderAndReadOutLoud");
  Sweep(1s);
  Hear("pimm_TapTheArrowButtonToGoToTheNextPage");
  EXPECT_THAT(TakeEvents("SystemEvent_InactivityPrompt"), IsEmpty());
}

TEST_F(ReadAlongTest, WhatIsMissingIsPassedOver) {
  Choose(EchoLesson);
  ControllerSettings()["sentences"] = {"One two three four five six seven eight", "No clips"};
  ControllerSettings()["story_vo_keys"] = {{"story_sentence_zero", "pimm_slide1_"},
                                           {"story_sentence1", "pimm_slide2_"}};
  ControllerSettings()["narrator_vo_keys"]["yip_yippity_yay"] = "lost";
  Begin();
  ReadTitle();
  EXPECT_THAT(ShownWords(), SizeIs(6));
  EXPECT_THAT(Spoken(), testing::AllOf(Contains("slide1_6"), Not(Contains("YipYippityYay"))));
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("lost")));

  TurnToSentence();
  WaitForHand();
  Spoken();
  TapEar();
  WaitForSlider();
  EXPECT_THAT(Spoken(), IsEmpty());
}

// Choral reading

TEST_F(ReadAlongTest, PimmReadsAlongWithAChildWhoStartsAtOnce) {
  Begin(ChoralLesson);
  ReadTitle();
  TurnToSentence();
  Spoken();
  TakeLog();
  Grip();
  SlideTo("Word3", 0.2s);
  HurryUntil([&] { return IsNextOn(); });
  EXPECT_THAT(Spoken(), ElementsAre("slide1_1", "slide1_2", "slide1_3", "slide1_4", "slide1_5", "slide1_6"));

  auto events = TakeEvents();
  EXPECT_EQ(Column(events, "SystemEvent_SliderSpeak", "word"), Json({"Bug", "has", "fun", "in", "the", "sun"}));
  EXPECT_EQ(Column(events, "SystemEvent_SliderSpeak", "slider_word_idx").back(), 3);
  auto places = Column(events, "SystemEvent_SliderSpeak", "slider_word_pct");
  EXPECT_EQ(places[2], 1);
  EXPECT_NEAR(places[3].get<float>(), 0.5, 0.05);
  EXPECT_EQ(places[4], 0);
  EXPECT_THAT(Column(events, "SystemEvent_SliderRead", "word"), IsEmpty());
}

TEST_F(ReadAlongTest, TheSliderCanSetOutAgainAfterItHasBeenTakenBack) {
  Begin(ChoralLesson);
  ReadTitle();
  TurnToSentence();
  for (int reading = 0; reading < 2; ++reading) {
    Spoken();
    Sweep(1s);
    Hear("pimm_slide1_6");
    HurryUntil([&] { return IsNextOn(); });
    Grip();
    Finger.MoveTo({0, Finger.Position().y}, 30);
    Finger.Release();
    EXPECT_FALSE(Slider->HasLeftStart());
  }
}

TEST_F(ReadAlongTest, AReadingThatThePictureCutsOffCanBeStartedAgain) {
  Begin(ChoralLesson);
  ListenToTitle();
  Finger.Drag(OnTrack(Slider->Owner()), OnTrack(Find("Word0")), 2);
  Watch(0.4s);
  ASSERT_TRUE(Controller->IsChoralAudioPlaying());
  Finger.Tap(Find("Intro_Screen"));
  EXPECT_FALSE(Controller->IsChoralAudioPlaying());

  WaitForHand();
  Sweep(0.3s);
  Hear("pimm_LetsGoToTheNextPage");
}

TEST_F(ReadAlongTest, APageIsShutWhileItsPictureIsOnItsWayAndTurnsWithoutIt) {
  ServeBeginning([](auto&) { return Reply{.Status = 404, .Fault = Host::Testing::TestServer::Fault::Silence}; });
  The<Web>().WaitsForTransfers = false;
  Begin(ChoralLesson);
  ReadTitle();
  TapNext();
  Spoken();
  TapEar();
  Watch(1s);
  EXPECT_THAT(Spoken(), IsEmpty());
  EXPECT_THAT(ShownWords(), Contains("Hat"));
  EXPECT_TRUE(Projector->Owner().Get<Animator>()->State().Is("Searching"));

  Server.Release();
  The<Web>().WaitsForTransfers = true;
  WaitForSlider();
  EXPECT_THAT(ShownWords(), Contains("sun."));
  EXPECT_EQ(ShownPicture(), "Bug_Title");
  EXPECT_THAT(TakeLog(LogLevel::Warning), Contains(HasSubstr("without the picture Bug_Sun")));
}

TEST_F(ReadAlongTest, TheNextPagesPictureComesWhileThisOneIsRead) {
  Begin(ChoralLesson);
  ReadTitle();
  auto isBeginning = [](auto& request) { return request.Path.find("BugBeginning") != std::string::npos; };
  EXPECT_EQ(std::ranges::count_if(Server.Requests(), isBeginning), 1);
}

TEST_F(ReadAlongTest, APictureThatDidNotComeAheadIsAskedForAgain) {
  ServeBeginning([](auto&) { return Reply{.Status = 404}; });
  Begin(ChoralLesson);
  ReadTitle();
  EXPECT_THAT(TakeLog(LogLevel::Warning), Contains(HasSubstr("without the picture Bug_Sun")));
  ServeBeginning([](auto& file) { return Reply{.Body = Files::Read(file)}; });
  TurnToSentence();
  EXPECT_EQ(ShownPicture(), "Bug_Sun");
}

TEST_F(ReadAlongTest, OnlyBundlesOfPagesGoneByAreUnloaded) {
  Begin(ChoralLesson);
  ReadTitle();
  auto assets = GameContainer().Resolve<Sdk::IGameAssetService>();
  auto title = assets->GetAssetBundle("Bug_Title")->Value();
  Shared<AssetBundle> beginning;
  for (int page : {1, 2}) {
    TurnToSentence();
    if (page == 1) beginning = assets->GetAssetBundle("BugBeginning")->Value();
    Sweep(0.2s);
    HurryUntil([&] { return IsNextOn(); });
  }
  EXPECT_FALSE(title->IsLoaded());
  EXPECT_TRUE(beginning->IsLoaded());
}

TEST_F(ReadAlongTest, TheSecondReadingEndsWithoutAQuestion) {
  Begin(ChoralLesson, {"A Hat"});
  ReadToTheDialogue();
  Spoken();
  Finger.Tap(Find("ButtonYes"));
  WaitForHand();
  TapNext();
  WaitForHand();
  TapNext();
  HurryUntil([&] { return Controller->HasEnded(); });
  EXPECT_THAT(Spoken(), ElementsAre("YepYippityYes", "slide0_1", "slide0_2", "LetsGoToTheFirstPage", "TheEnd",
                                    "ThanksForReadingWithPimm", "BibBibbityByeBye"));
  EXPECT_TRUE(Projector->Confetti->IsActive());
  EXPECT_EQ(Scoring()["score"], "PASS");
}

// The icon

TEST_F(ReadAlongTest, TheIconJumpsToItsCornerAndComesBackFromAFade) {
  Begin(EchoLesson);
  auto icon = Find<RectTransform>("ReadOutLoud");
  auto introduced = Projector->ToggleReadOutLoudIcon(true);
  EXPECT_EQ(Projector->ToggleReadOutLoudIcon(true)->State(), PromiseState::Resolved);
  StepUntil([&] { return icon->Pivot() == Vector2(1); });
  EXPECT_NEAR(icon->PixelBounds(Projector->MainCamera).Center().x, Projector->MainCamera->ViewSize().x / 2, 3);
  StepUntil([&] { return introduced->State() == PromiseState::Resolved; }, 1s);
  EXPECT_EQ(icon->AnchoredPosition(), Vector2(-20, -10));

  Projector->ToggleReadOutLoudIcon(false);
  Watch(0.2s);
  Projector->ToggleReadOutLoudIcon(true);
  Watch(1s);
  EXPECT_EQ(Find<Image>("ReadOutLoud/Image")->Color().A, 1);
}

// The world, its start and its end

TEST_F(ReadAlongTest, TheFirstIntroBringsNineVehiclesAndStopsWithTheMenu) {
  Choose(ChoralLesson);
  ControllerSettings()["intro_index"] = 0;
  Begin();
  EXPECT_TRUE(Ear.Heard("ZUVUZ_Intro_vC_08B_SFX"));
  Lines coats;
  for (auto& child : Find("HubRoom/Intro_1(Clone)")->Children())
    if (child->Name().starts_with("Vehicle")) coats.push_back(child->GetBelow<Renderer>()->SharedMaterial()->Name());
  EXPECT_THAT(coats,
              ElementsAre("Vehicle1_Mat_1", "Vehicle2_Mat_1", "Vehicle1_Mat_2", "Vehicle2_Mat_2", "Vehicle1_Mat_3",
                          "Vehicle2_Mat_3", "Vehicle1_Mat_4", "Vehicle2_Mat_4", "Vehicle1_Mat_4"));

  OpenMenu();
  Watch(12s);
  EXPECT_FALSE(Ear.Heard("ZUVUZ_Intro_LightOff_SFX_010720"));
  AnswerMenu(/*quits=*/true);
  EXPECT_EQ(Scoring()["score"], "CANCEL");
  HurryUntil([&] { return !HandBacks.empty(); });
  EXPECT_THAT(HandBacks, ElementsAre("cancel"));
}

struct Flaw {
  const char* Name;
  void (*Spoil)(Ombrel::Testing::PackedGameTest&);
  const char* Message;
};

class ReadAlongStartTest : public ReadAlongTest, public testing::WithParamInterface<Flaw> {};

TEST_P(ReadAlongStartTest, EndsAtTheErrorPopup) {
  Choose(EchoLesson);
  GetParam().Spoil(*this);
  Launch();
  LeaveByErrorPopup();
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr(GetParam().Message)));
  EXPECT_THAT(HandBacks, ElementsAre("cancel"));
}

INSTANTIATE_TEST_SUITE_P(
    Without, ReadAlongStartTest,
    testing::Values(
        Flaw{"Rounds", [](auto& game) { game.GameData()["round_data"].clear(); }, "no rounds"},
        Flaw{"Sentences", [](auto& game) { game.ControllerSettings().erase("sentences"); }, "no sentences"},
        Flaw{"Slides", [](auto& game) { game.ControllerSettings()["card_sprites_dictionary_name"] = "Lost"; }, "Lost"}),
    [](auto& info) { return info.param.Name; });

TEST_F(ReadAlongTest, ItsActivitiesHaveItsVersions) {
  auto versions = Make<Sdk::GameVersionService>();
  EXPECT_EQ(versions->GetGameCodeVersion("45116"), "v9");
  EXPECT_EQ(versions->GetGameCodeVersion("45117"), "1.0");
  EXPECT_EQ(versions->GetGameAssetsVersion("54252"), "v10");
  EXPECT_EQ(versions->GetGameAssetsVersion("54253"), std::nullopt);
}

}  // namespace
