/*
 * Steps frames by hand and checks how far counting routines have come, first through the game's
 * routine service and then through the waits built on it. Since the waits run as routines of the
 * game, they stand still when it is paused.
 */
#include "legacy/game-kit/routines/WaitPromiseService.h"
#include "legacy/game-kit/testing/GameKitTest.h"

using namespace Host;
using namespace Ombrel;

namespace {

struct Counter : Object {
  // The first step yields before anything is counted, so Frames is the number of steps after it.
  Routine Count() {
    for (;; ++Frames) co_yield 0s;
  }
  Routine CountNested(Shared<IGameRoutineService> routines) { co_yield routines->WaitUntilDone(Count()); }
  Routine WaitForTen(Shared<IGameRoutineService> routines) {
    co_yield routines->WaitWhile([this] { return Frames >= 10; });
    HasWaited = true;
  }

  int Frames = 0;
  bool HasWaited = false;
};

class GameRoutinesTest : public Ombrel::Testing::GameKitTest {
 protected:
  GameRoutinesTest() { Game->Initialize(*CreateGame(R"({"gameFormat": "Generic", "scenes": []})")); }

  Shared<IGameRoutineService> Game = Get<IGameRoutineService>();
  Shared<IWaitPromiseService> Waits = Get<IWaitPromiseService>();
};

TEST_F(GameRoutinesTest, AGamePausesAndKillsItsOwnRoutinesAndNoOthers) {
  auto plain = Make<Counter>(), intro = Make<Counter>(), nested = Make<Counter>(), apps = Make<Counter>();
  auto counts = [&] { return std::vector{plain->Frames, intro->Frames, nested->Frames, apps->Frames}; };
  Game->Run(plain->Count());
  EXPECT_EQ(Game->Run(intro->Count(), "intro")->Tag(), "game-77-intro");
  Game->Run(nested->CountNested(Game), "outer");
  The<Routines>().Run(apps->Count());

  // The fourth is the count that "outer" began through WaitUntilDone, which runs under the game's
  // default tag.
  EXPECT_EQ(Game->PauseAll(), 4);
  Step(2);
  EXPECT_EQ(Game->ResumeAll("intro"), 1);
  Step(3);
  // The intro ran only in the last 3 frames, while the app's own routine ran in all 5.
  EXPECT_EQ(counts(), (std::vector{0, 3, 0, 5}));

  // The intro is running already, so only the other three are resumed.
  EXPECT_EQ(Game->ResumeAll(), 3);
  EXPECT_EQ(Game->KillAll(""), 0);
  Step();
  Game->Dispose();
  Step();
  // Each gains one frame before Dispose, and after it only the app's routine goes on, from 6 to 7.
  EXPECT_EQ(counts(), (std::vector{1, 4, 1, 7}));
}

TEST_F(GameRoutinesTest, WhatBeginsInAPauseTakesOnlyItsFirstStepBeforeTheEnd) {
  auto plain = Make<Counter>(), reminder = Make<Counter>();
  Game->PauseAll();
  Game->Run(plain->Count());
  Game->Run(reminder->Count(), "reminder");
  Step(5);
  EXPECT_EQ(std::pair(plain->Frames, reminder->Frames), std::pair(0, 0));

  Game->ResumeAll();
  Step(2);
  EXPECT_EQ(std::pair(plain->Frames, reminder->Frames), std::pair(2, 2));
}

TEST_F(GameRoutinesTest, WaitWhileWaitsUntilItsConditionHolds) {
  auto counter = Make<Counter>();
  Game->Run(counter->Count());
  Game->Run(counter->WaitForTen(Game));
  // After 9 frames the count is 9, one short of the condition.
  Step(9);
  EXPECT_FALSE(counter->HasWaited);
  Step(2);
  EXPECT_TRUE(counter->HasWaited);
}

TEST_F(GameRoutinesTest, AWaitTakesTheGamesTimeAndAtLeastAFrame) {
  auto none = Waits->Run(0s), second = Waits->Run(1s, "hint");
  EXPECT_EQ(none->State(), PromiseState::Pending);
  Step();
  EXPECT_EQ(none->State(), PromiseState::Resolved);

  Game->PauseAll();
  StepFor(2s);
  Game->ResumeAll();
  // One of the 60 frames passed before the pause, and the 2 seconds within it do not count.
  EXPECT_EQ(StepUntil([&] { return second->State() == PromiseState::Resolved; }), 59);
  EXPECT_THAT(Logger->Take(), testing::IsEmpty());
}

TEST_F(GameRoutinesTest, CancellingATagFailsItsWaitsButNotTheOneThatAHandlerBegins) {
  auto first = Waits->Run(1s, "A"), second = Waits->Run(1s, "A"), other = Waits->Run(1s, "B");
  IPromise<> again;
  // Runs in the midst of Cancel, which has by then taken the old list away, so the new wait under
  // "A" is not cancelled with it.
  first->Catch([&](const Error&) { again = Waits->Run(1s, "A"); });

  Waits->Cancel("A");
  EXPECT_EQ(FailureOf(second), "Exception: WaitPromise was cancelled.");
  StepFor(1s);
  EXPECT_EQ(other->State(), PromiseState::Resolved);
  EXPECT_EQ(again->State(), PromiseState::Resolved);
  EXPECT_THAT(Logger->Take(), testing::IsEmpty());
}

TEST_F(GameRoutinesTest, AWaitWithoutServicesFailsAtOnce) {
  // The wait is then left without a routine service, and Run answers with a promise that has
  // failed already instead of throwing.
  Container->Dissolve<IGameRoutineService>();
  EXPECT_EQ(Waits->Run(1s, "hint")->State(), PromiseState::Failed);
}

}  // namespace
