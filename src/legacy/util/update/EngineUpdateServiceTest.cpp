/*
 * Runs the update service through a container, with listeners that append their names to one
 * shared text. The text thus shows who was called and in which order. Hooks inside the listeners
 * change, break or dispose the service in the middle of a step.
 */
#include "legacy/util/update/EngineUpdateService.h"

#include "host/testing/HostTest.h"
#include "legacy/framework/ioc/Container.h"

namespace {

using namespace Host;
using namespace Ombrel;

struct Listener final : Object {
  Listener(std::string name, std::string& heard) : Name(std::move(name)), Heard(heard) {}
  void OnStep(float delta) {
    Heard += Name;
    LastDelta = delta;
    if (Then) Then();
  }
  // Builds a new callback on each call; removal works because two of them for the same listener
  // and method compare equal.
  Callback<float> Step() { return {this, &Listener::OnStep}; }

  std::string Name;
  std::string& Heard;
  float LastDelta = 0;
  std::function<void()> Then;
};

class UpdateService : public Testing::HostTest {
 protected:
  UpdateService() {
    _container->Bootstrap<Keldra::Reading::Utilities::EngineUpdateServiceBootstrap>();
    _updates = _container->Resolve<IUpdateService>();
  }
  ~UpdateService() override { _container->Dispose(); }

  std::string HeardInAFrame(Duration length = Frame) {
    // Runs a single frame and empties the text, so each result covers that frame alone.
    Step(1, length);
    return std::exchange(_heard, "");
  }

  // Declared ahead of the listeners, which keep a reference to it.
  std::string _heard;
  Shared<IContainer> _container = Make<IContainer>();
  Shared<IUpdateService> _updates;
  Shared<Listener> _a = Make<Listener>("a", _heard), _b = Make<Listener>("b", _heard), _c = Make<Listener>("c", _heard);
};

TEST_F(UpdateService, EachTypeHasItsStepAndItsDeltaAlsoInTheNextScene) {
  _updates->OnLateUpdate().Add(_c->Step());
  _updates->OnUpdate().Add(_b->Step());
  _updates->OnFixedUpdate().Add(_a->Step());
  OpenScene(R"({"objects": []})");

  // A frame of 50 ms holds two whole fixed steps of 20 ms, so a is heard twice. The order follows
  // the phases and not the order of adding, which was the reverse.
  EXPECT_EQ(HeardInAFrame(50ms), "aabc");
  EXPECT_FLOAT_EQ(_a->LastDelta, 0.02f);
  EXPECT_FLOAT_EQ(_b->LastDelta, 0.05f);
  EXPECT_FLOAT_EQ(_c->LastDelta, 0.05f);
}

TEST_F(UpdateService, ChangesCountFromTheNextStepAndAddingAgainMovesToTheEnd) {
  for (auto& each : {_a, _b, _a}) _updates->OnUpdate().Add(each->Step());
  _b->Then = [&] {
    _updates->OnUpdate().Remove(_a->Step());
    _updates->OnUpdate().Add(_c->Step());
  };
  // Adding a again moved it behind b. Although b removes a during the step, a is still called from
  // the list that the step began with, and c waits for the next one.
  EXPECT_EQ(HeardInAFrame(), "ba");
  EXPECT_EQ(HeardInAFrame(), "bc");
}

TEST_F(UpdateService, AnErrorEndsOnlyThatStep) {
  for (auto& each : {_a, _b}) _updates->OnUpdate().Add(each->Step());
  _a->Then = [] { throw Exception("Tripped"); };
  // The exception keeps b from being called in this frame, but both listeners stay subscribed for
  // the next.
  EXPECT_EQ(HeardInAFrame(), "a");
  EXPECT_THAT(TakeLog(), testing::ElementsAre(testing::HasSubstr("Tripped")));

  _a->Then = nullptr;
  EXPECT_EQ(HeardInAFrame(), "ab");
}

TEST_F(UpdateService, DisposalSilencesEverybodyAtOnce) {
  for (auto& each : {_a, _b}) _updates->OnUpdate().Add(each->Step());
  _a->Then = [&] {
    _updates->Dispose();
    // The service is already disposed, so this addition is ignored and c stays silent even in the
    // late step of the same frame.
    _updates->OnLateUpdate().Add(_c->Step());
  };
  EXPECT_EQ(HeardInAFrame(), "a");
  EXPECT_EQ(HeardInAFrame(), "");
  EXPECT_FALSE(The<Scenes>().Find("UpdateService"));
}

}  // namespace
