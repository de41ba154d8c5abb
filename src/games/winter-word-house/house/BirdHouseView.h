/*
 * Collects references to the objects, animators and effects of a bird house, for the controller to
 * move, switch and play. Single parts are filled in from the paths given in Describe, while the
 * anchor lists carry their own path and are searched for in OnReady. Until both have happened the
 * members aren't ready for use.
 */
#pragma once
#include "games/winter-word-house/world/Anchors.h"
#include "host/animators/Animator.h"
#include "host/particles/ParticleEffect.h"
#include "legacy/framework/mvc/View.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// The parts of a bird house, and the places where tiles stand, come in and go out. It serves each house in turn.
struct BirdHouseView final : BrambletMVC::Core::View<> {
  static void Describe(Host::Description<BirdHouseView>& d);
  void OnReady() override;

  Host::Ref<Host::SceneObject> RootObject, GroundObject, ElkoninBoxParent, TileDragZParent;
  Host::Ref<Host::SceneObject> ChickadeeSpawnLocation, CuckooSpawnLocation;
  Host::Ref<Host::Animator> BirdHouseAnimator;
  Host::Ref<Host::ParticleEffect> TileMorphVfx;

  Host::Ref<Host::SceneObject> PendulumObject, PendulumHelpingHandPos;

  Host::Ref<Host::SceneObject> SubmitButtonColliderObject, SubmitButtonHelpingHandPos;
  // Exactly one of these two is shown after a toggle: the on object while submitting is enabled,
  // the off object otherwise.
  Host::Ref<Host::SceneObject> SubmitButtonOnObject, SubmitButtonOffObject;
  Host::Ref<Host::Renderer> SubmitButtonOnGeo, SubmitButtonOffGeo;
  Host::Ref<Host::ParticleEffect> SubmitButtonOnGlowEffect;

  Host::Ref<Host::Animator> SliderAnimator;  // its object is the slider
  // Their world x bounds the slider's travel, and the left one is also where it returns to.
  Host::Ref<Host::SceneObject> SliderLeftExtremePos, SliderRightExtremePos;

  // A helper that turns local tray positions into world ones; where it is left afterwards has no
  // meaning.
  Host::Ref<Host::SceneObject> IsolationTrayTileEntryPositionTracker;
  AnchorList DraggableTileParentTransforms{"DraggableTilesStartingLocations/FiveTileSetup"};
  AnchorList UnusedTileExitOutroParentTransforms{"UnusedTileOutroExitLocations/FiveTileSetup"};
  AnchorList DraggableBossTileParentTransforms{"BossTilesStartingLocations"};
  // Start, middle and end are matched by index: slot 0 in each list belongs to the same tile.
  AnchorList DraggableIsolationTrayTileEntryStartTransforms{"IsolationTileLocations/Start"};
  AnchorList DraggableIsolationTrayTileEntryMiddleTransforms{"IsolationTileLocations/Middle"};
  AnchorList DraggableIsolationTrayTileEntryEndTransforms{"IsolationTileLocations/End"};
};

using IBirdHouseView = BirdHouseView;

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
