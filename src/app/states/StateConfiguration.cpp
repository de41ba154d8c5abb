#include "app/states/StateConfiguration.h"

#include <map>

namespace Ombrel::ApplicationFramework {

using namespace Host;

namespace {
// Keeps in memory what `SetData` has changed: loaded anew, it would have its authored data.
struct WrittenConfigurations final : Facility {
  std::map<int, Shared<StateConfiguration>> ById;
};
}  // namespace

void StateConfiguration::Describe(Description<StateConfiguration>& d) {
  d.Field("_identifier", &StateConfiguration::_identifier)
      .Field("_mainScene", &StateConfiguration::_mainScene)
      .Field("_loadingScreen", &StateConfiguration::_loadingScreen)
      .Field("_localSettings", &StateConfiguration::_localSettings)
      .Field("_data", &StateConfiguration::_data);
}

void StateConfiguration::SetData(std::string data) {
  if (data.empty()) return;
  _data = std::move(data);
  The<WrittenConfigurations>().ById[InstanceId()] = this;
}

}  // namespace Ombrel::ApplicationFramework
