#pragma once
#include "word-layouts/builders/rows/SpellingRow.h"
#include "word-layouts/builders/workspaces/BuilderWorkspace.h"
#include "word-layouts/builders/workspaces/IBuilderTemplatesWorkspaceController.h"

namespace Ombrel::WordLayouts::Builders {

// A word, its tiles in the order in which they are placed, and more tiles for the tray.
struct WordBuilderWorkspaceData {
  static void Describe(Host::Description<WordBuilderWorkspaceData>& d);

  WholeWordData WholeWord;
  std::vector<TileTextData> SinglePhonemes, DistractorsPhonemes;
};

// A builder in which a word is spelled. A wrong answer is sounded out and goes back to the tray; the right one, which
// the third miss builds, is read slowly and merges into one tile.
class SpellingWorkspace : public Templates::WithWidgetData<BuilderWorkspace, WordBuilderWorkspaceData>,
                          public virtual IBuilderTemplatesWorkspaceController {
 public:
  static void Describe(Host::Description<SpellingWorkspace>& d);

  bool IsReadyToCheckAnswer() const final { return Row().IsReadyToCheckAnswer(); }
  bool IsCorrect() final;

 protected:
  SpellingRow& Row() const override = 0;
  std::size_t AnswerLength() const override { return _data.SinglePhonemes.size(); }
  Host::Task<> DealTiles() override;

  virtual Host::Task<> FollowRead(Host::Duration length) = 0;  // the tiles light up along with the slow read
  virtual Templates::MixerGroupNames GroupOfLastLine() const = 0;

 private:
  static constexpr auto CafGlobalKey = "WordBuilder_CAF_Global", Waf1GlobalKey = "WordBuilder_WAF1_Global";
  static constexpr auto Waf2GlobalKey = "WordBuilder_WAF2_Global", Waf2DatasetKey = "WordBuilder_WAF2_Dataset";
  static constexpr auto Waf3GlobalKey = "WordBuilder_WAF3_Global", Waf3ProblemKey = "WordBuilder_WAF3_Problem";

  std::string PlayButtonVoKey() const final { return "WordBuilder_PlayButton"; }
  void ReadRoundRecord(const std::string& settings, int round) final;
  void OnRowRefreshed(TileRow::Anchors row) final;

  Host::Task<> CorrectAnswerFeedback() final;
  Host::Task<> WrongAnswerFeedbackOne() final;
  Host::Task<> WrongAnswerFeedbackTwo() final;
  Host::Task<> WrongAnswerFeedbackThree() final;
  Host::Task<> TileElongatedRead();
  Host::Task<> Merge();

  std::string _narratorElongatedRead;
};

}  // namespace Ombrel::WordLayouts::Builders
