#pragma once
#include "app/testing/ConnectedTest.h"
#include "host/scene/Scenes.h"
#include "host/testing/Ear.h"
#include "host/testing/Finger.h"
#include "templates/testing/ScriptedWorkspace.h"

namespace Ombrel::Testing {

// Plays a template activity in the real scene, with the shared framework and theme, popups and reports, but without
// the hub and the activity loader. A fixture for an activity adds its own content in its constructor.
//
//   Play({Round("WordLayoutsRound", "Labeler", R"({"Word": "cat"})")});
//   Child.Drag(Find("Vowel"), Find("Slot2"));
//   Submit();
//   WaitForTheEnd();
//   EXPECT_THAT(Scores(), ElementsAre(Pair(0, 1)));
class TemplateTest : public ConnectedTest {
 public:
  static constexpr std::int64_t ActivityId = 5000000123;

  // A round whose workspace has that key and that data; and settings for such rounds, without transitions.
  static Host::Json Round(const std::string& type, const std::string& workspaceKey = "ScriptedWorkspace",
                          std::string_view workspaceData = "{}");
  static Host::Json Settings(std::vector<Host::Json> rounds);
  static Host::Json ThemeTransitions();  // for their "ActivityTransitionDefinitions"

  void Open(const std::string& settingsText);  // only enters the scene
  void PlayWith(const Host::Json& settings);   // until the child may answer
  void Play(std::vector<Host::Json> rounds) { PlayWith(Settings(std::move(rounds))); }

  // What the child does.
  void Submit() { Child.Tap(SubmitButton()); }
  void Answer(bool isCorrect);  // with the scripted workspace: submits, and waits for the next turn or the end
  void Leave();                 // by the back button and its popup
  void WaitForTurn();           // until the play area and the replay button take input
  void WaitForTheEnd();         // or the cancellation

  // What there is to see.
  Host::Ref<Host::SceneObject> SubmitButton() { return Find("SubmitButtonViewPrefab"); }
  Host::Ref<Host::SceneObject> ReplayButton() { return Find("GlobalReplayButtonViewPrefab"); }
  Host::Ref<Host::SceneObject> BackButton() { return Find("BackButtonViewPrefab"); }
  static bool IsUsable(Host::Ref<Host::SceneObject> button);
  Lines TakeStory() { return std::exchange(Host::The<WorkspaceStory>().Lines, {}); }

  template <class T>
  Host::Ref<T> Shown() {
    return Host::The<Host::Scenes>().Find<T>();
  }
  template <class T>
  Host::Injected<T> OfScene() {
    return Host::The<Host::Scenes>().Current().Services().Resolve<T>();
  }

  // What analytics has been told, in order.
  Lines ReportTypes() const;
  std::vector<Host::Json> Reports(std::string_view type) const;
  std::vector<std::pair<int, int>> Scores() const;  // attempt and score

  Host::Testing::Finger Child{*this};
  Host::Testing::Ear Ear;
  bool IsBlocked = true;  // as the game block was raised last
  int Ends = 0, Cancels = 0;

 protected:
  TemplateTest();

 private:
  bool IsChildsTurn();

  std::vector<std::pair<std::string, Host::Json>> _reports;
};

}  // namespace Ombrel::Testing
