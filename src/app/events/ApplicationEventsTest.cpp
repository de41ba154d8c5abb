#include "app/events/ApplicationEvents.h"

#include "app/events/ApplicationEventsInstaller.h"
#include "host/frame/Application.h"
#include "host/testing/HostTest.h"

namespace Ombrel::ApplicationEvents {
namespace {

using namespace Host;
using testing::ElementsAre;
using testing::IsEmpty;

struct Ear : Component {
  static void Describe(Description<Ear>& d) { d.Name("Ear").Method("Hear", &Ear::Hear).Method("Ring", &Ear::Ring); }
  void Hear(bool value) { Log::Info("{0} hears {1}", Owner().Name(), value); }
  void Ring() { Log::Info("{0} rings", Owner().Name()); }
};

struct ApplicationEventsTest : Host::Testing::HostTest {
  ApplicationEventsTest() {
    TypeRegistry::Add<Ear>();
    Installers::ApplicationEventsInstaller::InstallBindings(Services());
    Services().Start();
    Events = Services().Resolve<ApplicationEvents>();
  }
  Ref<Ear> MakeEar(const std::string& name) { return SceneObject::Create(name)->Add<Ear>(); }

  Injected<ApplicationEvents> Events;
};

TEST_F(ApplicationEventsTest, AHandlerIsHeldOnceAndMovesToTheEnd) {
  auto a = MakeEar("a"), b = MakeEar("b");
  for (auto& ear : {a, b, a}) Events->PauseEvent->Register({ear, &Ear::Hear});
  Services().Resolve<PauseEvent>()->RaiseEvent(true);
  EXPECT_THAT(TakeLog(), ElementsAre("b hears true", "a hears true"));

  Events->PauseEvent->DeRegister({a, &Ear::Hear});
  Events->PauseEvent->RaiseEvent(false);
  EXPECT_THAT(TakeLog(), ElementsAre("b hears false"));
}

TEST_F(ApplicationEventsTest, AFailingHandlerEndsTheRaise) {
  Events->PauseEvent->Register([](bool) { throw FormatException("broken"); });
  Events->PauseEvent->Register({MakeEar("a"), &Ear::Hear});
  EXPECT_THROW(Events->PauseEvent->RaiseEvent(true), FormatException);
  EXPECT_THAT(TakeLog(), IsEmpty());
}

TEST_F(ApplicationEventsTest, ListenersPassTheHostsNewsOnUntilTheyAreDestroyed) {
  auto door = Spawn(R"({"name": "Door", "components": [{"type": "Ear"},
    {"type": "Ombrel.ApplicationEvents.Components.FocusEventListener", "_engineEvent": [{"method": "Hear"}]},
    {"type": "Ombrel.ApplicationEvents.Components.ShutdownEventListener", "_engineEvent": [{"method": "Ring"}]}]})");
  The<Application>().SetFocus(false);
  The<Application>().SetFocus(true);
  The<Application>().Quit();
  EXPECT_THAT(TakeLog(), ElementsAre("Door hears false", "Door hears true", "Door rings"));

  door->DestroyNow();
  EXPECT_TRUE(Events->FocusEvent->EventAction().IsEmpty());
}

TEST_F(ApplicationEventsTest, DisposingTheHolderUnhooksItsEvents) {
  auto focus = Events->FocusEvent;
  Events->Dispose();
  focus->Register({MakeEar("a"), &Ear::Hear});
  The<Application>().SetFocus(false);
  EXPECT_THAT(TakeLog(), IsEmpty());
  EXPECT_FALSE(Events->FocusEvent);
}

}  // namespace
}  // namespace Ombrel::ApplicationEvents
