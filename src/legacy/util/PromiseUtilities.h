#pragma once
#include <vector>

#include "legacy/promises/Promise.h"

namespace Ombrel {

// Several promises as one. The first failure fails the result, and a cancel request goes to what is pending.
namespace Keldra::Reading::Utilities::PromiseUtilities {

IPromise<> Sequence(Promise<>::Factories steps);  // each starts inside the resolution of the one before
IPromise<> All(const std::vector<IPromise<>>& promises);
IPromise<> Any(const std::vector<IPromise<>>& promises);  // as the first to settle; the others go on

template <class T>
IPromise<T> Resolved(T value) {
  return Promise<T>::Resolved(std::move(value));
}

template <class T>
IPromise<T> Failed(Host::Error exception) {
  return Promise<T>::Failed(std::move(exception));
}

}  // namespace Keldra::Reading::Utilities::PromiseUtilities

namespace PromiseUtilities = Keldra::Reading::Utilities::PromiseUtilities;

}  // namespace Ombrel
