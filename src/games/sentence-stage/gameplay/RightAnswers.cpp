/*
 * Plays what follows a right answer: the bench is read aloud, the tiles dance, the clap-o-meter
 * rates the round, and then the next round or an end of the level starts. PlayCAFluentAudio drives
 * this and hands over to PlayClapometer, which picks one of three endings for the tutorial, a
 * first try or a later try. The count of wrong answers, _waCounter, steers the tiles' reaction,
 * the ending and the rating. Each ending waits for its applause and then stops the ovation,
 * because audience and speakers don't end with the sound.
 */
#include "games/sentence-stage/gameplay/PracticeGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

// How the clap-o-meter rates a round, by its wrong answers.
struct Rating {
  const char* Applause;
  const char* Needle;
  // Exclusive: a limit of 4 plays dings 1, 2 and 3.
  int DingLimit;
};
constexpr std::array Ratings{Rating{"DSA_CA_Applause_Loud_SFX", "NeedlePos5", 4},
                             Rating{"DSA_CA_Applause_Medium_SFX", "NeedlePos4", 3},
                             Rating{"DSA_CA_Applause_Light_SFX", "NeedlePos3", 2}};

// The words read themselves and dance. The level is won as soon as all lights are on, even with rounds left.
Routine PracticeGameplayController::PlayCAFluentAudio() {
  Slider().ReachedEnd = false;
  auto prefix = "tile_sentence_" + _playerDataService->SentenceFormat() + "_";
  // Keys count from 1, so a tile whose TargetIndex is 0 asks for the prefix followed by 1.
  co_yield _tiles->ReadBenchAloud(
      [prefix](auto& tile) { return prefix + std::to_string(tile.CurrentTarget->TargetIndex + 1); });

  _stage->PlaySound("sfx_ca_bell");
  _stage->Cue("LightT_Celebrate");
  for (auto& tile : _tiles->BenchTiles()) {
    int place = tile->CurrentTarget->TargetIndex;
    Log::Info("Setting tile position for tile {0}  {1}", tile->Owner().Name(), place);
    tile->SetInt("PosInt", place);
    tile->SetBool(TileBool::Passed, _waCounter == 0);
    tile->SetTrigger("MeterReact");
  }
  co_yield _stage->Say("DSA_CA_Tile_Dance_SFX");
  _stage->Cue("LightT_Off");
  co_yield PlayClapometer();

  // Advances before the level is judged; the result matters only when the level isn't passed.
  bool hasNextRound = _playerDataService->TryProceedToNextRound();
  if (_playerDataService->HasPassedLevel())
    _stage->Start(PlayLevelPassed());
  else if (hasNextRound)
    ResetForRound();
  else
    _stage->Start(PlayLevelNotPassed());
}

Routine PracticeGameplayController::PlayClapometer() {
  _stage->TurnSpeakersToFront();
  _stage->PlaySound("DSA_Speakes_Swivel_SFX");
  _stage->LowerMeter();
  _stage->ToggleGreenLightsUpToCounter();
  _stage->CueAfresh("MeterGlowsOn");
  // TilesOffStage returns its own list, so changes to ActiveTiles during the pauses can't disturb
  // the loop.
  for (auto& tile : _tiles->TilesOffStage()) {
    tile->SetTrigger("leavePlatform");
    co_yield 0.1s;
  }
  co_yield 0.5s;
  _stage->RestartTimer();

  if (IsTutorialRound())
    co_yield ExplainGreenLights();
  else
    co_yield _waCounter == 0 ? PraiseFirstTry() : EncourageLaterTry();
}

IPromise<> PracticeGameplayController::MeasureApplause(int wrongAnswers) {
  // Two or more wrong answers share the last rating: 5 becomes index 2, light applause and
  // NeedlePos3. The explicit int is needed because the arguments differ in type.
  auto& rating = Ratings[std::min<int>(wrongAnswers, Ratings.size() - 1)];
  auto applause = _stage->StartOvation(rating.Applause, wrongAnswers == 0 ? Cheer::Full : Cheer::Small);
  _stage->PlaySound("DSA_ClapOMeter_Meter_Move_SFX_Down");
  _stage->Cue(rating.Needle);
  // Runs beside the applause, so the caller gets the promise without waiting for the dings.
  _stage->Start(PlayClapometerDingSFX(rating.DingLimit));
  return applause;
}

