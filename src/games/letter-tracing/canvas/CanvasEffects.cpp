/*
 * Plays the canvas's particle bursts where a letter or the animal stands. Each method moves an
 * effect beside a painter, hands over the painter's meshes if the burst takes its shape from them,
 * and only then starts it. The first two work on CurrentPointerPainter, the others on a fixed
 * painter.
 */
#include "games/letter-tracing/canvas/PaintCanvas.h"
#include "games/letter-tracing/painter/PointerPainter.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

static void PutBeside(const PointerPainter& painter, ParticleEffect& effect, Keep keep = Keep::LocalPose) {
  effect.Owner().SetParent(painter.Owner().Parent(), keep);
  effect.Owner().SetLocalPosition(painter.Owner().LocalPosition());
}

void PaintCanvas::PlayTraceCompleteParticles() {
  auto& painter = *CurrentPointerPainter;
  painter.AlignZForHiddenStroke();
  PutBeside(painter, *LetterCompletePS);
  LetterCompletePS->EmitterMesh = OutlineParticle->ParticleMesh = painter.OutlineMesh;
  FillParticle->ParticleMesh = painter.SolidMesh;
  LetterCompletePS->Play();
}

void PaintCanvas::PlayLetterAppearParticles(Painter newPainter) {
  // A painter passed in stays the current one after the burst, so later readers of
  // CurrentPointerPainter get it too.
  if (newPainter) CurrentPointerPainter = newPainter;
  auto& painter = *CurrentPointerPainter;
  auto scale = painter.Owner().LocalScale();
  PutBeside(painter, *LetterAppearParticle);
  // A letter scaled to zero gets a burst of full size instead of an invisible one.
  LetterAppearParticle->Owner().SetLocalScale(scale == Vector3(0) ? Vector3(1) : scale);
  LetterAppearParticle->EmitterMesh = LetterAppearFill->ParticleMesh = painter.SolidMesh;
  LetterAppearOutline->ParticleMesh = painter.OutlineMesh;
  LetterAppearParticle->Play();
}

void PaintCanvas::PlayColorPatternParticles() {
  PutBeside(*UppercasePainter, *ColorToPatternParticle);
  ColorToPatternParticle->EmitterMesh = UppercasePainter->SolidMesh;
  ColorToPatternParticle->Play();
}

void PaintCanvas::PlayHeroAnimalParticles() {
  PutBeside(*AnimalPainter, *HeroRevealParticle, Keep::WorldPose);
  HeroRevealParticle->Play();
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
