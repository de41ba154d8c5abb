/*
 * Ties the canvas's fields to the names that the template gives them, and plays the particle
 * bursts at a letter. The burst methods share PutBeside and start an effect only after it has its
 * place and, where needed, its meshes. Two of them are told which letter to use, and the other two
 * rely on UppercasePainter and AnimalPainter, which Describe doesn't bind and which must be set
 * before.
 */
#include "games/letter-tracing/canvas/CanvasParts.h"

#include "games/letter-tracing/painter/PointerPainter.h"
#include "games/letter-tracing/painter/VoxlingMover.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

void CanvasParts::Describe(Description<CanvasParts>& d) {
  using Self = CanvasParts;
  // Each string has to match the template exactly, and some begin with an underscore while others
  // don't. A member can be renamed freely as long as its string stays the same.
  d.Field("_mainCamera", &Self::MainCamera)
      .Field("_bgRenderer", &Self::BgRenderer)
      .Field("Fader", &Self::Fader)
      .Field("UppercaseFader", &Self::UppercaseFader)
      .Field("LowercaseFader", &Self::LowercaseFader)
      .Field("AnimalFader", &Self::AnimalFader)
      .Field("_lowercaseAttach", &Self::LowercaseAttach)
      .Field("_animalCanvas", &Self::AnimalCanvas)
      .Field("_pinkVoxling", &Self::PinkVoxling)
      .Field("_greenVoxling", &Self::GreenVoxling)
      .Field("_blueVoxling", &Self::BlueVoxling)
      .Field("_orangeVoxling", &Self::OrangeVoxling)
      .Field("_introAnimator", &Self::IntroAnimator)
      .Field("LeftIntroAttach", &Self::LeftIntroAttach)
      .Field("RightIntroAttach", &Self::RightIntroAttach)
      .Field("_voxling1Attach", &Self::Voxling1Attach)
      .Field("_voxling2Attach", &Self::Voxling2Attach)
      .Field("_centerUpperAttachPoint", &Self::CenterUpperAttachPoint)
      .Field("_centerLowerAttachPoint", &Self::CenterLowerAttachPoint)
      .Field("_voxlingMover", &Self::VoxlingMover)
      .Field("_starEndpoint", &Self::StarEndpoint)
      .Field("_starMesh", &Self::StarMesh)
      .Field("_starAnimator", &Self::StarAnimator)
      .Field("_arrowGO", &Self::ArrowGO)
      .Field("_helpingHandRef", &Self::HelpingHandRef)
      .Field("_starIdleParticle", &Self::StarIdleParticle)
      .Field("_traceCompleteParticle", &Self::TraceCompleteParticle)
      .Field("LetterCompletePS", &Self::LetterCompletePS)
      .Field("FillParticle", &Self::FillParticle)
      .Field("OutlineParticle", &Self::OutlineParticle)
      .Field("LetterAppearParticle", &Self::LetterAppearParticle)
      .Field("LetterAppearFill", &Self::LetterAppearFill)
      .Field("LetterAppearOutline", &Self::LetterAppearOutline)
      .Field("_leftAttachPoint", &Self::LeftAttachPoint)
      .Field("AnimalAutofiller", &Self::AnimalAutofiller)
      .Field("UppercaseReactAnimator", &Self::UppercaseReactAnimator)
      .Field("ColorToPatternParticle", &Self::ColorToPatternParticle)
      .Field("HeroRevealParticle", &Self::HeroRevealParticle)
      .Field("_leftCompleteAttachPoint", &Self::LeftCompleteAttachPoint)
      .Field("_centeredCompleteAttachPoint", &Self::CenteredCompleteAttachPoint)
      .Field("_rightCompleteAttachPoint", &Self::RightCompleteAttachPoint)
      .Field("LeftOutroAttach", &Self::LeftOutroAttach)
      .Field("RightOutroAttach", &Self::RightOutroAttach)
      .Field("MainOutroAnimator", &Self::MainOutroAnimator)
      .Field("UppercaseOutroAnimator", &Self::UppercaseOutroAnimator)
      .Field("LowercaseOutroAnimator", &Self::LowercaseOutroAnimator);
}

// Makes the effect a sibling of the painter, so that the painter's local position can be copied as
// it is: a letter at (2, 1, 0) gets its effect at (2, 1, 0) under the same parent. Keep decides
// what becomes of the rest of the effect's pose, as the position is overwritten in either case.
static void PutBeside(const PointerPainter& painter, ParticleEffect& effect, Keep keep = Keep::LocalPose) {
  effect.Owner().SetParent(painter.Owner().Parent(), keep);
  effect.Owner().SetLocalPosition(painter.Owner().LocalPosition());
}

void CanvasParts::PlayLetterAppearParticles(const PointerPainter& letter) {
  auto scale = letter.Owner().LocalScale();
  PutBeside(letter, *LetterAppearParticle);
  // A zero scale would make the burst vanish, so it counts as 1; a scale of 0.5 is copied
  // unchanged.
  LetterAppearParticle->Owner().SetLocalScale(scale == Vector3(0) ? Vector3(1) : scale);
  // The solid mesh serves both as the source of the particles and as the fill, while the outline
  // has its own.
  LetterAppearParticle->EmitterMesh = LetterAppearFill->ParticleMesh = letter.SolidMesh;
  LetterAppearOutline->ParticleMesh = letter.OutlineMesh;
  LetterAppearParticle->Play();
}

void CanvasParts::PlayTraceCompleteParticles(const PointerPainter& letter) {
  PutBeside(letter, *LetterCompletePS);
  // Here the particles come from the outline, unlike in the appear burst. The fill and outline
  // effects only receive meshes, so these must be in place before LetterCompletePS starts.
  LetterCompletePS->EmitterMesh = OutlineParticle->ParticleMesh = letter.OutlineMesh;
  FillParticle->ParticleMesh = letter.SolidMesh;
  LetterCompletePS->Play();
}

void CanvasParts::PlayColorPatternParticles() {
  PutBeside(*UppercasePainter, *ColorToPatternParticle);
  ColorToPatternParticle->EmitterMesh = UppercasePainter->SolidMesh;
  ColorToPatternParticle->Play();
}

void CanvasParts::PlayHeroAnimalParticles() {
  // Keeping the world pose preserves the effect's size and rotation in the scene under its new
  // parent. It takes no mesh from the animal.
  PutBeside(*AnimalPainter, *HeroRevealParticle, Keep::WorldPose);
  HeroRevealParticle->Play();
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
