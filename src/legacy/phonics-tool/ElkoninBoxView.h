/*
 * Ties the scene objects of the tool's template to fields that the controller can use. Injection
 * fills the fields by the paths given in Describe, so a renamed or moved object in the template
 * needs its path changed here as well. The homes of the choices are not listed by path but
 * gathered from the scene on first use.
 */
#pragma once
#include "host/physics/BoxCollider.h"
#include "host/scene/SceneObject.h"
#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/framework/mvc/View.h"

namespace Ombrel::Keldra::Reading::PhonicsAssessment {

// The places that the tool's template must have.
class ElkoninBoxView final : public BrambletMVC::Core::View<> {
 public:
  using Place = Host::Ref<Host::SceneObject>;

  static void Describe(Host::Description<ElkoninBoxView>& d) {
    using Self = ElkoninBoxView;
    // Spelled "Phonic", unlike the class names around it, and it has to match the object in the
    // template. The drop collider, for one, is looked up as
    // "PhonicAssessmentToolObjectTemplate/TileDropCollider".
    const std::string tool = "PhonicAssessmentToolObjectTemplate/";
    d.Bases<View>()
        .Mark(InjectReference(&Self::RootTransform))
        .Mark(InjectReference(&Self::TileDropCollider, tool + "TileDropCollider"))
        .Mark(InjectReference(&Self::TrayParent, tool + "ElkoninTrayArea"))
        .Mark(InjectReference(&Self::TrayTilePlacementTracker, tool + "ElkoninTrayArea/TilePlacementTracker"))
        .Mark(InjectReference(&Self::MergeTileParent, tool + "MergeTileParent"))
        .Mark(InjectReference(&Self::DiscardedTileParent, tool + "DiscardedTileParent"))
        .Mark(InjectReference(&Self::DraggableTilesRootParent, tool + "DraggableTileParents"))
        .Mark(InjectReference(&Self::SliderLeftLimit, tool + "SliderParent/SliderLeftLimit"))
        .Mark(InjectReference(&Self::SliderRightLimit, tool + "SliderParent/SliderRightLimit"))
        .Mark(InjectReference(&Self::SliderSceneObjectParent, tool + "SliderParent/SliderSceneObjectParent"))
        .Mark(InjectReference(&Self::SubmitButtonSceneObjectParent, tool + "SubmitButtonSceneObjectParent"));
  }

  // The homes of the choices: all that is active below their root before the first tile comes.
  const std::vector<Place>& DraggableTileParents() {
    // Gathered once and then kept. A first call after tiles have been put into their homes would
    // count those tiles as homes too.
    if (_draggableTileParents.empty()) {
      _draggableTileParents = DraggableTilesRootParent->Tree(Host::Inactive::Skipped);
      // The root comes first in its own tree and is no home, so it is dropped.
      _draggableTileParents.erase(_draggableTileParents.begin());
    }
    return _draggableTileParents;
  }

  Host::Ref<Host::BoxCollider> TileDropCollider;
  Place RootTransform, TrayParent, TrayTilePlacementTracker, MergeTileParent, DiscardedTileParent;
  Place DraggableTilesRootParent;  // tiles are carried at its depth
  Place SliderLeftLimit, SliderRightLimit, SliderSceneObjectParent, SubmitButtonSceneObjectParent;

 private:
  std::vector<Place> _draggableTileParents;
};

using IElkoninBoxView = ElkoninBoxView;

}  // namespace Ombrel::Keldra::Reading::PhonicsAssessment
