#include "shell/hub/HubBox.h"

#include "host/core/Log.h"
#include "shell/activity-loading/ContentRoot.h"

namespace Ombrel::Shell {

using namespace Host;
using ActivityRemoteLoader::Loader::ContentRoot;

constexpr auto BoxArtProperty = "_BaseMap";

void HubBox::Describe(Description<HubBox>& d) {
  d.Field("_gameBoxMesh", &HubBox::_gameBoxMesh)
      .Field("_bookBoxMesh", &HubBox::_bookBoxMesh)
      .Field("_gameCase", &HubBox::_gameCase)
      .Field("_videoCase", &HubBox::_videoCase)
      .Field("_cidDebugText", &HubBox::_cidDebugText)
      .Inject(&HubBox::_catalogLoader, &HubBox::_addressableLoader);
}

void HubBox::SetCid(std::string cid) {
  _cid = std::move(cid);
  _cidDebugText->SetText(_cid);
}

void HubBox::SetManipulative(Ref<Reading::Manipulatives::IManipulativeObject> manipulative) {
  _manipulative = std::move(manipulative);
  _manipulative->AddClickListener({this, &HubBox::OnManipulativeClick});
}

void HubBox::OnManipulativeClick(Ref<SceneObject>) {
  if (_callback) _callback(this);
}

Task<> HubBox::LoadAndSetBoxArt() {
  Error error = co_await LoadBoxArt().Outcome();
  _lifetime.Token().ThrowIfCancelled();
  if (!error) co_return;
  Log::Error(error.Text());
  throw Exception(Format("Could not load addressable {0} from catalog {1}", AddressableKey, CatalogUrl));
}

Task<> HubBox::LoadBoxArt() {
  auto address = The<ContentRoot>().WebAddressOf(CatalogUrl);
  co_await _catalogLoader->LoadCatalog(address);
  _loadedCatalog = address;
  if (_lifetime.IsCancelled()) co_return UnloadCatalog();
  SetBoxArt(co_await WaitFor(_addressableLoader->LoadAssetAsync<Texture>(AddressableKey), _lifetime));
  SetInteractable(true);
}

void HubBox::SetBoxArt(Shared<Texture> texture) {
  bool isVideo = BoxType == "video", isBook = BoxType.find("book") != std::string::npos;
  if (BoxType != "game" && !isVideo && !isBook)
    Log::Warning("Unknown box type for CID {0} - defaulting to game box mesh.", _cid);

  (isBook ? _bookBoxMesh : _gameBoxMesh)->OwnMaterial()->MapOf(BoxArtProperty).Texture = std::move(texture);
  _bookBoxMesh->Owner().SetActive(isBook);
  _gameBoxMesh->Owner().SetActive(!isBook);
  _videoCase->SetActive(isVideo);
  _gameCase->SetActive(!isVideo);
}

void HubBox::OnDestroyed() {
  if (_manipulative) _manipulative->RemoveClickListener({this, &HubBox::OnManipulativeClick});
  UnloadCatalog();
}

// Only if its own load has succeeded: else it would take the catalogue from the activity that has just started.
void HubBox::UnloadCatalog() {
  if (auto address = std::exchange(_loadedCatalog, std::nullopt)) _catalogLoader->UnloadCatalog(*address).Forget();
}

}  // namespace Ombrel::Shell
