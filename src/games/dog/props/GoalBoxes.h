#pragma once
#include "games/dog/voxlings/Voxling.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GoalBoxes {

enum class GoalBoxVfxType { Pulse, Burst };

struct GoalBoxViewData {
  static void Describe(Host::Description<GoalBoxViewData>& d);
  std::string HitboxPath, VoxlingSnapPath;
};

struct GoalBoxModel final : Host::Object {
  explicit GoalBoxModel(GoalBoxViewData viewData) : ViewData(std::move(viewData)) {}
  const GoalBoxViewData ViewData;
};

// Where a box catches a creature, and where that lands.
class GoalBoxView final : public BrambletMVC::Core::View<GoalBoxModel> {
 public:
  static void Describe(Host::Description<GoalBoxView>& d);

  Place Transform, Snap;
  Host::Ref<Host::Renderer> Hitbox;

  void OnReady() override;
};

// One of the dog's sound boxes. It only remembers its creature, and moves none.
class GoalBoxController final : public BrambletMVC::Core::Controller<GoalBoxModel, GoalBoxView> {
 public:
  Place Transform() const { return View()->Transform; }
  Host::Bounds Bounds() const { return View()->Hitbox->WorldBounds(); }
  Host::Vector3 RootPosition() const { return Transform()->Position(); }
  Host::Vector3 SnapPosition() const { return View()->Snap->Position(); }
  Host::Quaternion SnapRotation() const { return Transform()->Rotation(); }

  const Creature& ContainedVoxling() const { return _voxling; }
  bool IsVoxlingContained() const { return bool(_voxling); }
  bool TryPlaceVoxling(Creature voxling, Creature& voxlingToRemove, bool forceRemove);
  Creature TryRemoveVoxling() { return std::exchange(_voxling, nullptr); }

 private:
  Creature _voxling;
};

using IGoalBoxModel = GoalBoxModel;
using IGoalBoxView = GoalBoxView;
using IGoalBoxController = GoalBoxController;

// What came of putting a creature into a box.
struct Placement {
  bool IsAccepted = false;
  Creature VoxlingToRemove;  // who was in the box; it is the caller's to send away
  IPromise<> Landing;        // has failed, if the box refused
};

// The boxes from left to right, with the effects that point at them.
class GoalBoxGroupController final : public Host::Object {
 public:
  static void Describe(Host::Description<GoalBoxGroupController>& d);

  std::vector<Host::Shared<IGoalBoxController>> Goals;

  void Setup(const SFXKeys& sfxKeys) { _dropSound = sfxKeys.DropElkoninBox; }

  Creatures GetVoxlingPlacedStates() const;  // one for each box, or none
  std::optional<int> GetGoalOf(const Creature& voxling) const;
  Placement TryPlaceVoxlingAtGoal(const Creature& voxling, int index, float jumpStrength, bool forceRemove);
  bool RemoveVoxlingFromAnyGoal(const Creature& voxling);

  void SetVfx(GoalBoxVfxType type, Place vfxGo);
  IPromise<> PlayVfx(const std::vector<int>& goalIndices, GoalBoxVfxType type);  // they stay until they are stopped
  void StopVfx(GoalBoxVfxType vfxType);
  void StopAllVfx();

 private:
  struct Effect {
    Place Original;
    std::array<Place, BoxCount> Copies;  // made when they are first played
  };

  IPromise<> LerpVoxlingToGoal(const Creature& voxling, const IGoalBoxController& goal, float jumpStrength);

  Host::Injected<ILogService> _logService;
  Host::Injected<IWaitPromiseService> _waitPromiseService;
  Host::Injected<Games::Common::GameSounds> _sounds;
  std::map<GoalBoxVfxType, Effect> _effects;
  std::string _dropSound;
};

using IGoalBoxGroupController = GoalBoxGroupController;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GoalBoxes
