#pragma once
#include "games/boombox/Names.h"
#include "games/boombox/cards/CardViewData.h"
#include "games/boombox/gameplay/Storyteller.h"
#include "host/animators/Animator.h"
#include "legacy/framework/mvc/View.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Cards {

struct SoundSheetModel final : Host::Object {
  explicit SoundSheetModel(SoundSheetViewData viewData = {}) : ViewData(std::move(viewData)) {}
  const SoundSheetViewData ViewData;
};

// The places of the sound sheet, which fill with the cards that the child earns.
class SoundSheetView final : public BrambletMVC::Core::View<SoundSheetModel> {
 public:
  using Place = Host::Ref<Host::SceneObject>;

  static void Describe(Host::Description<SoundSheetView>& d);

  Place MyTransform;

  void OnReady() override { _animator = MyTransform->GetOrAdd<Host::Animator>(); }
  int TotalEntryAnims() const { return Data().TotalSoundRoundStartAnims; }
  const std::string& SoundRoundStartTriggerFormat() const { return Data().SoundRoundStartTriggerFormat; }

  void LocateSoundCardTransforms();  // counts and hides the places, but keeps the number of cards
  const std::vector<Place>& SoundSheetCardTransforms() const { return _places; }
  const std::vector<std::string>& SoundSheetCardWords() const { return _words; }  // empty for a free place
  int GetNumberOfSlots() const { return static_cast<int>(_places.size()); }

  // Gives the number of cards, or -1 if there was no room.
  int EarnWordCard(const std::string& word, Host::Shared<Host::Texture> textureToAssign);
  int WordsEarned() const { return _wordsEarned; }
  bool WordsEarnedAtMax() const { return _wordsEarned >= GetNumberOfSlots(); }
  void ClearAllWordCards();

  void SetSpeakers(bool on);

 private:
  const SoundSheetViewData& Data() const { return Model()->ViewData; }

  Host::Injected<Storyteller> _stage;
  Host::Ref<Host::Animator> _animator;
  std::vector<Place> _places;
  std::vector<std::string> _words;
  int _wordsEarned = 0;
};

using ISoundSheetModel = SoundSheetModel;
using ISoundSheetView = SoundSheetView;

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Cards
