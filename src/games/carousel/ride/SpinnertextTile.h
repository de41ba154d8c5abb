#pragma once
#include "games/carousel/services/SpinnertextInactivityService.h"
#include "games/carousel/services/SpinnertextSounds.h"
#include "games/common/tiles/FollowFinger.h"
#include "host/cameras/Camera.h"
#include "host/physics/Collider.h"
#include "legacy/game-kit/tiles/Tile.h"
#include "legacy/game-kit/touch/Clickable.h"

namespace Ombrel::Keldra::Reading::Spinnertext {

class ShelfAnchor;
using Anchors = std::vector<Host::Ref<ShelfAnchor>>;

// A letter on the ground that the child drags to a mascot, its ghost in a slot, or a whole word above a mascot.
// A drag ends in exactly one `TileDroppedEvent`. The slot has the tile from then on, while that still flies there.
class SpinnertextTile final : public Tile {
 public:
  enum class Expression { Celebrate, Disappointed, DrawAttention };
  using TileInteraction = Host::UniqueEvent<Host::Ref<SpinnertextTile>>;
  static constexpr Host::Duration FlightTime{0.5};  // to a slot, or home
  static void Describe(Host::Description<SpinnertextTile>& d);

  TileInteraction TileTapEvent, TilePickedUpEvent;
  Host::UniqueEvent<> TileDroppedEvent;

  std::string Text;
  bool CanPlayVO = true;
  bool SpeaksWhileLocked = false;  // a tap then makes it speak, though it can't be dragged
  Host::Ref<ShelfAnchor> CurrentTarget;
  Host::Ref<Host::SceneObject> PreviousParent;  // only kept for the caller

  void Init(Parsed<TileSetupData> data, const std::string& tileGameData,
            Parsed<Sdk::PhonemeToTextData> phonemeToTextData, Parsed<Sdk::BlendData> phonemeBlendData,
            Parsed<Sdk::BlendData> wordBlendData, const PathFinding::WalkStyles& walkStyles) override;
  void Setup(std::string soundId, std::string text, Host::Ref<Host::Camera> camera, bool isWordVO);
  void SetTargets(Host::Ref<Host::Collider> mascotCollider, Anchors slots);
  // The parent is its home from then on.
  void SetParent(Host::Ref<Host::SceneObject> parent, Host::Vector3 localPosition, bool zeroLocalPosition,
                 bool zeroLocalRotation);
  void Destroy();  // its object and its shadow

  void SetMaterial(Host::Shared<Host::Material> material) override;
  void SetTextColor(Host::Color color);
  void Enable(bool show) { Owner().SetActive(show); }
  void ToggleFrontLayer(bool front);
  void SetRidingState(bool isRiding);

  Host::Vector3 HomePosition() const { return _parent->Position(); }
  void SetupToWalkOnScreen() { SetRootPosition(OffScreenPosition()); }
  IPromise<> WalkHome() { return WalkSoonTo(HomePosition()); }
  IPromise<> WalkOffScreen() { return WalkSoonTo(OffScreenPosition()); }

  using Tile::JumpToPosition;
  IPromise<> JumpToPosition(Host::Vector3 position, float jumpPower, Host::Duration jumpDuration, Host::Duration delay);
  IPromise<> JumpInPlace() { return Tile::PlayExpression("Jump", Host::Duration(0.5)); }
  IPromise<> ReturnToStart(bool allowDrag);

  // The moves by which letters merge into a word, and split out of it.
  IPromise<> SlideToCenter();
  IPromise<> SlideToTargetFromCenter(Host::Vector3 target, Host::Vector3 start);
  IPromise<> Shrink();
  IPromise<> Scale();

  IPromise<> PlayTileVO();
  IPromise<> Speak();  // the voice and the mouth; it ends with the mouth
  IPromise<> PlayExpression(Expression expression);

 private:
  Host::Vector3 OffScreenPosition() const;
  IPromise<> WalkSoonTo(Host::Vector3 target);
  void OnWalkStateUpdated(Host::Ref<Host::Object>, WalkStateUpdatedArgs args);

  void OnButtonDown(Host::Ref<Host::Object> sender, Host::Shared<ClickableEventArgs> args);
  void OnDragged(Host::Ref<Host::Object> sender, Host::Shared<DraggableEventArgs> args) override;
  void HandlePress(Host::Vector2 screenPoint);
  void HandlePickUp();
  void HandleDrag(Host::Vector2 screenPoint);
  void HandleRelease(bool isLost);
  Host::Ref<ShelfAnchor> OpenSlotUnderTile() const;
  void HandleTileDrop(const Host::Ref<ShelfAnchor>& slot);
  void HandleMissedDrop();
  void ShowShadow() { Shadow->SetIsEnabled(true); }

  Host::Injected<SpinnertextSounds> _audioManager;
  Host::Injected<GameAudioData> _gameAudioData;
  Host::Injected<ISpinnertextInactivityService> _inactivityService;
  Host::Injected<IGameRoutineService> _routineService;
  Host::Injected<IClickableFactory> _clickableFactory;

  Host::Shared<Games::Common::FollowFinger> _follow;
  std::string _currentVOPrefix;
  bool _didDrag = false;
  Host::Ref<Host::Camera> _camera;
  Host::Ref<Host::Collider> _mascotCollider;
  Host::Bounds _mascotBounds;  // as they were at the press
  Anchors _targets;
  Host::Ref<Host::SceneObject> _parent;
};

using ISpinnertextTile = SpinnertextTile;
using TileList = std::vector<Host::Ref<ISpinnertextTile>>;

}  // namespace Ombrel::Keldra::Reading::Spinnertext