Routine PracticeGameplayController::PlayClapometerDingSFX(int limit) {
  for (int ding = 1; ding < limit; ++ding)
    co_yield _stage->PlayDelayedSound(0.45s, Format("DSA_ClapOMeter_Ding_{0}", ding));
}

Routine PracticeGameplayController::EarnGreenLight() {
  // Zero is passed whatever _waCounter says, so a tutorial round with mistakes gets full applause
  // too.
  auto applause = MeasureApplause(/*wrongAnswers=*/0);
  co_yield 2.5s;
  _stage->TurnOnNextGreenLight();
  _tiles->MeterReactSmile();
  _stage->SpawnLocations->MeterConfetti->SetActive(true);
  co_yield 1.5s;
  _stage->CueAfresh("MeterCelebrate");
  _stage->RestartTimer();
  co_yield _stage->UntilEnded(applause);
  _stage->StopOvation();
  _stage->RestartTimer();
}

// After the last light the meter stays down for the finale.
Routine PracticeGameplayController::PraiseFirstTry() {
  co_yield EarnGreenLight();
  if (_playerDataService->HasPassedLevel()) co_return;
  _tiles->FinishTileMeterReact();
  _stage->PlaySound("DSA_RoundPassed_sfx");
  // Without a next round there is nothing to keep going for, so the praise and its pauses are
  // skipped.
  if (!_playerDataService->DoesNextRoundExist()) co_return _stage->RaiseMeter();

  co_yield _stage->Say(_praises.GetRandom());
  co_yield VoDelay;
  _stage->RaiseMeter();
  co_yield 0.3s;
  co_yield _stage->Say("narr_keep_going");
  co_yield 0.5s;
}

Routine PracticeGameplayController::EncourageLaterTry() {
  // _waCounter isn't zero here, so the cheer is the small one.
  co_yield _stage->UntilEnded(MeasureApplause(_waCounter));
  _stage->StopOvation();
  _tiles->MeterReactSmile();
  co_yield 1.5s;
  _stage->RaiseMeter();
  _tiles->FinishTileMeterReact();
  _stage->PlaySound("DSA_RoundNotPassed_sfx");
  co_yield 0.6s;
  _stage->RestartTimer();
  co_yield _stage->Say("narr_lets_try_another_one");
  _stage->RestartTimer();
}

// The tutorial's light is a present: it stays, but counts for no score.
Routine PracticeGameplayController::ExplainGreenLights() {
  // PlayCAFluentAudio has set this to true if there was no mistake; the tutorial takes it back
  // before the light is earned.
  for (auto& tile : _tiles->BenchTiles()) tile->SetBool(TileBool::Passed, false);
  co_yield EarnGreenLight();
  co_yield _stage->Breathe();
  co_yield _stage->Say("narr_look_you_turned_on_a_green_light");
  _tiles->FinishTileMeterReact();
  _stage->PlaySound("DSA_RoundNotPassed_sfx");
  co_yield _stage->Breathe();
  co_yield _stage->Say("narr_turn_on_all_the_green_lights");
  _stage->ShowOffGreenLights();
  co_yield _stage->UntilGreenLightsAreShownOff();

  co_yield _stage->Say("narr_before_you_hear_this_sound");
  _stage->RestartTimer();
  co_yield _stage->PlayOnSpeakers("DSA_Game_Over_Stinger_SFX");
  co_yield _stage->Say("narr_to_win_the_game");
  _stage->RaiseMeter();
  co_yield _stage->Breathe();

  _stage->CloseCurtains();
  co_yield VoDelay;
  co_yield _stage->Say("narr_lets_play");
  co_yield VoDelay;
  _stage->ToggleGreenLightsUpToCounter();
  _stage->RestartTimer();
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
