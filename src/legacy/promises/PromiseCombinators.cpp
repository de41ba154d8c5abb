/*
 * Settles one promise from many: when a whole list has resolved, when the first of a list
 * finishes, or when steps started one after another are through. The handlers put on the inputs
 * hold the combined promise and the shared counter, flag or step list, so these live as long as an
 * input may still call back. The two sequences differ in the start and finish functions they give
 * to RunSteps, which does the walking. Cancel requests are handed on through ForwardCancel.
 */
#include <memory>
#include <utility>

#include "legacy/promises/Promise.h"

using namespace Host;

namespace Ombrel::Promises::V1::Core {
namespace {

IPromise<> Start(const Promise<>::Factories& factories, std::size_t index) {
  Detail::Require(factories[index], "A step of a sequence is missing");
  return factories[index]();
}

}  // namespace

IPromise<> Promise<>::All(const std::vector<IPromise<>>& promises) {
  auto open = std::make_shared<std::size_t>(promises.size() + 1);  // the walk counts too
  for (const IPromise<>& promise : promises) {
    promise->Then([self = Shared(this), open] {
      if (--*open == 0 && self->_state == PromiseState::Pending) self->Resolve();
    });
    promise->Catch([self = Shared(this)](const Host::Error& error) { self->FailUnlessSettled(error); });
  }
  // Inputs that have already resolved call back inside the loop. With two such inputs the count
  // goes 3, 2, 1 and reaches 0 only here; a failed input never counts down, so Resolve is then not
  // reached.
  if (--*open == 0) Resolve();
  ForwardCancel(promises);
  return this;
}

IPromise<> Promise<>::Any(const std::vector<IPromise<>>& promises) {
  auto didResolveOrFail = std::make_shared<bool>(false);
  for (const IPromise<>& promise : promises) {
    promise->Then([self = Shared(this), didResolveOrFail] {
      if (!std::exchange(*didResolveOrFail, true)) self->Resolve();
    });
    promise->Catch([self = Shared(this), didResolveOrFail](const Host::Error& error) {
      if (!std::exchange(*didResolveOrFail, true)) self->Fail(error);
    });
  }
  if (promises.empty()) Resolve();
  ForwardCancel(promises);
  return this;
}

IPromise<> Promise<>::Sequence(Factories promises) {
  auto start = [promises](std::size_t index, const IPromise<>&) { return Start(promises, index); };
  auto finish = [self = Shared(this)](const IPromise<>&) { self->Resolve(); };
  RunSteps(std::make_shared<Steps>(Steps{promises.size(), start, finish}));
  return this;
}

IPromise<std::vector<IPromise<>>> Promise<>::SequenceOfResults(Factories promises) {
  using Results = std::vector<IPromise<>>;
  const IPromise<Results> self = dynamic_cast<Promise<Results>*>(this);
  if (!self)
    throw Exceptions::PromiseException(
        "You can only use Sequence(IEnumerable<Func<IPromise>> promises) with IPromise<IEnumerable<IPromise>>",
        InvalidCastException(Format("{0} holds no list of promises", FullTypeName(typeid(*this)))));

  auto actingPromises = std::make_shared<Results>();
  // A step's promise is gathered when the next one starts, the last in finish: for two steps,
  // start sees null, then the first, and finish adds the second.
  auto start = [promises, actingPromises](std::size_t index, const IPromise<>& before) {
    if (before) actingPromises->push_back(before);
    return Start(promises, index);
  };
  auto finish = [self, actingPromises](const IPromise<>& last) {
    if (last) actingPromises->push_back(last);
    self->Resolve(*actingPromises);
  };
  RunSteps(std::make_shared<Steps>(Steps{promises.size(), start, finish}));
  return self;
}

// Steps that are finished from the start follow each other in a loop, so thousands of them take no stack.
void Promise<>::RunSteps(std::shared_ptr<Steps> steps, std::size_t index, IPromise<> before) {
  for (; index < steps->Count; ++index) {
    const IPromise<> step = steps->Start(index, before);
    if (!step) throw NullReferenceException("A step of a sequence returned no promise");
    if (step->_state == PromiseState::Resolved) {
      before = step;
      continue;
    }
    // The handler sits in the step itself, so it holds the step by Ref; an owning pointer would
    // keep a step that nobody settles alive for good.
    auto goOn = [self = Shared(this), steps, index, done = Ref<Promise>(step)] {
      self->RunSteps(steps, index + 1, done);
    };
    steps->PassValues ? step->AddValueHandler(goOn) : step->AddResolveHandler(goOn);
    // A step that has already failed comes here too: its resolve handler never runs, and Catch
    // fails the sequence at once.
    step->Catch([self = Shared(this)](const Host::Error& error) { self->FailUnlessSettled(error); });
    ForwardCancel({step});
    return;
  }
  steps->Finish(before);
}

void Promise<>::FailUnlessSettled(const Host::Error& error) {
  if (_state == PromiseState::Pending) Fail(error);
}

}  // namespace Ombrel::Promises::V1::Core
