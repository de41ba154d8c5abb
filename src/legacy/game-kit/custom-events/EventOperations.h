#pragma once
#include "host/scene/Responses.h"
#include "legacy/game-kit/custom-events/GameCustomEventObject.h"

// The operations that set off further events and calls.
namespace Ombrel::Keldra::Reading::CustomEventSystem {

// Picks one of its events, makes it another operation's, and triggers it.
class GCEORandomize final : public GameCustomEventObject {
 public:
  static constexpr int ByChance = -1;
  static void Describe(Host::Description<GCEORandomize>& d);

  void TriggerMyLocalEvent() override;
  void SetChoicevalue(int choice) { _choice = choice; }

 private:
  void OnDisabled() override;

  bool _useSelf = false;  // there is no other operation
  bool _triggerOnSet = true;
  int _choice = ByChance;
  Host::Ref<GameCustomEventObject> _targetEventObject;
  GameCustomEventAssetReference::Events _myEvents;
  Host::Shared<GameCustomEventAsset> _localRefEvent;
};

// Triggers its events in their order, as a routine of the game. Timed ones bring their own delays.
class GCEOTimed final : public GameCustomEventObject {
 public:
  static void Describe(Host::Description<GCEOTimed>& d);
  void TriggerMyLocalEvent() override { _routineService->Run(PlaySequence()); }

 private:
  Host::Routine PlaySequence();

  GameCustomEventAssetReference::Events _timedEvents;
};

// Makes the calls that content has wired to it, as a routine of the game.
class GCEOEngineEvent final : public GameCustomEventObject {
 public:
  static void Describe(Host::Description<GCEOEngineEvent>& d);
  void TriggerMyLocalEvent() override { _routineService->Run(PlaySequence()); }

 private:
  Host::Routine PlaySequence();

  Host::Responses _myEngineEvent;
};

// For trying a scene out: a key triggers an event.
class GCEOTesting final : public Host::Component {
 public:
  static void Describe(Host::Description<GCEOTesting>& d);

 private:
  void OnUpdate() override;

  Host::Shared<GameCustomEventAsset> _event1;
  std::string _keyBinding = "r";
};

}  // namespace Ombrel::Keldra::Reading::CustomEventSystem
