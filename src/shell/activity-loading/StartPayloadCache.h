#pragma once
#include <map>
#include <string>

#include "host/container/Injected.h"
#include "shell/activity-loading/APIProcessor.h"

namespace Ombrel::ActivityRemoteLoader::Loader {

// The platform's answers to the starts of activities. Each is asked for once, until they are cleared.
class StartPayloadCache final : public Host::Object {
 public:
  using Payload = Host::Shared<Data::StartActivityPayload>;

  explicit StartPayloadCache(Host::Injected<Processors::APIProcessor> apiProcessor)
      : _apiProcessor(std::move(apiProcessor)) {}

  Host::Task<Payload> Get(std::string cid, Host::CancelToken token = {});
  void Clear();

 private:
  std::map<std::string, Payload> _payloads;
  int _clearings = 0;
  Host::Injected<Processors::APIProcessor> _apiProcessor;
};

}  // namespace Ombrel::ActivityRemoteLoader::Loader
