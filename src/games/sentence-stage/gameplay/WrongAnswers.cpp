#include "games/sentence-stage/gameplay/PracticeGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

constexpr auto SoundItOut = "narr_check_your_answer_sound_out_any_words_you_dont_know";
constexpr Vector3 GripAboveFeet{0, 0.0004f, 0};

static std::string TileWordKey(const PhrasefestTile& tile) { return "tile_word_" + ToLower(tile.TileText); }

Routine PracticeGameplayController::HandleWAFeedback() {
  bool isFirstMistake = _waCounter < 2;
  _earButtonPressedThisRound = false;
  if (isFirstMistake)
    _reporter->Feedback("WAF_LETS_TRY_AGAIN", 1);
  else
    _reporter->Feedback("WAF_LETS_BUILD_THE_SENTENCE_TOGETHER", 2);
  co_yield PlayWASegmentedAudio();

  _earButtonPressedThisRound = !isFirstMistake;
  _stage->Start(isFirstMistake ? PlayWAFeedbackOne() : PlayWAFeedbackTwoStepOne());
  _tiles->TurnSpareTilesToStage(false);
}

Routine PracticeGameplayController::PlayWASegmentedAudio() {
  co_yield _tiles->ReadBenchAloud(TileWordKey);
  co_yield _stage->Say("MBR_WA_Feedback_SFX");
  co_yield VoDelay;
  _tiles->CueBench("Disappointed");
  co_yield _stage->Say("voxlingchorus_emote_awww");
}

// After the first mistake the child listens again, and tries alone.

Routine PracticeGameplayController::PlayWAFeedbackOne() {
  _stage->RestartTimer();
  SetBuildingAllowed(false);
  co_yield _stage->Say(_tiles->IsAllButFirstOrLastCorrect() ? "narr_thats_almost_right"
                                                            : "narr_that_doesnt_sound_right");
  co_yield VoDelay;
  co_yield _stage->Say("narr_try_again");
  _tiles->SendAllIncorrectTilesHome();
  co_yield _stage->Breathe();
  co_yield _stage->Say("narr_listen_to_the_sentence");
  WaPromptSlider = true;
  PointHelpingHandAtEar();
}

Routine PracticeGameplayController::PlayWAFeedbackOneSlider() {
  co_yield _stage->Say(SoundItOut);
  _stage->DemonstrateSlider();
  WaPromptSlider = false;
  ExpectNext(InactivityStates::Slider);
}

void PracticeGameplayController::CancelWAFeedbackOneSlider() {
  _gameAudioService->Stop(SoundItOut);
  _stage->Hand().Hide();
  Slider().AllowInputs = true;
  WaPromptSlider = false;
}

// After the second the sentence is built together, word by word, and read together.

Routine PracticeGameplayController::PlayWAFeedbackTwoStepOne() {
  _stage->RestartTimer();
  SetBuildingAllowed(false);
  co_yield _stage->Say("narr_oops");
  co_yield VoDelay;
  _tiles->SendAllIncorrectTilesHome();
  co_yield _stage->Say("narr_lets_build_the_sentence_together");
  co_yield VoDelay;

  _stage->RestartTimer();
  for (auto& tile : _tiles->BenchTiles()) co_yield _tiles->LetTileSay(tile, TileWordKey(*tile));
  co_yield _stage->Breathe();
  _stage->Start(PlayWAFeedbackTwoStepTwo());
}

// Once for each missing word: the tile that is placed starts it again. Any tile with that word will do.
Routine PracticeGameplayController::PlayWAFeedbackTwoStepTwo() {
  _worldController->ForceCorrectAnswer = true;
  _tiles->ToggleTileInput(false);
  _stage->RestartTimer();
  if (_tiles->IsBenchFull()) {
    _stage->Start(PlayWAFeedbackTwoStepThree());
    co_return;
  }

  auto slot = _tiles->Bench()[_tiles->BenchTiles().size()];
  auto word = _playerDataService->CorrectAnswer().at(slot->TargetIndex);
  co_yield _stage->Say("narr_word_" + ToLower(word));
  co_yield VoDelay;

  auto tiles = _tiles->FreeTilesWith(word);
  for (auto& tile : tiles) tile->InputBlocked = false;
  if (tiles.empty()) {
    _worldController->ForceCorrectAnswer = false;
    SetBuildingAllowed(true);
  } else {
    _stage->Hand().TweenFromTo(tiles.front()->RootPosition() + GripAboveFeet, slot->Owner().Position(), 2s,
                               /*isLooping=*/true);
  }
  ExpectNext(InactivityStates::DragWord);
}

Routine PracticeGameplayController::PlayWAFeedbackTwoStepThree() {
  SetBuildingAllowed(false);
  co_yield VoDelay;
  _stage->RestartTimer();
  co_yield _stage->Say("narr_nice_work");
  co_yield VoDelay;
  co_yield _stage->Say("narr_lets_check_our_answer");
  co_yield VoDelay;
  co_yield _stage->Say("narr_drag_the_slider_and_read_out_loud_with_me");
  co_yield _stage->Breathe();

  _stage->ToggleReadOutLoudIcon(true);
  _stage->DemonstrateSlider();
  ExpectNext(InactivityStates::Slider);
}

void PracticeGameplayController::OnChoralSentencePlayed() {
  if (!_worldController->ForceCorrectAnswer || std::exchange(_choralSentencePlayed, true)) return;
  _stage->RestartTimer();
  _stage->Hand().Hide();
  _stage->Start(PlayChoralSentence());
}

Routine PracticeGameplayController::PlayChoralSentence() {
  Slider().StopSliderAttract(/*stopLight=*/false);
  _stage->ToggleReadOutLoudIcon(false);
  co_yield _stage->Say("narr_sentence_regular_" + _playerDataService->SentenceFormat());
  co_yield VoDelay;
  co_yield _stage->Say("narr_we_got_it");
  co_yield VoDelay;
  _stage->RestartTimer();
  _stage->Start(PlayWAFeedbackTwoStepFour());
}

Routine PracticeGameplayController::PlayWAFeedbackTwoStepFour() {
  Slider().StopSliderAttract(/*stopLight=*/true);
  Slider().AllowInputs = false;
  co_yield _stage->Say("narr_tap_the_check_mark");
  co_yield VoDelay;
  _stage->PointHandAt(_worldController->SubmitButtonTransform->Position());
  _worldController->ToggleSubmitButton(true, /*glow=*/true);
  ExpectNext(InactivityStates::Submit);
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
