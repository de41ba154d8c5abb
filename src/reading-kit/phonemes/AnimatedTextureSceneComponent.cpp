/*
 * Turns the local scale of a proxy into a texture offset and a choice of sheet, on each update
 * that isn't paused. For every entry that is to be updated, the scale is first filtered and
 * rounded, then divided by the grid of the sheet, and written to the material only if the result
 * changed. The entry itself keeps the values from one frame to the next.
 */
#include "reading-kit/phonemes/AnimatedTextureSceneComponent.h"

#include <cmath>

namespace Ombrel::Reading::Phonemes {

using namespace Host;
using Animated = AnimatedTextureSceneComponent;

static constexpr float SmallestJump = 0.2f;

// Each axis is taken over only if it moved less than 0.2 since the last frame. From 0 to 2 the old
// value stays; if the next frame reads 2.1, it becomes 2.
static void ProcessFrameValue(Animated::MeshInfo& info) {
  auto scale = info.Change->LocalScale();
  for (int axis : {0, 1, 2})
    if (std::abs(scale[axis] - info.PreviousFrameValue[axis]) < SmallestJump)
      info.ProcessedValue[axis] = std::nearbyint(scale[axis]);
  info.PreviousFrameValue = scale;
}

void Animated::MeshInfo::Describe(Description<MeshInfo>& d) {
  d.Field("Name", &MeshInfo::Name)
      .Field("DoUpdate", &MeshInfo::DoUpdate)
      .Field("Change", &MeshInfo::Change)
      .Field("Layout", &MeshInfo::Layout)
      .Field("Renderer", &MeshInfo::Renderer)
      .Field("SpriteRows", &MeshInfo::SpriteRows)
      .Field("SpriteColumns", &MeshInfo::SpriteColumns)
      .Field("Offset", &MeshInfo::Offset)
      .Field("TexturePropertyName", &MeshInfo::TexturePropertyName)
      .Field("previousFrameValue", &MeshInfo::PreviousFrameValue)
      .Field("processedValue", &MeshInfo::ProcessedValue);
}

void Animated::Describe(Description<Animated>& d) {
  d.Field("_info", &Animated::_info)
      .Formerly("Info")
      .Field("_textureSheets", &Animated::_textureSheets)
      .Formerly("TextureSheets")
      .Field("_isPaused", &Animated::_isPaused);
}

void Animated::OnUpdate() {
  if (_isPaused) return;
  for (auto& info : _info)
    if (info.DoUpdate) AnimateTexture(info);
}

void Animated::AnimateTexture(MeshInfo& info) const {
  ProcessFrameValue(info);
  // Counts below 1 are taken as 1, which avoids a division by zero. With 4 columns and 2 rows, (2,
  // 1, 1) becomes (0.5, 0.5, 1).
  auto offset = info.ProcessedValue / Vector3(std::max(info.SpriteColumns, 1), std::max(info.SpriteRows, 1), 1);
  if (glm::distance(offset, info.Offset) < 1e-5f) return;

  info.Renderer->OwnMaterial()->MapOf(info.TexturePropertyName).Offset = Vector2(offset);
  if (offset.z != info.Offset.z) SwapMaterial(*info.Renderer, offset.z);
  info.Offset = offset;
}

void Animated::SwapMaterial(Renderer& renderer, float sheet) const {
  // Sheets count from 1, so 0 or a number past the last keeps the current material.
  if (sheet >= 1 && sheet <= _textureSheets.size()) renderer.SetMaterial(_textureSheets[static_cast<int>(sheet) - 1]);
}

}  // namespace Ombrel::Reading::Phonemes
