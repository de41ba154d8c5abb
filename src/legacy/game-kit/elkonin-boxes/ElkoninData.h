#pragma once
#include <string>

#include "host/frame/Frames.h"
#include "host/types/Description.h"
#include "legacy/promises/Promise.h"

// A tray of sound boxes with a slider below it: the child fills it with letter tiles and blends them into a word.
namespace Ombrel::Keldra::Reading::Elkonin {

constexpr Host::Duration ClickHoldTimeoutThreshold{0.25};  // a tile that is held so long makes its sound
constexpr float ClickZoneThreshold = 10;                   // pixels within which a press is a tap
constexpr float TileJumpPower = 0.02f;
constexpr Host::Duration TileJumpDuration{0.5}, TileRepositionDuration{0.2}, SliderReturnDuration{0.2};

enum class TileSize { Small, Medium, Large, ExtraLarge, Bonus };  // the places of the set-up's templates

struct QuillfinchTileData {
  static void Describe(Host::Description<QuillfinchTileData>& d) {
    d.Field("Letter", &QuillfinchTileData::Letter)
        .Field("Phoneme", &QuillfinchTileData::Phoneme)
        .Field("HasElongatedPhoneme", &QuillfinchTileData::HasElongatedPhoneme)
        .Field("Size", &QuillfinchTileData::Size);
  }

  std::string Letter;
  std::string Phoneme;  // may stand between slashes
  bool HasElongatedPhoneme = false;
  TileSize Size = TileSize::Small;
};

enum class WordBlendingStyle { PhonemeReading, PartialBlending, Elongated };

// One way of sounding the tray's word.
struct WordBlendingRule {
  static void Describe(Host::Description<WordBlendingRule>& d) {
    d.Field("WordBlendingStyle", &WordBlendingRule::WordBlendingStyle)
        .Field("SliderEndIndex", &WordBlendingRule::SliderEndIndex)
        .Field("PartialBlendingAddedPhonemeCount", &WordBlendingRule::PartialBlendingAddedPhonemeCount)
        .Field("UseSlider", &WordBlendingRule::UseSlider);
  }

  Elkonin::WordBlendingStyle WordBlendingStyle = Elkonin::WordBlendingStyle::PhonemeReading;
  int SliderEndIndex = 0;                    // how many tiles are read, or blended
  int PartialBlendingAddedPhonemeCount = 0;  // how many are read after a partial blend
  bool UseSlider = false;
};

enum class PhonemeSoundKeys { Normal, Elongated, ElongatedNasal };
enum class WordSoundKeys { Exclamatory, Elongated, PartiallyBlended };

// The recordings that a tray needs. An empty sound id or word plays nothing and has no length.
class ITraySounds {
 public:
  virtual ~ITraySounds() = default;

  virtual IPromise<> Play(PhonemeSoundKeys key, const std::string& soundId) = 0;
  virtual IPromise<> Play(WordSoundKeys key, const std::string& word) = 0;
  virtual Host::Duration GetSoundClipDuration(PhonemeSoundKeys key, const std::string& soundId) = 0;
  virtual Host::Duration GetSoundClipDuration(WordSoundKeys key, const std::string& word) = 0;
};

}  // namespace Ombrel::Keldra::Reading::Elkonin
