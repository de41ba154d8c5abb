#pragma once
#include "legacy/game-kit/custom-events/GameCustomEventAsset.h"

namespace Ombrel::Keldra::Reading::CustomEventSystem {

// Base of the operations: components that do one thing when an event of their scene is triggered, or completes.
// One listens while it is enabled. Destroying it unsubscribes all operations of its event.
class GameCustomEventObject : public Host::Component {
 public:
  static void Describe(Host::Description<GameCustomEventObject>& d);

  virtual void TriggerMyLocalEvent() {}
  // Its subscription stays where it is.
  virtual void ChangeAction(Host::Shared<GameCustomEventAsset> asset) { _eventReference = std::move(asset); }

 protected:
  virtual void Prepare() {}  // each time that it is enabled
  void OnDisabled() override;

  Host::Injected<IGameRoutineService> _routineService;

 private:
  void OnEnabled() final;
  void OnDestroyed() final;
  GameCustomEventAsset::CustomAction Handler() { return {this, &GameCustomEventObject::TriggerMyLocalEvent}; }
  void Leave();

  EventType _eventType = EventType::Intro;
  int _event = 0;                                                  // its index in that group
  Host::Ref<GameCustomEventAssetReference> _eventAssetReferencer;  // left out: the scene's
  bool _useOnCompleteInstead = false;
  Host::Shared<GameCustomEventAsset> _eventReference;
};

}  // namespace Ombrel::Keldra::Reading::CustomEventSystem
