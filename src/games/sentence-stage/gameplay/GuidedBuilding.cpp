/*
 * Leads the child through the sentence one word at a time, then through reading it along the
 * slider to the check mark. AskForNextWord runs once per gap and passes on to AskToRead when no
 * slot is free; the first slider move after that starts ReadTogether. _isOn and _hasRead hold the
 * progress between these steps, and Reset clears both for a new start.
 */
#include "games/sentence-stage/gameplay/GuidedBuilding.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

constexpr Vector3 GripAboveFeet{0, 0.0004f, 0};

void GuidedBuilding::Describe(Description<GuidedBuilding>& d) {
  using Self = GuidedBuilding;
  d.Mark(Injects<&Self::_stage, &Self::_tiles, &Self::_prompter, &Self::_controls, &Self::_playerData>());
}

Routine GuidedBuilding::HelpAfterMistake() {
  _stage->RestartTimer();
  co_yield _stage->Say("narr_oops");
  co_yield VoDelay;
  // Wrong tiles leave before AskForNextWord looks for a free slot, so their places are asked for
  // again.
  _tiles->SendAllIncorrectTilesHome();
  co_yield _stage->Say("narr_lets_build_the_sentence_together");
  co_yield VoDelay;

  _stage->RestartTimer();
  for (auto& tile : _tiles->BenchTiles()) co_yield _tiles->LetTileSay(tile, tile->WordKey());
  co_yield _stage->Breathe();
  _stage->Start(AskForNextWord());
}

// Once for each missing word: the tile that is placed starts it again. Any tile with that word will do.
Routine GuidedBuilding::AskForNextWord() {
  _isOn = true;
  // No tile can be dragged while the word is spoken. Afterwards only those with the right word are
  // unblocked, so a wrong one can't be placed.
  _tiles->ToggleTileInput(false);
  _stage->RestartTimer();
  auto slot = _tiles->FirstFreeSlot();
  if (!slot) {
    _stage->Start(AskToRead());
    co_return;
  }

  // The slot's TargetIndex is also the word's place in the answer. The sound name is in lower
  // case: "The" becomes "narr_word_the".
  auto word = _playerData->CorrectAnswer().at(slot->TargetIndex);
  co_yield _stage->Say("narr_word_" + ToLower(word));
  co_yield VoDelay;

  auto tiles = _tiles->FreeTilesWith(word);
  for (auto& tile : tiles) tile->InputBlocked = false;
  // With no free tile for the word the guidance would be stuck, so it switches itself off and lets
  // the child build freely.
  if (tiles.empty()) {
    _isOn = false;
    _controls->AllowBuilding(true);
  } else {
    _stage->Hand().TweenFromTo(tiles.front()->RootPosition() + GripAboveFeet, slot->Owner().Position(), 2s,
                               /*isLooping=*/true);
  }
  _prompter->Expect(InactivityStates::DragWord);
}

Routine GuidedBuilding::AskToRead() {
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
  _prompter->Expect(InactivityStates::Slider);
}

void GuidedBuilding::OnSliderMoved() {
  // _hasRead is set only while _isOn holds, so earlier slider moves don't use it up. Later moves
  // find it set and can't start a second reading.
  if (!_isOn || std::exchange(_hasRead, true)) return;
  _stage->RestartTimer();
  _stage->Start(ReadTogether());
}

Routine GuidedBuilding::ReadTogether() {
  _stage->Slider().StopSliderAttract(/*stopLight=*/false);
  _stage->ToggleReadOutLoudIcon(false);
  co_yield _stage->Say("narr_sentence_regular_" + _playerData->SentenceFormat());
  co_yield VoDelay;
  co_yield _stage->Say("narr_we_got_it");
  co_yield VoDelay;

  _stage->RestartTimer();
  // The light was left on during the reading and goes out only now. The slider is locked before
  // the check mark is offered.
  _stage->Slider().StopSliderAttract(/*stopLight=*/true);
  _stage->Slider().AllowInputs = false;
  co_yield _stage->Say("narr_tap_the_check_mark");
  co_yield VoDelay;
  _stage->PointHandAt(_stage->World().SubmitButtonTransform->Position());
  _controls->SetCheckMark(true, /*glows=*/true);
  _prompter->Expect(InactivityStates::Submit);
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
