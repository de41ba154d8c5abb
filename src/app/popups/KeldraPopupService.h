#pragma once

#include <vector>

#include "app/activity-events/ActivityEvents.h"
#include "app/asset-loader/AddressableLoader.h"
#include "app/asset-loader/SceneObjectFactory.h"
#include "app/audio/AudioService.h"
#include "app/popups/IKeldraPopupService.h"
#include "app/popups/PopupHandle.h"
#include "app/popups/PopupOverlayBase.h"
#include "host/Host.h"

namespace Ombrel::Shell {

// The keys of the popups' templates, and their layer.
struct KeldraPopupServiceConstants {
  static constexpr auto PopupOverlayBaseAddressableKey = "KeldraPopup_PopupOverlayBase";
  static constexpr auto GenericPopupAddressableKey = "KeldraPopup_GenericPopup";
  static constexpr auto PopupLayer = "Popup";
};

// The overlay's template could not be had.
struct KeldraPopupServiceNullObjectTemplateException : Host::Exception {
  explicit KeldraPopupServiceNullObjectTemplateException(const std::string& key, Host::Error cause = {});
};

// Keeps the open popups on a stack, on an overlay that outlives every scene. Only the top one is seen and heard.
class KeldraPopupService final : public Host::Object, public virtual IKeldraPopupService {
 public:
  static void Describe(Host::Description<KeldraPopupService>& d);

  Host::Task<> Initialize() override;
  Host::Task<Host::Shared<IPopupHandle>> ShowGenericPopup(Host::Shared<GenericPopupConfigData> configData) override;
  bool IsAnyPopupOpen() const override { return !_popupHandleStack.empty(); }
  bool IsPopupOpen(const Host::Shared<IPopupHandle>& popupHandleToCheck) const override;
  void CloseAllPopups() override;

 private:
  Host::Task<> CreateOverlay();
  Host::Shared<IPopupHandle> Push(Host::Ref<IPopup> popup);
  void CloseAction(Host::Ref<IPopup> popup);
  void SetCovering(bool isCovering);

  Host::Injected<AddressableLoadingFramework::Factories::SceneObjectFactory> _sceneObjectFactory;
  Host::Injected<AudioService::AudioService> _audioService;
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::Injected<ActivityFramework::ActivityEvents> _activityEvents;

  Host::Ref<PopupOverlayBase> _instantiatedBaseOverlay;
  Host::Shared<Host::Template> _cachedGenericObjectTemplateForInstantiation;
  Host::Shared<AudioService::SoundConfig> _clickSfxSoundConfig;
  std::vector<Host::Shared<PopupHandle>> _popupHandleStack;  // the top one last
  Host::CancelSource _openings;                              // of those that are being filled
};

}  // namespace Ombrel::Shell
