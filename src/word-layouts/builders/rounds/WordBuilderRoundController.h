#pragma once
#include "host/json/DataReader.h"
#include "word-layouts/builders/rounds/BuilderRoundController.h"
#include "word-layouts/builders/rounds/BuilderRoundData.h"
#include "word-layouts/builders/workspaces/IBuilderTemplatesWorkspaceController.h"

namespace Ombrel::WordLayouts::Builders {

// The round of the word builder and of the silent-e builder. Its prompt ends with the word that is to be spelled.
class WordBuilderRoundController final : public BuilderRoundController {
 public:
  static void Describe(Host::Description<WordBuilderRoundController>& d) {
    d.Bases<BuilderRoundController>().Mark(Host::Reads<WordBuilderRoundData>());
  }

 private:
  static constexpr auto PromptKey = "WordBuilder_Prompt";

  void ReadRoundRecord(const std::string& settings, int round) override {
    _record = WordBuilderRoundData::DeserializeRoundData(settings, round).value_or(WordBuilderRoundData{});
  }

  Host::Task<> OnInit() override;
  Host::Task<> PlayPromptVO(Host::CancelToken token, Host::Duration preDelay) override;
  Host::Task<> BeforeJudging() override;

  WordBuilderRoundData _record;
  Host::Ref<IBuilderTemplatesWorkspaceController> _builderTemplatesWorkspaceController;
};

}  // namespace Ombrel::WordLayouts::Builders
