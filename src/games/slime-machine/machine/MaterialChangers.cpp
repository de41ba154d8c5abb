/*
 * Changes textures for night and for a level's slime, and scrolls the texture of one material. The
 * night texture goes onto shared materials, so whatever else uses them changes too. The scroller
 * keeps a reference to its material and moves that material's offset on each update while _bMove
 * is set.
 */
#include "games/slime-machine/machine/MaterialChangers.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine {

void SetSharedTexture(const Place& object, Shared<Texture> texture) {
  object->Get<Renderer>()->SharedMaterial()->MainMap().Texture = std::move(texture);
}

void MainMaterialChanger::Describe(Description<MainMaterialChanger>& d) {
  d.Field("DayTimeTextureMain", &MainMaterialChanger::DayTimeTextureMain)
      .Field("NightTimeTextureMain", &MainMaterialChanger::NightTimeTextureMain);
}

void MainMaterialChanger::MakeTexturesDark(const std::vector<Ref<Renderer>>& renderers) {
  for (auto& renderer : renderers) SetSharedTexture(renderer->Owner(), NightTimeTextureMain);
}

void SlimeMaterialChanger::Describe(Description<SlimeMaterialChanger>& d) {
  using Self = SlimeMaterialChanger;
  d.Field("PinkTexture", &Self::PinkTexture)
      .Field("CyanTexture", &Self::CyanTexture)
      .Field("GreenTexture", &Self::GreenTexture)
      .Field("PinkTextureSlimeBits", &Self::PinkTextureSlimeBits)
      .Field("CyanTextureSlimeBits", &Self::CyanTextureSlimeBits)
      .Field("GreenTextureSlimeBits", &Self::GreenTextureSlimeBits)
      .Field("MaterialsToChange", &Self::MaterialsToChange);
}

void SlimeMaterialChanger::Show(const Slime& slime) {
  // Uses Flow alone; the Bits and Effects of the same slime are not applied here.
  for (auto& material : MaterialsToChange) material->MainMap().Texture = slime.Flow;
}

void TEST_MaterialOffsetAnimator::Describe(Description<TEST_MaterialOffsetAnimator>& d) {
  using Self = TEST_MaterialOffsetAnimator;
  d.Field("_materialIndex", &Self::_materialIndex)
      .Field("_xMove", &Self::_xMove)
      .Field("_fXSpeed", &Self::_fXSpeed)
      .Field("_yMove", &Self::_yMove)
      .Field("_fYSpeed", &Self::_fYSpeed)
      .Field("_bMove", &Self::_bMove);
}

void TEST_MaterialOffsetAnimator::Init() {
  // Fetched once and then kept. A material set earlier through SetActiveMat stays, and
  // _materialIndex is then not used.
  if (!_materialRef) _materialRef = Owner().Get<Renderer>()->OwnMaterial(_materialIndex);
}

void TEST_MaterialOffsetAnimator::OnUpdate() {
  if (_bMove) MoveUVs(_xMove, _yMove);
}

void TEST_MaterialOffsetAnimator::MoveUVs(float xVal, float yVal) {
  Init();
  auto& map = _materialRef->MainMap();
  map.Offset += Vector2(_fXSpeed * xVal, _fYSpeed * yVal);
  // Wraps each axis by itself once it passes the scale: offset 2.5 with scale 2 becomes 0.5. An
  // axis whose scale is zero or less is left alone, which also keeps fmod from a zero divisor.
  for (int axis : {0, 1})
    if (map.Scale[axis] > 0 && map.Offset[axis] > map.Scale[axis])
      map.Offset[axis] = std::fmod(map.Offset[axis], map.Scale[axis]);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine
