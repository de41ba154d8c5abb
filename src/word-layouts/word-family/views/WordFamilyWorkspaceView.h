#pragma once

#include "host/looks/SpriteRenderer.h"
#include "host/text/Label.h"
#include "reading-kit/tiles/TileFactory.h"
#include "word-layouts/word-family/WordFamilyWorkspaceData.h"

namespace Ombrel::WordLayouts::Widgets::WordFamily {

using Place = Host::Ref<Host::SceneObject>;

// Where the words that have been built gather, each in the next slot.
class WordFamilyCATileTrayView final : public Host::Component {
 public:
  static void Describe(Host::Description<WordFamilyCATileTrayView>& d) {
    d.Field("_cATrays", &WordFamilyCATileTrayView::_cATrays);
  }

  Host::Task<> AssignToTray(Place tile);

 private:
  std::vector<Place> _cATrays;
  std::size_t _trayIt = 0;
};

// The places of the word-family builder, and what moves between them. A tile is as large as the scale of the place in
// which it is made.
class WordFamilyWorkspaceView final : public Host::Component {
 public:
  static void Describe(Host::Description<WordFamilyWorkspaceView>& d);
  static Reading::Phonemes::PhonemeType ParseEnum(std::string_view letters);  // `a` unless they name one exactly

  // The slots are listed from the middle outward, so the first few are centred, or half a slot off.
  void OnInit(const WordFamilyWorkspaceData& data);
  Place GetNextParentForTile();
  Host::Task<Place> CreateTileWithAnchor(std::string letters, Reading::TileService::TileMaterialColor tileMaterialColor,
                                         Reading::TileService::TileSize tileSize, Place parent);

  Host::Ref<WordFamilyCATileTrayView> CATileTray() const { return _caTileTrayView; }
  Place CAStartPosition() const { return _cAStartPosition; }
  Place DropZone() const { return _dropZone; }
  Place RimeTileParent() const { return _rimeTileParent; }

  void HighlightDropZone(bool isHighlighted);
  void ShowDropZoneAndRime(bool isShown);
  Host::Task<> TweenTileToLocation(Place tile, Host::Vector3 location, Host::Duration duration);
  Host::Task<> TweenTileMerge(Place dragTile, Place rimeTile);
  Host::Task<> MorphEffectActivation();
  Host::Task<> FadeInRimeBanner(std::string rime);

 private:
  Host::Injected<Reading::TileService::ITileFactory> _tileFactory;
  std::vector<Place> _tileParents;
  Host::Ref<WordFamilyCATileTrayView> _caTileTrayView;
  Place _cAStartPosition, _dropZone, _rimeTileParent, _morphEffect;
  Host::Ref<Host::SpriteRenderer> _dropZoneImage;
  Host::Color _dropZoneColor = Host::Color::White(), _dropZoneHighlight = Host::Color::White();
  Host::Ref<Host::Label> _bannerText;

  std::size_t _nextTileParent = 0;
};

}  // namespace Ombrel::WordLayouts::Widgets::WordFamily
