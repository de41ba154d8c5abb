#pragma once
#include "word-layouts/builders/rows/SplitTileSequencer.h"
#include "word-layouts/builders/workspaces/SpellingWorkspace.h"

namespace Ombrel::WordLayouts::Builders {

// Its silent-e tile stands in `SinglePhonemes` before the consonant that goes into it: c, a_e, k.
using SilentEWordBuilderWorkspaceData = WordBuilderWorkspaceData;

// The child spells a word whose vowel and final "e" are one tile. In the slow read its two parts light up together.
class SilentEWordBuilderWorkspaceController final : public SpellingWorkspace {
 public:
  static void Describe(Host::Description<SilentEWordBuilderWorkspaceController>& d);

 private:
  SplitTileSequencer& Row() const override { return *_splitTileSequencer; }
  std::size_t AnswerLength() const override { return _data.SinglePhonemes.size() + 1; }  // the silent e has its own
  Templates::MixerGroupNames GroupOfLastLine() const override { return Templates::MixerGroupNames::Narrator; }
  Host::Task<> DealTiles() override;
  Host::Task<> FollowRead(Host::Duration length) override;

  void OnGroupChanged() { InvokeOnInputChange(); }
  Host::Task<> Light(TileRow::Anchors anchors, Host::Duration time);

  Host::Ref<SplitTileSequencer> _splitTileSequencer;
};

}  // namespace Ombrel::WordLayouts::Builders
