#include "games/winter-word-house/house/BirdHouseController.h"
#include "games/winter-word-house/house/ElkoninBoxController.h"
#include "games/winter-word-house/rounds/QuillfinchRoundManager.h"
#include "games/winter-word-house/services/QuillfinchTileAssetManager.h"
#include "games/winter-word-house/sound/QuillfinchAudioManager.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// The slider pushes the letters together

void ElkoninBoxController::SetupSlider() {
  using Self = ElkoninBoxController;
  _birdHouseController->SetupSliderDragCallbacks({this, &Self::OnSliderDrag}, {this, &Self::OnSliderDragEnd});
  WordBlender::Parts parts{.Row = _row,
                           .Slider = _birdHouseController->Slider(),
                           .Sounds = _audioManager,
                           .Waits = _waitPromiseService,
                           .Routines = _routineService,
                           .OnSliderMoved = {this, &Self::OnSliderSwept}};
  _blender = Make<WordBlender>(parts, _roundManager->GetCurrentRoundData().Word);
}

void ElkoninBoxController::OnSliderDrag(float posX) {
  if (!_enableSliderResponse || !_row->Push(posX)) return;
  _audioManager->Stop(SoundEffects::TileJoinClick);
  _audioManager->Play(SoundEffects::TileJoinClick);
}

void ElkoninBoxController::OnSliderDragEnd() {
  if (_enableSliderResponse && _isTrayFull) TweenTilesToTrayPositions(TileRepositionDuration, 0s);
}

void ElkoninBoxController::OnSliderSwept(float posX, bool isWithinWindow) {
  _enableSliderResponse = isWithinWindow;
  OnSliderDrag(posX);
}

IPromise<> ElkoninBoxController::PlayBlendingSequence(const WordBlendingRule& rule) {
  _enableSliderResponse = false;
  return _blender->PlayBlendingSequence(rule);
}

// Letters become a word, and a word letters

void ElkoninBoxController::PutAside(const LetterTile& tile) {
  RootOf(tile)->SetParent(View()->DiscardedTileParent);
  RootOf(tile)->SetLocalPosition(Vector3(0));
}

IPromise<> ElkoninBoxController::CreateMergedTile() {
  auto& round = _roundManager->GetCurrentRoundData();
  auto letters = WithoutGaps(_row->Slots());
  _row->KillTrayTweenSequences();
  for (auto& tile : letters) {
    PutAside(tile);
    RootOf(tile)->SetActive(false);
  }

  auto word =
      _tileAssetManager->CreateTile({.Letter = round.Word, .Size = round.BlendedWordSize}, View()->MergeTileParent);
  _tileAssetManager->UseWordFontSize(word);
  if (round.Action == GameplayActionType::read) {
    _discardedTiles.insert(_discardedTiles.end(), letters.begin(), letters.end());
    word->Model()->SoundId = _correctAnswerList.at(0)->Model()->SoundId;
    _row->Replace({word});
  } else {
    _mergedTiles.push_back(word);
  }
  _birdHouseController->PlayTileMorphVfx();
  return _audioManager->Play(SoundEffects::Poof);
}

IPromise<> ElkoninBoxController::SplitWordTile() {
  _row->KillTrayTweenSequences();
  for (auto& tile : WithoutGaps(_row->Slots())) {
    PutAside(tile);
    tile->Model()->Interactable = false;
    _discardedTiles.push_back(tile);
    HideSoon(tile);
  }

  LetterTiles letters;
  for (auto& letter : _roundManager->GetCurrentRoundData().CorrectAnswer)
    letters.push_back(_tileAssetManager->CreateTile(letter, View()->TileParent));
  _row->Replace(letters);
  _row->LayOut();
  for (int slot = 0; slot < _row->Count(); ++slot) RootOf(letters[slot])->SetPosition(_row->PositionOf(slot));
  return _audioManager->Play(SoundEffects::TilesSeparate);
}

LetterTile ElkoninBoxController::GetMergedTile(int index, bool removeFromList) {
  if (index < 0 || index >= std::ssize(_mergedTiles)) return nullptr;
  auto tile = _mergedTiles[index];
  if (removeFromList) _mergedTiles.erase(_mergedTiles.begin() + index);
  return tile;
}

LetterTile ElkoninBoxController::GetTrayTileForCafb(int index, bool removeFromList) {
  if (index < 0 || index >= _row->Count()) return nullptr;
  auto tile = _row->Slots()[index];
  if (removeFromList) _row->Put(index, nullptr);
  return tile;
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
