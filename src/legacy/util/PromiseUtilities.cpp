/*
 * Each call makes a fresh promise and hands the arguments to that promise's own member of the same
 * name, so calls share no state.
 */
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Utilities::PromiseUtilities {

IPromise<> Sequence(Promise<>::Factories steps) { return Make<Promise<>>()->Sequence(std::move(steps)); }

IPromise<> All(const std::vector<IPromise<>>& promises) { return Make<Promise<>>()->All(promises); }

IPromise<> Any(const std::vector<IPromise<>>& promises) { return Make<Promise<>>()->Any(promises); }

}  // namespace Ombrel::Keldra::Reading::Utilities::PromiseUtilities
