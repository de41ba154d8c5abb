#pragma once
#include "word-layouts/builders/rows/SentenceTileSequencer.h"
#include "word-layouts/builders/workspaces/BuilderWorkspace.h"

namespace Ombrel::WordLayouts::Builders {

// A sentence's words as the tray shows them, its closing mark, and more words for the tray.
struct SentenceBuilderWorkspaceData {
  static void Describe(Host::Description<SentenceBuilderWorkspaceData>& d);

  std::string Punctuation;
  std::vector<TileTextData> CorrectSequence, Distractors;
};

// The child puts words in order. The first in the row gets a capital, and the last the closing mark when the answer is
// judged. After a miss the right beginning stays, and the child goes on from there.
class SentenceBuilderWorkspaceController final
    : public Templates::WithWidgetData<BuilderWorkspace, SentenceBuilderWorkspaceData> {
 public:
  static void Describe(Host::Description<SentenceBuilderWorkspaceController>& d);

  bool IsCorrect() override;
  Templates::ActivityValidationData GetWorkspaceValidationData(const Host::Json& data) const override;

 private:
  static constexpr auto CafGlobalKey = "SentenceBuilder_CAF_Global";
  static constexpr auto Waf1GlobalKey = "SentenceBuilder_WAF1_Global", Waf2GlobalKey = "SentenceBuilder_WAF2_Global";
  static constexpr auto Waf3DatasetPart1Key = "SentenceBuilder_WAF3_Dataset_Part1";  // of the second miss
  static constexpr auto Waf3GlobalPart1Key = "SentenceBuilder_WAF3_Global_Part1";
  static constexpr auto Waf3GlobalPart2Key = "SentenceBuilder_WAF3_Global_Part2";

  SentenceTileSequencer& Row() const override { return *_sentenceTileSequencer; }
  std::size_t AnswerLength() const override { return _data.CorrectSequence.size(); }
  std::string PlayButtonVoKey() const override { return "SentenceBuilder_PlayButton"; }
  void ReadRoundRecord(const std::string& settings, int round) override;
  Host::Task<> DealTiles() override;
  void OnRowRefreshed(TileRow::Anchors row) override;  // takes the closing mark away

  Host::Task<> CorrectAnswerFeedback() override;
  Host::Task<> WrongAnswerFeedbackOne() override;
  Host::Task<> WrongAnswerFeedbackTwo() override;
  Host::Task<> WrongAnswerFeedbackThree() override;

  void AddPunctuation();
  bool IsWordAt(std::size_t place, const ITileAnchor& anchor, std::string_view shownWithoutMarks) const;
  Host::Task<> ReturnIncorrectTiles();
  Host::Task<> ReturnTile(TileRow::Zone zone);

  Host::Ref<SentenceTileSequencer> _sentenceTileSequencer;
  std::string _narratorSegmentedRead;
};

}  // namespace Ombrel::WordLayouts::Builders
