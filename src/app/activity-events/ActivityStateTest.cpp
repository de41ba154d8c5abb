#include "app/activity-events/ActivityState.h"

#include "app/activity-events/ActivityEventListeners.h"
#include "app/events/ApplicationEvents.h"
#include "app/testing/AppTest.h"
#include "host/frame/Application.h"

namespace Ombrel::ActivityFramework {
namespace {

using namespace Host;
using testing::ElementsAre;
using testing::IsEmpty;

struct Quiz : ActivityState {
  static void Describe(Description<Quiz>& d) { d.Name("Quiz").Bases<ActivityState>().Method("Say", &Quiz::Say); }
  Task<> Initialize() override { return {}; }
  void Say(std::string text) { Log::Info(text); }
};

struct ActivityStateTest : Testing::AppTest {
  ActivityStateTest() {
    TypeRegistry::Add<Quiz>();
    Services().Bind<ActivityEvents>();
  }
  Ref<SceneObject> SpawnQuiz() {
    return Spawn(R"({"components": [{"type": "Quiz"},
      {"type": "Ombrel.ActivityFramework.Components.ActivityStartEventListener",
       "_engineEvent": [{"method": "Say", "argument": "start"}]},
      {"type": "Ombrel.ActivityFramework.Components.ActivityCancelEventListener",
       "_engineEvent": [{"method": "Say", "argument": "cancel"}]},
      {"type": "Ombrel.ActivityFramework.Components.ActivityEndEventListener",
       "_engineEvent": [{"method": "Say", "argument": "end"}]}]})");
  }
};

TEST_F(ActivityStateTest, TheRootTellsTheAppOfItsActivitysLife) {
  auto quiz = SpawnQuiz()->Get<Quiz>();
  Get<ApplicationEvents::ApplicationEvents>()->PauseEvent->Register([](bool is) { Log::Info("paused {0}", is); });
  quiz->StartState();
  The<Application>().SetPaused(true);
  The<Application>().SetPaused(false);
  quiz->CancelState();
  quiz->EndState();
  EXPECT_THAT(TakeLog(), ElementsAre("start", "paused true", "paused false", "cancel", "end"));

  Make<Quiz>()->EndState();
  EXPECT_THAT(TakeLog(), IsEmpty()) << "one that was never injected";
}

TEST_F(ActivityStateTest, AScenesHolderGoesWithoutTheEvents) {
  auto listener = SpawnQuiz()->Get<Components::ActivityEndEventListener>();
  Get<ActivityEvents>()->ActivityEndEvent->Register([] { Log::Info("shell"); });
  Services().Create<ActivityEvents>()->Dispose();

  listener->InvokeLocal();
  EXPECT_THAT(TakeLog(), ElementsAre("end"));
  listener->InvokeGlobal();
  EXPECT_THAT(TakeLog(), ElementsAre("end", "shell"));
}

}  // namespace
}  // namespace Ombrel::ActivityFramework
