#pragma once
#include <array>
#include <string>
#include <vector>

#include "games/letter-tracing/painter/TraceTracker.h"
#include "host/animators/Animator.h"
#include "host/looks/TrailRenderer.h"
#include "host/physics/PolygonCollider2D.h"
#include "host/scene/Template.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

struct ListSceneObjects {
  std::vector<Place> List_GO;
};

struct ListTrackers {
  std::vector<Host::Ref<TraceTracker>> List_Trackers;
};

// What a letter or an animal's picture is made of: its template has the parts that are the same for all, and a maker
// (letters/FormMakers.h) adds the rest.
struct PainterParts {
  static constexpr int MaxStrokeCount = 4;
  using Paint = Host::Shared<Host::Material>;
  template <class T>
  using ForEachStroke = std::vector<Host::Ref<T>>;

  std::string Letter, LetterAnimal;  // both in small letters
  bool _isAnimal = false;
  bool _specialDotMechanic = false;  // its second stroke is a dot, which is tapped

  Place _baseOutlinedLetter, _solidWhiteLetter;
  Host::Shared<Host::Mesh> OutlineMesh, SolidMesh;  // their shapes, for particles
  Host::TemplateOf<Host::TrailRenderer> trailObjectTemplate;

  // The areas of a picture have only the first two.
  ForEachStroke<Host::SceneObject> _strokeObjects;
  ForEachStroke<Host::Renderer> _strokeRenderers;
  ForEachStroke<Host::SceneObject> _voxlingPositions, _trailStartPositions;
  ForEachStroke<TraceTracker> _starPositions;
  ForEachStroke<Host::PolygonCollider2D> _strokeColliders;  // the bands that the Voxling keeps to
  std::array<ListSceneObjects, MaxStrokeCount> _strokeGuideList, _strokePawList;
  std::array<ListTrackers, MaxStrokeCount> _strokeTrackerList;

  // The rest of one stroke, from where it turns back over itself. Without a band it keeps to that stroke's.
  Place _hiddenStrokeObject;
  Host::Ref<Host::Renderer> _hiddenStrokeRenderer;
  Host::Ref<Host::PolygonCollider2D> _hiddenStrokeCollider;

  // A stroke shows only under the trail while it is painted, and whole once it is locked.
  Paint _solidMaterial, _texturedMaterial;
  Paint _stencilRevealSolidMaterial, _stencilRevealTexturedMaterial;
  Paint _transformedSolidMaterial;  // the animal's colour
  Paint BackgroundMaterial;

  Place _animalTransform;  // a small letter in the shape of its animal
  Host::Ref<Host::Animator> _lowercaseAnimator;
  Place _heroAnimalObject;  // the coloured picture, come to life
  Host::Ref<Host::Animator> _heroAnimalAnimator;
  Host::Ref<Host::Collider> _animalCollider;

  // Where the canvas puts it. A scale of 0 means none.
  Host::Vector3 IntroOffset{0}, IntroScale{0};
  Host::Vector3 LetterOffset{0};
  Host::Vector3 LetterOffsetActivityComplete{0}, LetterScaleOffset{0};
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
