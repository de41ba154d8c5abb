/*
 * Maps the keys of a set-up text to the fields of the character types. CharacterComponent later
 * uses the paths to find parts of the rig and the parameter names to drive its animator.
 */
#include "legacy/game-kit/characters/CharacterSetupData.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Characters {

void CharacterSetupData::Describe(Description<CharacterSetupData>& d) {
  // The quoted keys belong to the data format: a member can be renamed freely, but changing a key
  // means changing the texts that use it.
  d.Field("AnimatorPath", &CharacterSetupData::AnimatorPath)
      .Field("AnimatedTextureSetupData", &CharacterSetupData::AnimatedTextureSetupData)
      .Field("SkinnedMeshParentPath", &CharacterSetupData::SkinnedMeshParentPath)
      .Field("ShadowOwnerPath", &CharacterSetupData::ShadowOwnerPath)
      .Field("ShadowViewData", &CharacterSetupData::ShadowViewData)
      .Field("CenterOffsetFromRoot", &CharacterSetupData::CenterOffsetFromRoot)
      .Field("LinkPositionKey", &CharacterSetupData::LinkPositionKey)
      .Field("VersionParam", &CharacterSetupData::VersionParam)
      .Field("LinkUpTrigger", &CharacterSetupData::LinkUpTrigger)
      .Field("UnlinkTrigger", &CharacterSetupData::UnlinkTrigger)
      .Field("PhonemeTrigger", &CharacterSetupData::PhonemeTrigger)
      .Field("UnisonTrigger", &CharacterSetupData::UnisonTrigger);
}

void TileSetupData::Describe(Description<TileSetupData>& d) {
  // Naming the base brings in its fields, so a tile's text holds the common keys beside these two.
  d.Bases<CharacterSetupData>()
      .Field("BlendParam", &TileSetupData::BlendParam)
      .Field("WordTrigger", &TileSetupData::WordTrigger);
}

void VoxlingSetupData::Describe(Description<VoxlingSetupData>& d) {
  d.Bases<CharacterSetupData>().Field("PhonemeParam", &VoxlingSetupData::PhonemeParam);
}

}  // namespace Ombrel::Keldra::Reading::Characters
