/*
 * Runs the opening as a chain of routines on the injected stage and meter. Play hides the
 * controls, performs the entrance and starts Introduce, which waits for either the tutorial
 * welcome or the recalled rules, depending on hasTutorial. Introduce then clears the title away,
 * brings the slider and the tray back and raises Over. Play itself ends long before that, so Over
 * is the signal that the opening is done, and a listener has to be added before Play starts if it
 * is to be sure of hearing it.
 */
#include "games/sentence-stage/gameplay/Opening.h"

#include "games/common/world/NamedAnimator.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

// Play starts this sound and Introduce stops it by the same key, so both have to use this
// constant.
constexpr auto HostsSound = "DSA_OnStageTilesIntro_sfx";

void Opening::Describe(Description<Opening>& d) { d.Mark(Injects<&Opening::_stage, &Opening::_meter>()); }

// Spotlights, a drum roll, and the curtains open on the show's title.
Routine Opening::Play(bool hasTutorial) {
  auto& theatre = *_stage->SpawnLocations;
  // Introduce shows the slider and the tray again, but not the curtain button. That stays hidden
  // until a listener of Over offers it.
  for (auto& prop : {theatre.Slider, theatre.AnswerTray, _stage->World().CurtainButtonTransform})
    prop->SetActive(false);
  theatre.PhrasefestImgHolder->SetActive(true);

  theatre.AudienceAnimator->SetTrigger("IntroHold");
  _stage->CueAll({theatre.MainIntroAnimator, theatre.AudienceAnimator, theatre.GameCameraAnimator}, "IntroPlay");
  _stage->CueAll(theatre.IntroAnimators, "IntroPlay");
  _stage->StartSpeakers();
  _stage->PlaySound("DSA_Tile_Intro_Audience_withemotes_SFX");
  _stage->PlaySound("DSA_Tiles_Intro_CameraTile_SFX");
  _stage->PlaySound("DSA_Tiles_Intro_SpotlightTile_SFX");
  co_yield UntilTag(theatre.MainIntroAnimator, "GroundSpotOn");

  _stage->Cue("LightT_Intro");
  _stage->CueAll(theatre.Spotlights, "On");
  _stage->Cue("LightG_On");
  auto drumRoll = _stage->PlaySound("DSA_DrumRoll_SFX");
  co_yield 0.75s;
  auto greeting = _stage->PlaySound(hasTutorial ? "narr_its_time_for" : "narr_welcome_back_to");
  co_yield UntilTag(theatre.MainIntroAnimator, "SpotlightsOff");
  // Greeting and drum roll overlap, so each is waited for through its own handle before the
  // spotlights go off.
  co_yield _stage->UntilEnded(greeting);
  co_yield _stage->UntilEnded(drumRoll);

  _stage->CueAll(theatre.Spotlights, "Off");
  theatre.StageTileIntroMaster->SetActive(true);
  theatre.StageTileIntroAnimators.at(0)->SetTrigger("Intro01");
  theatre.StageTileIntroAnimators.at(1)->SetTrigger("Intro02");
  // Started apart, because waiting for it here would push the curtains and the cymbal back by its
  // half second.
  _stage->Start(_stage->PlayDelayedSound(0.5s, HostsSound));
  _stage->Cue("LightT_CelebrateNoLoop");
  _stage->DrawCurtainsOpen();
  co_yield 0.3s;
  _stage->PlaySound("DSA_CymbalCrash_SFX");
  co_yield 0.3s;

  _stage->PlaySound("narr_the_phrase_fest");
  _stage->CueCamera("InGame");
  _stage->PlaySound("little_curious_fun_quirky_30_Sec_Loop");
  _stage->Start(Introduce(hasTutorial));
}

Routine Opening::Introduce(bool hasTutorial) {
  // Only the chosen routine is created, and Introduce stays here until it has finished.
  co_yield hasTutorial ? WelcomeToTutorial() : RecallRules();
  co_yield 1.5s;
  // The sound was started by Play and nothing has waited for it, so it may or may not have ended
  // by now.
  _stage->StopIfPlaying(HostsSound);
  auto& theatre = *_stage->SpawnLocations;
  theatre.StageTileIntroMaster->SetActive(false);
  co_yield _stage->Say("narr_to_get_started_open_the_curtains");
  theatre.PhrasefestImgHolder->SetActive(false);
  theatre.Slider->SetActive(true);
  theatre.AnswerTray->SetActive(true);
  // Raised last, when the title is gone and the controls are back, since the listener goes
  // straight on to show the picture and offer the curtains.
  Over.Raise();
}

Routine Opening::WelcomeToTutorial() {
  co_yield VoDelay;
  _stage->Cue("LightT_CelebrateNoLoop");
  co_yield _stage->UntilEnded(_stage->StartOvation("DSA_CA_Applause_Loud_SFX"));
  _stage->StopOvation();
  _stage->Cue("LightT_Off");
  co_yield VoDelay;
  _stage->CloseCurtains();
  co_yield VoDelay;
  co_yield _stage->Say("narr_ready_to_play");
}

// Without a tutorial the rules are recalled.
Routine Opening::RecallRules() {
  _stage->RestartTimer();
  co_yield _stage->UntilEnded(_stage->StartOvation("DSA_CA_Applause_Loud_SFX"));
  _stage->StopOvation();
  _stage->Cue("LightT_Off");
  _meter->Lower();
  _stage->RestartTimer();
  co_yield VoDelay;

  _meter->ShowOffAllLights();
  co_yield _stage->Say("narr_remember_turn_on_all_the_green_lights");
  // The spoken line and the show of lights run side by side. Without this wait the next rule could
  // begin while the lights are still being shown.
  co_yield _meter->UntilLightsAreShownOff();
  co_yield VoDelay;
  _stage->RestartTimer();
  co_yield _stage->Say("narr_before_you_hear_this_sound");
  co_yield _stage->Breathe();
  co_yield _stage->PlayOnSpeakers("DSA_Game_Over_Stinger_SFX");
  co_yield _stage->Breathe();
  co_yield _stage->Say("narr_to_win_the_game");
  co_yield _stage->Breathe();

  _stage->Cue("LightT_CelebrateNoLoop");
  co_yield _stage->UntilEnded(_stage->StartOvation("DSA_Game_Won_SFX"));
  _stage->StopOvation();
  _stage->CueCamera("MeterZoomOut");
  _meter->Raise();
  _stage->PlayAudienceCelebrate(Cheer::Full);
  co_yield _stage->Breathe();

  // All lights were shown to explain the goal, so the meter goes back to the earned ones before
  // play begins.
  _meter->ShowEarnedLights();
  _stage->RestartTimer();
  _stage->CloseCurtains();
  co_yield _stage->Say("narr_ready_to_play");
  co_yield _stage->Breathe();
  _stage->StopAudienceCelebrate();
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
