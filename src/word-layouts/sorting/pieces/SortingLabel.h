#pragma once

#include "app/asset-loader/AddressableLoader.h"
#include "host/looks/Renderer.h"
#include "host/text/Lettering.h"
#include "presentation/themes/ThemeService.h"
#include "reading-kit/manipulatives/IManipulativeRegistrationService.h"
#include "reading-kit/voxlings/VoxlingFactory.h"
#include "templates/hierarchy/CameraLayers.h"
#include "word-layouts/sorting/pieces/SortingDraggable.h"

namespace Ombrel::WordLayouts::Widgets::Sorting {

enum class SortingDropzoneType { Voxling, Image };

// What tells the child what belongs in a bin: a Voxling or a picture, which speaks when it is tapped, and a text that
// is shown as a hint. It stands on the column's attach point.
class SortingLabel final : public Host::Component {
 public:
  static void Describe(Host::Description<SortingLabel>& d);

  // A line for each piece between "-", "," and "<br>", without the word "short".
  static std::string LinesOf(const std::string& label, bool labelLeadingDash);

  // The back panel may be missing.
  Host::Task<> Setup(SortingDropzoneData data, SortingDropzoneType type, Host::Ref<Host::SceneObject> backPanel,
                     bool labelLeadingDash, Host::Shared<Templates::RoundVoice> voice);
  void SetInteractable(bool isInteractable);

  void ShowLabel(bool show);  // the text
  void LabelHighlight(bool on);
  void Act(Reading::VoxlingService::VoxlingAction action);  // if it is a Voxling

  // The next one cuts it short. Cut short, it stays lit.
  Host::Task<> PlayLabelSound(Host::CancelToken token = {});

 private:
  using Place = Host::Ref<Host::SceneObject>;

  Host::Task<> SetupVoxling(Place attachPoint);
  Host::Task<> SetupPicture(Place attachPoint);
  Host::Task<Host::Shared<Host::Material>> LoadMaterialForImage(std::string key);
  void MakeTapTarget(Place object);
  void OnTapped(Place) { PlayLabelSound().Forget(); }
  void OnPointedAt(Place);
  void LightUp(bool on);

  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::Injected<ThemeService::ThemeService> _themeService;
  Host::Injected<Reading::VoxlingService::IVoxlingFactory> _voxlingFactory;
  Host::Injected<Reading::Manipulatives::IManipulativeRegistrationService> _manipulativeRegistrationService;
  Host::Injected<Templates::ITemplateCameraUtilitiesProvider> _cameraUtilitiesProvider;
  Host::Injected<Templates::IRuntimeDataService> _runtimeDataService;

  SortingDropzoneData _data;
  Host::Shared<Templates::RoundVoice> _voice;
  Place _backPanel;
  Host::Ref<Host::Lettering> _text;
  Host::Ref<Reading::VoxlingService::Voxling3d> _voxling;
  Host::Ref<Host::Renderer> _plane;
  Host::Shared<Host::Material> _normalMaterial, _highlightMaterial;
  Host::Ref<Reading::Manipulatives::IManipulativeObject> _tapTarget;
  Host::CancelSource _labelSound;
};

}  // namespace Ombrel::WordLayouts::Widgets::Sorting
