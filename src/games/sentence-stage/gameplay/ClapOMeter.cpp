/*
 * Shows how well a right sentence did: the meter comes down, applause, needle and dings follow the
 * number of wrong answers, and a first try earns a green light. ChooseLights must run first, since
 * the other light methods work on the group it stores. Rate is the way in for a round and hands
 * over to one of three routines, for the tutorial, a first try or a later one. _earnedLights
 * outlives the rounds and goes up only in EarnGreenLight.
 */
#include "games/sentence-stage/gameplay/ClapOMeter.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

constexpr int MeterLayer = 5;

// By the round's wrong answers.
struct Rating {
  const char* Applause;
  const char* Needle;
  int Dings;
};
// Indexed by wrong answers: none gives three dings, one gives two, and two or more give one.
constexpr std::array Ratings{Rating{"DSA_CA_Applause_Loud_SFX", "NeedlePos5", 3},
                             Rating{"DSA_CA_Applause_Medium_SFX", "NeedlePos4", 2},
                             Rating{"DSA_CA_Applause_Light_SFX", "NeedlePos3", 1}};

void ClapOMeter::Describe(Description<ClapOMeter>& d) {
  d.Mark(Injects<&ClapOMeter::_stage, &ClapOMeter::_tiles, &ClapOMeter::_playerData>());
}

// The lights

void ClapOMeter::ChooseLights(bool hasFive) {
  auto& theatre = *_stage->SpawnLocations;
  _lights = hasFive ? theatre.LightGroup5Array : theatre.LightGroup4Array;
  (hasFive ? theatre.LightGroup5 : theatre.LightGroup4)->SetActive(true);
}

void ClapOMeter::ShowEarnedLights() {
  int place = 0;
  // With two lights earned, places 0 and 1 are on and the rest off, so this also undoes
  // ShowOffAllLights.
  for (auto& light : _lights) light->SetActive(place++ < _earnedLights);
}

void ClapOMeter::ShowOffAllLights() {
  // _earnedLights is left alone here, so that ShowEarnedLights can bring back the true state
  // later.
  for (auto& light : _lights) light->SetActive(true);
  _stage->Cue("MeterIntro");
  auto chimes = _lights.size() == 5 ? "DSA_5GreenLights_sfx" : "DSA_ClapMeterIntro_sfx";
  _stage->Start(_stage->PlayDelayedSound(0.4s, chimes));
}

Routine ClapOMeter::UntilLightsAreShownOff() {
  // Looks again each time it resumes, and restarts the timer so that no idle prompt breaks in. It
  // ends only once the meter's layer reaches a state tagged "Finished".
  while (!_stage->Animator().State(MeterLayer).HasTag("Finished")) {
    _stage->RestartTimer();
    co_yield 0s;
  }
}

// The needle

void ClapOMeter::Lower() {
  _stage->Animator().SetBool("MeterUp", false);
  _stage->PlaySound("DSA_ClapOMeter_Down_SFX");
  // A zoom-out trigger that is still pending could otherwise undo the zoom-in.
  _stage->SpawnLocations->GameCameraAnimator->ResetTrigger("MeterZoomOut");
  _stage->CueCamera("MeterZoomIn");
}

void ClapOMeter::Raise() {
  _stage->Animator().SetBool("MeterUp", true);
  _stage->PlaySound("DSA_ClapOMeter_Meter_Move_SFX_Up");
}

Routine ClapOMeter::Rate(int wrongAnswers, bool isTutorial) {
  _stage->TurnSpeakersToFront();
  _stage->PlaySound("DSA_Speakes_Swivel_SFX");
  Lower();
  ShowEarnedLights();
  _stage->CueAfresh("MeterGlowsOn");
  for (auto& tile : _tiles->TilesOffStage()) {
    tile->SetTrigger("leavePlatform");
    // The tiles leave one after another: three spare tiles take 0.3 seconds.
    co_yield 0.1s;
  }
  co_yield 0.5s;
  _stage->RestartTimer();

  // The tutorial ignores wrongAnswers, so its light is earned even after mistakes.
  if (isTutorial)
    co_yield ExplainGreenLights();
  else
    co_yield wrongAnswers == 0 ? PraiseFirstTry() : EncourageLaterTry(wrongAnswers);
}

