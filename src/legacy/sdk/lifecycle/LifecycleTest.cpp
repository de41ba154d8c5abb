/*
 * Checks the order in which the transition service tells of changes, starts and ends, how a wait
 * for a start is settled, and how version rows are looked up. The transition tests drive a real
 * service and compare what listeners heard or what the promises hold.
 */
#include "host/testing/HostTest.h"
#include "legacy/sdk/lifecycle/GameTransitionService.h"
#include "legacy/sdk/lifecycle/GameVersionService.h"

namespace {

using namespace Host;
using namespace Ombrel::Sdk;
using Ombrel::Promises::V1::Core::PromiseState;
using testing::ElementsAre;

class Transitions : public Host::Testing::HostTest {
 protected:
  Shared<GameTransitionService> _game = Make<GameTransitionService>();
  GameStart _start = std::make_shared<GameStartedEventArgs>(false);
};

TEST_F(Transitions, EveryStartAndEndIsToldButOnlyRealChangesOfState) {
  Lines heard;
  _game->StateChanged.Add([&](auto, auto args) {
    heard.push_back(Format("{0} > {1}", NameOf(args.PreviousState), NameOf(args.CurrentState)));
  });
  _game->GameStarted.Add([&](auto, auto) { heard.push_back("started"); });
  _game->GameEnded.Add([&](auto, auto args) { heard.push_back(NameOf(args->EndType)); });

  _game->StartGame(_start);
  // The state is `GameInProgress` already, so this adds a second "started" but no change.
  _game->StartGame(_start);
  // Raises only `DidQuit`, to which nobody listens here, so it leaves no line.
  _game->Quit({GameQuitType::Cancel});
  _game->EndGame(std::make_shared<GameEndedEventArgs>(Exception("Oops")));
  // `EndGame` has already led to `AwaitingAuthorization`, so this is not heard either.
  _game->EndLaunch();
  EXPECT_THAT(heard, ElementsAre("Undefined > GameInProgress", "started", "started",
                                 "GameInProgress > AwaitingAuthorization", "Exception"));
}

TEST_F(Transitions, AWaitEndsWithTheStartOfTheGameThatIsRunningOrComesNext) {
  auto before = _game->WaitForGameStarted();
  Ombrel::IPromise<GameStart> meanwhile;
  _game->StartLaunch();
  // Asks from within the change of state. On `StartGame` the state is then `GameInProgress` but
  // the arguments aren't stored yet, hence a resolved promise with null.
  _game->StateChanged.Add([&](auto, auto) { meanwhile = _game->WaitForGameStarted(); });
  _game->StartGame(_start);

  EXPECT_EQ(before->Value(), _start);
  EXPECT_EQ(meanwhile->State(), PromiseState::Resolved);
  EXPECT_EQ(meanwhile->Value(), nullptr);
  EXPECT_EQ(_game->WaitForGameStarted()->Value(), _start);

  // The handler above runs again and replaces `meanwhile` with a new wait. No game is in progress
  // by then, so that one is pending.
  _game->EndGame(std::make_shared<GameEndedEventArgs>(GameEndType::Complete));
  EXPECT_EQ(meanwhile->State(), PromiseState::Pending);
}

TEST_F(Transitions, AWaitFailsWhenItIsCancelledOrTheGameIsDestroyed) {
  auto cancelled = _game->WaitForGameStarted(), overtaken = _game->WaitForGameStarted();
  Step();
  cancelled->RequestCancel();
  _game->StartDestroy();

  EXPECT_EQ(cancelled->Error().Message(), "Promise canceled");
  EXPECT_EQ(overtaken->Error().Message(), "Game state changed: Undefined => GettingDestroyed");
  // Each waiter has taken its handlers off, whether it was cancelled or overtaken.
  EXPECT_TRUE(_game->StateChanged.IsEmpty() && _game->GameStarted.IsEmpty());
}

// Activity 72 is in both rows, so the second replaces its "v10" with "v11", while 71 keeps the
// first row.
struct PondVersions final : IGameVersionProvider {
  std::vector<GameVersions> GetVersions() const override {
    return {{{71, 72}, "v10", "v9", "1.0"}, {{72}, "v11", "v9", "1.0"}};
  }
};

using Versions = Host::Testing::HostTest;

TEST_F(Versions, AnActivityHasThoseOfTheLastRowThatListsItOrTheDefault) {
  TypeRegistry::Add<PondVersions>();
  auto versions = Make<GameVersionService>();

  EXPECT_EQ(versions->GetGameAssetsVersion("71"), "v10");
  EXPECT_EQ(versions->GetSharedAssetsVersion("71"), "v9");
  EXPECT_EQ(versions->GetGameAssetsVersion("72"), "v11");
  EXPECT_EQ(versions->GetGameAssetsVersion("73"), std::nullopt);
  EXPECT_EQ(versions->GetGameCodeVersion("73", "0.1"), "0.1");
  // A version row doesn't make an activity known to the engine service, which has its own kind of
  // provider.
  EXPECT_THROW(Make<GameEngineTypeService>()->GetGameEngineType("71"), KeyNotFoundException);
}

}  // namespace
