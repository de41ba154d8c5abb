#pragma once
#include <string>
#include <vector>

#include "host/assets/Asset.h"
#include "legacy/framework/ioc/Contracts.h"
#include "legacy/game-kit/routines/GameRoutineService.h"

namespace Ombrel {
namespace Keldra::Reading::CustomEventSystem {

using Ioc::Interfaces::IInjector;
class GameCustomEventObject;

// What content calls a class of this namespace.
inline std::string ContentName(const std::string& className) {
  return "Ombrel.Keldra.Reading.Shared.V1.CustomEventSystem." + className;
}

// An event that a scene's operations react to. It reaches them once, and again only after one of them has left.
// Its subscribers and its count are shared by all scenes that use the asset.
class GameCustomEventAsset : public Host::Asset {
 public:
  using CustomAction = Host::Callback<>;
  static void Describe(Host::Description<GameCustomEventAsset>& d);

  void Setup(IInjector& injector);
  void SetupObjects();  // injects the operations that have subscribed since the last time
  virtual void TriggerCustomEvent();

  void AddToCustomEvent(CustomAction handler, Host::Ref<GameCustomEventObject> source);
  void RemoveFromCustomEvent(const CustomAction& handler);
  void ClearCustomEvent();

  // Completion comes its duration after a trigger that reached a subscriber.
  void AddToOnCompleteEvent(CustomAction handler, Host::Ref<GameCustomEventObject> source = nullptr);
  void RemoveFromOnCompleteEvent(const CustomAction& handler);
  void ClearOnComplete() { _onComplete.Clear(); }

 protected:
  Host::Injected<IGameRoutineService> _routineService;

 private:
  Host::Routine CompleteCallBackDelayed();

  Host::Injected<IInjector> _injector;
  Host::Event<> _customEvent, _onComplete;
  Host::Duration _eventDuration{};
  bool _isSpent = false;
  std::vector<Host::Ref<GameCustomEventObject>> _stuffToInject;
};

// The same with a delay.
class GameCustomEventAssetTimed final : public GameCustomEventAsset {
 public:
  static void Describe(Host::Description<GameCustomEventAssetTimed>& d);

  void TriggerCustomEvent() override { _routineService->Run(DelayedTrigger()); }
  Host::Duration Delay() const { return _delay; }

 private:
  Host::Routine DelayedTrigger();

  Host::Duration _delay{};
  bool _delayBefore = true;
};

enum class EventType { Intro, Outro, Other };

// Lists a scene's events, for its operations and for the game, which calls `Setup` before it triggers one.
class GameCustomEventAssetReference final : public Host::Component {
 public:
  using Events = std::vector<Host::Shared<GameCustomEventAsset>>;
  static void Describe(Host::Description<GameCustomEventAssetReference>& d);

  void Setup(IInjector& injector);
  void Dispose() override;

  const Events& IntroEvent() const { return _introEvent; }
  const Events& OutroEvent() const { return _outroEvent; }
  const Events& OtherEvent() const { return _otherEvent; }
  Host::Shared<GameCustomEventAsset> EventAt(EventType group, int index) const;  // an error if there is none

 private:
  Events _introEvent, _outroEvent, _otherEvent;
};

}  // namespace Keldra::Reading::CustomEventSystem

using Keldra::Reading::CustomEventSystem::GameCustomEventAsset;
using Keldra::Reading::CustomEventSystem::GameCustomEventAssetReference;

}  // namespace Ombrel
