/*
 * Pins down how the feature service answers requests: it picks the handler linked to the request's
 * class, reports the handling through an event and gives back a promise of the handler. The
 * requests carry their own promise of work, so a test decides when and how the handling ends. The
 * fixture logs each report as handler name and promise state, and some tests compare that log with
 * what they expect.
 */
#include "legacy/framework/features/FeatureService.h"

#include "host/testing/HostTest.h"
#include "legacy/framework/ioc/BindingExceptions.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::FeatureServices::V1;
using Interfaces::IFeatureRequest;
using testing::ElementsAre;

namespace {

struct WorkRequest : Object, virtual IFeatureRequest {
  IPromise<> Work = Make<Promise<>>();
};
struct GameRequest : WorkRequest {};
struct ResultsRequest : WorkRequest {};

template <class TRequest>
struct WorkHandler : Core::FeatureHandler<TRequest> {
  Events::FeatureCompletedEvent& FeatureCompletedHandler() override { return Completed; }
  IPromise<> Handle(Shared<TRequest> request) override { return request->Work; }
  IPromise<> DisposeFeature() override { return Promise<>::Resolved(); }
  Events::FeatureCompletedEvent Completed;
};
struct GameHandler : WorkHandler<GameRequest> {};
struct ResultsHandler : WorkHandler<ResultsRequest> {};

class LegacyFeatureTest : public Host::Testing::HostTest {
 protected:
  LegacyFeatureTest() {
    _container->Bind<Interfaces::IFeatureService>();
    Features = _container->Resolve<Interfaces::IFeatureService>();
    Features->Link<GameRequest, GameHandler>();
    Features->Link<ResultsRequest, ResultsHandler>();
    Features->FeatureHandled.Add([](auto, const Events::FeatureRequestHandledEventArgs& e) {
      Log::Info("{0} {1}", e.HandlerType->Name, NameOf(e.HandlerPromise->State()));
    });
  }
  ~LegacyFeatureTest() override { _container->Dispose(); }

  Shared<Core::FeatureService> Features;

 private:
  Shared<IContainer> _container = Make<IContainer>();
};

TEST_F(LegacyFeatureTest, EachRequestGetsANewHandlerOfItsClassWhenTheWorkIsDone) {
  auto game = Make<GameRequest>();
  auto first = Features->Request(game);
  // The first request was reported while its work was pending; the second finds the same promise
  // already resolved. That gives "GameHandler Pending", then "GameHandler Resolved", and resolving
  // the work adds no line of its own.
  game->Work->Resolve();
  auto second = Features->Request(game);
  Features->Request(Make<ResultsRequest>());

  EXPECT_TRUE(first->Value().As<GameHandler>());
  EXPECT_NE(first->Value().Get(), second->Value().Get());
  EXPECT_THAT(TakeLog(), ElementsAre("GameHandler Pending", "GameHandler Resolved", "ResultsHandler Pending"));
}

TEST_F(LegacyFeatureTest, AHandlerLivesUntilItsFeatureIsCompleted) {
  auto game = Make<GameRequest>();
  game->Work->Resolve();
  // A Ref doesn't keep the handler alive, so it shows whether something else does: still set after
  // the first step, empty after the step that follows the completion.
  Ref<GameHandler> handler = Features->Request(game)->Value().As<GameHandler>();
  Step();
  ASSERT_TRUE(handler);

  handler->Completed.Raise(handler, nullptr);
  Step();
  EXPECT_FALSE(handler);
}

TEST_F(LegacyFeatureTest, FailsAsTheWorkDoes) {
  auto game = Make<GameRequest>();
  game->Work->Fail(IOException("no scene"));

  EXPECT_EQ(Features->Request(game)->Error().Message(), "no scene");
  EXPECT_THAT(TakeLog(), ElementsAre("GameHandler Failed"));
}

TEST_F(LegacyFeatureTest, AnErrorOfAWaiterTravelsToWhoeverFinishedTheWork) {
  auto game = Make<GameRequest>();
  auto result = Features->Request(game);
  // The waiter runs inside Resolve, so its exception comes out there, while the result itself
  // stays resolved.
  result->Then([] { throw IOException("waiter"); });

  EXPECT_THROW(game->Work->Resolve(), IOException);
  EXPECT_EQ(result->State(), PromiseState::Resolved);
}

TEST_F(LegacyFeatureTest, RequestsOfTheWrongClassAreThrownBack) {
  EXPECT_THROW(Features->Request(Make<WorkRequest>()), Ioc::Exceptions::MissingBindingException);

  // Through the untyped interface the compiler can't check the request, so HandleAny has to refuse
  // a wrong class or null at run time.
  Shared<Interfaces::IFeatureHandler<>> handler = Make<GameHandler>();
  EXPECT_THROW(handler->HandleAny(Make<ResultsRequest>()), ArgumentException);
  EXPECT_THROW(handler->HandleAny(nullptr), ArgumentException);
}

}  // namespace
