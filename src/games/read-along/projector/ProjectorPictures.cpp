#include "games/read-along/projector/ProjectorController.h"
#include "legacy/web/PromiseRelay.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm {

using Picture = ProjectorController::Picture;

IPromise<> ProjectorController::SetSprites(Shared<SpriteDictionary> spriteDictionary) {
  _spriteDictionary = std::move(spriteDictionary);
  return Promise<>::Resolved();
}

void ProjectorController::SetUpStoryMaterials() {
  SetNextMaterial(0)->Then(this, [this] {
    SetRotatorMaterial();
    SetNextDialogue(0);
  });
}

IPromise<Picture> ProjectorController::SetNextMaterial(int page) {
  _previousAssetBundleKey = _currentAssetBundleKey;
  int request = ++_pictureRequests;
  if (!_spriteDictionary->UseDynamicBundles || page >= std::ssize(_spriteDictionary->Entries())) {
    if (auto held = HeldPicture(page)) _nextMaterial = held;
    return Promise<Picture>::Resolved(_nextMaterial);
  }

  const bool isAhead =
      page == _pageAhead && (_pictureAhead->State() == PromiseState::Pending || _pictureAhead->Value());
  auto picture = isAhead ? _pictureAhead : LoadPictureOf(page);
  return PromiseRelay::Converted(this, picture, [this, request, page](const Picture& loaded) {
    if (request != _pictureRequests) return _nextMaterial;
    if (loaded) {
      _nextMaterial = loaded;
      _currentAssetBundleKey = _spriteDictionary->Entries()[page].BundleName;
    }
    FetchAhead(page + 1);
    return _nextMaterial;
  });
}

// Each page's picture comes while the one before is read.
void ProjectorController::FetchAhead(int page) {
  if (page >= std::ssize(_spriteDictionary->Entries())) return;
  _pageAhead = page;
  _pictureAhead = LoadPictureOf(page);
}

void ProjectorController::SetPimmGoodbyeImage() {
  ++_pictureRequests;
  _nextMaterial = _pimmGoodbyeImg;
}

IPromise<Picture> ProjectorController::SetNextDialogue(int page) {
  return PromiseRelay::Converted(this, PanelPicture(page), [this](const Picture& picture) {
    if (picture) _dialogueImg->SetSprite(picture);
    return _dialogueImg->Sprite();
  });
}

IPromise<Picture> ProjectorController::SetNextImageRenderer(int page) {
  return PanelPicture(page)->Then(this, [this](const Picture& picture) {
    if (picture) _imageNextRenderer->Sprite = picture;
  });
}

void ProjectorController::TurnStoryPage() {
  _animator->SetBool("Searching", false);
  _animator->SetTrigger("Next");
}

void ProjectorController::SetRotatorMaterial() {
  _imageRenderer->Sprite = _blurRenderer->Sprite = _imageNextRenderer->Sprite = _nextMaterial;
}

// Neighbouring pages may share a bundle.
void ProjectorController::UnloadPreviousMaterial() {
  if (!_previousAssetBundleKey.empty() && _previousAssetBundleKey != _currentAssetBundleKey)
    _gameAssetService->UnloadBundle(_previousAssetBundleKey);
}

Picture ProjectorController::HeldPicture(int page) const {
  return _spriteDictionary->TryGetValue(std::to_string(page)).value_or(nullptr);
}

IPromise<Picture> ProjectorController::PanelPicture(int page) {
  if (!_spriteDictionary->UseDynamicBundles) return Promise<Picture>::Resolved(HeldPicture(page));
  return LoadPicture(_spriteDictionary->PanelBundleName, _spriteDictionary->PanelBundleName);
}

IPromise<Picture> ProjectorController::LoadPictureOf(int page) {
  auto& entry = _spriteDictionary->Entries()[page];
  return LoadPicture(entry.BundleName, entry.AssetName);
}

IPromise<Picture> ProjectorController::LoadPicture(const std::string& bundleName, const std::string& atlasName) {
  auto firstOfAtlas = [atlasName](const Shared<AssetBundle>& bundle) {
    auto sprites = bundle->LoadAll<Sprite>(atlasName);
    if (sprites.empty()) throw KeyNotFoundException("its bundle does not have it");
    return sprites.front();
  };
  auto loaded = Make<Promise<Picture>>();
  PromiseRelay::Converted(this, _gameAssetService->GetAssetBundle(bundleName), firstOfAtlas)
      ->Then(this, [loaded](const Picture& picture) { loaded->Resolve(picture); })
      ->Catch(this, [loaded, atlasName](const Error& error) {
        Log::Warning("The story goes on without the picture {0}: {1}", atlasName, error.Message());
        loaded->Resolve(nullptr);
      });
  return loaded;
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm
