#include "word-layouts/builders/rows/SentenceTileSequencer.h"

#include "host/ui/Layout.h"

namespace Ombrel::WordLayouts::Builders {

using namespace Host;
using enum Reading::TileService::TilesAnimationType;

void SentenceTileSequencer::Describe(Description<SentenceTileSequencer>& d) {
  d.Bases<TileRow>()
      .Field("_answerTrayTransform", &SentenceTileSequencer::_answerTrayTransform)
      .Inject(&SentenceTileSequencer::InjectDependencies);
}

void SentenceTileSequencer::OnDragItemReturned(Ref<IDragItem> item) {
  if (auto anchor = item->Owner().Get<ITileAnchor>()) RestoreToTray(*anchor);
  Refresh();
}

void SentenceTileSequencer::RestoreToTray(const ITileAnchor& anchor) {
  anchor.InstancedTile()->SetText(anchor.TileTextData().Text);
  auto slot = anchor.GetDragComponent()->OriginParent();
  if (!slot || slot->IsActiveInHierarchy()) return;
  slot->SetActive(true);
  The<Layout>().RebuildNow(*_answerTrayTransform);
}

Task<> SentenceTileSequencer::SegmentedPlayBack(CancelToken token) {
  for (auto& anchor : Anchors(ResponseSequence())) co_await Await(anchor->PlayAudioClip(Tapped, token));
}

Task<> SentenceTileSequencer::AudioHighlight(CancelToken token) {
  return LightInTurn([token](Anchor anchor) { return anchor->PlayAudioClip(PersistentSelect, token); }, token);
}

Task<> SentenceTileSequencer::WrongAnswerPlayback(Texts correctAnswers, CancelToken token) {
  Anchors row = ResponseSequence(), wrong;
  if (row.empty() || token.IsCancelled()) co_return;
  for (auto& anchor : row) co_await ReadOutlined(anchor, SayWord, token);
  for (std::size_t i = 0; i < row.size(); ++i) {
    bool isRight = i < correctAnswers.size() && EqualIgnoringCase(correctAnswers[i].Text, row[i]->TileTextData().Text);
    if (!isRight) wrong.push_back(row[i]);
  }
  co_await MarkAsWrong(wrong);
}

Task<> SentenceTileSequencer::PlaceTiles(Texts correctSequence) {
  for (std::size_t i = ResponseSequence().size(); i < correctSequence.size(); ++i) {
    Zone zone = GetEmptyDropzone();
    Anchor tile = FreeTileFor(correctSequence[i], zone);
    if (!tile) continue;
    co_await Await(zone->SetTile(tile, _tileTweenDuration, true));
    Refresh();
  }
}

}  // namespace Ombrel::WordLayouts::Builders
