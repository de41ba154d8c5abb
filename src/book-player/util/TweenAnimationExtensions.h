#pragma once
#include "host/tweens/Tweens.h"

// The book's small animations. Each runs from the call on, and can be held, killed or awaited.
namespace Ombrel::TemplatesBookPlayer::TweenAnimationExtensions {

// Grows past `endingScale`, dips below it and settles.
Host::Tween PopOpen(Host::Ref<Host::SceneObject> object, Host::Vector3 endingScale = Host::Vector3(1),
                    float bulgeAmount = 1.2f, Host::Duration totalTime = Host::Duration(0.32),
                    Host::Duration delay = {}, Host::Callback<> onComplete = nullptr);

// Swells from its present scale, then shrinks to nothing.
Host::Tween PopClose(Host::Ref<Host::SceneObject> object, float bulgeAmount, Host::Duration totalTime,
                     Host::Duration delay = {}, Host::Callback<> onComplete = nullptr);

// Nods about the x axis, ever less: by 30 degrees for each unit of turbulence.
Host::Tween Wiggle(Host::Ref<Host::SceneObject> object, Host::Duration totalTime, float turbulence,
                   Host::Callback<> onComplete = nullptr);

}  // namespace Ombrel::TemplatesBookPlayer::TweenAnimationExtensions
