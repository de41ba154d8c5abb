#pragma once
#include "host/scene/Component.h"

namespace Ombrel::Keldra::Reading::CrashReporting {

// Put into a scene, it sends one message and one error, to show that reports arrive.
class ErrorReportingConfigTesting final : public Host::Component {
 protected:
  void OnCreated() override;
};

}  // namespace Ombrel::Keldra::Reading::CrashReporting
