#pragma once
#include <string>
#include <vector>

#include "host/assets/Asset.h"
#include "host/types/Description.h"

namespace Ombrel::Keldra::Reading::Timeline {

// An asset that answers an event with calls of described methods. It belongs to no scene, so their targets are
// other assets: [{"target": "LampsOn", "method": "TriggerCustomEvent"}].
class EventListener final : public Host::Asset {
 public:
  static void Describe(Host::Description<EventListener>& d);

  void OnEventRaised();

  std::string Event;  // the name of the input that it stands for

 private:
  struct Call {
    static void Describe(Host::Description<Call>& d);

    Host::Shared<Host::Asset> Target;
    std::string Method;
    Host::Json Argument;
  };

  std::vector<Call> _response;
};

}  // namespace Ombrel::Keldra::Reading::Timeline
