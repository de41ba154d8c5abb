#include "word-layouts/core/tiles/TileAnchorBase.h"

#include "host/physics/BoxCollider2D.h"
#include "host/ui/RectTransform.h"

namespace Ombrel::WordLayouts {
using namespace Host;
using Reading::TileService::TileData;

void TileAnchorBase::Describe(Description<TileAnchorBase>& d) {
  d.Requires<RectTransform, BoxCollider2D>().Inject(&TileAnchorBase::_tileFactory,
                                                    &TileAnchorBase::_templateCameraUtilitiesProvider,
                                                    &TileAnchorBase::_templatesAudioService);
}

Shared<TileData> TileAnchorBase::TileDataFor(const WordLayouts::TileTextData& text, TileMaterialColor color,
                                             float tileSizeMultiplier) {
  auto data = Make<TileData>(text.Text);
  data->TileMaterialColor = color;
  data->PhonemeType = text.EffectivePhoneme();
  data->Scale = Vector3(tileSizeMultiplier * 100);
  return data;
}

Task<> TileAnchorBase::Place(WordLayouts::TileTextData text, Shared<TileData> tileData, float tileSizeMultiplier) {
  _tileTextData = std::move(text);
  _tileColor = tileData->TileMaterialColor;
  auto tile = co_await _tileFactory->CreateTile(tileData, Owner());
  RemovePreviousTile();  // which stands there while the new one loads
  _instancedTile = tile;

  Vector2 size = TileSizing::UnscaledTileRectSize(tileData->TileSize, Rules().Widths) * tileSizeMultiplier;
  _templateCameraUtilitiesProvider->ConvertSceneObjectToCameraLayer(Rules().Layer, _instancedTile->SceneObject());
  _instancedTile->SceneObject()->SetLocalPosition({0, -size.y / 2, 0});
  FitTo(size);
  Owner().SetActive(true);
}

void TileAnchorBase::RemovePreviousTile() {
  auto tile = std::exchange(_instancedTile, nullptr);
  if (!tile) return;
  auto object = tile->SceneObject();
  object->SetActive(false);
  Rules().DestroysAtOnce ? object->DestroyNow() : object->Destroy();
}

void TileAnchorBase::FitTo(Vector2 size) {
  Owner().Get<RectTransform>()->SetSize(size);
  Owner().Get<BoxCollider2D>()->SetSize(size);
  auto parent = Owner().Parent();
  if (Rules().SizesParent && !parent->Get<IDropZone>()) parent->Get<RectTransform>()->SetSize(size);
}

void TileAnchorBase::Clear() {
  Owner().SetActive(false);
  if (auto tile = std::exchange(_instancedTile, nullptr)) tile->SceneObject()->Destroy();
  _tileTextData = {};
}

Task<> TileAnchorBase::SayAudio(CancelToken token) {
  return _templatesAudioService->PlayAudioUntilDone(_tileTextData.AudioAddressableKey, {},
                                                    Templates::MixerGroupNames::Characters, {}, std::move(token));
}

void ITileAnchor::Describe(Description<ITileAnchor>& d) {
  d.Bases<TileAnchorBase>().Inject(&ITileAnchor::_gameBlockEvent);
}

Task<> ITileAnchor::CreateTile(WordLayouts::TileTextData tileData, TileMaterialColor materialColor,
                               bool playAudioOnClick, float tileSizeMultiplier) {
  _gameBlockEvent->Register({this, &ITileAnchor::OnGameBlock});
  _playAudioOnClick = playAudioOnClick;
  return Place(tileData, TileDataFor(tileData, materialColor, tileSizeMultiplier), tileSizeMultiplier);
}

Task<> ITileAnchor::PlayAudioClip(TilesAnimationType tilesAnimationType, CancelToken token) {
  if (!HasAudio() || !InstancedTile() || token.IsCancelled()) return {};
  return WhenAll({SayAudio(token), InstancedTile()->PlayAnimation(tilesAnimationType)});
}

void ITileAnchor::OnDestroyed() {
  if (_gameBlockEvent) _gameBlockEvent->DeRegister({this, &ITileAnchor::OnGameBlock});
}

}  // namespace Ombrel::WordLayouts
