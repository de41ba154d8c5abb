#pragma once
#include "host/Host.h"
#include "host/animators/ClipPlayer.h"

namespace Ombrel::Templates {

// The speech bubble around a teaching timeline. While it is coming or going, a call to show or hide it ends at once.
class LearningBubbleOverlay final : public Host::Component {
 public:
  static void Describe(Host::Description<LearningBubbleOverlay>& d);

  Host::Task<> ShowOverlay();
  Host::Task<> HideOverlay();
  Host::Task<> PlayAnimationClip(std::string animationClipName);  // ends when the clip has run through once

  // The child must have a rectangle, which then fills the parent's.
  static void SetAndFitParent(Host::Ref<Host::SceneObject> parentTransform, Host::SceneObject& childTransform);
  void ParentTemplate(Host::SceneObject& templateTransform) { SetAndFitParent(_timelineParent, templateTransform); }

 private:
  void OnCreated() override { _animation = Owner().Get<Host::ClipPlayer>(); }

  Host::Ref<Host::SceneObject> _timelineParent;
  Host::Ref<Host::ClipPlayer> _animation;
  bool _showing = false, _animating = false;
};

}  // namespace Ombrel::Templates
