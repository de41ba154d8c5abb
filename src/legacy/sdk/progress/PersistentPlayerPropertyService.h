#pragma once
#include <deque>
#include <set>

#include "legacy/framework/contracts/IActivityService.h"
#include "legacy/sdk/Sdk.h"
#include "legacy/sdk/progress/PlayerProperties.h"

namespace Ombrel::GameSdk::V1::inline Services {

// Saves chosen player properties on the platform, as data of the running activity. Saves go one after the other, and
// one that fails is dropped.
class PersistentPlayerPropertyService final : public Host::Object {
 public:
  using IActivityService = ActivityServices::V1::Interfaces::IActivityService;
  PersistentPlayerPropertyService(Host::Injected<IPlayerProperties> playerProperties,
                                  Host::Injected<IActivityService> activityService)
      : _playerProperties(std::move(playerProperties)), _activityService(std::move(activityService)) {}

  void SetTrackedGame(Host::Ref<IGame> game);
  void PersistProperty(std::string propertyKey) { _persistentKeys.insert(std::move(propertyKey)); }
  void Reset() { _persistentKeys.clear(); }

  void Save();                                                            // as they are now
  void Restore(const IPlayerPropertiesPayload& playerPropertiesPayload);  // and persists them from now on

 private:
  void TrySend();

  Host::Injected<IPlayerProperties> _playerProperties;
  Host::Injected<IActivityService> _activityService;
  Host::Ref<IGame> _trackedGame;
  std::set<std::string> _persistentKeys;
  std::deque<Host::Shared<ActivityServices::V1::Interfaces::IActivitySetDataRequest<>>> _storageQueue;
  bool _isSending = false;
};

using IPersistentPlayerPropertyService = PersistentPlayerPropertyService;

}  // namespace Ombrel::GameSdk::V1::inline Services
