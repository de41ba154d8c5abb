#include "word-layouts/word-family/views/WordFamilyWorkspaceView.h"

#include "host/tweens/Tweens.h"

namespace Ombrel::WordLayouts::Widgets::WordFamily {

using namespace Host;
using namespace Reading::TileService;
using Reading::Phonemes::PhonemeType;

constexpr float MergeStep = 0.005f;  // in a tile's own units: an eighth of an onset's width

Task<> WordFamilyCATileTrayView::AssignToTray(Place tile) {
  if (_trayIt >= _cATrays.size()) throw InvalidOperationException("The tray has no slot for another word");
  auto slot = _cATrays[_trayIt];
  tile->SetParent(slot);
  co_await Tweens::MoveLocal(tile, Vector3(0), 0.5s);
  ++_trayIt;
}

void WordFamilyWorkspaceView::Describe(Description<WordFamilyWorkspaceView>& d) {
  using Self = WordFamilyWorkspaceView;
  d.Field("_tileParents", &Self::_tileParents)
      .Field("_caTileTrayView", &Self::_caTileTrayView)
      .Field("_cAStartPosition", &Self::_cAStartPosition)
      .Field("_dropZone", &Self::_dropZone)
      .Field("_dropZoneImage", &Self::_dropZoneImage)
      .Field("_rimeTileParent", &Self::_rimeTileParent)
      .Field("_dropZoneColor", &Self::_dropZoneColor)
      .Field("_dropZoneHihglight", &Self::_dropZoneHighlight)
      .Field("_morphEffect", &Self::_morphEffect)
      .Field("BannerText", &Self::_bannerText)
      .Inject(&Self::_tileFactory);
}

PhonemeType WordFamilyWorkspaceView::ParseEnum(std::string_view letters) {
  for (auto phoneme : MembersOf<PhonemeType>())
    if (NameOf(phoneme) == letters) return phoneme;
  return PhonemeType::a;
}

void WordFamilyWorkspaceView::OnInit(const WordFamilyWorkspaceData& data) {
  if (data.WordFamilyTiles.size() % 2 == 1) {
    auto row = _tileParents.at(0)->Parent();
    float spacing = _tileParents.at(1)->LocalPosition().x - _tileParents.at(0)->LocalPosition().x;
    row->SetLocalPosition(row->LocalPosition() + Vector3(spacing / 2, 0, 0));
  }
  HighlightDropZone(false);
}

Place WordFamilyWorkspaceView::GetNextParentForTile() {
  if (_nextTileParent >= _tileParents.size())
    throw InvalidOperationException(Format("A word family has room for {0} words", _tileParents.size()));
  return _tileParents[_nextTileParent++];
}

Task<Place> WordFamilyWorkspaceView::CreateTileWithAnchor(std::string letters, TileMaterialColor tileMaterialColor,
                                                          TileSize tileSize, Place parent) {
  auto anchor = SceneObject::Create(letters, parent);
  auto data = Make<TileData>(letters, tileSize);
  data->TileMaterialColor = tileMaterialColor;
  data->PhonemeType = ParseEnum(letters);
  auto tile = co_await _tileFactory->CreateTile(data, anchor);
  tile->SceneObject()->SetLocalPosition(Vector3(0));
  co_return anchor;
}

void WordFamilyWorkspaceView::HighlightDropZone(bool isHighlighted) {
  _dropZoneImage->Color = isHighlighted ? _dropZoneHighlight : _dropZoneColor;
}

void WordFamilyWorkspaceView::ShowDropZoneAndRime(bool isShown) {
  _dropZone->SetActive(isShown);
  _rimeTileParent->SetActive(isShown);
}

Task<> WordFamilyWorkspaceView::TweenTileToLocation(Place tile, Vector3 location, Duration duration) {
  return Tweens::Move(tile, location, duration).With(Ease::Flash).Done();
}

Task<> WordFamilyWorkspaceView::TweenTileMerge(Place dragTile, Place rimeTile) {
  Vector3 step(MergeStep * rimeTile->Scale().x, 0, 0);
  TweenTileToLocation(dragTile, dragTile->Position() + step, 0.25s).Forget();
  return TweenTileToLocation(rimeTile, rimeTile->Position() - step, 0.25s);
}

Task<> WordFamilyWorkspaceView::MorphEffectActivation() {
  Log::Info("morph tile set active");
  _morphEffect->SetActive(true);
  co_await Delay(1s, Lifetime());
  _morphEffect->SetActive(false);
  Log::Info("end morph tile set inactive");
}

Task<> WordFamilyWorkspaceView::FadeInRimeBanner(std::string rime) {
  _bannerText->SetText("-" + rime);
  for (float alpha = 0; alpha <= 1; alpha += DeltaSeconds()) {
    _bannerText->SetColor(_bannerText->Color().WithAlpha(alpha));
    co_await NextFrame(Lifetime());
  }
}

}  // namespace Ombrel::WordLayouts::Widgets::WordFamily
