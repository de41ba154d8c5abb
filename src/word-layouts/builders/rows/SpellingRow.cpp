#include "word-layouts/builders/rows/SpellingRow.h"

namespace Ombrel::WordLayouts::Builders {

using namespace Host;
using Templates::SoundEffect;

static bool HasWord(const std::string& correctWord) {
  if (IsBlank(correctWord)) Log::Error("correctWord is Null or Whitespace");
  return !IsBlank(correctWord);
}

void SpellingRow::Describe(Description<SpellingRow>& d) {
  d.Bases<TileRow>().Field("_mergeEffect", &SpellingRow::_mergeEffect);
}

Task<> SpellingRow::Initialize(DragService dragAndDropService, Texts responses) {
  ListenTo(std::move(dragAndDropService));
  return SetUp(std::move(responses));
}

void SpellingRow::WatchZone(Zone zone) {
  TileRow::WatchZone(zone);
  zone->DragItemAdded.Add({this, &SpellingRow::OnDropzoneDragItemAdded});
  zone->DragItemTweenCompleted.Add({this, &SpellingRow::OnDropzoneDragItemTweenCompleted});
}

void SpellingRow::OnDestroyed() {
  TileRow::OnDestroyed();
  if (_mergeEffect && !_mergeEffect->Parent()) _mergeEffect->Destroy();  // a merge has taken it out of the row
}

Task<> SpellingRow::WrongAnswerSegmentedPlayBack(std::string correctWord) {
  co_await UntilSettled();
  if (ResponseSequence().empty()) co_return;
  co_await HighlightResponse(correctWord);
  co_await HighlightIncorrectTiles(correctWord);
}

Task<> SpellingRow::HighlightResponse(std::string correctWord) {
  if (!HasWord(correctWord)) co_return;
  for (auto& anchor : Anchors(ResponseSequence())) co_await SoundOut(anchor);
}

Task<> SpellingRow::HighlightIncorrectTiles(std::string correctWord) {
  if (!HasWord(correctWord)) return {};
  Anchors wrong;
  std::string spelled;
  for (auto& anchor : ResponseSequence()) {
    spelled += anchor->TileTextData().Text;
    if (!EqualIgnoringCase(correctWord.substr(0, spelled.size()), spelled)) wrong.push_back(anchor);
  }
  return MarkTiles(std::move(wrong));
}

Task<> SpellingRow::ActivateCorrectAnswerMerge(TileTextData mergedTileData) {
  co_await UntilSettled();
  Anchors row = ResponseSequence();
  if (row.empty() || !row.front()) co_return Log::Error("Tile Merge Failed");

  _mergeEffect->SetParent(nullptr);
  co_await Await(row.front()->CreateTile(mergedTileData, _roundTileColor, false, _tileSizeMultiplier));
  for (std::size_t i = 1; i < row.size(); ++i) {  // not before the word is there, or the row would stand empty
    row[i]->Clear();
    MoveToEnd(ZoneOf(*row[i])->Owner());
  }
  if (Zone zone = ZoneOf(*row.front())) {
    zone->CenterChildToParent();
    co_await ShowMerged(row.front());
  }
}

Task<> SpellingRow::ShowMerged(Anchor word) {
  RebuildLayout();
  _mergeEffect->SetActive(false);
  _mergeEffect->SetPosition(word->Owner().Position());
  _mergeEffect->SetActive(true);
  _voice->Start("SFXCorrectSubmit", SoundEffect).Forget();
  co_await Animate(word, TilesAnimationType::Morph);
  RebuildLayout();
  _voice->Start(word->TileTextData().AudioAddressableKey, SoundEffect).Forget();
  co_await Await(word->PlayAudioClip(TilesAnimationType::SayWord));
}

}  // namespace Ombrel::WordLayouts::Builders
