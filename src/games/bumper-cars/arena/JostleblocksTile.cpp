/*
 * Puts a letter and a material on the tile, and keeps its own shadow switched off.
 */
#include "games/bumper-cars/arena/JostleblocksTile.h"

#include "host/text/WorldLabel.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Jostleblocks {

void JostleblocksTile::Init() {
  Shadow->SetIsEnabled(false);
  Shadow->AutoOnEnableOnDisable = false;
}

void JostleblocksTile::Setup(const std::string& letter) {
  _letter = letter;
  Owner().GetBelow<WorldLabel>()->SetText(letter);
}

void JostleblocksTile::SetMaterial(Shared<Material> material) {
  auto meshes = TransformUtilities::GetChild(this, Data->SkinnedMeshParentPath);
  if (!meshes) return;
  // Children without a renderer are skipped. The others get the material in each of their slots,
  // so a mesh with three slots receives it three times.
  for (auto& mesh : meshes->Children())
    if (auto renderer = mesh->Get<Renderer>())
      renderer->SetMaterials(Renderer::Materials(renderer->SharedMaterials().size(), material));
}

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
