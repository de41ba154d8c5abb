#pragma once
#include "host/looks/Texture.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Cards {

inline constexpr std::string_view BonusWord = "bonus";  // stands for the bonus card wherever a word is asked

// How a picture gets onto a card.
struct CardArtData {
  static void Describe(Host::Description<CardArtData>& d);

  void Show(Host::SceneObject& picture, const std::string& word, Host::Shared<Host::Texture> texture) const;

  std::string MainTextureString;
  float ImageArtNormalYPosition = 0, ImageArtBonusYPosition = 0;
};

struct WordCardViewData : CardArtData {
  static void Describe(Host::Description<WordCardViewData>& d);
  std::string CardGoPath, WordTextPath, CardArtPath;
  std::string UpTrigger, UpBonusTrigger, DownTrigger, TransitionTrigger, BonusTransitionTrigger, TextTrigger,
      PushDownTrigger, ResetTrigger, WiggleTrigger;
};

struct SoundSheetViewData : CardArtData {
  static void Describe(Host::Description<SoundSheetViewData>& d);
  std::string CardTransformPathFormat;  // of the settings' `TotalSlots`, and of a place's index
  std::string CardImagePath;            // within a place
  std::string SlotsFloat, SpeakersOnFlag;

  // Part of the format only.
  std::string VoxlingDefaultDummyPath, SoundRoundStartTriggerFormat;
  int TotalSoundRoundStartAnims = 0;
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Cards
