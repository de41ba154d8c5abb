/*
 * Judges a spelled word by its letters and runs the feedback for the right answer and for three
 * misses. Each miss first sounds out the row as it stands, then empties it. The third goes on to
 * build the answer and joins the path of a right one, slow read and then merge, while subclasses
 * supply the row and the way its tiles follow the read.
 */
#include "word-layouts/builders/workspaces/SpellingWorkspace.h"

#include "word-layouts/builders/rounds/BuilderRoundData.h"

namespace Ombrel::WordLayouts::Builders {

using namespace Host;
using namespace Templates;

void WordBuilderWorkspaceData::Describe(Description<WordBuilderWorkspaceData>& d) {
  using Self = WordBuilderWorkspaceData;
  d.Field("WholeWord", &Self::WholeWord).Required();
  d.Field("SinglePhonemes", &Self::SinglePhonemes).Required();
  d.Field("DistractorsPhonemes", &Self::DistractorsPhonemes).Required();
}

void SpellingWorkspace::Describe(Description<SpellingWorkspace>& d) {
  d.Bases<WithWidgetData, IBuilderTemplatesWorkspaceController>();
}

void SpellingWorkspace::ReadRoundRecord(const std::string& settings, int round) {
  if (auto record = WordBuilderRoundData::DeserializeRoundData(settings, round))
    _narratorElongatedRead = record->NarratorElongatedRead;
}

Task<> SpellingWorkspace::DealTiles() {
  return Row().Initialize(_dragAndDropService, TrayOf(HasData(), _data.SinglePhonemes, _data.DistractorsPhonemes));
}

void SpellingWorkspace::OnRowRefreshed(TileRow::Anchors row) {
  BuilderWorkspace::OnRowRefreshed(std::move(row));
  _playToggle->SetOn(false);
}

bool SpellingWorkspace::IsCorrect() {
  CancelReadAlong();
  std::string spelled;
  // Only the joined text counts, not which tile gave it: "c", "a", "t" match "Cat". An empty row
  // matches only an empty word.
  for (auto& anchor : Row().ResponseSequence()) spelled += anchor->TileTextData().Text;
  return EqualIgnoringCase(spelled, _data.WholeWord.Text);
}

Task<> SpellingWorkspace::CorrectAnswerFeedback() {
  co_await TileElongatedRead();
  // Comes after the read, which needs the tiles still standing apart.
  co_await Merge();
  co_await Say(CafGlobalKey);
}

Task<> SpellingWorkspace::WrongAnswerFeedbackOne() {
  co_await Await(Row().WrongAnswerSegmentedPlayBack(_data.WholeWord.Text));
  co_await Say(Waf1GlobalKey);
  co_await Await(Row().ReturnAll());
}

Task<> SpellingWorkspace::WrongAnswerFeedbackTwo() {
  co_await Await(Row().WrongAnswerSegmentedPlayBack(_data.WholeWord.Text));
  co_await Say(Waf2GlobalKey);
  co_await Await(Row().ReturnAll());
  co_await Say(Waf2DatasetKey);
  co_await SayIfGiven(_narratorElongatedRead);
}

Task<> SpellingWorkspace::WrongAnswerFeedbackThree() {
  co_await Await(Row().WrongAnswerSegmentedPlayBack(_data.WholeWord.Text));
  co_await Await(Row().ReturnAll());
  co_await Say(Waf3ProblemKey);
  // The row was emptied above, so the answer is built from SinglePhonemes alone.
  co_await Await(Row().ForceCorrectAnswer(_data.SinglePhonemes));
  co_await TileElongatedRead();
  co_await Merge();
  co_await _voice->Say(Waf3GlobalKey, {GroupOfLastLine(), Narration.MultiPlay});
}

Task<> SpellingWorkspace::TileElongatedRead() {
  Cue byTheTiles{MixerGroupNames::Characters, Narration.MultiPlay};
  // Start gives the clip's length, and FollowRead spreads the tiles over that time. This method
  // ends with the tiles and has no wait for the clip itself.
  Duration length = co_await _voice->Start(_data.WholeWord.ElongatedAudioAddressableKey, byTheTiles);
  co_await FollowRead(length);
}

Task<> SpellingWorkspace::Merge() {
  // The merged tile gets the recording at normal speed, not the slow one that the separate tiles
  // were read with.
  TileTextData word{.Text = _data.WholeWord.Text, .AudioAddressableKey = _data.WholeWord.NormalAudioAddressableKey};
  return Await(Row().ActivateCorrectAnswerMerge(word));
}

}  // namespace Ombrel::WordLayouts::Builders
