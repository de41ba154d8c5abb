#pragma once
#include "word-layouts/core/views/RefCarrier.h"
#include "word-layouts/word-parts/common/TokenPoolsView.h"

namespace Ombrel::WordLayouts::Widgets::WordSplitter {

// The pieces of the splitter's template, from left to right.
class WordSplitterWorkspaceView final : public TokenPoolsView<RefCarrier> {
 public:
  using Self = WordSplitterWorkspaceView;
  using Pieces = std::vector<Host::Ref<RefCarrier>>;

  static void Describe(Host::Description<Self>& d) {
    d.Bases<TokenPoolsView>()
        .Field("AnswerContainers", &Self::AnswerContainers)
        .Field("CVDropZones", &Self::CVDropZones)
        .Field("SplitDropZones", &Self::SplitDropZones)
        .Field("ButtonPlayingIamge", &Self::ButtonPlayingIamge);
  }

  Pieces AnswerContainers, UsedAnswerContainers;    // dividers
  Pieces CVDropZones;                               // a place for a token at each tile; its image highlights it
  Pieces SplitDropZones;                            // one in each gap, whose cell is its parent
  Host::Ref<Host::SceneObject> ButtonPlayingIamge;  // shown during the read-along

  void Init() {
    for (auto& pieces : {AnswerContainers, CVDropZones, SplitDropZones})
      for (auto& piece : pieces) piece->Owner().SetActive(false);
    GatherTokens();
  }

  void AddAnswerContainer() {
    auto next = AnswerContainers.at(UsedAnswerContainers.size());
    UsedAnswerContainers.push_back(next);
    next->Owner().SetActive(true);
  }

  void SetAnswerContainersAvailable(int availCount) {
    for (int i = 0; i < availCount; ++i) AddAnswerContainer();
  }

  void ReturnCV(Token refCarrier) { ReturnContainer(refCarrier, CContainers, UsedCVContainers); }
};

}  // namespace Ombrel::WordLayouts::Widgets::WordSplitter
