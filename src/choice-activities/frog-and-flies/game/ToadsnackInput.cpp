#include "choice-activities/frog-and-flies/game/ToadsnackInput.h"

#include "host/cameras/Cameras.h"
#include "host/physics/Physics.h"
#include "host/pointers/Pointers.h"
#include "host/ui/Canvas.h"

namespace Ombrel::Toadsnack {
using namespace Host;

static bool IsOnInterface(Vector2 position) {
  auto hits = The<Pointers>().HitsAt(position);
  return std::ranges::any_of(hits, [](const PointerHit& hit) { return bool(hit.Target->GetAbove<Canvas>()); });
}

void ToadsnackInput::OnUpdate() const {
  auto& pointers = The<Pointers>();
  if (InputState == State::Paused || !pointers.WentDown() || IsOnInterface(pointers.Position())) return;
  auto hit = The<Physics>().Cast(The<Cameras>().Main()->RayThrough(pointers.Position()));
  if (!hit) return;

  SceneObject& touched = hit->Collider->Owner();
  if (auto fly = touched.GetAbove<FlyController>()) OnClickedFly.Raise(fly->ChoiceText(), fly->Position());
  if (auto prompt = touched.GetAbove<PromptController>()) OnClickedPrompt.Raise(prompt);
}

}  // namespace Ombrel::Toadsnack
