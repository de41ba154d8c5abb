/*
 * Plays a workspace's part for a test. Its steps go through `Tell`, which notes a line in the
 * shared story and throws at the line that the data names; those made with `Play` then wait for
 * the set time, if there is one.
 */
#include "templates/testing/ScriptedWorkspace.h"

namespace Ombrel::Testing {
using namespace Host;

void ScriptedWorkspaceData::Describe(Description<ScriptedWorkspaceData>& d) {
  d.Field("Takes", &ScriptedWorkspaceData::Takes).Field("FailsAt", &ScriptedWorkspaceData::FailsAt);
}

void ScriptedWorkspace::Describe(Description<ScriptedWorkspace>& d) {
  d.Name("ScriptedWorkspace").Bases<Templates::FeedbackWorkspace<ScriptedWorkspaceData>>();
}

void ScriptedWorkspace::SetAnswer(std::optional<bool> isCorrect) {
  _answer = isCorrect;
  InvokeOnInputChange();
}

bool ScriptedWorkspace::IsCorrect() {
  Tell("judge");
  // An answer not yet set counts as wrong, since an empty optional does not equal true.
  return _answer == true;
}

Task<> ScriptedWorkspace::OnInit() {
  WatchInput();
  return Play("init");
}

Task<> ScriptedWorkspace::OnDeinit() {
  Tell("deinit");
  co_return;
}

void ScriptedWorkspace::Tell(const std::string& line) {
  // Noted before the throw, so the story also holds the step that failed.
  The<WorkspaceStory>().Lines.push_back(line);
  if (line == _data.FailsAt) throw Exception("Failed at " + line);
}

Task<> ScriptedWorkspace::Play(std::string line) {
  Tell(line);
  if (_data.Takes > 0s) co_await Wait(_data.Takes);
}

Task<> ScriptedRound::OnInit() {
  SetCanvasCamera();
  co_await AddWidgetsToTemplate(Owner());
  co_await LoadToy();
}

}  // namespace Ombrel::Testing
