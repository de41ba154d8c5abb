/*
 * Plays the end of a level, won or not. Both versions time their moves against spoken lines and
 * then start PlayOutro, which removes the spare tiles, plays a curtain call or a quiet close, and
 * raises Over. Over is the sign that the show has ended: PlayLevelPassed and PlayLevelNotPassed
 * finish earlier, because they start the outro without waiting for it.
 */
#include "games/sentence-stage/gameplay/Finale.h"

#include "games/common/world/NamedAnimator.h"
#include "legacy/util/math/MathUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

void Finale::Describe(Description<Finale>& d) { d.Mark(Injects<&Finale::_stage, &Finale::_tiles, &Finale::_meter>()); }

static void PlayOutroMove(Animator& figure, int move) {
  // The number is set before the trigger, so that the animation that fires finds the new move.
  figure.SetInt("OutroInt", move);
  figure.SetTrigger("Outro");
}

Routine Finale::PlayLevelPassed() {
  _stage->RestartTimer();
  _stage->Cue("LightT_Celebrate");
  _stage->SpawnLocations->Confetti->SetActive(true);
  co_yield _stage->UntilEnded(_stage->StartOvation("DSA_Game_Won_SFX"));
  _stage->StopOvation();

  _tiles->FinishTileMeterReact();
  _stage->PlaySound("DSA_RoundPassed_sfx");
  co_yield _stage->Say("narr_you_did_it");
  // ClapOMeter leaves the meter down after the last light, so it is raised here.
  _meter->Raise();
  co_yield _stage->Breathe();
  co_yield _stage->Say("narr_you_won_the_game");
  co_yield _stage->Breathe();
  // Not awaited: the outro begins 0.8 seconds later, whether or not the line has ended.
  _stage->PlaySound("narr_youre_a_sentence_superstar");
  _stage->PauseTimer();
  co_yield 0.8s;
  _stage->Start(PlayOutro(/*levelPassed=*/true));
}

Routine Finale::PlayLevelNotPassed() {
  _stage->RestartTimer();
  _stage->PauseTimer();
  _stage->CloseCurtains();
  co_yield 1.1s;
  co_yield _stage->PlayOnSpeakers("DSA_Game_Over_Stinger_SFX");
  _stage->StopAudienceCelebrate();
  _tiles->CueBench("Reset");
  co_yield VoDelay;

  // The sound is kept rather than awaited, so that the curtain can open during the line;
  // UntilEnded then waits for the rest. The lines below are timed the same way.
  auto uhOh = _stage->PlaySound("narr_uh_oh");
  co_yield VoDelay;
  SwapImageAndOpenCurtain();
  co_yield _stage->UntilEnded(uhOh);
  _stage->RestartTimer();
  co_yield 0.9s;

  auto timesUp = _stage->PlaySound("narr_times_up");
  co_yield 0.35s;
  _stage->PlaySound("voxlingchorus_emote_gasp");
  // Each tile gets a routine of its own, so the reactions overlap instead of queuing.
  for (auto& tile : _tiles->BenchTiles()) _stage->Start(tile->PlayDelayedShocked());
  co_yield _stage->UntilEnded(timesUp);
  co_yield _stage->Breathe();

  auto youDidntWin = _stage->PlaySound("narr_you_didnt_win_the_game_this_time");
  // With the 0.1 seconds below, the chorus comes in 1.75 seconds after the line began.
  co_yield 1.65s;
  for (auto& tile : _tiles->BenchTiles()) _stage->Start(tile->PlayDelayedDisappoint());
  co_yield 0.1s;
  _stage->PlaySound("voxlingchorus_emote_awww");
  co_yield _stage->UntilEnded(youDidntWin);
  co_yield 0.8s;

  auto thatsOk = _stage->PlaySound("narr_but_thats_okay");
  co_yield 0.3s;
  _tiles->CueBench("Smile");
  co_yield _stage->UntilEnded(thatsOk);
  _stage->PlaySound("narr_keep_practicing_you’ll_get_better");
  co_yield 1.1s;

  _stage->PlayAudienceCelebrate(Cheer::Small);
  _stage->PlaySound("DSA_CA_Applause_Medium_SFX");
  _stage->PauseTimer();
  _stage->Start(PlayOutro(/*levelPassed=*/false));
}

void Finale::SwapImageAndOpenCurtain() {
  // The image is cleared and the holder shown before the curtains open, so the change isn't seen.
  _stage->SpawnLocations->ImgRenderer->Sprite = nullptr;
  _stage->SpawnLocations->PhrasefestImgHolderForOutro->SetActive(true);
  _stage->OpenCurtains();
}

Routine Finale::PlayOutro(bool levelPassed) {
  _tiles->DestroyNonActiveTiles();
  // Only the chosen outro is created, and it is awaited, so Over comes after its last step.
  co_yield levelPassed ? PlayCurtainCall() : PlayQuietClose();
  Over.Raise();
}

Routine Finale::PlayCurtainCall() {
  auto& theatre = *_stage->SpawnLocations;
  _stage->CueCamera("MeterZoomOut");
  _stage->CueCamera("Outro");
  _stage->Animator().SetBool("MeterUp", true);
  theatre.AudienceAnimator->SetTrigger("OutroHold");
  _stage->CueAll({theatre.AudienceAnimator, theatre.MainOutroAnimator, theatre.GameCameraAnimator}, "OutroPlay");
  _stage->CueAll(theatre.IntroAnimators, "OutroPlay");
  _stage->PlaySound("DSA_Stage_Audience_Celebrate_SFX");
  for (auto& spectator : _stage->World().AudienceTiles) {
    spectator->Animator->SetInt("FaceIdleInt", MathUtilities::GetRandom(0, 4));
    spectator->Animator->SetTrigger("FaceIdle");
  }
  // Two special tiles are needed here, at places 0 and 1.
  PlayOutroMove(*theatre.SpecialAudienceOutroTiles.at(0), 3);
  PlayOutroMove(*theatre.SpecialAudienceOutroTiles.at(1), 12);
  co_yield 1.2s;

  for (int place = 0; auto& tile : _tiles->BenchTiles()) {
    // The sound counts from 1 and the move from 0: the first tile plays "v01" with move 0, the
    // second "v02" with move 1.
    _stage->PlaySound(Format("DSA_Tile_Outro_Celebrate_v0{0}_SFX", place + 1));
    PlayOutroMove(*tile->Animator, place++);
  }
  // From here the main outro animation sets the pace. It must reach "CloseCurtains", "LightSwap"
  // and "Finished" in this order; if a tag never comes, Over isn't raised.
  co_yield UntilTag(theatre.MainOutroAnimator, "CloseCurtains");
  _stage->DrawCurtainsShut();

  co_yield UntilTag(theatre.MainOutroAnimator, "LightSwap");
  theatre.AudienceAnimator->SetTrigger("OutroCloseup");
  theatre.AudienceConfetti->SetActive(true);
  theatre.TileLight->SetActive(true);
  theatre.HubRoomLight->SetActive(false);
  co_yield UntilTag(theatre.MainOutroAnimator, "Finished");
  co_yield 0s;
}

Routine Finale::PlayQuietClose() {
  _stage->CueCamera("Outro");
  _stage->CueCamera("OutroBPlay");
  // No animation tags are awaited here: the close takes a fixed three seconds in all.
  co_yield 1s;
  _stage->CloseCurtains();
  co_yield 2s;
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
