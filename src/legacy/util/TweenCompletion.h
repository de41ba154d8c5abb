#pragma once
#include "host/tweens/Tween.h"
#include "legacy/promises/Promise.h"

namespace Ombrel {

// It stays pending if the tween is killed, or its target destroyed.
inline IPromise<> CompletionOf(const Host::Tween& tween) {
  auto promise = Host::Make<Promise<>>();
  tween.OnComplete([promise] { promise->Resolve(); });
  return promise;
}

}  // namespace Ombrel
