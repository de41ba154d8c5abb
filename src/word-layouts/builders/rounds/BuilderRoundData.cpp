#include "word-layouts/builders/rounds/BuilderRoundData.h"

namespace Ombrel::WordLayouts::Builders {

using namespace Host;

namespace {

struct RoundList {
  static void Describe(Description<RoundList>& d) { d.Field("Rounds", &RoundList::Rounds); }
  std::vector<Json> Rounds;
};

struct LaunchData {
  static void Describe(Description<LaunchData>& d) { d.Field("RoundData", &LaunchData::RoundData); }
  RoundList RoundData;
};

template <class TRecord>
std::optional<TRecord> ReadRound(std::string_view data, std::size_t round) {
  auto rounds = Read<LaunchData>(ParseJson(data)).RoundData.Rounds;
  if (round < rounds.size() && !rounds[round].is_null()) return Read<TRecord>(rounds[round]);
  Log::Error("Failed to load custom round data");
  return std::nullopt;
}

}  // namespace

void WordBuilderRoundData::Describe(Description<WordBuilderRoundData>& d) {
  d.Bases<TemplateRoundData>()
      .Field("NarratorNormalRead", &WordBuilderRoundData::NarratorNormalRead)
      .Field("NarratorElongatedRead", &WordBuilderRoundData::NarratorElongatedRead);
}

std::optional<WordBuilderRoundData> WordBuilderRoundData::DeserializeRoundData(std::string_view data, int round) {
  return ReadRound<WordBuilderRoundData>(data, round);
}

void SentenceBuilderRoundData::Describe(Description<SentenceBuilderRoundData>& d) {
  using Self = SentenceBuilderRoundData;
  d.Field("PromptImageAddressableKey", &Self::PromptImageAddressableKey)
      .Field("NarratorNormalReadAddressableKey", &Self::NarratorNormalReadAddressableKey)
      .Field("NarratorSegmentedReadAddressableKey", &Self::NarratorSegmentedReadAddressableKey);
}

std::optional<SentenceBuilderRoundData> SentenceBuilderRoundData::DeserializeRoundData(std::string_view data,
                                                                                       int round) {
  return ReadRound<SentenceBuilderRoundData>(data, round);
}

}  // namespace Ombrel::WordLayouts::Builders
