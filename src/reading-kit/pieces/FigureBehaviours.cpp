#include "reading-kit/pieces/FigureBehaviours.h"

#include <cmath>
#include <numbers>

namespace Ombrel::Reading::Pieces {

using namespace Host;

void Speak::Describe(Description<Speak>& d) {
  d.Bases<StateBehaviour>().Field("mouth", &Speak::_mouth).Field("sound", &Speak::_sound);
}

void Speak::OnEnter(Animator& animator, const StateInfo&) {
  auto mouth = animator.Owner().Find(_mouth)->Get<Animator>();
  if (!_sound.empty()) mouth->SetFloat("Sound", animator.Float(_sound));
  mouth->Play(_sound.empty() ? "Word" : "Sound");
}

// Multiples of the golden ratio spread evenly over a round, and take no draw from the game's chance.
void OutOfStep::OnEnter(Animator& animator, const StateInfo& state) {
  struct Count : Facility {
    int Entries = 0;
  };
  auto place = std::fmod(The<Count>().Entries++ * std::numbers::phi, 1.0);
  animator.PlayAt(state.NameHash(), place * state.Length(), state.Layer);
}

}  // namespace Ombrel::Reading::Pieces
