#pragma once
#include "app/states/LoadingScreen.h"
#include "host/scene/Template.h"

namespace Ombrel::ApplicationStateLoader::Loading {

// Makes loading screens from their templates and sees to it that there is one at most.
class LoadingScreenController final : public Host::Object {
 public:
  LoadingScreenController(Host::Ref<Host::SceneObject> loadingScreenParent,
                          Host::TemplateOf<LoadingScreen> defaultLoadingScreen);

  Host::Task<Host::Ref<LoadingScreen>> ShowLoadingScreen(Host::TemplateOf<LoadingScreen> loadingScreen);
  Host::Task<> DismissLoadingScreen(bool force);
  bool MonitorDismissal() const { return !_dismissing; }
  void Dispose() override;

 private:
  Host::Ref<Host::SceneObject> _loadingScreenParent;
  Host::Ref<LoadingScreen> _activeLoadingScreen;
  Host::TemplateOf<LoadingScreen> _defaultLoadingScreen;
  bool _dismissing = false;
};

}  // namespace Ombrel::ApplicationStateLoader::Loading
