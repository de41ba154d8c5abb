/*
 * Sets up the score board and hands out its places: slots for earned cards, and pairs of start and
 * end points for celebrating creatures. The view collects the slots in the order of their paths,
 * and the controller fills them in that same order. The celebration controller keeps one index
 * that parts taken pairs from free ones; it grows until Setup puts it back to zero.
 */
#include "games/dog/props/ScoreBoard.h"

#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/util/math/MathUtilities.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline ScoreBoard {

void ScoreBoardViewData::Describe(Description<ScoreBoardViewData>& d) {
  using Self = ScoreBoardViewData;
  d.Field("BorderMaterialPath", &Self::BorderMaterialPath)
      .Field("CardSlotPaths", &Self::CardSlotPaths)
      .Field("CardRotationRange", &Self::CardRotationRange)
      .Field("CardMaterialPaths", &Self::CardMaterialPaths);
}

void ScoreBoardView::Describe(Description<ScoreBoardView>& d) {
  // The animator is the one on the first slot's card holder, so PlaySlot, ResetSlot, Pause and
  // Resume all work on it.
  d.Bases<View>()
      .Mark(InjectReference(&ScoreBoardView::_transform))
      .Mark(InjectReference(&ScoreBoardView::_anim, "Slots/Slot_01/CardHolder"));
}

void ScoreBoardView::OnReady() {
  auto& data = Model()->ViewData;
  for (auto& path : data.CardSlotPaths) {
    auto slot = SlotTransforms.emplace_back(TransformUtilities::GetChild(_transform, path));
    float tilt = MathUtilities::GetRandom(data.CardRotationRange.x, data.CardRotationRange.y);
    // The tilt is drawn anew for each slot and multiplied onto the rotation it has in the scene,
    // which is thus kept.
    slot->SetLocalRotation(slot->LocalRotation() * FromEuler({0, 0, tilt}));
  }
}

void ScoreBoardView::SetMaterials(const Shared<Material>& cardMaterial, const Shared<Material>& scoreCardMaterial) {
  auto paint = [&](const std::string& path, const Shared<Material>& material) {
    TransformUtilities::GetComponentInChild<MeshRenderer>(_transform, path)->SetMaterial(material);
  };
  paint(Model()->ViewData.BorderMaterialPath, cardMaterial);
  for (auto& path : Model()->ViewData.CardMaterialPaths) paint(path, scoreCardMaterial);
}

void ScoreBoardView::PlaySlot() {
  _anim->SetTrigger("Play");
  IsTutorialRound = false;
}

Place ScoreBoardController::TryPlaceCard(Shared<ICardController> card) {
  auto& cards = Model()->ContainedCards;
  auto& slots = View()->SlotTransforms;
  // With three slots and two cards, the next card becomes the third and gets slots[2]. A fourth
  // gets null and is not stored.
  if (cards.size() >= slots.size()) return nullptr;
  cards.push_back(std::move(card));
  return slots[cards.size() - 1];
}

void VoxlingCelebrationViewData::Describe(Description<VoxlingCelebrationViewData>& d) {
  using Self = VoxlingCelebrationViewData;
  d.Field("VoxlingPositionPaths", &Self::VoxlingPositionPaths).Field("StartEndTags", &Self::StartEndTags);
}

void VoxlingCelebrationController::Setup(Place transform, int count, const VoxlingCelebrationViewData& data) {
  _pairs.clear();
  _nextFree = 0;
  for (int i = 0; i < count; ++i) {
    // The count may not exceed the number of position paths, and two tags are needed, or at()
    // throws.
    auto place = TransformUtilities::GetChild(transform, data.VoxlingPositionPaths.at(i));
    _pairs.emplace_back(TransformUtilities::GetChild(place, data.StartEndTags.at(0)),
                        TransformUtilities::GetChild(place, data.StartEndTags.at(1)));
  }
}

auto VoxlingCelebrationController::GetNextAvailableTransformPair(bool andOccupyIt) -> TransformPair {
  if (!IsAvailable()) return {};
  // With _nextFree at 1, this gives pair 1 and moves on to 2 if it occupies. Otherwise the next
  // call gives pair 1 again.
  return _pairs[andOccupyIt ? _nextFree++ : _nextFree];
}

auto VoxlingCelebrationController::GetAllAvailableTransformPairs(bool andOccupyThem) -> std::vector<TransformPair> {
  // Copies the rest of the row: with five pairs and two taken, it gives the last three. With none
  // free it is empty.
  std::vector<TransformPair> free(_pairs.begin() + _nextFree, _pairs.end());
  if (andOccupyThem) _nextFree = static_cast<int>(_pairs.size());
  return free;
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline ScoreBoard
