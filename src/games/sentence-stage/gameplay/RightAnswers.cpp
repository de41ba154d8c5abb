#include "games/sentence-stage/gameplay/PracticeGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

// How the clap-o-meter rates a round, by its wrong answers.
struct Rating {
  const char* Applause;
  const char* Needle;
  int DingLimit;
};
constexpr std::array Ratings{Rating{"DSA_CA_Applause_Loud_SFX", "NeedlePos5", 4},
                             Rating{"DSA_CA_Applause_Medium_SFX", "NeedlePos4", 3},
                             Rating{"DSA_CA_Applause_Light_SFX", "NeedlePos3", 2}};

// The words read themselves and dance. The level is won as soon as all lights are on, even with rounds left.
Routine PracticeGameplayController::PlayCAFluentAudio() {
  Slider().ReachedEnd = false;
  auto prefix = "tile_sentence_" + PlayerDataService->SentenceFormat() + "_";
  co_yield ReadBenchAloud(
      [prefix](auto& tile) { return prefix + std::to_string(tile.CurrentTarget->TargetIndex + 1); });

  PlaySound("sfx_ca_bell");
  Cue("LightT_Celebrate");
  for (auto& tile : BenchTiles()) {
    int place = tile->CurrentTarget->TargetIndex;
    Log::Info("Setting tile position for tile {0}  {1}", tile->Owner().Name(), place);
    tile->SetInt("PosInt", place);
    tile->SetBool(TileBool::Passed, _waCounter == 0);
    tile->SetTrigger("MeterReact");
  }
  co_yield Say("DSA_CA_Tile_Dance_SFX");
  Cue("LightT_Off");
  co_yield PlayClapometer();

  bool hasNextRound = PlayerDataService->TryProceedToNextRound();
  if (PlayerDataService->HasPassedLevel())
    Start(PlayLevelPassed());
  else if (hasNextRound)
    ResetForRound();
  else
    Start(PlayLevelNotPassed());
}

Routine PracticeGameplayController::PlayClapometer() {
  TurnSpeakersToFront();
  PlaySound("DSA_Speakes_Swivel_SFX");
  LowerMeter();
  ToggleGreenLightsUpToCounter();
  for (auto& tile : TilesOffStage()) {
    tile->SetTrigger("leavePlatform");
    co_yield 0.1s;
  }
  co_yield 0.5s;
  RestartTimer();

  if (IsTutorialRound())
    co_yield ExplainGreenLights();
  else
    co_yield _waCounter == 0 ? PraiseFirstTry() : EncourageLaterTry();
}

IPromise<> PracticeGameplayController::MeasureApplause(int wrongAnswers) {
  auto& rating = Ratings[std::min<int>(wrongAnswers, Ratings.size() - 1)];
  auto applause = StartOvation(rating.Applause, wrongAnswers == 0 ? Cheer::Full : Cheer::Small);
  PlaySound("DSA_ClapOMeter_Meter_Move_SFX_Down");
  Cue(rating.Needle);
  Start(PlayClapometerDingSFX(rating.DingLimit));
  return applause;
}

Routine PracticeGameplayController::PlayClapometerDingSFX(int limit) {
  for (int ding = 1; ding < limit; ++ding) co_yield PlayDelayedSound(0.45s, Format("DSA_ClapOMeter_Ding_{0}", ding));
}

Routine PracticeGameplayController::EarnGreenLight() {
  auto applause = MeasureApplause(/*wrongAnswers=*/0);
  co_yield 2.5s;
  TurnOnNextGreenLight();
  MeterReactSmile();
  SpawnLocations->MeterConfetti->SetActive(true);
  co_yield 1.5s;
  CueAfresh("MeterCelebrate");
  RestartTimer();
  co_yield Until(applause);
  StopOvation();
  RestartTimer();
}

// After the last light the meter stays down for the finale.
Routine PracticeGameplayController::PraiseFirstTry() {
  co_yield EarnGreenLight();
  if (PlayerDataService->HasPassedLevel()) co_return;
  FinishTileMeterReact();
  PlaySound("DSA_RoundPassed_sfx");
  if (!PlayerDataService->DoesNextRoundExist()) co_return RaiseMeter();

  co_yield Say(exhaustiveListFirstTry.GetRandom());
  co_yield VoDelay;
  RaiseMeter();
  co_yield 0.3s;
  co_yield Say("narr_keep_going");
  co_yield 0.5s;
}

Routine PracticeGameplayController::EncourageLaterTry() {
  co_yield Until(MeasureApplause(_waCounter));
  StopOvation();
  MeterReactSmile();
  co_yield 1.5s;
  RaiseMeter();
  FinishTileMeterReact();
  PlaySound("DSA_RoundNotPassed_sfx");
  co_yield 0.6s;
  RestartTimer();
  co_yield Say("narr_lets_try_another_one");
  RestartTimer();
}

// The tutorial's light is a present: it stays, but counts for no score.
Routine PracticeGameplayController::ExplainGreenLights() {
  for (auto& tile : BenchTiles()) tile->SetBool(TileBool::Passed, false);
  co_yield EarnGreenLight();
  co_yield Breathe();
  co_yield Say("narr_look_you_turned_on_a_green_light");
  FinishTileMeterReact();
  PlaySound("DSA_RoundNotPassed_sfx");
  co_yield Breathe();
  co_yield Say("narr_turn_on_all_the_green_lights");
  ShowOffGreenLights();
  co_yield UntilGreenLightsAreShownOff();

  co_yield Say("narr_before_you_hear_this_sound");
  RestartTimer();
  co_yield PlayOnSpeakers("DSA_Game_Over_Stinger_SFX");
  co_yield Say("narr_to_win_the_game");
  RaiseMeter();
  co_yield Breathe();

  CloseCurtains();
  co_yield VoDelay;
  co_yield Say("narr_lets_play");
  co_yield VoDelay;
  ToggleAllGreenLights(false);
  RestartTimer();
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
