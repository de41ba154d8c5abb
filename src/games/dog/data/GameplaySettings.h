#pragma once
#include "games/common/gameplay/LevelSettings.h"
#include "games/dog/Names.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay {

// The keys of the effects. The game plays none of the last line's.
struct SFXKeys {
  static void Describe(Host::Description<SFXKeys>& d);

  std::string EntranceDog, EntranceBonePileMove, MusicLoop, CelebrationLoop;
  std::string Pickup, BoneDrop, VoxlingDrop, DropElkoninBox, CardPop, SubmitButton;
  std::string VoxlingBounceFormat;  // of a number from 1 to 4
  std::string DogHeadTurnMouthOpen, DogBoneChew, WA, DogPant;
  std::string ExitTailSlide, ExitEarHop, ExitFlip, ExitGrabCard, ExitTotem;
  std::string EntranceVoxlingBounce, VoxlingsWalkIn, DogListen, CA, Slider, DogEarSpin;
};

// What the creatures say.
struct VoxlingVoKeys {
  static void Describe(Host::Description<VoxlingVoKeys>& d);

  std::string PhonemeFormat, WordFormat, ElongatedWordFormat;
  std::string EmoteOh, ChorusHuh;
};

// How the narrator says words and sounds.
struct NarratorVoKeys {
  static void Describe(Host::Description<NarratorVoKeys>& d);

  std::string WordFormat, WordEmphasizedFormat, PhonemeFormat;
  std::string WordSegmentedFormat;  // of the word, and of the sound that stands out, counted from 1
};

// One key for each box. Where the content has fewer, the empty key stands in, which can't be played.
inline std::string KeyAt(const std::vector<std::string>& keys, int box) {
  return box >= 0 && box < std::ssize(keys) ? keys[box] : "";
}

// What the settings of both levels have.
struct GameplaySettings : Games::Common::LevelSettings {
  static void Describe(Host::Description<GameplaySettings>& d);

  std::string ElongatedWordBlendDataName, FinalWordPhonemeValuesDataName, CardSpritesDictionaryName;
  std::string DeskColliderPath;
  Gameplay::VoxlingVoKeys VoxlingVoKeys;
  Gameplay::NarratorVoKeys NarratorVoKeys;
  Gameplay::SFXKeys SFXKeys;
};

using IGameplaySettings = GameplaySettings;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay
