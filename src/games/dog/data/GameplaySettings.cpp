#include "games/dog/data/GameplaySettings.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay {

void SFXKeys::Describe(Description<SFXKeys>& d) {
  using Self = SFXKeys;
  d.Field("EntranceDog", &Self::EntranceDog)
      .Field("EntranceVoxlingBounce", &Self::EntranceVoxlingBounce)
      .Field("EntranceBonePileMove", &Self::EntranceBonePileMove)
      .Field("Pickup", &Self::Pickup)
      .Field("BoneDrop", &Self::BoneDrop)
      .Field("VoxlingDrop", &Self::VoxlingDrop)
      .Field("DogHeadTurnMouthOpen", &Self::DogHeadTurnMouthOpen)
      .Field("DogBoneChew", &Self::DogBoneChew)
      .Field("VoxlingsWalkIn", &Self::VoxlingsWalkIn)
      .Field("VoxlingBounceFormat", &Self::VoxlingBounceFormat)
      .Field("CardPop", &Self::CardPop)
      .Field("DogListen", &Self::DogListen)
      .Field("DropElkoninBox", &Self::DropElkoninBox)
      .Field("SubmitButton", &Self::SubmitButton)
      .Field("Slider", &Self::Slider)
      .Field("DogEarSpin", &Self::DogEarSpin)
      .Field("DogPant", &Self::DogPant)
      .Field("ExitEarHop", &Self::ExitEarHop)
      .Field("ExitGrabCard", &Self::ExitGrabCard)
      .Field("ExitTotem", &Self::ExitTotem)
      .Field("ExitTailSlide", &Self::ExitTailSlide)
      .Field("ExitFlip", &Self::ExitFlip)
      .Field("CelebrationLoop", &Self::CelebrationLoop)
      .Field("MusicLoop", &Self::MusicLoop);
  d.Field("WA", &Self::WA).Named("wa");
  d.Field("CA", &Self::CA).Named("ca");
}

void VoxlingVoKeys::Describe(Description<VoxlingVoKeys>& d) {
  using Self = VoxlingVoKeys;
  d.Field("PhonemeFormat", &Self::PhonemeFormat)
      .Field("WordFormat", &Self::WordFormat)
      .Field("ElongatedWordFormat", &Self::ElongatedWordFormat)
      .Field("EmoteOh", &Self::EmoteOh)
      .Field("ChorusHuh", &Self::ChorusHuh);
}

void NarratorVoKeys::Describe(Description<NarratorVoKeys>& d) {
  using Self = NarratorVoKeys;
  d.Field("WordFormat", &Self::WordFormat)
      .Field("WordSegmentedFormat", &Self::WordSegmentedFormat)
      .Field("WordEmphasizedFormat", &Self::WordEmphasizedFormat)
      .Field("PhonemeFormat", &Self::PhonemeFormat);
}

void GameplaySettings::Describe(Description<GameplaySettings>& d) {
  using Self = GameplaySettings;
  d.Bases<LevelSettings>();
  d.Field("ElongatedWordBlendDataName", &Self::ElongatedWordBlendDataName)
      .Field("FinalWordPhonemeValuesDataName", &Self::FinalWordPhonemeValuesDataName)
      .Field("CardSpritesDictionaryName", &Self::CardSpritesDictionaryName)
      .Field("DeskColliderPath", &Self::DeskColliderPath)
      .Field("VoxlingVoKeys", &Self::VoxlingVoKeys)
      .Field("NarratorVoKeys", &Self::NarratorVoKeys);
  d.Field("SFXKeys", &Self::SFXKeys).Named("sfx_keys");
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay
