#include "games/sound-sleds/data/Payloads.h"

#include "host/text/Utf8.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Tonesled {

void LetterData::Describe(Description<LetterData>& d) {
  d.Field("Letter", &LetterData::Letter).Field("Phoneme", &LetterData::Phoneme);
}

void TonesledRoundDataPayload::Describe(Description<TonesledRoundDataPayload>& d) {
  d.Field("_target", &TonesledRoundDataPayload::_target)
      .Named("target")
      .Field("_targetKey", &TonesledRoundDataPayload::_targetKey)
      .Named("target_key")
      .Field("_distractors", &TonesledRoundDataPayload::_distractors)
      .Named("distractors");
}

LetterData TonesledRoundDataPayload::Target() const {
  auto parts = Split(_targetKey, '/');
  if (parts.size() < 2) throw FormatException(Format("The target key \"{0}\" has no \"/\"", _targetKey));
  return {std::string(parts[0]), std::string(parts[1])};
}

bool TonesledRoundDataPayload::IsTonesledV2() const { return Utf8::Decode(Target().Letter).size() == 2; }

std::vector<LetterData> TonesledRoundDataPayload::AllLetters() const {
  std::vector<LetterData> letters;
  if (!_distractors.empty()) letters = _distractors.begin()->second;
  letters.push_back(Target());
  return letters;
}

void TonesledGameDataPayload::Describe(Description<TonesledGameDataPayload>& d) {
  d.Bases<GameDataPayload>()
      .Field("ForceMechanicalTutorial", &TonesledGameDataPayload::ForceMechanicalTutorial)
      .Field("ShouldTeachPhonemes", &TonesledGameDataPayload::ShouldTeachPhonemes)
      .Field("NodeIndex", &TonesledGameDataPayload::NodeIndex)
      .Field("RoundData", &TonesledGameDataPayload::RoundData);
}

std::vector<LetterData> TonesledGameDataPayload::TeachingPhonemes() const {
  std::vector<LetterData> targets;
  for (auto& round : RoundData)
    if (std::ranges::count(targets, round->Target()) == 0) targets.push_back(round->Target());
  return targets;
}

void TonesledAttemptData::Describe(Description<TonesledAttemptData>& d) {
  d.Field("_letter", &TonesledAttemptData::Letter).Named("letter");
}

void TonesledRoundSummary::Describe(Description<TonesledRoundSummary>& d) {
  d.Field("_targetKey", &TonesledRoundSummary::TargetKey)
      .Named("target_key")
      .Field("_attempts", &TonesledRoundSummary::Attempts)
      .Named("attempts");
}

}  // namespace Ombrel::Keldra::Reading::Tonesled
