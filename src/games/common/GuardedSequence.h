#pragma once
#include "legacy/promises/Promise.h"

namespace Ombrel::Games::Common {

// A sequence that also fails when a step throws. In a plain one the error would go to whatever finished the step
// before, and the sequence would stay pending.
IPromise<> GuardedSequence(Promise<>::Factories steps);

}  // namespace Ombrel::Games::Common
