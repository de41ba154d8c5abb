#pragma once
#include "host/core/Duration.h"
#include "legacy/promises/Promise.h"
#include "legacy/util/scene/TransformTarget.h"

namespace Ombrel {

// The legacy side's standard moves. A cancel request fails the promise and stops the move where it is; if the
// object is destroyed meanwhile, the promise stays pending.
namespace Keldra::Reading::Utilities::TransformExtensions {

inline constexpr float DefaultBulge = 1.2f;
inline constexpr Host::Duration DefaultPopTime{0.32};

// From its present scale past the ending one, a little below it, and onto it.
IPromise<> PopOpen(TransformTarget target, Host::Vector3 endingScale = Host::Vector3(1),
                   float bulgeAmount = DefaultBulge, Host::Duration totalTime = DefaultPopTime,
                   Host::Duration delay = {}, Host::Callback<> onCompleteCallback = {});
// Swells, then shrinks to nothing.
IPromise<> PopClose(TransformTarget target, float bulgeAmount = DefaultBulge, Host::Duration totalTime = DefaultPopTime,
                    Host::Duration delay = {}, Host::Callback<> onCompleteCallback = {});
// Nods about its x axis.
IPromise<> Wiggle(TransformTarget target, Host::Duration totalTime = Host::Duration(1));
// Along x. This one jumps to its end when it is cancelled.
IPromise<> Slide(TransformTarget transform, float target = 1.25f, Host::Duration totalTime = Host::Duration(1),
                 bool localSpace = true);

}  // namespace Keldra::Reading::Utilities::TransformExtensions

namespace TransformExtensions = Keldra::Reading::Utilities::TransformExtensions;

}  // namespace Ombrel
