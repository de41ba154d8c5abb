#pragma once
#include "templates/rounds/WorkspaceRoundController.h"
#include "templates/widgets/FeedbackWorkspace.h"

namespace Ombrel::Testing {

// What the scripted workspaces of a run were told, in order.
struct WorkspaceStory final : Host::Facility {
  std::vector<std::string> Lines;
};

// What the entry of a scripted workspace may say.
struct ScriptedWorkspaceData {
  static void Describe(Host::Description<ScriptedWorkspaceData>& d);
  Host::Duration Takes{};  // each of its steps
  std::string FailsAt;     // the line of the step that throws
};

// A workspace that shows nothing and whose answer a test sets: the key "ScriptedWorkspace". Its lines are "init",
// "judge", "highlight right", "highlight wrong", "right", "wrong 1" to "wrong 3", "reset", "show" and "deinit", and
// "block" or "release" for every raise of the game block.
class ScriptedWorkspace final : public Templates::FeedbackWorkspace<ScriptedWorkspaceData> {
 public:
  static void Describe(Host::Description<ScriptedWorkspace>& d);

  void SetAnswer(std::optional<bool> isCorrect);  // none is not yet an answer

  bool IsInputValid() override { return _answer.has_value(); }
  bool IsCorrect() override;
  Host::Task<> OnHighlightCorrectAnswer() override { return Play("highlight right"); }
  Host::Task<> OnHighlightWrongAnswer() override { return Play("highlight wrong"); }
  Host::Task<> OnReset() override { return Play("reset"); }
  Host::Task<> ShowCorrectAnswer() override { return Play("show"); }

 private:
  Host::Task<> OnInit() override;
  Host::Task<> OnDeinit() override;
  Host::Task<> CorrectAnswerFeedback() override { return Play("right"); }
  Host::Task<> WrongAnswerFeedbackOne() override { return Play("wrong 1"); }
  Host::Task<> WrongAnswerFeedbackTwo() override { return Play("wrong 2"); }
  Host::Task<> WrongAnswerFeedbackThree() override { return Play("wrong 3"); }
  void SetInteractable(bool isInteractable) override { Tell(isInteractable ? "release" : "block"); }

  void Tell(const std::string& line);
  Host::Task<> Play(std::string line);

  std::optional<bool> _answer;
};

// The plainest round around a workspace, with the theme's toy: the key "ScriptedRound".
class ScriptedRound final : public Templates::WorkspaceRoundController {
 public:
  static void Describe(Host::Description<ScriptedRound>& d) {
    d.Name("ScriptedRound").Bases<WorkspaceRoundController>();
  }

  using WorkspaceRoundController::RunToyAnimation;

 private:
  Templates::RoundRules Rules() const override { return {.Layer = Templates::CameraLayers::Activity2DOrthographic}; }
  Host::Task<> OnInit() override;
};

}  // namespace Ombrel::Testing
