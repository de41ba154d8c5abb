/*
 * Plays the end of a level. One script for a win and one for a loss each react with lights, voices
 * and tiles, and then start PlayOutro with a flag that tells which it was. PlayOutro removes the
 * tiles that are not active, waits for the curtain call or the quiet close, and only then ends the
 * game. Many voice lines are kept as handles, so that moves and sounds can be placed inside a line
 * before the script waits for its end.
 */
#include "games/sentence-stage/gameplay/PracticeGameplayController.h"

#include "games/common/world/NamedAnimator.h"
#include "legacy/util/math/MathUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

// The number is set before the trigger, so that it is already in place when the trigger starts the
// transition.
static void PlayOutroMove(Animator& figure, int move) {
  figure.SetInt("OutroInt", move);
  figure.SetTrigger("Outro");
}

Routine PracticeGameplayController::PlayLevelPassed() {
  RestartTimer();
  LockEverything();
  Cue("LightT_Celebrate");
  SpawnLocations->Confetti->SetActive(true);
  co_yield Until(StartOvation("DSA_Game_Won_SFX"));
  StopOvation();

  FinishTileMeterReact();
  PlaySound("DSA_RoundPassed_sfx");
  co_yield Say("narr_you_did_it");
  RaiseMeter();
  co_yield Breathe();
  co_yield Say("narr_you_won_the_game");
  co_yield Breathe();
  // This line is not waited for. The outro starts 0.8 s later, while the voice may still be
  // speaking.
  PlaySound("narr_youre_a_sentence_superstar");
  InactivityService->PauseTimer(true);
  co_yield 0.8s;
  Start(PlayOutro(/*levelPassed=*/true));
}

Routine PracticeGameplayController::PlayLevelNotPassed() {
  RestartTimer();
  InactivityService->PauseTimer(true);
  LockEverything();
  CloseCurtains();
  co_yield 1.1s;
  co_yield PlayOnSpeakers("DSA_Game_Over_Stinger_SFX");
  StopAudienceCelebrate();
  CueBench("Reset");
  co_yield VoDelay;

  auto uhOh = PlaySound("narr_uh_oh");
  co_yield VoDelay;
  // The picture is swapped while the voice is still speaking. The handle lets the script wait for
  // the rest of the line afterwards.
  SwapImageAndOpenCurtain();
  co_yield Until(uhOh);
  RestartTimer();
  co_yield 0.9s;

  auto timesUp = PlaySound("narr_times_up");
  co_yield 0.35s;
  PlaySound("voxlingchorus_emote_gasp");
  // Each tile gets a routine of its own, so the tiles react side by side and the script goes on at
  // once.
  for (auto& tile : BenchTiles()) Start(tile->PlayDelayedShocked());
  co_yield Until(timesUp);
  co_yield Breathe();

  auto youDidntWin = PlaySound("narr_you_didnt_win_the_game_this_time");
  co_yield 1.65s;
  // The tiles are started 1.65 s into the line and the chorus follows 0.1 s later, so it is heard
  // from 1.75 s on.
  for (auto& tile : BenchTiles()) Start(tile->PlayDelayedDisappoint());
  co_yield 0.1s;
  PlaySound("voxlingchorus_emote_awww");
  co_yield Until(youDidntWin);
  co_yield 0.8s;

  auto thatsOk = PlaySound("narr_but_thats_okay");
  co_yield 0.3s;
  CueBench("Smile");
  co_yield Until(thatsOk);
  PlaySound("narr_keep_practicing_you’ll_get_better");
  co_yield 1.1s;

  PlayAudienceCelebrate(Cheer::Small);
  PlaySound("DSA_CA_Applause_Medium_SFX");
  InactivityService->PauseTimer(true);
  Start(PlayOutro(/*levelPassed=*/false));
}

void PracticeGameplayController::SwapImageAndOpenCurtain() {
  // The sentence's picture is taken away before the curtains open, or it would be seen again
  // behind them.
  SpawnLocations->ImgRenderer->Sprite = nullptr;
  SpawnLocations->PhrasefestImgHolderForOutro->SetActive(true);
  OpenCurtains();
}

// A level that was not passed is complete all the same.
Routine PracticeGameplayController::PlayOutro(bool levelPassed) {
  DestroyNonActiveTiles();
  // Waited for, so that GameEnd can't cut the closing scene short.
  co_yield levelPassed ? PlayCurtainCall() : PlayQuietClose();
  GameEnd(GameEndType::Complete);
}

Routine PracticeGameplayController::PlayCurtainCall() {
  auto& theatre = *SpawnLocations;
  CueCamera("MeterZoomOut");
  CueCamera("Outro");
  Stage().SetBool("MeterUp", true);
  theatre.AudienceAnimator->SetTrigger("OutroHold");
  CueAll({theatre.AudienceAnimator, theatre.MainOutroAnimator, theatre.GameCameraAnimator}, "OutroPlay");
  CueAll(theatre.IntroAnimators, "OutroPlay");
  PlaySound("DSA_Stage_Audience_Celebrate_SFX");
  for (auto& spectator : WorldController->AudienceTiles) {
    // A number is drawn for each spectator separately, so the audience doesn't move its faces as
    // one.
    spectator->Animator->SetInt("FaceIdleInt", MathUtilities::GetRandom(0, 4));
    spectator->Animator->SetTrigger("FaceIdle");
  }
  PlayOutroMove(*theatre.SpecialAudienceOutroTiles.at(0), 3);
  PlayOutroMove(*theatre.SpecialAudienceOutroTiles.at(1), 12);
  co_yield 1.2s;

  // The place counts from 0 for the move and from 1 for the sound: the third tile plays v03 and
  // makes move 2. The sound has to come first, because the second call raises the place.
  for (int place = 0; auto& tile : BenchTiles()) {
    PlaySound(Format("DSA_Tile_Outro_Celebrate_v0{0}_SFX", place + 1));
    PlayOutroMove(*tile->Animator, place++);
  }
  // From here the scene follows the tags CloseCurtains, LightSwap and Finished, so the main outro
  // animator has to reach them in this order.
  co_yield UntilTag(theatre.MainOutroAnimator, "CloseCurtains");
  DrawCurtainsShut();

  co_yield UntilTag(theatre.MainOutroAnimator, "LightSwap");
  theatre.AudienceAnimator->SetTrigger("OutroCloseup");
  theatre.AudienceConfetti->SetActive(true);
  theatre.TileLight->SetActive(true);
  theatre.HubRoomLight->SetActive(false);
  co_yield UntilTag(theatre.MainOutroAnimator, "Finished");
  // Yields once more before PlayOutro goes on to end the game.
  co_yield 0s;
}

// Needs no animator tags: two fixed waits give the camera 1 s before the curtains close and the
// curtains 2 s before the game ends.
Routine PracticeGameplayController::PlayQuietClose() {
  CueCamera("Outro");
  CueCamera("OutroBPlay");
  co_yield 1s;
  CloseCurtains();
  co_yield 2s;
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
