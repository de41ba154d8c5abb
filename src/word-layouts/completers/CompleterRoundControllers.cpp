/*
 * Sets up a completer round and leaves its prompt to the workspace. Input is blocked during the
 * feedback for right and wrong answers alike.
 */
#include "word-layouts/completers/CompleterRoundControllers.h"

#include "word-layouts/completers/workspaces/CompleterWorkspace.h"

namespace Ombrel::WordLayouts {

using namespace Host;
using namespace Templates;

void CompleterRoundController::Describe(Description<CompleterRoundController>& d) {
  d.Bases<WorkspaceRoundController>().Field("_resolver", &CompleterRoundController::_resolver);
}

RoundRules CompleterRoundController::Rules() const {
  return {.Layer = CameraLayers::Activity2DOrthographic,
          .Right = BlockedMeanwhile,
          .Wrong = BlockedMeanwhile,
          .Ladder = BlockedMeanwhile,
          .OnlookersJoinIn = true};
}

Task<> CompleterRoundController::OnInit() {
  SetCanvasCamera();
  co_await AddWidgetsToTemplate(Owner());
  // Awaited here, so the round does not count as set up before the character is loaded.
  co_await Await(_resolver->LoadAsset());
  co_await NextFrame(RoundToken());
}

// The workspace has a pause of its own before it speaks.
Task<> CompleterRoundController::PlayPromptVO(CancelToken token, Duration) {
  // The delay passed in is dropped, but the token goes along, so cancelling the prompt reaches the
  // workspace.
  return WorkspaceAs<Widgets::WordCompleter::CompleterWorkspace>().PlayPrompt(std::move(token));
}

}  // namespace Ombrel::WordLayouts
