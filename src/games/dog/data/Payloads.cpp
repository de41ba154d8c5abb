#include "games/dog/data/Payloads.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameData {

bool IsTutorial(TutorialStrategyType action) { return std::string(NameOf(action)).starts_with("tutorial"); }

Sounds Slashed(Sounds sounds) {
  std::ranges::transform(sounds, sounds.begin(), [](auto& sound) { return Slashed(sound); });
  return sounds;
}

void RoundDataPayload::Describe(Description<RoundDataPayload>& d) {
  d.Field("WordId", &RoundDataPayload::WordId).Named("word");
  d.Field("Answer", &RoundDataPayload::Answer).Named("phonemes");
  d.Field("Action", &RoundDataPayload::Action).Field("Position", &RoundDataPayload::Position);
}

void SniffletoneAttemptDataPayload::Describe(Description<SniffletoneAttemptDataPayload>& d) {
  d.Field("SelectedPhonemes", &SniffletoneAttemptDataPayload::SelectedPhonemes);
}

void SniffletoneEndActivityDataPayload::Describe(Description<SniffletoneEndActivityDataPayload>& d) {
  d.Bases<RoundDataPayload>().Field("Attempts", &SniffletoneEndActivityDataPayload::Attempts);
}

void ElongatedWordBlendDataPayload::Describe(Description<ElongatedWordBlendDataPayload>& d) {
  using Self = ElongatedWordBlendDataPayload;
  d.Field("WordBlendValues", &Self::WordBlendValues).Field("BlendPhonemeIntervals", &Self::BlendPhonemeIntervals);
}

void ElongatedWordBlendDataPayload::AddBuiltInProfiles() {
  BlendPhonemeIntervals.insert({{0, {0.5f, 0.8f, 0.65f}},
                                {1, {0.5f, 0.64f, 0.75f}},
                                {2, {0.5f, 0.63f, 0.72f}},
                                {3, {0.5f, 0.66f, 0.7f}},
                                {4, {0.05f, 0.09f, 0.24f}},
                                {5, {0.6f, 0.66f, 0.7f}}});
}

void FinalWordPhonemeDataPayload::Describe(Description<FinalWordPhonemeDataPayload>& d) {
  d.Field("PhonemeValues", &FinalWordPhonemeDataPayload::PhonemeValues);
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameData
