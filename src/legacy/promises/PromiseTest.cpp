/*
 * Checks promises by what can be heard: callbacks append letters to _heard, and the expected
 * string fixes both which of them ran and in what order. Work makes a pending promise that appends
 * its name when asked to cancel, so stray cancel requests show up in the same string. The cases go
 * from single promises over ownership, errors and chains to All, Any, sequences and folds.
 */
#include "legacy/promises/Promise.h"

#include "host/testing/HostTest.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Promises::V1::Core::Events;
using Promises::V1::Core::Exceptions::PromiseException;
using testing::HasSubstr, testing::StrEq, testing::ThrowsMessage;

namespace {

class PromiseTest : public Testing::HostTest {
 protected:
  std::function<void()> Hear(char what) {
    return [this, what] { _heard += what; };
  }
  // Work that notes a cancel request and goes on.
  template <class T = void>
  IPromise<T> Work(char name = '?') {
    auto promise = Make<Promise<T>>();
    promise->CancelRequested.Add([this, name](auto&&...) { _heard += name; });
    return promise;
  }

  std::string _heard;
  const Error _error = FormatException("bad page");
};

TEST_F(PromiseTest, HandlersRunInOrderInsideTheSettlingCall) {
  auto promise = Work();
  // Finally is added first yet heard last; the handler added during the walk runs at once, hence n
  // before b.
  promise->Finally(Hear('f'))->Then(Hear('a'))->Then([&] { promise->Then(Hear('n')); })->Then(Hear('b'));
  promise->Resolve();
  EXPECT_EQ(_heard, "anbf");

  // On a settled promise Then and Finally run at once, Catch is dropped, and the cancel request
  // leaves no question mark.
  promise->Then(Hear('c'))->Catch([&](auto&) { _heard += '!'; })->Finally(Hear('g'))->RequestCancel();
  EXPECT_EQ(_heard, "anbfcg");
}

TEST_F(PromiseTest, HandlersThatTakeTheValueComeFirstEvenWhenItResolvesUntyped) {
  auto promise = Work<int>();
  promise->Then([&](int value) { _heard += std::to_string(value); })
      ->Then(Hear('u'))
      ->Then([&](int, char extra) { _heard += extra; }, 'x')
      ->Finally(Hear('f'));
  // Resolving through the untyped promise leaves the value at 0, so the first callback writes 0;
  // the two that take the value run before u.
  IPromise<>(promise)->Resolve();
  EXPECT_EQ(_heard, "0xuf");
}

TEST_F(PromiseTest, AChainThatIgnoresTheValueGoesOnAfterThoseThatTakeIt) {
  auto step = Work<int>();
  // The callback returns the step as an untyped promise, so this chain waits among the handlers
  // without a value; the typed one below waits among those with it.
  Promise<>::Resolved()->Chain([&] { return IPromise<>(step); })->Then(Hear('u'));
  Promise<>::Resolved()->Chain([&] { return step; })->Then(Hear('t'));
  step->Then([&](int) { _heard += 'v'; })->Resolve(1);
  EXPECT_EQ(_heard, "tvu");
}

struct Quiz : Component {
  IPromise<> Ask(char question) {
    Heard += question;
    return Answer = Make<Promise<>>();
  }
  void Count(int stars) { Heard += std::to_string(stars); }
  int Double(int stars) const { return 2 * stars; }
  void Finish() { Heard += '.'; }

