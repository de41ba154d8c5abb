#pragma once
#include "templates/audio/RoundVoice.h"

namespace Ombrel::MultipleChoice {

// The lines and effects that are the same in every round, and for every kind of option.
struct GlobalAudioAddressableKeys {
  static constexpr auto WrongAnswerFeedback1 = "Global_WAF1_HmmThatsNotRight";
  static constexpr auto WrongAnswerFeedback2 = "Global_WAF2_NotQuite";
  static constexpr auto WrongAnswerFeedback3 = "Global_WAF3_LetsTryThisTogether";
  static constexpr auto CorrectAnswerFeedback = "Global_CAF_Thats_right";
  static constexpr auto WAFB1_TryAgain = "Global_WAF1_TryAgain", WAFB2_NiceTry = "Global_WAF2_NiceTry";
  static constexpr auto CorrectAnswerSfx = "sfx_CA", WrongAnswerSfx = "sfx_WA";
  static constexpr auto DinoCorrectAnswerSfx = "sfx_CA_Dino", DinoWrongAnswerSfx = "sfx_WA_Dino";
};

// For a line that the lesson names: it carries the label of its round.
inline constexpr Templates::Cue RoundLine{.OfRound = true};

}  // namespace Ombrel::MultipleChoice
