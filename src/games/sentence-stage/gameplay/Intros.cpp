/*
 * Plays the show's entrance and the scripts around the first round as routines, in which each
 * co_yield holds the script until a delay, a sound, an animator tag or another routine is done.
 * PlayIntro hides the controls, sets animators, lights and sounds going side by side, and at its
 * end starts PlayRoundSetup without waiting for it. The tutorial intro and the longer one for
 * later visits both close the curtains before the child is told to get ready. PlayTutorialSequence
 * ends by pointing the hand at the ear.
 */
#include "games/sentence-stage/gameplay/PracticeGameplayController.h"

#include "games/common/world/NamedAnimator.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

// Spotlights, a drum roll, and the curtains open on the show's title.
Routine PracticeGameplayController::PlayIntro() {
  auto& theatre = *SpawnLocations;
  for (auto& prop : {theatre.Slider, theatre.AnswerTray, WorldController->CurtainButtonTransform})
    prop->SetActive(false);
  theatre.ImgRenderer->Sprite = nullptr;
  theatre.PhrasefestImgHolder->SetActive(true);

  theatre.AudienceAnimator->SetTrigger("IntroHold");
  CueAll({theatre.MainIntroAnimator, theatre.AudienceAnimator, theatre.GameCameraAnimator}, "IntroPlay");
  CueAll(theatre.IntroAnimators, "IntroPlay");
  StartSpeakers();
  PlaySound("DSA_Tile_Intro_Audience_withemotes_SFX");
  PlaySound("DSA_Tiles_Intro_CameraTile_SFX");
  PlaySound("DSA_Tiles_Intro_SpotlightTile_SFX");
  // The lights wait for a tag in the animation and not for a fixed time, so they stay in step with
  // it if its length changes.
  co_yield UntilTag(theatre.MainIntroAnimator, "GroundSpotOn");

  Cue("LightT_Intro");
  CueAll(theatre.Spotlights, "On");
  Cue("LightG_On");
  auto drumRoll = PlaySound("DSA_DrumRoll_SFX");
  co_yield 0.75s;
  auto greeting = PlaySound(_tutorialRound ? "narr_its_time_for" : "narr_welcome_back_to");
  co_yield UntilTag(theatre.MainIntroAnimator, "SpotlightsOff");
  // The greeting began 0.75 s into the drum roll and both play on during the animation. The
  // spotlights go off only when the tag, the greeting and the drum roll have all been waited for.
  co_yield Until(greeting);
  co_yield Until(drumRoll);

  CueAll(theatre.Spotlights, "Off");
  theatre.StageTileIntroMaster->SetActive(true);
  theatre.StageTileIntroAnimators.at(0)->SetTrigger("Intro01");
  theatre.StageTileIntroAnimators.at(1)->SetTrigger("Intro02");
  // Runs as a routine of its own so that its delay doesn't hold up the curtains. Counted from
  // here, the cymbal comes at 0.3 s, this sound at 0.5 s and the title at 0.6 s.
  Start(PlayDelayedSound(0.5s, "DSA_OnStageTilesIntro_sfx"));
  Cue("LightT_CelebrateNoLoop");
  DrawCurtainsOpen();
  co_yield 0.3s;
  PlaySound("DSA_CymbalCrash_SFX");
  co_yield 0.3s;

  PlaySound("narr_the_phrase_fest");
  CueCamera("InGame");
  PlaySound("little_curious_fun_quirky_30_Sec_Loop");
  Start(PlayRoundSetup());
}

Routine PracticeGameplayController::PlayTutorialIntro() {
  co_yield VoDelay;
  Cue("LightT_CelebrateNoLoop");
  co_yield Until(StartOvation("DSA_CA_Applause_Loud_SFX"));
  StopOvation();
  Cue("LightT_Off");
  co_yield VoDelay;
  CloseCurtains();
  co_yield VoDelay;
  co_yield Say("narr_ready_to_play");
}

// Without a tutorial the rules are recalled.
Routine PracticeGameplayController::PlaySubsequentIntro() {
  RestartTimer();
  co_yield Until(StartOvation("DSA_CA_Applause_Loud_SFX"));
  StopOvation();
  Cue("LightT_Off");
  LowerMeter();
  RestartTimer();
  co_yield VoDelay;

  ShowOffGreenLights();
  co_yield Say("narr_remember_turn_on_all_the_green_lights");
  // The lights were set going before the spoken line, so both run together, and the script goes on
  // when the longer of them is over.
  co_yield UntilGreenLightsAreShownOff();
  co_yield VoDelay;
  RestartTimer();
  co_yield Say("narr_before_you_hear_this_sound");
  co_yield Breathe();
  co_yield PlayOnSpeakers("DSA_Game_Over_Stinger_SFX");
  co_yield Breathe();
  co_yield Say("narr_to_win_the_game");
  co_yield Breathe();

  Cue("LightT_CelebrateNoLoop");
  co_yield Until(StartOvation("DSA_Game_Won_SFX"));
  StopOvation();
  CueCamera("MeterZoomOut");
  RaiseMeter();
  PlayAudienceCelebrate(Cheer::Full);
  co_yield Breathe();

  ToggleAllGreenLights(false);
  RestartTimer();
  CloseCurtains();
  co_yield Say("narr_ready_to_play");
  co_yield Breathe();
  StopAudienceCelebrate();
}

Routine PracticeGameplayController::PlayTutorialSequence() {
  co_yield Say("narr_lets_practice");
  co_yield VoDelay;
  co_yield Say("narr_first_listen_to_the_sentence");
  PointHelpingHandAtEar();
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