  std::string Heard;
  IPromise<> Answer;
};

TEST_F(PromiseTest, TheStepsOfAnObjectWaitForEachOther) {
  auto quiz = SceneObject::Create("Quiz")->Add<Quiz>();
  Promise<int>::Resolved(2)
      ->Then(quiz, &Quiz::Double)
      ->Then(quiz, &Quiz::Count)
      ->Then(quiz, &Quiz::Ask, 'a')
      ->Chain(quiz, [quiz] { return Make<Promise<>>()->Sequence({{quiz, &Quiz::Ask, 'b'}, {quiz, &Quiz::Finish}}); })
      ->Finally(quiz, &Quiz::Finish);

  for (auto heard : {"4a", "4ab"}) {
    EXPECT_EQ(quiz->Heard, heard);
    // The copy keeps this promise alive while it settles, because the handlers call Ask, which
    // puts a new one into Answer.
    IPromise<>(quiz->Answer)->Resolve();
  }
  EXPECT_EQ(quiz->Heard, "4ab..");
}

TEST_F(PromiseTest, AChainEndsWithItsObject) {
  auto quiz = SceneObject::Create("Quiz")->Add<Quiz>();
  // Keeps the object readable after Destroy, so that the test can see that no callback touched
  // Heard.
  Shared<Quiz> kept = quiz;
  auto work = Work<int>(), doomed = Work<int>();
  const IPromise<> chains[] = {
      work->Then(quiz.Get(), &Quiz::Count)->Finally(quiz, &Quiz::Finish)->Chain(kept, &Quiz::Ask, 'a'),
      work->Then(quiz, &Quiz::Double),
      Make<Promise<>>()->Sequence({[=] { return work; }, {quiz, &Quiz::Finish}, {quiz, &Quiz::Ask, 'b'}})};
  doomed->Catch(quiz, [quiz](const Error&) { quiz->Finish(); });

  quiz->Owner().Destroy();
  Step();
  work->Resolve(1);
  doomed->Fail(_error);

  EXPECT_EQ(kept->Heard, "");
  // The sequence too stays pending: its second step finds the owner over and returns a promise
  // that nobody settles.
  for (auto& chain : chains) EXPECT_EQ(chain->State(), PromiseState::Pending);
}

TEST_F(PromiseTest, SettlesOnlyOnce) {
  auto five = Promise<int>::Resolved(5);
  auto failed = Promise<>::Failed(_error);
  const std::pair<std::function<void()>, std::string> refusals[] = {
      {[] { Promise<>::Resolved()->Resolve(); }, "Can't resolve a promise; promise has already resolved"},
      {[&] { five->Resolve(6); }, "Can't resolve a promise; promise has already resolved with value 5"},
      {[] { Promise<Shared<Object>>::Resolved(nullptr)->Resolve(); },
       "Can't resolve a promise; promise has already resolved with value "},
      {[&] { five->Fail(_error); }, "Can't fail a promise; promise has already resolved"},
      {[&] { failed->Resolve(); }, "Can't resolve a promise; promise has already failed with error " + _error.Text()},
      {[&] { failed->Fail(Exception()); },
       "Can't fail a promise; promise has already failed with error " + _error.Text()}};
  for (auto& [settle, message] : refusals)
    EXPECT_THAT(settle, ThrowsMessage<InvalidOperationException>(StrEq(message)));

  EXPECT_EQ(failed->Error(), _error);
  EXPECT_EQ(five->Value(), 5);
  five->Dispose();
  EXPECT_EQ(five->Value(), 0);
}

TEST_F(PromiseTest, AnErrorGoesToTheHandlersThatFitIt) {
  auto promise = Work<int>();
  // PromiseCanceledException derives from PromiseException, so both p and c are heard: a handler
  // that fits does not end the search.
  promise->Catch<PromiseException>([&](auto&) { _heard += 'p'; })
      ->Catch<InvalidOperationException>([&](auto&) { _heard += '!'; })
      ->Catch<PromiseCanceledException>([&](auto&) { _heard += 'c'; })
      ->Then(Hear('!'))
      ->Finally(Hear('f'));
  promise->Fail(PromiseCanceledException());
  promise->Catch<Exception>([&](auto&) { _heard += 'l'; })->Then(Hear('!'));
  EXPECT_EQ(_heard, "pcfl");
}

TEST_F(PromiseTest, DoneThrowsWhatNobodyTakes) {
  auto taken = Work(), untaken = Work(), watched = Work();
  taken->Done();
  // The Catch, though added after Done, takes the error. Failing clears the handlers, so a later
  // Done finds no taker and throws.
  taken->Catch([](auto&) {})->Fail(_error);
  EXPECT_THROW(taken->Done(), FormatException) << "its handlers have gone";

  // A handler for another type does not count as a taker, so Fail throws the error.
  untaken->Catch<PromiseException>([](auto&) {})->Done(Hear('!'));
  EXPECT_THROW(untaken->Fail(_error), FormatException);

  // A listener on this event counts as a taker, so the last Fail does not throw.
  Promise<>::UncaughtExceptionThrown().Add([&](auto, auto args) { _heard += args.Exception.Message(); });
  watched->Done();
  watched->Fail(_error);
  EXPECT_EQ(_heard, "bad page");
}

TEST_F(PromiseTest, WhatAHandlerThrowsReachesTheOwnerAndEndsTheWalk) {
  auto promise = Work();
  auto result = promise->Then([&]() -> int { _error.Throw(); });
  promise->Then(Hear('!'))->Finally(Hear('!'));
  // The exception leaves Resolve before the later handlers run; the state is already Resolved,
  // while result never gets its value.
  EXPECT_THROW(promise->Resolve(), FormatException);
  EXPECT_EQ(_heard, "");
  EXPECT_EQ(promise->State(), PromiseState::Resolved);
  EXPECT_EQ(result->State(), PromiseState::Pending);
}

TEST_F(PromiseTest, AMissingCallbackIsRefusedIgnoredOrFoundLater) {
  auto promise = Work<int>();
  EXPECT_THAT([&] { promise->Then(std::function<void()>()); },
              ThrowsMessage<NullReferenceException>(StrEq("Then() callback can not be null")));
  EXPECT_THROW(promise->Then(std::function<int(int)>()), NullReferenceException);
  EXPECT_THAT([&] { promise->ChainInternal(std::function<IPromise<>(int)>()); },
              ThrowsMessage<NullReferenceException>(StrEq("Chain() callback can not be null")));
  EXPECT_THROW(Work()->ChainInternal(std::function<IPromise<int>()>()), NullReferenceException);
  EXPECT_THROW(promise->Finally(nullptr), NullReferenceException);
  Promise<int>::Resolved(1)->Then(std::function<void(int)>())->Catch(nullptr);

  auto result = promise->Chain(std::function<IPromise<>(int)>());
  EXPECT_THROW(promise->Resolve(1), NullReferenceException);
  EXPECT_EQ(result->State(), PromiseState::Pending);
  EXPECT_THROW(Promise<>::Resolved()->Chain([] { return IPromise<>(); }), NullReferenceException);
}

TEST_F(PromiseTest, WhatTheCallbackReturnsDecidesWhatThenGives) {
  auto source = Work<int>();
  // 21 goes through 21 * 2 = 42 and 42 + 1 = 43 to the text 43; the middle callback returns a
  // promise, which Then waits for.
  IPromise<std::string> text = source->Then([](int value, int factor) { return value * factor; }, 2)
                                   ->Then([](int value) { return Promise<int>::Resolved(value + 1); })
                                   ->Then([](int value) { return std::to_string(value); });
  // The untyped promise in between drops the text, so the callback gets only the extra 3, and 3 +
  // 4 is 7.
  IPromise<int> seven = text->Chain([] { return Promise<>::Resolved(); })->Then([](int a) { return a + 4; }, 3);
  source->Resolve(21);
  EXPECT_EQ(text->Value(), "43");
  EXPECT_EQ(seven->Value(), 7);
  EXPECT_EQ(Promise<int>::Failed(_error)->Then([](int value) { return value; })->Error(), _error);
}

TEST_F(PromiseTest, AChainPassesCancelRequestsBackAndErrorsOn) {
  auto source = Work('s');
  auto inner = Work<int>('i');
  auto result = source->Chain([=] { return inner; })->Then([](int value) { return value; });
  // The request goes to whichever promise the chain waits for: source first, inner once source has
  // resolved, and none after the failure.
  result->RequestCancel();
  source->Resolve();
  Step();
  result->RequestCancel();
  EXPECT_EQ(result->State(), PromiseState::Pending);

  inner->Fail(_error);
  result->RequestCancel();
  EXPECT_EQ(result->Error(), _error);
  EXPECT_EQ(_heard, "si");
}

TEST_F(PromiseTest, AChainThatNobodyCanFinishIsFreed) {
  // Only the handler in the source holds the chained promise and nothing holds the source, so both
  // go; a Ref does not keep its promise alive.
  Ref<Promise<>> result = Work()->Chain([] { return Promise<>::Resolved(); });
  Step();
  EXPECT_FALSE(result);
}

struct Round : Object {
  IPromise<int> Loading = Make<Promise<int>>();
  std::string Story;
  void Forget() { Loading = nullptr; }
  void Show(int page) { Story += std::to_string(page); }
  IPromise<> Ask(std::string question) {
    Story += question;
    return Promise<>::Resolved();
  }
};

TEST_F(PromiseTest, MethodsServeAsCallbacksAndMayForgetThePromise) {
  auto round = Make<Round>();
  // Forget drops the round's own link to the promise while it settles; the callbacks after it must
  // still run, Show with the value 3.
  round->Loading->Then({round, &Round::Forget})->Then({round, &Round::Show})->Chain(&Round::Ask, round, "why?");
  // This round has no other owner and is gone by the time of Resolve, so its Show stays silent.
  round->Loading->Then({Make<Round>(), &Round::Show});
  Step();
  round->Loading->Resolve(3);
  EXPECT_EQ(round->Story, "3why?");
}

TEST_F(PromiseTest, ProgressIsReportedWhileItIsPending) {
  std::vector<float> seen;
  auto promise = Work()->Progress([&](float value) { seen.push_back(value); });
  promise->SetProgress(0.5f);
  promise->Resolve();
  EXPECT_THAT([&] { promise->SetProgress(1); }, ThrowsMessage<PromiseException>(HasSubstr("state Resolved")));
  EXPECT_EQ(seen, std::vector{0.5f});
  EXPECT_EQ(promise->GetProgress(), 0.5f);
}

TEST_F(PromiseTest, EveryMomentIsReportedWithTheWholePromise) {
  Promise<>::PromiseStateChanged().Add([&](IPromise<> promise, PromiseStateChangedEventArgs args) {
    _heard += Format("{0}{1}{2} ", int(args.PromiseTransistionState), promise.As<Promise<int>>() ? "t" : "",
                     args.Promise->Name);
  });
  // The name is still empty when stage 0 is reported, though the type is already known; the a
  // falls between stages 1 and 2.
  Make<Promise<int>>("P")->Then(Hear('a'))->Resolve(1);
  Promise<>::Failed(_error);
  EXPECT_EQ(_heard, "0t 1tP a2tP 0 3 4 ");
}

TEST_F(PromiseTest, AllWaitsForEveryInputAndFailsWithTheFirstError) {
  auto a = Work('a'), b = Work('b');
  // The count starts at five: the resolved input and the end of the walk leave three, a leaves
  // two, and b takes two as it is listed twice, which is also why it hears the cancel request
  // twice.
  auto all = Work('r')->All({Promise<>::Resolved(), a, b, b});
  a->Resolve();
  all->RequestCancel();
  EXPECT_EQ(all->State(), PromiseState::Pending);
  b->Resolve();
  EXPECT_EQ(all->State(), PromiseState::Resolved);
  EXPECT_EQ(_heard, "rbb");

  EXPECT_EQ(Work()->All({})->State(), PromiseState::Resolved);
  EXPECT_EQ(Work()->All({a, Promise<>::Failed(_error), Promise<>::Failed(Exception())})->Error(), _error);
}

TEST_F(PromiseTest, AnySettlesLikeTheFirstAndLetsTheOthersGoOn) {
  auto slow = Work('s'), quick = Work('q');
  auto any = Make<Promise<>>()->Any({slow, quick});
  any->RequestCancel();
  quick->Fail(_error);
  slow->Resolve();
  EXPECT_EQ(any->Error(), _error);
  EXPECT_EQ(_heard, "sq");

  EXPECT_EQ(Work()->Any({})->State(), PromiseState::Resolved);
  EXPECT_EQ(Work()->Any({Work(), slow})->State(), PromiseState::Resolved);
}

TEST_F(PromiseTest, ASequenceRunsOneStepAtATimeUntilOneFails) {
  auto first = Work('a'), second = Work('b');
  auto sequence = Make<Promise<>>();
  auto start = [&](char name, IPromise<> step) {
    return [=, this] {
      _heard += name;
      sequence->RequestCancel();  // no step is running: there is nothing to cancel
      return step;
    };
  };
  sequence->Sequence({start('1', first), start('2', second), start('3', Work())});
  sequence->RequestCancel();
  // Resolving first starts the second step inside this call; when that one fails, the third is not
  // started, so no 3 is heard.
  first->Resolve();
  sequence->RequestCancel();
  second->Fail(_error);
  EXPECT_EQ(_heard, "1a2b");
  EXPECT_EQ(sequence->Error(), _error);
}

TEST_F(PromiseTest, ManyFinishedStepsTakeNoStack) {
  // One nested call per step would be 50,000 deep; RunSteps takes resolved steps in its loop
  // instead.
  EXPECT_EQ(Work()->Sequence(Promise<>::Factories(50'000, Promise<>::Resolved))->State(), PromiseState::Resolved);
}

TEST_F(PromiseTest, TypedSequencesHandOnValuesOrGatherTheirSteps) {
  auto slow = Work<int>();
  auto addOne = [](int value) { return Promise<int>::Resolved(value + 1); };
  auto sum = Work<int>()->Sequence(1, {addOne, [&](int) { return slow; }, addOne});
  slow->Then(Hear('u'));
  sum->Then(Hear('s'));
  // The rest of the sequence runs inside this call and was registered before u, hence s first.
  slow->Resolve(10);
  EXPECT_EQ(sum->Value(), 11);
  EXPECT_EQ(_heard, "su");
  EXPECT_EQ(Work<int>()->Sequence(7, {})->Value(), 7);

  const Promise<>::Factories steps{[&] { return sum; }, [&] { return slow; }};
  EXPECT_EQ(Work<std::vector<IPromise<>>>()->Sequence(steps)->Value(), (std::vector<IPromise<>>{sum, slow}));
  // Gathering needs a promise of a list; one of int fails the cast and throws.
  EXPECT_THROW(Work<int>()->Sequence(steps), PromiseException);
}

TEST_F(PromiseTest, AggregateHandsOverTheElementFirst) {
  auto minus = [](int element, int accumulated) { return Promise<int>::Resolved(element - accumulated); };
  EXPECT_EQ(Work<int>()->Aggregate({1, 2, 4}, minus)->Value(), 3);
  EXPECT_THROW(Work<int>()->Aggregate({}, minus), InvalidOperationException);

  auto folded = Work<int>();
  auto selected = folded->Aggregate({1, 2, 3}, 10, minus, [](int value) { return Promise<int>::Resolved(-value); });
  // 1 - 10 = -9, 2 + 9 = 11, 3 - 11 = -8; the selector turns this into 8 on the returned promise
  // only.
  EXPECT_EQ(folded->Value(), -8);
  EXPECT_EQ(selected->Value(), 8);
}

}  // namespace
