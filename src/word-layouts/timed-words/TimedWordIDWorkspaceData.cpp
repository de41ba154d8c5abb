/*
 * Holds the words of a round and checks them before play. PadCorrectWordTileDatas has to run
 * before the words are dealt, because dealing counts on one target followed by at least three
 * distractors.
 */
#include "word-layouts/timed-words/TimedWordIDWorkspaceData.h"

#include "host/core/Text.h"

namespace Ombrel::WordLayouts::Widgets::TimedWordID {
using namespace Host;

void WordTileData::Describe(Description<WordTileData>& d) {
  d.Field("Word", &WordTileData::Word)
      .Field("PromptVO", &WordTileData::PromptVO)
      .Field("CorrectAnswerVO", &WordTileData::CorrectAnswerVO);
}

// A prompt of mere spaces counts as none, so such a word is a distractor.
bool WordTileData::IsCorrect() const { return !IsBlank(PromptVO); }

void TimedWordIDWorkspaceData::Describe(Description<TimedWordIDWorkspaceData>& d) {
  using Self = TimedWordIDWorkspaceData;
  // The lesson's "WordTileDatas" holds the distractors alone, unlike the method of that name,
  // which puts the target before them.
  d.Field("CorrectWordTileDatas", &Self::CorrectWordTileDatas)
      .Field("WordTileDatas", &Self::IncorrectWordTileDatas)
      .Field("CorrectCount", &Self::CorrectCount)
      .Field("Speed", &Self::_speed)
      .Field("SpeedMultiplier", &Self::_speedMultiplier);
}

void TimedWordIDWorkspaceData::PadCorrectWordTileDatas() {
  // Empty entries go first, so that a list of hat, null and mat counts as two words and is
  // refused.
  std::erase_if(IncorrectWordTileDatas, [](auto& word) { return !word; });
  if (CorrectWordTileDatas.empty() || !CorrectWordTileDatas.front())
    throw ArgumentException("A round of timed words needs a word in \"CorrectWordTileDatas\"");
  if (std::ssize(IncorrectWordTileDatas) < FewestDistractors)
    throw ArgumentException("A round of timed words needs three words in \"WordTileDatas\"");
  // With 0 the game would count as won before the first tap.
  if (CorrectCount < 1) throw ArgumentException("A round of timed words needs a \"CorrectCount\" of at least 1");
  CorrectWordTileDatas.resize(1);
}

TimedWordIDWorkspaceData::Words TimedWordIDWorkspaceData::WordTileDatas() const {
  Words all = CorrectWordTileDatas;
  all.insert(all.end(), IncorrectWordTileDatas.begin(), IncorrectWordTileDatas.end());
  return all;
}

}  // namespace Ombrel::WordLayouts::Widgets::TimedWordID
