#pragma once
#include "word-layouts/sound-boxes/voxlings/VoxlingTextData.h"

namespace Ombrel::WordLayouts {

// A round of the sound boxes as its lesson writes it.
struct ElkoninWorkspaceData {
  using Self = ElkoninWorkspaceData;
  using Voxlings = std::vector<Host::Shared<VoxlingElkoninData>>;
  static void Describe(Host::Description<Self>& d) {
    d.Field("CorrectAnswerVoxling", &Self::CorrectAnswerVoxling)
        .Field("PreplacedVoxlings", &Self::PreplacedVoxlings)
        .Field("AnswerOptionVoxlings", &Self::AnswerOptionVoxlings)
        .Field("ElongatedReadTimeStamps", &Self::ElongatedReadTimeStamps)
        .Field("TargetWord", &Self::TargetWord)
        .Field("TargetPhoneme", &Self::TargetPhoneme)
        .Field("TargetWordImageAddressableKey", &Self::TargetWordImageAddressableKey)
        .Field("ElongatedTargetVOAddressableKey", &Self::ElongatedTargetVOAddressableKey)
        .Field("ElongatedInitialVOAddressableKey", &Self::ElongatedInitialVOAddressableKey)
        .Field("NormalReadVOAddressableKey", &Self::NormalReadVOAddressableKey)
        .Field("HostCorrectPhonemeVOAddressableKey", &Self::HostCorrectPhonemeVOAddressableKey)
        .Field("HostPhonemeToRemoveVOAddressableKey", &Self::HostPhonemeToRemoveVOAddressableKey)
        .Field("OverrideTimeStamps", &Self::OverrideTimeStamps);
  }

  Host::Shared<VoxlingElkoninData> CorrectAnswerVoxling;  // the substitute
  Voxlings PreplacedVoxlings, AnswerOptionVoxlings;       // in the boxes, and in the row below them
  std::string TargetWord;
  std::string TargetPhoneme;  // the answer: the phonemes of the boxes, joined

  std::vector<std::string> ElongatedReadTimeStamps;  // when each Voxling acts in the slow read
  bool OverrideTimeStamps = true;                    // else all act at once

  std::string TargetWordImageAddressableKey;
  std::string ElongatedInitialVOAddressableKey, ElongatedTargetVOAddressableKey, NormalReadVOAddressableKey;
  std::string HostCorrectPhonemeVOAddressableKey, HostPhonemeToRemoveVOAddressableKey;
};

// A letter and the key of its clip.
struct LetterVOPair {
  static void Describe(Host::Description<LetterVOPair>& d) {
    d.Field("Letter", &LetterVOPair::Letter).Field("VOAddressableKey", &LetterVOPair::VOAddressableKey);
  }

  std::string Letter, VOAddressableKey;
};

// The narrator's lines that all rounds share.
namespace GlobalVONames {
inline constexpr auto WAF_ChangeThisSound = "Elkonin_Test_WAFB_ChangeThisSound";
inline constexpr auto WAF_ListenToTheSoundsInTheWord = "Elkonin_Test_WAFB_ListenToTheSoundsInTheWord";
inline constexpr auto WAF_TakeAwayThisSound = "Elkonin_Test_WAFB_TakeAwayThisSound";
inline constexpr auto WAF_ThatDoesntSoundRight = "Elkonin_Test_WAFB_ThatDoesntSoundRight";
inline constexpr auto WAF_ThatDoesntSoundRightTryAgain = "Elkonin_Test_WAFB_ThatDoesntSoundRightTryAgain";
inline constexpr auto WAF_ThisIsTheCorrectAnswer = "Elkonin_Test_WAFB_ThisIsTheCorrectAnswer";
inline constexpr auto WAF_ToMakeTheWord = "Elkonin_Test_WAFB_ToMakeTheWord";
inline constexpr auto WAF_ToThisSound = "Elkonin_Test_WAFB_ToThisSound";
inline constexpr auto WAF_WhichSoundDoWeTakeAwayFromTheWord = "Elkonin_Test_WAFB_WhichSoundDoWeTakeAwayFromTheWord";
}  // namespace GlobalVONames

}  // namespace Ombrel::WordLayouts
