/*
 * Turns the pictures of a style into looks on tiles. Start readies the tiles and sets the clock to
 * zero; each Advance then paints the current picture, adds the time and moves on when the picture
 * is due. Painting maps each tile to a pixel, and that pixel's colour to a look.
 */
#include "legacy/game-kit/floor-lights/DiscoTileGroup.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Disco {

void DiscoTileController::UpdateLocalReferences() { _material = Owner().Get<Renderer>()->OwnMaterial(); }

void DiscoTileController::SetProperties(const Shared<Texture>& look) { _material->MapOf("_BaseMap").Texture = look; }

void DiscoParticleController::UpdateLocalReferences() { _particles = Owner().Get<ParticleEffect>(); }

void DiscoParticleController::SetProperties(const Shared<Texture>& look) {
  // Advance repaints in every step, so Play is called again for as long as the tile's pixel stays
  // white. Other looks don't stop the effect.
  if (look->Name() == "WhitePixel") _particles->Play();
}

void DiscoTileGroupView::Describe(Description<DiscoTileGroupView>& d) {
  d.Field("_tiles", &DiscoTileGroupView::_tiles)
      .Field("_referenceColors", &DiscoTileGroupView::_referenceColors)
      .Field("_looks", &DiscoTileGroupView::_looks);
}

void DiscoTileGroupView::PrepareTiles() {
  for (auto& tile : _tiles) tile->UpdateLocalReferences();
}

void DiscoTileGroupView::Recolor(const Texture& picture, int gridWidth, int gridHeight) {
  if (_looks.empty()) return;
  // Spare cells or spare tiles are left out. On a grid of 2 by 2, tile 2 takes pixel (0, 1). A
  // width of 0 gives a count of 0, so the division is never reached.
  int count = std::min<int>(gridWidth * gridHeight, _tiles.size());
  for (int i = 0; i < count; ++i) _tiles[i]->SetProperties(LookFor(picture.PixelAt(i % gridWidth, i / gridWidth)));
}

const Shared<Texture>& DiscoTileGroupView::LookFor(Color pixel) const {
  // Alpha is ignored, and colours are compared in their packed form.
  auto opaque = [](Color color) { return Bitmap::Pack(color.WithAlpha(1)); };
  for (std::size_t i = 0; i < std::min(_referenceColors.size(), _looks.size()); ++i)
    if (opaque(_referenceColors[i]) == opaque(pixel)) return _looks[i];
  return _looks.front();
}

Duration DiscoTileGroupController::Start(Shared<DiscoTileGroupStyle> style) {
  // Stays paused if the style has no pictures, so Advance never indexes an empty list. The style
  // must not be null.
  _isPaused = true;
  _style = std::move(style);
  _timeShown = {};
  _picture = _loop = 0;
  PrepareTiles();
  if (_style->FrameCount() < 1) {
    Log::Info("Number of Frames is less than 1, check that style is not wrong.");
    return 0s;
  }
  _isPaused = false;
  return _style->PlayTime();
}

void DiscoTileGroupController::Advance(Duration passed) {
  if (_isPaused) return;
  Recolor(*_style->TexturePattern[_picture].Texture, _style->GridWidth, _style->GridHeight);
  _timeShown += passed;
  // The slack lets a sum that falls just short through rounding count as complete, instead of
  // costing one more step.
  if (_timeShown < _style->Framerate - Frames::Slack) return;

  _timeShown = {};
  // With two loops, the first pass raises _loop to 1 and starts over, and the second raises it to
  // 2 and pauses. An endless style never touches the counter.
  if (_picture + 1 < _style->FrameCount())
    ++_picture;
  else if (_style->TotalLoops == DiscoTileGroupStyle::Forever || ++_loop < _style->TotalLoops)
    _picture = 0;
  else
    _isPaused = true;
}

}  // namespace Ombrel::Keldra::Reading::Disco
