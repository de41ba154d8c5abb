/*
 * Wraps each step so that an exception it throws becomes a failed promise, then runs the steps as
 * one sequence.
 */
#include "games/common/GuardedSequence.h"

#include "legacy/util/PromiseUtilities.h"

namespace Ombrel::Games::Common {

IPromise<> GuardedSequence(Promise<>::Factories steps) {
  // The lambda captures a copy of the step before the assignment overwrites the original.
  for (auto& step : steps)
    step = [unguarded = step]() -> IPromise<> {
      try {
        return unguarded();
      } catch (...) {
        return Promise<>::Failed(Host::Error::Current());
      }
    };
  return PromiseUtilities::Sequence(std::move(steps));
}

}  // namespace Ombrel::Games::Common
