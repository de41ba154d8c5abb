/*
 * Fills the places of the sheet with earned cards and switches its speakers through the animator.
 * The places, their words and the running count work as one: the count is also the index of the
 * next free place. The places must be located before a card can be earned, since a sheet with no
 * places counts as full.
 */
#include "games/boombox/cards/SoundSheetView.h"

#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Cards {

void SoundSheetView::Describe(Description<SoundSheetView>& d) {
  d.Bases<View>().Mark(Injects<&SoundSheetView::_stage>()).Mark(InjectReference(&SoundSheetView::MyTransform));
}

void SoundSheetView::LocateSoundCardTransforms() {
  _places.clear();
  // The number of places found so far is the index of the next path, so the search asks for index
  // 0, then 1, and so on.
  auto next = [&] {
    auto path = Format(Data().CardTransformPathFormat, _stage->Settings->TotalSlots, _places.size());
    return TransformUtilities::GetChild(MyTransform, path, /*warnIfNotFound=*/false);
  };
  // The search ends at the first path with no child. It also ends at a place already in the list,
  // or a path format that ignores the index would find the same place for ever.
  for (auto place = next(); place && std::ranges::count(_places, place) == 0; place = next()) {
    place->SetActive(false);
    _places.push_back(place);
  }
  _words.assign(_places.size(), "");
}

int SoundSheetView::EarnWordCard(const std::string& word, Shared<Texture> textureToAssign) {
  // Returns before anything is touched, so a full sheet keeps its cards and words.
  if (WordsEarnedAtMax()) return -1;
  auto place = _places[_wordsEarned];
  place->SetActive(true);
  _words[_wordsEarned] = word;
  // The lettering is looked up with inactive objects included, so a hidden label is found too. The
  // bonus card shows no text, though its word is still kept in the list.
  place->GetBelow<Lettering>(Inactive::Included)->SetText(word == BonusWord ? "" : word);
  Data().Show(*TransformUtilities::GetChild(place, Data().CardImagePath), word, std::move(textureToAssign));
  // The count rises last, because the lines above use it as the index: the first card goes to
  // place 0 and gives 1.
  return ++_wordsEarned;
}

void SoundSheetView::ClearAllWordCards() {
  _wordsEarned = 0;
  for (auto& place : _places) place->SetActive(false);
  _words.assign(_places.size(), "");
}

void SoundSheetView::SetSpeakers(bool on) {
  // The layout number goes in before the flag, so the animator already has it when the speakers
  // switch.
  _animator->SetFloat(Data().SlotsFloat, _stage->Settings->TotalSlots);
  _animator->SetBool(Data().SpeakersOnFlag, on);
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Cards
