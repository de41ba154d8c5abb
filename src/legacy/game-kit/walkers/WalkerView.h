/*
 * Holds the settings of a walker and the view through which its controller moves it. The
 * controller reckons with the feet, while the scene object is placed by its origin; Position and
 * SetPosition convert between the two with the same offset, so a position that is read and set
 * again leaves the object in place. The offset comes from the model in OnReady, which therefore
 * has to run before either is used.
 */
#pragma once
#include "host/animators/Animator.h"
#include "host/scene/SceneObject.h"
#include "legacy/framework/mvc/EngineLifeCycleComponent.h"
#include "legacy/framework/mvc/View.h"
#include "legacy/game-kit/walkers/WalkStyle.h"

namespace Ombrel {
namespace Keldra::Reading::PathFinding {

enum class WalkAnimationState { PreTakeOff, InJump, PostLanding };

// The settings of one walker. Without a style the factory draws one.
struct WalkerModel final : Host::Object {
  WalkerModel(float baseVerticalOffset, Host::Shared<WalkStyle> walkStyle, std::string animatorPath)
      : BaseVerticalOffset(baseVerticalOffset),
        ActiveWalkStyle(std::move(walkStyle)),
        AnimatorPath(std::move(animatorPath)) {}

  // Takes effect with the next hop that is planned and the next animation state that is set, as
  // both read the style from the model anew.
  void SetWalkStyle(Host::Shared<WalkStyle> walkStyle) { ActiveWalkStyle = std::move(walkStyle); }

  // With 0.25, an object at y = 0.25 stands on y = 0.
  const float BaseVerticalOffset;  // of the object's origin above its feet
  Host::Shared<WalkStyle> ActiveWalkStyle;
  const std::string AnimatorPath;
};

// A walker's feet, heading and animator. It may have no animator.
class WalkerView final : public BrambletMVC::Core::View<WalkerModel> {
 public:
  static void Describe(Host::Description<WalkerView>& d);

  Host::Ref<Host::SceneObject> Transform;
  Host::Ref<BrambletMVC::Engine::Interfaces::IEngineLifeCycleComponent> EngineLifeCycleComponent;

  void OnReady() override;

  Host::Vector3 Position() const { return Transform->Position() - _offset; }
  // The offset is along the world's y axis and does not turn with the object.
  void SetPosition(Host::Vector3 feet) { Transform->SetPosition(feet + _offset); }
  Host::Quaternion Rotation() const { return Transform->Rotation(); }
  void SetRotation(Host::Quaternion rotation) { Transform->SetRotation(rotation); }

  WalkAnimationState AnimationState() const { return _animationState; }
  void SetAnimationState(WalkAnimationState value);
  void SetPaused(bool paused);

 private:
  // Differs from InJump, so the first hop counts as a change and reaches the animator.
  WalkAnimationState _animationState = WalkAnimationState::PreTakeOff;
  Host::Ref<Host::Animator> _animator;
  Host::Vector3 _offset{0};
};

using IWalkerModel = WalkerModel;
using IWalkerView = WalkerView;

}  // namespace Keldra::Reading::PathFinding

using Keldra::Reading::PathFinding::IWalkerView;
using Keldra::Reading::PathFinding::WalkerModel;

}  // namespace Ombrel
