#pragma once
#include <optional>
#include <string>

#include "app/asset-loader/AddressableLoader.h"
#include "app/content/CatalogLoader.h"
#include "host/looks/MeshRenderer.h"
#include "host/text/Label.h"
#include "reading-kit/manipulatives/IManipulativeObject.h"

namespace Ombrel::Shell {

// One activity on the hub: shows the art from the activity's own catalogue on a game or on a book, and reports
// taps. Until it has art it looks as the scene has it.
class HubBox final : public Host::Component {
 public:
  static void Describe(Host::Description<HubBox>& d);

  const std::string& Cid() const { return _cid; }
  void SetCid(std::string cid);

  void SetManipulative(Host::Ref<Reading::Manipulatives::IManipulativeObject> manipulative);
  void AddListener(Host::Callback<Host::Ref<HubBox>> callback) { _callback = std::move(callback); }  // the only one
  bool Interactable() const { return _manipulative->Interactable(); }
  void SetInteractable(bool interactable) { _manipulative->SetInteractable(interactable); }

  // Makes it interactable too. The catalogue comes from the web only, and stays loaded while the box lives.
  Host::Task<> LoadAndSetBoxArt();
  void SetBoxArt(Host::Shared<Host::Texture> texture);

  std::string AddressableKey, CatalogUrl, BoxType;

 private:
  void OnStart() override { _cidDebugText->Owner().SetActive(false); }
  void OnDestroyed() override;
  void OnManipulativeClick(Host::Ref<Host::SceneObject> clicked);
  Host::Task<> LoadBoxArt();
  void UnloadCatalog();

  Host::Ref<Host::MeshRenderer> _gameBoxMesh, _bookBoxMesh;
  Host::Ref<Host::SceneObject> _gameCase, _videoCase;  // the two frames of the game mesh
  Host::Ref<Host::Label> _cidDebugText;

  Host::Injected<ApplicationContentLoading::CatalogLoader> _catalogLoader;
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;

  std::string _cid;
  std::optional<std::string> _loadedCatalog;
  Host::Ref<Reading::Manipulatives::IManipulativeObject> _manipulative;
  Host::Callback<Host::Ref<HubBox>> _callback;
};

}  // namespace Ombrel::Shell
