#include "host/testing/HostTest.h"

namespace Host {
namespace {

using testing::ElementsAre;

struct Listener : Object {
  explicit Listener(std::string name) : Name(std::move(name)) {}
  void Hear(int number) { Log::Info("{0}{1}", Name, number); }
  Task<> HearLater(int number) {
    co_await NextFrame();
    Hear(number);
  }
  std::string Name;
};

struct EventTest : Testing::HostTest {
  template <class Kind>
  Lines Heard() {
    Kind event;
    for (auto& each : {_a, _b, _a}) event.Add({each, &Listener::Hear});
    event.Raise(1);
    event.Remove({_a, &Listener::Hear});
    event.Remove({_b, &Listener::HearLater});
    event.Raise(2);
    return TakeLog();
  }
  Shared<Listener> _a = Make<Listener>("a"), _b = Make<Listener>("b");
};

TEST_F(EventTest, AHandlerIsItsObjectAndMethod) {
  EXPECT_THAT(Heard<Event<int>>(), ElementsAre("a1", "b1", "a1", "a2", "b2"));
  EXPECT_THAT(Heard<UniqueEvent<int>>(), ElementsAre("b1", "a1", "b2"));
}

TEST_F(EventTest, ARaiseWalksTheListAsItWasUntilAnError) {
  Event<int> event;
  event.Add([&](int) { event.Clear(); });
  event.Add({_a, &Listener::Hear});
  event.Add([](int) { throw Exception("oops"); });
  event.Add({_b, &Listener::Hear});
  EXPECT_THROW(event.Raise(1), Exception);
  event.Raise(2);
  EXPECT_THAT(TakeLog(), ElementsAre("a1"));
}

TEST_F(EventTest, AHandlerDoesNotKeepItsObjectButItsTaskDoes) {
  Event<int> event;
  event.Add({_a, &Listener::Hear});
  event.Add({_b, &Listener::HearLater});
  event.Raise(1);
  _a = _b = nullptr;
  Step();
  event.Raise(2);
  Step();
  EXPECT_THAT(TakeLog(), ElementsAre("a1", "b1"));
  EXPECT_TRUE(event.IsEmpty());

  Listener onTheStack("c");
  EXPECT_THROW(onTheStack.HearLater(3).Forget(), InvalidOperationException);
}

}  // namespace
}  // namespace Host
