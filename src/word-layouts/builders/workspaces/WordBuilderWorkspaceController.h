/*
 * Supplies the spelling workspace with a plain row, in which each tile gets an equal share of the
 * slow read. The judging and the feedback come from the base class, which calls FollowRead once
 * the clip has started.
 */
#pragma once
#include "word-layouts/builders/rows/WordTileSequencer.h"
#include "word-layouts/builders/workspaces/SpellingWorkspace.h"

namespace Ombrel::WordLayouts::Builders {

// The child spells a word with a tile for each of its sounds.
class WordBuilderWorkspaceController final : public SpellingWorkspace {
 public:
  static void Describe(Host::Description<WordBuilderWorkspaceController>& d) {
    d.Bases<SpellingWorkspace>().Field("_wordTileSequencer", &WordBuilderWorkspaceController::_wordTileSequencer);
  }

 private:
  WordTileSequencer& Row() const override { return *_wordTileSequencer; }
  Templates::MixerGroupNames GroupOfLastLine() const override { return Templates::MixerGroupNames::Characters; }

  Host::Task<> FollowRead(Host::Duration length) override {
    TileRow::Anchors row = Row().ResponseSequence();
    for (auto& anchor : row) {
      anchor->InstancedTile()->PlayAnimation(TilesAnimationType::Tapped).Forget();
      // With 3 tiles and 1.2 s each is lit for 0.4 s. An empty row never gets here, so the
      // division has no zero to meet.
      co_await Wait(length / row.size());
      anchor->InstancedTile()->ResetToIdle();
    }
  }

  Host::Ref<WordTileSequencer> _wordTileSequencer;
};

}  // namespace Ombrel::WordLayouts::Builders
