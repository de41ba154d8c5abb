#pragma once
#include "host/Host.h"

namespace Ombrel::WordLayouts {

// The places in a word-layout round. Its own object is the parent of the workspace, which finds it there.
class WordLayoutsRoundView final : public Host::Component {
 public:
  using Placed = Host::Ref<Host::SceneObject>;

  static void Describe(Host::Description<WordLayoutsRoundView>& d);

  Placed HostTransform() const { return _hostTransform; }

  // Both stretch the object over its place, and remember it. An empty one is ignored.
  void ParentPrompt(Placed prompt);
  void ParentWorkspace(Placed workspace);
  void DestroyParentedPrompt() { DestroyController(std::exchange(_parentedPromptController, nullptr)); }
  void DestroyParentedWorkspacePrompt() { DestroyController(std::exchange(_parentedWorkspaceController, nullptr)); }

 private:
  static void ParentController(const Placed& parent, const Placed& object);
  static void DestroyController(const Placed& object);

  Placed _promptTransform, _workspaceTransform, _hostTransform;
  Placed _parentedPromptController, _parentedWorkspaceController;
};

}  // namespace Ombrel::WordLayouts
