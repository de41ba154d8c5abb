/*
 * Gives the cuckoo a body colour by putting textures on its materials. SetupUpCuckoo asks for the
 * textures and gathers the materials; once the textures have come, each AssignNewColor takes the
 * next one from a shuffled list.
 */
#include "games/winter-word-house/world/Cuckoo.h"

#include "games/winter-word-house/data/QuillfinchConstants.h"
#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

void CuckooData::Describe(Description<CuckooData>& d) {
  d.Field("_textureVariationList", &CuckooData::TextureVariationList);
}

void CuckooView::Describe(Description<CuckooView>& d) {
  d.Bases<View>()
      .Mark(InjectReference(&CuckooView::RootObject))
      .Mark(InjectReference(&CuckooView::Collider))
      .Mark(InjectReference(&CuckooView::CuckooAnimator, "Cuckoo"))
      .Mark(InjectReference(&CuckooView::CuckooArmSceneObject, "Cuckoo/CkoArm_Master"))
      .Mark(InjectReference(&CuckooView::TalonsTileAttach,
                            "Cuckoo/Cuckoo_Master/Cuckoo_Base_grp/Cuckoo_Ctrl_Base/Cuckoo_Base_ROT_grp/"
                            "Cuckoo_Ctrl_Base_ROT/Locator_Repos_grp/Locator_TallonsTile"));
}

void CuckooController::Describe(Description<CuckooController>& d) {
  d.Bases<Controller>().Mark(Injects<&CuckooController::_pieces>());
}

void CuckooController::SetupUpCuckoo() {
  _pieces->Load<CuckooData>(QuillfinchConstants::CuckooData, {this, &CuckooController::OnColorsLoaded});
  // Materials are added to the list, not replaced, so this is meant to run once for a view. It
  // needs the renderers that the view collects in OnReady.
  for (auto& renderer : View()->CuckooMeshRenderers) _cuckooMaterials.push_back(renderer->OwnMaterial());
}

void CuckooController::OnColorsLoaded(const Shared<CuckooData>& data) {
  // Shuffles a copy, which leaves the order in the loaded asset as it was.
  _cuckooColorTextures = data->TextureVariationList;
  CollectionUtilities::Shuffle(_cuckooColorTextures);
}

void CuckooController::AssignNewColor() {
  if (_cuckooColorTextures.empty()) return;
  for (auto& material : _cuckooMaterials) material->MainMap().Texture = _cuckooColorTextures[_currentColorTextureIndex];
  // Starts over after the last texture, so no colour returns before all have been used: with
  // three, the indices run 0, 1, 2, 0.
  _currentColorTextureIndex = (_currentColorTextureIndex + 1) % _cuckooColorTextures.size();
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
