/*
 * Sets off reactions to an answer without waiting for them: the host's through one animator for
 * each outcome, so each keeps its own place in its own order, and the other characters' directly.
 */
#include "templates/feedback/Onlookers.h"

namespace Ombrel::Templates {
using namespace Host;
using AnimatedCharacters::Directors::ICharacterDirector;

void Onlookers::Describe(Description<Onlookers>& d) { d.Inject(&Onlookers::InjectDependencies); }

void Onlookers::InjectDependencies(Injected<AnimatedCharacters::AnimatedCharactersService> characters) {
  using Sequences = std::vector<std::string>;
  _gladHost = Make<HostFeedbackAnimator>(Sequences{"CA1", "CA2", "CA3"}, characters);
  _wonderingHost = Make<HostFeedbackAnimator>(Sequences{"WA1", "WA2", "WA3"}, characters);
}

void Onlookers::Cheer() {
  LetHostCheer();
  LetCharactersPlay("CorrectAnswer");
}

void Onlookers::Wonder() {
  LetHostWonder();
  LetCharactersPlay("WrongAnswer");
}

void Onlookers::LetCharactersPlay(const std::string& sequence) {
  // The search starts at the owner's parent, so it also reaches characters beside the owner. Those
  // without the sequence are passed over.
  for (auto& character : Owner().Parent()->GetAllBelow<ICharacterDirector>())
    if (character->SequenceAvailable(sequence)) character->ActivateSequence(sequence, _lifetime).Forget();
}

}  // namespace Ombrel::Templates
