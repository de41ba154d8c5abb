#pragma once
#include "presentation/timeline/rehydration/TimelineObjectTemplateRehydrator.h"
#include "templates/hierarchy/CameraLayers.h"
#include "templates/settings/RuntimeDataService.h"

namespace Ombrel::Templates {

// Teaches in a speech bubble over the round, with the timeline object that carries the labels of the current round
// and attempt ("round_0", "wa_2").
class WAFTimelineOverlayService final : public Host::Object {
 public:
  static void Describe(Host::Description<WAFTimelineOverlayService>& d);

  // Until the bubble has gone again, which it also does after a failure. The key only names the timeline in an error.
  Host::Task<> DisplayTimeline(std::string timelineAddressableKey);

  void Dispose() override { _lifetime.Cancel(); }

 private:
  Host::Task<> PlayInBubble(Host::Ref<Host::SceneObject> bubbleObject, Host::Ref<Host::SceneObject> timeline);
  Host::Task<> Remove(Host::Ref<Host::SceneObject> timeline);

  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::Injected<ITemplateCameraUtilitiesProvider> _templateCameraUtilitiesProvider;
  Host::Injected<AddressableLoadingFramework::Factories::SceneObjectFactory> _sceneObjectFactory;
  Host::Injected<IRuntimeDataService> _runtimeDataService;
  Host::Injected<TimelineImporter::Services::TimelineObjectTemplateRehydrator> _timelineObjectTemplateRehydrator;
  Host::CancelSource _lifetime;
};

}  // namespace Ombrel::Templates
