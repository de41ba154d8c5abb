#pragma once
#include "games/common/tiles/FollowFinger.h"
#include "games/word-house/gameplay/Storyteller.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

// The slider below the boxes. The child pulls it to the right, and as it passes the first of the full boxes their tiles
// slide together. They part again when the child lets go, and the slider glides home.
class BlendingSlider final : public Host::Object {
 public:
  static void Describe(Host::Description<BlendingSlider>& d);

  void Setup();  // once the world has been built
  void SetLocked(bool isLocked);
  void AskToBlend(bool isAsking);  // or stop that. It doesn't ask twice for the same letters
  bool IsBlending() const { return bool(_blending); }
  void GoHome() { _return = _stage->Run(GlideHome()); }
  Host::Routine Demonstrate();  // waits for the child's touch, and then runs by itself while the word is said

 private:
  IBirdHouseController& House() const { return *_world->BirdHouse; }
  IBirdHouseView& HouseView() const { return *House().View(); }

  void OnDragged(Sender, DragArgs args);
  void OnDown(const DraggableEventArgs& args);
  void OnBeginDrag(const DraggableEventArgs& args);
  void OnDragging(const DraggableEventArgs& args);
  void OnEndDrag(const DraggableEventArgs& args);
  Host::Vector3 PlaceBelow(Host::Vector2 screenPoint) const;
  bool IsBlendingDue() const { return House().HaveNeededNumberOfTiles() && !_world->SliderUsedAtLeastOnce; }
  void TryBlend();
  Host::Routine Blend();
  Host::Routine GlideHome();

  Host::Injected<IGameWorldController> _world;
  Host::Injected<IPlayerDataService> _round;
  Host::Injected<RoundTiles> _tiles;
  Host::Injected<Storyteller> _stage;
  Host::Injected<IQuillfinchInactivityService> _idle;
  Host::Injected<QuillfinchReporter> _reporter;
  Host::Injected<IGameRoutineService> _routines;
  Host::Injected<ICameraVectorResolver> _cameraVectorResolver;

  Host::Shared<FollowFinger> _follow;
  Host::RoutineHandle _return, _blending;
  bool _isLocked = false, _isGrabbed = false, _isDemonstrationDue = false;
  bool _hasBlended = false;  // since it was last at home
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
