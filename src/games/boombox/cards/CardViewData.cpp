#include "games/boombox/cards/CardViewData.h"

#include "host/looks/Renderer.h"
#include "legacy/util/math/VectorUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Cards {

void CardArtData::Describe(Description<CardArtData>& d) {
  using Self = CardArtData;
  d.Field("MainTextureString", &Self::MainTextureString)
      .Field("ImageArtNormalYPosition", &Self::ImageArtNormalYPosition)
      .Field("ImageArtBonusYPosition", &Self::ImageArtBonusYPosition);
}

void CardArtData::Show(SceneObject& picture, const std::string& word, Shared<Texture> texture) const {
  picture.Get<Renderer>()->OwnMaterial()->MapOf(MainTextureString).Texture = std::move(texture);
  float height = word == BonusWord ? ImageArtBonusYPosition : ImageArtNormalYPosition;
  picture.SetLocalPosition(VectorUtilities::WithY(picture.LocalPosition(), height));
}

void WordCardViewData::Describe(Description<WordCardViewData>& d) {
  using Self = WordCardViewData;
  d.Bases<CardArtData>()
      .Field("CardGoPath", &Self::CardGoPath)
      .Field("WordTextPath", &Self::WordTextPath)
      .Field("CardArtPath", &Self::CardArtPath)
      .Field("UpTrigger", &Self::UpTrigger)
      .Field("UpBonusTrigger", &Self::UpBonusTrigger)
      .Field("DownTrigger", &Self::DownTrigger)
      .Field("TransitionTrigger", &Self::TransitionTrigger)
      .Field("BonusTransitionTrigger", &Self::BonusTransitionTrigger)
      .Field("TextTrigger", &Self::TextTrigger)
      .Field("PushDownTrigger", &Self::PushDownTrigger)
      .Field("ResetTrigger", &Self::ResetTrigger)
      .Field("WiggleTrigger", &Self::WiggleTrigger);
}

void SoundSheetViewData::Describe(Description<SoundSheetViewData>& d) {
  using Self = SoundSheetViewData;
  d.Bases<CardArtData>()
      .Field("CardTransformPathFormat", &Self::CardTransformPathFormat)
      .Field("CardImagePath", &Self::CardImagePath)
      .Field("SlotsFloat", &Self::SlotsFloat)
      .Field("SpeakersOnFlag", &Self::SpeakersOnFlag)
      .Field("VoxlingDefaultDummyPath", &Self::VoxlingDefaultDummyPath)
      .Field("SoundRoundStartTriggerFormat", &Self::SoundRoundStartTriggerFormat)
      .Field("TotalSoundRoundStartAnims", &Self::TotalSoundRoundStartAnims);
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Cards
