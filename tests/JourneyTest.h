#pragma once

#include <gmock/gmock.h>

#include "tests/child/Child.h"

namespace Journeys {

// A child at a playground of its own. An error in the app's log that the test does not take fails it.
class JourneyTest : public testing::Test {
 protected:
  // Few frames, because the sanitizers make each one slow. ./run plays at the full rate.
  static constexpr Host::Duration Frame{0.1};

  ~JourneyTest() override {
    App.End();
    EXPECT_THAT(App.Errors, testing::IsEmpty()) << "These were logged and not expected";
  }

  std::vector<std::string> TakeErrors() { return std::exchange(App.Errors, {}); }

  Playground App{{.Frame = Frame}};
  Child Player{App};
};

}  // namespace Journeys
