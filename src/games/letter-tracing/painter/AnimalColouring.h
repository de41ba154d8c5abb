#pragma once
#include <optional>

#include "games/letter-tracing/canvas/CanvasParts.h"
#include "host/pointers/PointerHandlers.h"
#include "legacy/sdk/activity/InactivityService.h"
#include "legacy/sdk/audio/GameAudioService.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// Lets the child rub over the animal's picture, whose colours show under the finger while painting is enabled. Once
// the finger is lifted or a pause takes it away, or after ten seconds, the rest is filled.
class AnimalColouring final : public Host::Component, public Host::IDragHandler {
 public:
  static void Describe(Host::Description<AnimalColouring>& d);

  void Setup(Host::Ref<CanvasParts> world);
  void Begin();  // with the helping hand, until a finger touches the picture

 private:
  // One go.
  struct Rubbing {
    bool IsOver() const;  // though no finger was seen to go up
    Host::Duration TimeForTheRest() const;

    Host::Vector2 Finger;
    float Distance = 0;
    Host::Duration Time{};
    int LastPause = 0;  // before it
  };

  PointerPainter& Picture() const { return *_world->AnimalPainter; }
  Host::Vector2 Finger() const;

  void OnDrag(Host::Pointer&) override {}  // the finger that rubs is at work, whatever the other hand does
  void OnUpdate() override;
  void TouchPicture();
  void Rub();
  void FillTheRest();
  void OnFilled(Host::Vector3 fillerHome);

  Host::Injected<IInactivityService> _inactivity;
  Host::Injected<IGameAudioService> _audio;
  Host::Ref<CanvasParts> _world;
  Host::Ref<HelpingHandTracer> _hand;
  std::optional<Rubbing> _rubbing;
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
