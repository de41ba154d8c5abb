/*
 * Sounds a row's word in one of three styles while the tiles mouth their phonemes and, if the rule
 * asks for it, a slider sweeps along. The promise handed back follows the recordings, and the
 * slider runs beside them for a time taken from the lengths of the clips. During a sweep a routine
 * reports the slider's place through OnSliderMoved. A new sweep ends the routine of the one
 * before.
 */
#include "legacy/game-kit/elkonin-boxes/WordBlender.h"

#include "host/tweens/Tweens.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Elkonin {

constexpr Duration RewindDuration = 0.5s;

static void Mouth(const LetterTile& tile) { tile->PlayPhonemeAnimation(PhonemeOf(tile)); }

void WordBlender::Dispose() {
  _sliderMove.Kill();
  // The routine works on the blender's own parts, so it must not outlive it.
  The<Routines>().Kill(_blendSliderRoutineHandle);
  MarkDestroyed();
}

// The three styles

IPromise<> WordBlender::PlayBlendingSequence(const WordBlendingRule& rule) {
  // clang-format off
  switch (rule.WordBlendingStyle) {
    case WordBlendingStyle::PhonemeReading: return PlayPhonemeReadingBlendingSequence(rule);
    case WordBlendingStyle::PartialBlending: return GetPartialBlendingSequence(rule);
    case WordBlendingStyle::Elongated: return PlayElongatedOnlyBlendingSequence(rule);
  }
  // clang-format on
  return Promise<>::Resolved();
}

IPromise<> WordBlender::PlayPhonemeReadingBlendingSequence(const WordBlendingRule& rule) {
  auto tiles = TilesBetween(0, rule.SliderEndIndex);
  if (rule.UseSlider) {
    Duration length{};
    // Uses the same key and sound id as ReadOneByOne, so that the sweep lasts as long as the
    // reading.
    for (auto& tile : tiles) length += _parts.Sounds->GetSoundClipDuration(PhonemeKeyOf(tile), tile->Model()->SoundId);
    // The count serves as a slot here: with 2, two tiles are read and the slider goes to the right
    // edge of the third.
    Sweep(rule.SliderEndIndex, length);
  }
  return ReadOneByOne(tiles);
}

IPromise<> WordBlender::GetPartialBlendingSequence(const WordBlendingRule& rule) {
  constexpr auto key = WordSoundKeys::PartiallyBlended;
  int blended = std::clamp(rule.SliderEndIndex, 0, _parts.Row->Count());
  // Both counts are limited on their own, and TilesBetween cuts their sum: 2 blended and 9 added
  // in a row of 3 end at 3.
  int added = std::clamp(rule.PartialBlendingAddedPhonemeCount, 0, _parts.Row->Count());
  // With nothing blended this asks for slot -1, which Sweep raises to 0.
  if (rule.UseSlider) Sweep(blended - 1, _parts.Sounds->GetSoundClipDuration(key, _word));
  return ReadTogether(TilesBetween(0, blended), key)
      ->Then(this, &WordBlender::ReadOneByOne, TilesBetween(blended, blended + added));
}

IPromise<> WordBlender::PlayElongatedOnlyBlendingSequence(const WordBlendingRule& rule) {
  constexpr auto key = WordSoundKeys::Elongated;
  int count = _parts.Row->Count();
  // OutCirc starts fast and slows down towards the end of the word.
  if (rule.UseSlider) Sweep(count - 1, _parts.Sounds->GetSoundClipDuration(key, _word), Ease::OutCirc);
  return ReadTogether(TilesBetween(0, count), key);
}

// Reading

LetterTiles WordBlender::TilesBetween(int first, int end) const {
  auto& slots = _parts.Row->Slots();
  // Only the end is brought into range, so first must already lie within the row. An end before it
  // gives no tiles.
  return WithoutGaps({slots.begin() + first, slots.begin() + std::clamp(end, first, _parts.Row->Count())});
}

IPromise<> WordBlender::ReadOneByOne(const LetterTiles& tiles) {
  Promise<>::Factories steps;
  for (auto& tile : tiles) {
    // The tile is held by value, because the step may run when the list is gone.
    auto read = [this, tile] {
      Mouth(tile);
      return _parts.Sounds->Play(PhonemeKeyOf(tile), tile->Model()->SoundId);
    };
    steps.push_back({this, read});
  }
  return PromiseUtilities::Sequence(steps);
}

IPromise<> WordBlender::ReadTogether(const LetterTiles& tiles, WordSoundKeys key) {
  auto length = _parts.Sounds->GetSoundClipDuration(key, _word);
  // The mouths are spread evenly over the clip: three tiles in one second start at 0, 1/3 and 2/3.
  for (std::size_t i = 0; i < tiles.size(); ++i)
    _parts.Waits->Run(length * i / tiles.size())->Then(this, [tile = tiles[i]] { Mouth(tile); });
  return _parts.Sounds->Play(key, _word);
}

// The slider

void WordBlender::Sweep(int slot, Duration duration, Ease ease) {
  auto& row = *_parts.Row;
  // A single tile or a row with a gap gets no sweep, but its word still sounds.
  if (row.Count() < 2 || !row.IsFull()) return;
  slot = std::clamp(slot, 0, row.Count() - 1);
  // The edge is measured once, so the goal stays put if the tiles are pushed on the way.
  _sliderMove = Tweens::Move(_parts.Slider, Tweens::Along::X, row.RightEdgeOf(slot), duration).With(ease);
  TrackSliderPosition(duration, std::max(slot - 1, 0), slot);
}

IPromise<> WordBlender::RewindSlider() {
  auto rewound = Make<Promise<>>();
  // Needs a tile in the first slot, as its left edge is the goal.
  _sliderMove =
      Tweens::Move(_parts.Slider, Tweens::Along::X, _parts.Row->LeftEdgeOf(0), RewindDuration).OnComplete([rewound] {
        rewound->Resolve();
      });
  return rewound;
}

void WordBlender::TrackSliderPosition(Duration duration, int startIndex, int endIndex) {
  // The centres are read before the slider sets off, so pushed tiles do not shift the range.
  auto tracking = TrackSliderXPosition(duration, _parts.Row->CenterOf(startIndex), _parts.Row->CenterOf(endIndex));
  _parts.Routines->KillRoutine(_blendSliderRoutineHandle);
  _blendSliderRoutineHandle = _parts.Routines->Run(std::move(tracking));
}

Routine WordBlender::TrackSliderXPosition(Duration duration, float minX, float maxX) {
  for (Duration elapsed{}; elapsed < duration; elapsed += The<Frames>().Delta()) {
    float x = _parts.Slider->Position().x;
    // The flag tells whether the slider is between the two centres. For "sat" swept to its end
    // that is from 0 to 1.25 tile widths, and no longer on the last stretch to 1.75.
    _parts.OnSliderMoved(x, minX <= x && x <= maxX);
    co_yield 0s;
  }
}

}  // namespace Ombrel::Keldra::Reading::Elkonin
