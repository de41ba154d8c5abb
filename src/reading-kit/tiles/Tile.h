/*
 * Defines the block itself and ties tile colours to their materials. Size, colour and phoneme are
 * read straight from the shared record, while the text comes from the front label, so Init has to
 * come before them. Outline, gleam and glow are held by no flag here: they are asked of the
 * renderer and set on it through a BodyEffects made for the call. The outer line belongs to a
 * separate outliner.
 */
#pragma once
#include "app/util/VisualOutliner.h"
#include "host/text/WorldLabel.h"
#include "reading-kit/pieces/BodyEffects.h"
#include "reading-kit/pieces/ColorMaterials.h"
#include "reading-kit/tiles/TileData.h"
#include "reading-kit/tiles/TileExceptions.h"
#include "reading-kit/tiles/TilesAnimationSettings.h"

namespace Ombrel::Reading::TileService {

// Binds the general colour list to tile colours and to two exception types, so an empty list and
// an entry without a material can be told apart when caught.
struct TileColorMaterialsAsset final
    : Pieces::ColorMaterials<TileMaterialColor, TileServiceEmptyColorMaterialsListException,
                             TileServiceNullMaterialException> {
  static void Describe(Host::Description<TileColorMaterialsAsset>& d) { d.Bases<ColorMaterials>(); }
};

// A coloured block that shows a letter, a letter team or a word, and mouths its sound while it is tapped,
// dragged or read. It has a back, for when it is flipped. `TileFactory` makes it.
class Tile final : public Pieces::AnimatedPiece<TilesAnimationType> {
 public:
  static void Describe(Host::Description<Tile>& d);
  // The table is a static map in another source file, so no tile may be constructed while statics
  // are still being initialised.
  Tile() : AnimatedPiece(TilesAnimationSettings::TileAnimationData) {}

  void Init(Host::Shared<TileData> tileData);

  const std::string& Text() const { return _frontText->Text(); }
  void SetText(std::string text);
  // The size is const in the record, so it does not follow a longer text set later.
  TileSize Size() const { return _tileData->TileSize; }
  Phonemes::PhonemeType CurrentPhoneme() const { return _tileData->PhonemeType; }
  TileMaterialColor Color() const { return _tileData->TileMaterialColor; }
  void SetColor(TileMaterialColor color);  // another colour comes without outline, gleam and glow
  // The gleam is adjusted to the scale as well: the tests expect a factor of 5 at scale 2, 12 at
  // scale 0 and 0.5 at scale 20.
  void SetScaleRoot(Host::Vector3 newScale, Host::Duration duration);

  Host::Ref<Host::WorldLabel> TextRenderer() const { return _frontText; }
  Host::Ref<Host::WorldLabel> BackTextRenderer() const { return _backText; }
  Host::Ref<Host::SceneObject> BackAttachPoint() const { return _backTransformAttachPoint; }

  bool OuterLineActive() const { return _visualOutliner->IsShowing(); }  // around the whole tile
  bool OutlineActive() const { return Effects().IsOutlined(); }          // on its face
  bool GleamActive() const { return Effects().IsGleaming(); }
  bool GlowActive() const { return Effects().IsGlowing(); }
  void SetOuterLineActive(bool isActive) { isActive ? _visualOutliner->Show() : _visualOutliner->Hide(); }
  void SetOutlineActive(bool isActive) { Effects().SetOutlined(isActive); }
  void SetGleamActive(bool isActive) { Effects().SetGleaming(isActive); }
  void SetGlowActive(bool isActive) { Effects().SetGlowing(isActive); }

 private:
  void OnAnimationStarted(TilesAnimationType type) override;
  void OnAnimationCleared(TilesAnimationType type) override;
  bool PhonemeActiveForAnimation(TilesAnimationType type);
  void SetupPhoneme(TilesAnimationType type);
  void ClearPhoneme(TilesAnimationType type);
  void SetupShaderEffects(TilesAnimationType type);
  void ClearShaderEffects(TilesAnimationType type);
  void SetTileColor();
  void Wear(Host::Shared<Host::Material> face, Host::Shared<Host::Material> back);
  // Made anew for each call from the renderer, which must be set by then. It is const because the
  // tile itself does not change, though the setters above alter the renderer's look through it.
  Pieces::BodyEffects Effects() const { return Pieces::BodyEffects(*_renderer); }

  // TilesTest fills this field from JSON by its name, so a rename has to be made there too.
  Host::Shared<TileColorMaterialsAsset> _tileColorMaterials;
  Host::Shared<Host::Material> _tokenMaterialFront, _tokenMaterialBack;
  Host::Ref<Host::Renderer> _renderer;
  Host::Ref<Host::WorldLabel> _frontText, _backText;
  Host::Ref<Host::SceneObject> _backTransformAttachPoint;
  Host::Ref<Keldra::KeldraCustomShaders::VisualOutliner> _visualOutliner;

  Host::Shared<TileData> _tileData;
  float _blendValue = 0;
};

using ITile = Tile;

}  // namespace Ombrel::Reading::TileService
