/*
 * Judges a row of word tiles against the correct sentence and plays what follows, from praise to
 * rebuilding the row. Two texts are kept apart throughout: what a tile shows, which may gain a
 * capital or a closing mark, and the text in its data. Refreshing the row writes the shown texts
 * anew from the data, and judging adds the mark. The miss feedbacks play the row back before they
 * send tiles away, since afterwards the wrong words are gone from it.
 */
#include "word-layouts/builders/workspaces/SentenceBuilderWorkspaceController.h"

#include "word-layouts/builders/rounds/BuilderRoundData.h"
#include "word-layouts/core/letters/StringExtensions.h"

namespace Ombrel::WordLayouts::Builders {

using namespace Host;
using namespace Templates;

void SentenceBuilderWorkspaceData::Describe(Description<SentenceBuilderWorkspaceData>& d) {
  using Self = SentenceBuilderWorkspaceData;
  d.Field("Punctuation", &Self::Punctuation);
  d.Field("CorrectSequence", &Self::CorrectSequence).Required();
  d.Field("Distractors", &Self::Distractors).Required();
}

void SentenceBuilderWorkspaceController::Describe(Description<SentenceBuilderWorkspaceController>& d) {
  d.Bases<WithWidgetData>().Field("_sentenceTileSequencer",
                                  &SentenceBuilderWorkspaceController::_sentenceTileSequencer);
}

ActivityValidationData SentenceBuilderWorkspaceController::GetWorkspaceValidationData(const Json& data) const {
  // Goes by the data passed in and not by _data, so the result does not depend on the round that
  // is loaded.
  auto entry = Read<SentenceBuilderWorkspaceData>(data);
  ActivityValidationData keys;
  for (auto& word : entry.CorrectSequence) keys.AddAudioClip(word.AudioAddressableKey);
  for (auto& word : entry.Distractors) keys.AddAudioClip(word.AudioAddressableKey);
  return keys;
}

void SentenceBuilderWorkspaceController::ReadRoundRecord(const std::string& settings, int round) {
  // Without a record the field keeps what it held before.
  if (auto record = SentenceBuilderRoundData::DeserializeRoundData(settings, round))
    _narratorSegmentedRead = record->NarratorSegmentedReadAddressableKey;
}

Task<> SentenceBuilderWorkspaceController::DealTiles() {
  return Row().Initialize(TrayOf(HasData(), _data.CorrectSequence, _data.Distractors));
}

// The row as a sentence

void SentenceBuilderWorkspaceController::OnRowRefreshed(TileRow::Anchors row) {
  BuilderWorkspace::OnRowRefreshed(row);
  for (auto& anchor : row) {
    anchor->GetDragComponent()->OriginParent()->SetActive(false);  // the tray closes up
    auto& word = anchor->TileTextData().Text;
    // Written from the tile's data, so a capital goes once the tile is no longer first, and so
    // does a mark that AddPunctuation put on.
    anchor->InstancedTile()->SetText(anchor == row.front() ? StringExtensions::Capitalize(word) : word);
  }
}

void SentenceBuilderWorkspaceController::AddPunctuation() {
  auto& row = Row().ResponseSequence();
  // Built from the data text and not from the shown one, so a second call does not double the
  // mark. An empty row has no last tile to carry it.
  if (!row.empty()) row.back()->InstancedTile()->SetText(row.back()->TileTextData().Text + _data.Punctuation);
}

bool SentenceBuilderWorkspaceController::IsCorrect() {
  _dragAndDropService->CancelActiveDrags();
  CancelReadAlong();
  AddPunctuation();
  auto& row = Row().ResponseSequence();
  // Each word is compared at its own place. A row longer than the sentence fails in IsWordAt, a
  // shorter one in the size check at the end: of three words, two right ones are still a wrong
  // answer.
  for (std::size_t i = 0; i < row.size(); ++i)
    if (!IsWordAt(i, *row[i], StringExtensions::RemoveSpecialCharacters(row[i]->InstancedTile()->Text()))) return false;
  return row.size() == _data.CorrectSequence.size();
}

// Taking the marks off spoils words such as "Mr." and "yo-yo", so the tile's own text counts too.
bool SentenceBuilderWorkspaceController::IsWordAt(std::size_t place, const ITileAnchor& anchor,
                                                  std::string_view shownWithoutMarks) const {
  if (place >= _data.CorrectSequence.size()) return false;
  auto word = Trim(_data.CorrectSequence[place].Text);
  return EqualIgnoringCase(word, shownWithoutMarks) || EqualIgnoringCase(word, Trim(anchor.TileTextData().Text));
}

// Feedback

Task<> SentenceBuilderWorkspaceController::CorrectAnswerFeedback() {
  co_await Await(Row().SegmentedPlayBack());
  co_await Say(CafGlobalKey);
  co_await Await(WhenAll(
      {_voice->Say("SFXTileYay", SoundEffect), Row().PlayAnimationForAllTiles(TilesAnimationType::CorrectAnswer)}));
}

Task<> SentenceBuilderWorkspaceController::WrongAnswerFeedbackOne() {
  co_await Await(Row().WrongAnswerPlayback(_data.CorrectSequence));
  co_await Say(Waf1GlobalKey);
  co_await ReturnIncorrectTiles();
}

Task<> SentenceBuilderWorkspaceController::WrongAnswerFeedbackTwo() {
  co_await Await(Row().WrongAnswerPlayback(_data.CorrectSequence));
  co_await Say(Waf2GlobalKey);
  co_await ReturnIncorrectTiles();
  co_await Say(Waf3DatasetPart1Key);
  co_await SayIfGiven(_narratorSegmentedRead);
}

Task<> SentenceBuilderWorkspaceController::WrongAnswerFeedbackThree() {
  co_await Await(Row().WrongAnswerPlayback(_data.CorrectSequence));
  co_await ReturnIncorrectTiles();
  co_await Say(Waf3GlobalPart1Key);
  co_await Await(Row().ForceCorrectAnswer(_data.CorrectSequence));
  // Only now, with the row rebuilt, is its last tile the last word of the sentence.
  AddPunctuation();
  co_await Await(Row().AudioHighlight());
  co_await Say(Waf3GlobalPart2Key);
}

// From the first wrong word on, also those that stand in their own place.
Task<> SentenceBuilderWorkspaceController::ReturnIncorrectTiles() {
  // A list of its own, because the row loses tiles while the loop below still goes through it.
  TileRow::Anchors row = Row().ResponseSequence();
  if (row.empty()) co_return;
  auto withoutMark = [&](const std::string& shown) {
    return _data.Punctuation.empty() ? shown : Replace(shown, _data.Punctuation, "");
  };
  // Counts the right words at the front. For "The cat sat" laid as "The sat cat" it stops at 1,
  // and the tiles at 1 and 2 go back one after the other.
  std::size_t kept = 0;
  while (kept < row.size() && IsWordAt(kept, *row[kept], withoutMark(row[kept]->InstancedTile()->Text()))) ++kept;
  for (std::size_t i = kept; i < row.size(); ++i) co_await ReturnTile(ZoneOf(*row[i]));
  Row().Refresh();
}

Task<> SentenceBuilderWorkspaceController::ReturnTile(TileRow::Zone zone) {
  auto anchor = zone ? zone->TileAnchor() : nullptr;
  if (!anchor) co_return;
  co_await Await(anchor->InstancedTile()->PlayAnimation(TilesAnimationType::Idle));
  Row().RestoreToTray(*anchor);
  co_await Await(zone->ReturnTile(false, 1s));
}

}  // namespace Ombrel::WordLayouts::Builders
