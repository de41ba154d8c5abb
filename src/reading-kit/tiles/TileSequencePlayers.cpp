/*
 * Plays the four kinds of reading as coroutines over a shared record. The segmented read is paced
 * by the tap animations; the others start one clip, note when it will end, light their tiles and
 * give the old colours back at the end. Colours must be cached before the first highlight, which
 * overwrites them. The tile list may be emptied while a reading is suspended, so the loops check
 * its size or state again after their waits.
 */
#include "reading-kit/tiles/TileSequencePlayers.h"

#include "host/frame/Standstill.h"

namespace Ombrel::Reading::TileService {

using namespace Host;

// The elongated read's test counts these frames before the sound begins, so it changes with this
// number.
static constexpr int FramesToSettle = 4;

static Duration Now() { return The<Standstill>().SceneTime(); }

static void Require(bool isValid, const char* detail) {
  if (!isValid) throw TileServiceInvalidDataOnSequencePlayer(detail);
}

void TileSequencePlayerSeqmentedRead::Validate() const {
  // Compares counts only, so a null clip in the list passes and its step is silent.
  Require(!_data->Tiles.empty() && _data->Tiles.size() == _data->AudioClips.size(),
          "AudioClips.Count and Tiles.Count must be the same size and > 0.");
}

Task<> TileSequencePlayerSeqmentedRead::PlaySequence() {
  for (std::size_t i = 0; i < _data->Tiles.size(); ++i) {
    StartAudioIfAny(_data->AudioClips, i);
    // Waits for the animation, not for the clip. The local copy keeps the reference valid if the
    // list is emptied meanwhile.
    if (auto tile = _data->Tiles[i]) co_await tile->PlayAnimation(TilesAnimationType::Tapped);
    co_await NextFrame();
  }
}

// These template members are defined in this source file, so a player in another file could not
// use them without an explicit instantiation here.
template <class T>
Task<> HighlightingTilePlayer<T>::SetAllTilesToIdle() {
  for (auto& tile : this->_data->Tiles)
    if (tile) tile->PlayAnimation(TilesAnimationType::Idle).Forget();
  // Done before the audio starts, so these frames do not count against the time stamps.
  for (int frame = 0; frame < FramesToSettle; ++frame) co_await EndOfFrame();
}

template <class T>
void HighlightingTilePlayer<T>::CacheColorsAndStartAudio() {
  _animationTasks.clear();
  _tileStartColor.clear();
  // A null tile gets a placeholder, which keeps the colours at the same index as their tiles.
  for (auto& tile : this->_data->Tiles) _tileStartColor.push_back(tile ? tile->Color() : this->_data->NewColor);
  // At scene time 10 a clip of 2 s gives an end time of 12.
  _audioEndTime = Now() + this->StartAudio(this->_data->AudioClip);
}

template <class T>
void HighlightingTilePlayer<T>::Highlight(Ref<ITile> tile, TilesAnimationType animation) {
  if (!tile) return;
  tile->SetColor(this->_data->NewColor);
  // Kept rather than awaited, so the next tile can light up while this one still moves.
  _animationTasks.push_back(tile->PlayAnimation(animation));
}

template <class T>
Task<> HighlightingTilePlayer<T>::WaitUntilSequenceDone() {
  do {
    co_await EndOfFrame();
  } while (Now() <= _audioEndTime);
  // The last animation may outlast the clip: a tap begun at 1.43 s runs to about 3.07 s, past a
  // clip of 2 s.
  co_await WhenAll(_animationTasks);
}

template <class T>
void HighlightingTilePlayer<T>::ResetTileColor() {
  auto& tiles = this->_data->Tiles;
  // The shorter length counts, because the list may have been emptied since the colours were
  // cached; then no colour is set back.
  for (std::size_t i = 0; i < std::min(tiles.size(), _tileStartColor.size()); ++i)
    if (tiles[i]) tiles[i]->SetColor(_tileStartColor[i]);
}

void TileSequencePlayerNormalRead::Validate() const {
  Require(StillActive() && _data->HasClipAndColor(),
          "Tiles.Count must be > 0.  AudioClip must exists.  NewColor cannot be Random.");
}

Task<> TileSequencePlayerNormalRead::PlaySequence() {
  CacheColorsAndStartAudio();
  for (auto& tile : _data->Tiles) Highlight(tile, TilesAnimationType::SayWord);
  // The animations take 1.633 s, so with a clip of 2 s the loop below waits the remaining 0.367 s.
  co_await WhenAll(_animationTasks);
  while (Now() < _audioEndTime) co_await EndOfFrame();
  ResetTileColor();
}

void TileSequencePlayerElongatedRead::Validate() const {
  Require(StillActive() && _data->Tiles.size() == _data->TimeStamps.size() && _data->HasClipAndColor(),
          "TimeStamps.Count and Tiles.Count must be the same.  Both must be > 0.  NewColor cannot be "
          "TileMaterialColor.Random.  AudioClip cannot be null.");
}

Task<> TileSequencePlayerElongatedRead::PlaySequence() {
  co_await SetAllTilesToIdle();
  CacheColorsAndStartAudio();
  for (std::size_t i = 0; i < _data->Tiles.size(); ++i) {
    // A copy, so that this tile still lights up if the list is emptied during the delay; the loop
    // then ends.
    auto tile = _data->Tiles[i];
    if (!tile) continue;
    // Stamps count from the start of the clip, so the wait is the step between two of them: 0.3,
    // 0.8 and 1.4 give waits of 0.3, 0.5 and 0.6 s.
    co_await Delay(WaitBefore(_data->TimeStamps, i));
    Highlight(tile, TilesAnimationType::Tapped);
    co_await NextFrame();
  }
  co_await WaitUntilSequenceDone();
  ResetTileColor();
}

void TileSequencePlayerOnsetRimeRead::Validate() const {
  auto steps = _data->TilesPerStep.size();
  // Counts groups, not tiles: one tile followed by a group of two needs two stamps.
  Require(steps > 0 && steps == _data->TimeStampsForSteps.size() && _data->HasClipAndColor(),
          "TimeStampsForSteps.Count and TilesPerStep.Count must be the same.  Both must be > 0.  NewColor cannot be "
          "TileMaterialColor.Random.  AudioClip cannot be null.");
}

Task<> TileSequencePlayerOnsetRimeRead::PlaySequence() {
  co_await SetAllTilesToIdle();
  CacheColorsAndStartAudio();
  for (std::size_t step = 0; step < _data->TimeStampsForSteps.size(); ++step) {
    co_await Delay(WaitBefore(_data->TimeStampsForSteps, step));
    // Emptying Tiles leaves the groups in TilesPerStep untouched, so it is checked here before
    // each group.
    if (StillActive()) co_await AnimateAllTilesInStep(_data->TilesPerStep.at(step));
  }
  co_await WaitUntilSequenceDone();
  ResetTileColor();
}

// Takes the list by value, so the coroutine owns what it walks over while suspended.
Task<> TileSequencePlayerOnsetRimeRead::AnimateAllTilesInStep(TileList tiles) {
  for (auto& tile : tiles) {
    if (!tile) continue;
    Highlight(tile, TilesAnimationType::Tapped);
    co_await NextFrame();
  }
}

}  // namespace Ombrel::Reading::TileService
