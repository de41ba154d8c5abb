/*
 * Copies the persistent properties into a request at each Save and sends the queued requests one
 * at a time. The end of one request starts the next, and _isSending keeps a Save in between from
 * overtaking it.
 */
#include "legacy/sdk/progress/PersistentPlayerPropertyService.h"

#include "legacy/sdk/model/Game.h"
#include "legacy/web/activities/payloads/ActivityRequests.h"

using namespace Host;

namespace Ombrel::GameSdk::V1::inline Services {

using SetDataRequest = ActivityServices::V1::Payloads::ActivitySetDataRequest<IPlayerPropertiesPayload>;

void PersistentPlayerPropertyService::SetTrackedGame(Ref<IGame> game) { _trackedGame = std::move(game); }

// The request is made now: its game may have gone by its turn.
void PersistentPlayerPropertyService::Save() {
  auto payload = _playerProperties->GetPropertiesPayload();
  // With no persistent keys the list becomes empty, but the request is still sent.
  std::erase_if(payload.Properties, [&](auto& property) { return !_persistentKeys.contains(*property.Key); });
  _storageQueue.push_back(Make<SetDataRequest>(_trackedGame->GameInfo.ActivityInstanceId, std::move(payload)));
  TrySend();
}

void PersistentPlayerPropertyService::Restore(const IPlayerPropertiesPayload& playerPropertiesPayload) {
  // The import comes first: if it throws, no key becomes persistent.
  _playerProperties->ImportPropertiesPayload(playerPropertiesPayload);
  for (auto& property : playerPropertiesPayload.Properties)
    if (property.Key) PersistProperty(*property.Key);
}

void PersistentPlayerPropertyService::TrySend() {
  if (_isSending || _storageQueue.empty()) return;
  auto request = _storageQueue.front();
  _storageQueue.pop_front();
  auto sent = _activityService->SetData(request);
  // Set before Finally is attached, so that a callback that runs at once has the last word.
  _isSending = true;
  sent->Finally(this, [this] {
    _isSending = false;
    TrySend();
  });
}

}  // namespace Ombrel::GameSdk::V1::inline Services
