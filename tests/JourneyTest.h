#pragma once

#include <gmock/gmock.h>

#include "sample/platform/Curriculum.h"
#include "tests/child/Child.h"

namespace Journeys {

// A child at a playground of its own. An error or warning in the app's log that the test does not take fails it.
class JourneyTest : public testing::Test {
 protected:
  static constexpr Host::Duration Frame{1.0 / Playground::TestFramesASecond};

  ~JourneyTest() override {
    App.End();
    EXPECT_THAT(App.Errors, testing::IsEmpty()) << "These were logged and not expected";
    EXPECT_THAT(App.Warnings, testing::IsEmpty());
  }

  // The warnings that came with them go too.
  std::vector<std::string> TakeErrors() {
    App.Warnings.clear();
    return std::exchange(App.Errors, {});
  }

  // What the platform answers to the start of a lesson, for a test to change.
  Host::Json StartOf(const std::string& lesson) {
    auto& lessons = Sample::Lessons::OfProject();
    return Sample::Curriculum(lessons, App.Platform.ContentRoot()).StartPayload(lessons.Named(lesson).Id);
  }

  Playground App{{.Frame = Frame}};
  Child Player{App};
};

}  // namespace Journeys
