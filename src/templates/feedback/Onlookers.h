#pragma once
#include "templates/feedback/HostFeedbackAnimator.h"

namespace Ombrel::Templates {

// Those who watch a workspace: the host, the round's toy and the workspace's own characters. It stands on the root of
// the round or of its workspace, and nobody waits for what they do.
class Onlookers final : public Host::Component {
 public:
  static void Describe(Host::Description<Onlookers>& d);

  void Cheer();
  void Wonder();

  // The host alone, for a round that directs its toy itself.
  void LetHostCheer() { _gladHost->PlayHostAnimation().Forget(); }
  void LetHostWonder() { _wonderingHost->PlayHostAnimation().Forget(); }

 private:
  void InjectDependencies(Host::Injected<AnimatedCharacters::AnimatedCharactersService> characters);
  void LetCharactersPlay(const std::string& sequence);

  Host::Shared<HostFeedbackAnimator> _gladHost, _wonderingHost;
};

}  // namespace Ombrel::Templates
