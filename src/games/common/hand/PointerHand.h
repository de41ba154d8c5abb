#pragma once
#include <functional>

#include "games/common/hand/HelpingHandViewData.h"
#include "host/cameras/Camera.h"
#include "host/tweens/Tween.h"
#include "host/ui/RectTransform.h"
#include "legacy/framework/ioc/Container.h"
#include "legacy/framework/mvc/Controller.h"
#include "legacy/framework/mvc/View.h"
#include "legacy/game-kit/routines/GameRoutineService.h"

// A hand on a canvas of a game's own, which hovers over points of the world and slides between them. It has nothing
// to do with the helping-hand service but the names.
namespace Ombrel::Games::Common::PointerHand {

using Place = Host::Ref<Host::SceneObject>;
using MovingPoint = std::function<Host::Vector3()>;

struct HelpingHandModel final : Host::Object {
  HelpingHandModel() = default;
  explicit HelpingHandModel(HelpingHandViewData viewData) : ViewData(std::move(viewData)) {}

  bool IsEnabled = false;
  const HelpingHandViewData ViewData;
};

struct Timing {
  Host::Duration Drag{1.5}, Punch{1}, Grow{0.25};
};

// Its root has a canvas with a world camera. It begins hidden, and moves whether it is seen or not.
class HelpingHandView : public BrambletMVC::Core::View<HelpingHandModel> {
 public:
  static constexpr auto FollowTag = "HelpingHandFollow", GrowTag = "GrowHand";

  static void Describe(Host::Description<HelpingHandView>& d);
  HelpingHandView() = default;
  void OnReady() override;

  void Show(bool toShow);
  Host::Routine GrowHand(bool on);  // the same gradually, to be run under `GrowTag`
  void KillPunchAndGrow();          // and any drag

  void HoverWorldPoint(Host::Vector3 worldPoint, bool punch);
  void HoverWorldTransform(Place worldTransform, bool punch, bool follow);  // it follows until `FollowTag` is killed
  void StopHover() {}  // does nothing: the next move ends a hover, and so does killing `FollowTag`
  void PunchScale(bool toPunch, int loops);  // -1 is without end

  // Both slide again and again.
  void Drag(Host::Vector3 fromPosition, Host::Vector3 toPosition, bool follow, Place transformToFollow);
  void DragFrom(MovingPoint from, Host::Vector3 toPosition);

 protected:
  explicit HelpingHandView(Timing timing) : _timing(timing) {}

 private:
  Host::Routine HowerWorldTransformRoutine(Place worldTransform, bool punch, bool follow);
  Host::Tween Slide(Host::Vector3 fromPosition, Host::Vector3 toPosition);
  Host::Vector3 LocalPositionOver(Host::Vector3 worldPoint) const;
  Host::SceneObject& Pointer() const { return _pointerRectTransform->Owner(); }

  Timing _timing;
  Place _sceneObject;
  Host::Injected<IGameRoutineService> _routineService;
  Host::Ref<Host::Camera> _gameCamera;
  Host::Ref<Host::RectTransform> _pointerRectTransform;
  Host::Tween _scaleTween;
};

// What a game tells the hand: to show, to hover or to drag.
class HelpingHandController : public BrambletMVC::Core::Controller<HelpingHandModel, HelpingHandView> {
 public:
  void Enable(bool toEnable) {
    Model()->IsEnabled = toEnable;
    View()->Show(toEnable);
  }
  void HoverWorldPoint(Host::Vector3 worldPoint, bool punch) { View()->HoverWorldPoint(worldPoint, punch); }
  void HoverWorldTransform(Place worldTransform, bool punch, bool follow) {
    View()->HoverWorldTransform(worldTransform, punch, follow);
  }
  void StopHover() { View()->StopHover(); }
  void PunchScale(bool toPunch, int loops) { View()->PunchScale(toPunch, loops); }
  void Drag(Host::Vector3 fromPosition, Host::Vector3 toPosition, bool follow, Place transformToFollow) {
    View()->Drag(fromPosition, toPosition, follow, transformToFollow);
  }

  // Each pass begins where the middle of the figure is by then.
  void DragFromTile(const auto& tile, Host::Vector3 toPosition) {
    View()->DragFrom([tile] { return tile->CenterPosition(); }, toPosition);
  }
  void DragFromVoxling(const auto& voxling, Host::Vector3 toPosition) { DragFromTile(voxling, toPosition); }
};

using IHelpingHandModel = HelpingHandModel;
using IHelpingHandView = HelpingHandView;
using IHelpingHandController = HelpingHandController;

// For a game's bootstrap. One with other times names its own view.
template <class TView = HelpingHandView>
void Bind(IContainer& container) {
  container.Bind<IHelpingHandController>();
  container.Bind<IHelpingHandModel>();
  container.Bind<IHelpingHandView, TView>();
}

}  // namespace Ombrel::Games::Common::PointerHand
