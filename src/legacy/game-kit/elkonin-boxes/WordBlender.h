#pragma once
#include "legacy/game-kit/elkonin-boxes/TrayRow.h"

namespace Ombrel::Keldra::Reading::Elkonin {

// Sounds out the word in a row, while the slider sweeps along by itself. One serves one round. A rule's numbers are
// held within the row, and a row that has a gap or a single tile gets no sweep.
class WordBlender final : public Host::Object {
 public:
  struct Parts {
    Host::Ref<TrayRow> Row;
    Host::Ref<Host::SceneObject> Slider;
    Host::Ref<ITraySounds> Sounds;
    Host::Ref<IWaitPromiseService> Waits;
    Host::Ref<IGameRoutineService> Routines;
    // In each frame of a sweep: the slider's x, and whether that lies between the two tiles that the sweep is about.
    Host::Callback<float, bool> OnSliderMoved;
  };

  WordBlender(Parts parts, std::string word) : _parts(std::move(parts)), _word(std::move(word)) {}
  void Dispose() override;  // whatever is under way goes no further

  IPromise<> PlayBlendingSequence(const WordBlendingRule& rule);
  IPromise<> RewindSlider();  // to the left edge of the first tile
  void TrackSliderPosition(Host::Duration duration, int startIndex, int endIndex);  // while somebody else moves it

 private:
  IPromise<> PlayPhonemeReadingBlendingSequence(const WordBlendingRule& rule);
  IPromise<> GetPartialBlendingSequence(const WordBlendingRule& rule);
  IPromise<> PlayElongatedOnlyBlendingSequence(const WordBlendingRule& rule);

  LetterTiles TilesBetween(int first, int end) const;
  IPromise<> ReadOneByOne(const LetterTiles& tiles);
  IPromise<> ReadTogether(const LetterTiles& tiles, WordSoundKeys key);
  void Sweep(int slot, Host::Duration duration, Host::Ease ease = Host::Ease::OutQuad);
  Host::Routine TrackSliderXPosition(Host::Duration duration, float minX, float maxX);

  Parts _parts;
  std::string _word;
  Host::Tween _sliderMove;
  Host::RoutineHandle _blendSliderRoutineHandle;
};

}  // namespace Ombrel::Keldra::Reading::Elkonin
