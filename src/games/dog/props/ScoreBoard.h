#pragma once
#include "games/dog/props/Card.h"
#include "host/animators/Animator.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline ScoreBoard {

struct ScoreBoardViewData {
  static void Describe(Host::Description<ScoreBoardViewData>& d);

  std::string BorderMaterialPath;
  Paths CardSlotPaths, CardMaterialPaths;
  Host::Vector2 CardRotationRange{0};  // of a slot's tilt, in degrees
};

struct ScoreBoardModel final : Host::Object {
  explicit ScoreBoardModel(ScoreBoardViewData viewData) : ViewData(std::move(viewData)) {}
  const ScoreBoardViewData ViewData;
  std::vector<Host::Shared<ICardController>> ContainedCards;
  int CurrentAvailableSlotIndex = 0;
};

// The board's slots, which hang askew by chance. The first one can show off a tutorial's card.
class ScoreBoardView final : public BrambletMVC::Core::View<ScoreBoardModel> {
 public:
  static void Describe(Host::Description<ScoreBoardView>& d);

  std::vector<Place> SlotTransforms;
  bool IsTutorialRound = false;

  void OnReady() override;
  void SetMaterials(const Host::Shared<Host::Material>& cardMaterial,
                    const Host::Shared<Host::Material>& scoreCardMaterial);
  void Pause() { _anim->SetEnabled(false); }
  void Resume() { _anim->SetEnabled(true); }
  void PlaySlot();  // which ends the tutorial round
  void ResetSlot() { _anim->SetTrigger("Reset"); }

 private:
  Place _transform;
  Host::Ref<Host::Animator> _anim;
};

// The board that collects the cards which the child has earned.
class ScoreBoardController final : public BrambletMVC::Core::Controller<ScoreBoardModel, ScoreBoardView> {
 public:
  void SetMaterials(const Host::Shared<Host::Material>& cardMaterial,
                    const Host::Shared<Host::Material>& scoreCardMaterial) {
    View()->SetMaterials(cardMaterial, scoreCardMaterial);
  }
  void Pause() { View()->Pause(); }
  void Resume() { View()->Resume(); }
  void AnimateFirstSlot() { View()->PlaySlot(); }
  void ResetFirstSlot() { View()->ResetSlot(); }
  bool IsTutorial() const { return View()->IsTutorialRound; }
  void SetIsTutorial(bool value) { View()->IsTutorialRound = value; }

  Place TryPlaceCard(Host::Shared<ICardController> card);  // gives its slot, or none if all are taken
};

struct VoxlingCelebrationViewData {
  static void Describe(Host::Description<VoxlingCelebrationViewData>& d);

  Paths VoxlingPositionPaths;  // below a spot
  Paths StartEndTags;          // two children of each of those
};

// A spot by the board, where a row of creatures celebrates. A place that was occupied stays so.
class VoxlingCelebrationController final : public Host::Object {
 public:
  using TransformPair = std::pair<Place, Place>;  // a creature walks from the first to the second

  void Setup(Place transform, int count, const VoxlingCelebrationViewData& data);
  bool IsAvailable() const { return _nextFree < std::ssize(_pairs); }
  TransformPair GetNextAvailableTransformPair(bool andOccupyIt);  // or an empty one
  std::vector<TransformPair> GetAllAvailableTransformPairs(bool andOccupyThem);

 private:
  std::vector<TransformPair> _pairs;
  int _nextFree = 0;
};

using IScoreBoardModel = ScoreBoardModel;
using IScoreBoardView = ScoreBoardView;
using IScoreBoardController = ScoreBoardController;
using IVoxlingCelebrationController = VoxlingCelebrationController;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline ScoreBoard
