/*
 * Plays the pond game inside its shell and checks what pausing, ending and failing do to it. The
 * tests start it with Play or Enter, act through taps, keys or direct calls, and let time pass by
 * stepping frames. They then compare what the shell was told, in HandBacks, and what was logged.
 * The parameterized suite at the end breaks one part of the set-up at a time and expects the same
 * way out for each.
 */
#include "host/frame/Application.h"
#include "host/pointers/Pointers.h"
#include "host/testing/Ear.h"
#include "host/testing/Finger.h"
#include "legacy/host/testing/PondGame.h"
#include "legacy/sdk/app/ShellContainer.h"

using namespace Host;
using namespace Ombrel;
using Ombrel::Testing::PondController;
using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::Not;

namespace {

// The shared controller and the session, with the real screens around them.
class Gameplay : public Ombrel::Testing::PondTest {
 protected:
  // The second that follows gives the screen time to answer. Tests that need two events with no
  // time between them use _finger directly.
  void Tap(std::string_view button) {
    _finger.Tap(Find(button));
    StepFor(1s);
  }

  Host::Testing::Finger _finger{*this};
};

TEST_F(Gameplay, TheMenuHoldsEverythingStillAndOneAnswerUndoesTwoPauses) {
  auto pond = Play();
  EXPECT_EQ(Lighting::OfOpenScene()->Ambient(), *Color::Parse("#695E5B"));
  Lines happened;
  auto idle = GameContainer().Resolve<IInactivityService>();
  // The prompt, the wait and the tween are due after 1, 1.2 and 1.4 seconds of play, so their
  // order shows that they all kept their time.
  idle->AddPrompt(1s, false, [&] { return happened.push_back("prompt"), Promise<>::Resolved(); });
  idle->RestartTimer();
  GameContainer().Resolve<IWaitPromiseService>()->Run(1.2s)->Then([&] { happened.push_back("wait"); });
  Tweens::Between<float>(0, 1, 1.4s, [&](float part) {
    if (part == 1) happened.push_back("tween");
  });

  Tap("Back_Button");
  // A second pause on top of the menu's, followed by one of the whole application. Coming back
  // from the latter must not set the game going while the menu is open.
  pond->OnPause();
  The<Application>().SetPaused(true);
  Step();
  The<Application>().SetPaused(false);
  StepFor(5s);
  EXPECT_THAT(happened, IsEmpty());

  // One answer must lift both pauses. The tap steps one second and the next line another, which is
  // enough for the longest timer of 1.4.
  Tap("No_Button");
  StepFor(1s);
  EXPECT_THAT(happened, ElementsAre("prompt", "wait", "tween"));

  The<Application>().SetFocus(false);
  EXPECT_THAT(TakeLog(), Contains(HasSubstr("SystemEvent_GoToBackground")));
}

TEST_F(Gameplay, TheFirstEndWinsAndACancelBeatsAForcedActivity) {
  // Switched off beforehand, so that the last check can tell restoring the old value from simply
  // switching it on.
  The<Pointers>().IsMultiTouchEnabled = false;
  auto pond = Play(R"({"forced_play": {"NEXT": "78"}})");
  Tap("Back_Button");
  // No time passes between the tap and the three ends after it, so they compete. The cancel came
  // first: the score stays 0, the end is logged once, and activity 78 isn't started although the
  // data forces it.
  _finger.Tap(Find("Yes_Button"));
  Legacy<IBackButtonService>()->YesButtonSelected.Raise();
  pond->OnActivityEnd(GameEndType::Complete);
  Session()->EndGame(GameEndedEventArgs(GameEndType::Complete));
  EXPECT_EQ(Session()->Outcome()->FinalScore, 0);

  StepFor(5s);
  EXPECT_THAT(HandBacks, ElementsAre("cancel"));
  EXPECT_THAT(TakeLog(), Contains(HasSubstr("UnitEnd_Activity")).Times(1));
  EXPECT_FALSE(The<Pointers>().IsMultiTouchEnabled);  // as it was
}

TEST_F(Gameplay, NobodyIsAskedWhetherToStopAGameThatIsOver) {
  Host::Testing::Ear ear;
  Play()->OnActivityEnd(GameEndType::Complete);
  EXPECT_FALSE(Find("Back_Button")->IsActive());
  // With the button hidden, the key is the other way to the question, and the ear would have heard
  // it being asked.
  _finger.PressKey(Key::Escape);
  StepFor(1s);
  EXPECT_THAT(ear.Take(), Not(Contains("legacy_StopPlaying")));
}

TEST_F(Gameplay, WithoutTheShellsDataTheStartIsAskedOfThePlatform) {
  Server.Serve("/legacy/start", {R"({"success": true, "payload": {"game_data": {"word": "newt"}}})"});
  Play();
  // With its data gone from the shell, the session has to send a request, and just one. LaunchTest
  // shows the other side: with the data there, none is sent.
  The<ShellContainer>().Set(nullptr);
  auto start = Session()->StartGame<Ombrel::Testing::PondData>(ActivityType::Game);
  StepUntil([&] { return start->State() == PromiseState::Resolved; });
  EXPECT_EQ(start->Value()->GameData->Word, "newt");
  EXPECT_EQ(RequestsFor("/legacy/start").size(), 1u);
}

TEST_F(Gameplay, AFailureLongAfterTheStartStillBringsThePopup) {
  // Playing has long been under way, so this failure comes after the launch itself has succeeded.
  Play()->Playing->Fail(Exception("Dried up"));
  LeaveByErrorPopup();
  EXPECT_THAT(TakeErrors(), ElementsAre("Game failed to load: Dried up"));
}

TEST_F(Gameplay, TheMenuDoesNotFreezeTheWayBackFromAFailure) {
  Play()->Playing->Fail(Exception("Dried up"));
  StepFor(1s);
  Tap("BackButton");
  bool hasArrived = false;
  // Stands for the movement of the way back. It takes 0.2 seconds and must be over within the half
  // second stepped below, although an open menu holds tweens still during play.
  Tweens::Between<float>(0, 1, 0.2s, [&](float part) { hasArrived = part == 1; });

  Legacy<IBackButtonService>()->BackButtonSelected.Raise();
  StepFor(0.5s);
  EXPECT_TRUE(hasArrived);
  EXPECT_THAT(TakeErrors(), ElementsAre("Game failed to load: Dried up"));
}

TEST_F(Gameplay, AControllerOfAnotherKindLoadsBanksOfItsContentSetAndPutsTheLightBack) {
  PublishBundle("Sounds", {{"Voices.asset.json", R"({"type": "Ombrel.AudioServices.V1.Core.SoundBank"})"}});
  Play();
  auto contentSet = Make<Sdk::IContentSetPayload>();
  // The bank is asked for by the name "Pond", while its asset is "Voices" in the bundle "Sounds".
  contentSet->Items = {Make<Sdk::RuntimeContentItemPayload>("Pond", "Voices", "Sounds")};
  auto banks = GameContainer().Resolve<SoundBanks>();
  auto loaded = banks->FromContentSet({"Pond"}, *contentSet);
  StepUntil([&] { return loaded->State() == PromiseState::Resolved; });
  EXPECT_TRUE(GameContainer().Resolve<IGameSoundBankLocator>()->IsBankLoaded("Pond"));
  // One unknown name fails the whole request at once, even though "Pond" can be found.
  EXPECT_EQ(banks->FromContentSet({"Pond", "Sea"}, *contentSet)->State(), PromiseState::Failed);

  SceneLight light;
  light.Restore();  // nothing is saved yet
  light.Save();
  // Neither the darkening nor the unreadable colour, which is merely reported, may affect what was
  // saved: Restore must bring back the colour from before.
  light.Darken(1);
  light.SetAmbient("murky");
  light.Restore();
  EXPECT_EQ(Lighting::OfOpenScene()->Ambient(), *Color::Parse("#695E5B"));
  EXPECT_THAT(TakeErrors(),
              ElementsAre("Could not find soundbank payload with name: Sea", "Failed to parse hex color: murky"));
}

// The defaults describe a game that works, and each case changes one field besides its name and
// the error it expects.
struct BrokenGame {
  std::string Name, Error;
  std::string GameData = "{}", MissingMixer, Settings = "{}", EntityName = "Gameplay";
};

class FailedSetUp : public Gameplay, public testing::WithParamInterface<BrokenGame> {};

TEST_P(FailedSetUp, LeadsByTheErrorPopupToTheHubWithoutStars) {
  auto& broken = GetParam();
  PublishMixers(broken.MissingMixer);
  PublishGame({.Controller = PondController::Name, .Settings = broken.Settings, .EntityName = broken.EntityName});
  Enter(broken.GameData);

  LeaveByErrorPopup();
  Step();
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr(broken.Error)));
  // The loading screen must not be hidden at any time, or the child would see the broken game
  // behind it.
  EXPECT_THAT(LoadingSteps, Not(Contains("hide")));
  EXPECT_THAT(HandBacks, ElementsAre("cancel"));
  EXPECT_TRUE(WasCancelled());
  EXPECT_THAT(Survivors(), IsEmpty());
}

// Missing data and data of the wrong shape, here an object where the word belongs, both count as a
// failed start and so expect the same error.
INSTANTIATE_TEST_SUITE_P(
    By, FailedSetUp,
    testing::Values(
        BrokenGame{
            .Name = "NoEntity", .Error = "Exception = Entity type did not load from packet.", .EntityName = "Moon"},
        BrokenGame{.Name = "NoGameData", .Error = "Start-Activity API call failed.", .GameData = "null"},
        BrokenGame{.Name = "UnreadableData", .Error = "Start-Activity API call failed.", .GameData = R"({"word": {}})"},
        BrokenGame{.Name = "NoMixer", .Error = "for item: AudioMixer-VoiceChat", .MissingMixer = "VoiceChat"},
        BrokenGame{.Name = "BlankBank",
                   .Error = "load: Specified sound-bank key is blank",
                   .Settings = R"({"sound_bank_keys": [""]})"},
        BrokenGame{.Name = "Throwing", .Error = "Game failed to load: Stuck", .GameData = R"({"word": "mud"})"}),
    [](auto& info) { return info.param.Name; });

}  // namespace
