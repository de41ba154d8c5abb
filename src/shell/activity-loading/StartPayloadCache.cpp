#include "shell/activity-loading/StartPayloadCache.h"

namespace Ombrel::ActivityRemoteLoader::Loader {

using namespace Host;

// A reply that was asked for before the last clearing may be another child's.
auto StartPayloadCache::Get(std::string cid, CancelToken token) -> Task<Payload> {
  if (_payloads.contains(cid)) co_return _payloads[cid];
  int clearings = _clearings;
  Payload payload = co_await _apiProcessor->GetSettingsForCid(cid, token);
  if (clearings == _clearings) _payloads[cid] = payload;
  co_return payload;
}

void StartPayloadCache::Clear() {
  _payloads.clear();
  ++_clearings;
}

}  // namespace Ombrel::ActivityRemoteLoader::Loader
