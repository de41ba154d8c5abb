#pragma once
#include <string>
#include <vector>

#include "games/letter-tracing/painter/TraceTracker.h"
#include "host/animators/Animator.h"
#include "host/looks/TrailRenderer.h"
#include "host/physics/PolygonCollider2D.h"
#include "host/scene/Template.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// What a letter or an animal's picture is made of: its template has the parts that are the same for all, and a maker
// (letters/FormMakers.h) adds the rest.
struct PainterParts {
  using Paint = Host::Shared<Host::Material>;
  using Trackers = std::vector<Host::Ref<TraceTracker>>;
  using Guides = std::vector<Place>;
  template <class T>
  using ForEachStroke = std::vector<T>;

  std::string Letter, LetterAnimal;  // both in small letters
  bool IsAnimal = false;
  bool SpecialDotMechanic = false;  // its second stroke is a dot, which is tapped

  Place BaseOutlinedLetter, SolidWhiteLetter;
  Host::Shared<Host::Mesh> OutlineMesh, SolidMesh;  // their shapes, for particles
  Host::TemplateOf<Host::TrailRenderer> TrailObjectTemplate;

  // The areas of a picture have only the first two.
  ForEachStroke<Place> StrokeObjects;
  ForEachStroke<Host::Ref<Host::Renderer>> StrokeRenderers;
  ForEachStroke<Place> VoxlingPositions;
  ForEachStroke<Trackers> StrokeTrackers;                             // the last stands where the star will
  ForEachStroke<Host::Ref<Host::PolygonCollider2D>> StrokeColliders;  // the bands that the Voxling keeps to
  ForEachStroke<Guides> StrokeGuides, StrokePaws;

  // The rest of one stroke, from where it turns back over itself.
  Host::Ref<Host::Renderer> HiddenStrokeRenderer;
  Host::Ref<Host::PolygonCollider2D> HiddenStrokeCollider;

  // A stroke shows only under the trail while it is painted, and whole once it is locked.
  Paint SolidMaterial, TexturedMaterial;
  Paint StencilRevealSolidMaterial, StencilRevealTexturedMaterial;
  Paint TransformedSolidMaterial;  // the animal's coat
  Paint BackgroundMaterial;

  Place AnimalTransform;  // a small letter in the shape of its animal
  Host::Ref<Host::Animator> LowercaseAnimator;
  Place HeroAnimalObject;  // the coloured picture, come to life
  Host::Ref<Host::Animator> HeroAnimalAnimator;
  Host::Ref<Host::Collider> AnimalCollider;

  // Where the canvas puts it. A scale of 0 means none.
  Host::Vector3 IntroOffset{0}, IntroScale{0};
  Host::Vector3 LetterOffset{0};
  Host::Vector3 LetterOffsetActivityComplete{0}, LetterScaleOffset{0};
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
