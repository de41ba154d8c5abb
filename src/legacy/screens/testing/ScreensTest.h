#pragma once
#include "host/testing/Finger.h"
#include "legacy/game-kit/testing/GameKitTest.h"

namespace Ombrel::Testing {

// The kit and the screens with their real content, before a game that is one blue button named "Game".
class ScreensTest : public GameKitTest {
 public:
  void Tap(std::string_view path) { Finger.Tap(Find(path)); }
  bool IsSeen(std::string_view path) { return Find(path)->IsActiveInHierarchy(); }
  bool ReachesTheGame();  // whether a finger in the middle of the screen would
  static bool IsResolved(const IPromise<>& promise) { return promise->State() == PromiseState::Resolved; }

  // The learning analytics since the last take.
  std::vector<Host::Json> TakeEvents();
  Lines TakeTaps();  // the names of the objects; one that was not interactable is in brackets

  Host::Testing::Finger Finger{*this};

 protected:
  ScreensTest();
};

}  // namespace Ombrel::Testing
