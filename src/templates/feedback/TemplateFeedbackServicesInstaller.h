#pragma once
#include "templates/feedback/CAFeedbackService.h"
#include "templates/feedback/WAFeedbackService.h"

namespace Ombrel::Templates {

// Adds the feedback on wrong and right answers, and the bubble in which it teaches.
struct TemplateFeedbackServicesInstaller {
  static void InstallBindings(Host::Container& container) {
    container.Bind<WAFeedbackService>().As<IWAFeedbackService>().AtStart();
    container.Bind<CAFeedbackService>().As<ICAFeedbackService>().AtStart();
    container.Bind<WAFTimelineOverlayService>().AtStart();
  }
};

}  // namespace Ombrel::Templates
