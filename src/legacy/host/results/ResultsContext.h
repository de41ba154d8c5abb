#pragma once
#include "legacy/framework/ioc/Context.h"

namespace Ombrel::Keldra::Reading::Results {

// The results scene's own service. Nothing is asked of it.
class ResultsSceneService final : public Host::Object {};
using IResultsSceneService = ResultsSceneService;

// The container of the results scene: the legacy app's services, the screen, and what its audience is made of.
class ResultsContext final : public Ioc::Context {
  void OnSetupBindings() override;
};

}  // namespace Ombrel::Keldra::Reading::Results