IPromise<> ClapOMeter::MeasureApplause(int wrongAnswers) {
  // The last rating serves for all higher counts: four wrong answers give index 2. The count must
  // not be negative.
  auto& rating = Ratings[std::min<int>(wrongAnswers, Ratings.size() - 1)];
  auto applause = _stage->StartOvation(rating.Applause, wrongAnswers == 0 ? Cheer::Full : Cheer::Small);
  _stage->PlaySound("DSA_ClapOMeter_Meter_Move_SFX_Down");
  _stage->Cue(rating.Needle);
  // Started and not awaited, so the dings sound during the applause. The caller gets the applause
  // to wait for and has to stop the ovation itself.
  _stage->Start(PlayDings(rating.Dings));
  return applause;
}

Routine ClapOMeter::PlayDings(int count) {
  for (int ding = 1; ding <= count; ++ding)
    co_yield _stage->PlayDelayedSound(0.45s, Format("DSA_ClapOMeter_Ding_{0}", ding));
}

// What is said of the rating

Routine ClapOMeter::EarnGreenLight() {
  auto applause = MeasureApplause(/*wrongAnswers=*/0);
  co_yield 2.5s;
  // The old count is the place of the next light: with one earned, place 1 lights up and the count
  // becomes 2. There must be a light left to turn on.
  _lights.at(_earnedLights++)->SetActive(true);
  _stage->PlaySound("DSA_ClapOMeter_Meter_GreenLight_SFX");
  _tiles->MeterReactSmile();
  _stage->SpawnLocations->MeterConfetti->SetActive(true);
  co_yield 1.5s;
  _stage->CueAfresh("MeterCelebrate");
  _stage->RestartTimer();
  // Light, smile and confetti come during the applause; only here is the rest of it waited for.
  co_yield _stage->UntilEnded(applause);
  _stage->StopOvation();
  _stage->RestartTimer();
}

// After the last light the meter stays down for the finale.
Routine ClapOMeter::PraiseFirstTry() {
  co_yield EarnGreenLight();
  if (_playerData->HasPassedLevel()) co_return;
  _tiles->FinishTileMeterReact();
  _stage->PlaySound("DSA_RoundPassed_sfx");
  // Without a next round the meter goes up and the routine ends, as "keep going" would make no
  // sense.
  if (!_playerData->DoesNextRoundExist()) co_return Raise();

  co_yield _stage->Say(_praises.GetRandom());
  co_yield VoDelay;
  Raise();
  co_yield 0.3s;
  co_yield _stage->Say("narr_keep_going");
  co_yield 0.5s;
}

Routine ClapOMeter::EncourageLaterTry(int wrongAnswers) {
  // No light is earned here, so the applause is heard to its end before the tiles smile.
  co_yield _stage->UntilEnded(MeasureApplause(wrongAnswers));
  _stage->StopOvation();
  _tiles->MeterReactSmile();
  co_yield 1.5s;
  Raise();
  _tiles->FinishTileMeterReact();
  _stage->PlaySound("DSA_RoundNotPassed_sfx");
  co_yield 0.6s;
  _stage->RestartTimer();
  co_yield _stage->Say("narr_lets_try_another_one");
  _stage->RestartTimer();
}

// The tutorial's light is a present: it stays, but counts for no score.
Routine ClapOMeter::ExplainGreenLights() {
  // PlayCAFluentAudio sets this flag for a right first try, tutorial or not, so it is taken back
  // here.
  for (auto& tile : _tiles->BenchTiles()) tile->SetBool(TileBool::Passed, false);
  co_yield EarnGreenLight();
  co_yield _stage->Breathe();
  co_yield _stage->Say("narr_look_you_turned_on_a_green_light");
  _tiles->FinishTileMeterReact();
  _stage->PlaySound("DSA_RoundNotPassed_sfx");
  co_yield _stage->Breathe();
  co_yield _stage->Say("narr_turn_on_all_the_green_lights");
  ShowOffAllLights();
  co_yield UntilLightsAreShownOff();

  co_yield _stage->Say("narr_before_you_hear_this_sound");
  _stage->RestartTimer();
  co_yield _stage->PlayOnSpeakers("DSA_Game_Over_Stinger_SFX");
  co_yield _stage->Say("narr_to_win_the_game");
  Raise();
  co_yield _stage->Breathe();

  _stage->CloseCurtains();
  co_yield VoDelay;
  co_yield _stage->Say("narr_lets_play");
  co_yield VoDelay;
  // All lights were on for show; after CloseCurtains they go back to those really earned.
  ShowEarnedLights();
  _stage->RestartTimer();
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
