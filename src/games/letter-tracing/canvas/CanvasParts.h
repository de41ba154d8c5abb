#pragma once
#include "games/letter-tracing/Scrivenpath.h"
#include "host/animators/Animator.h"
#include "host/cameras/Camera.h"
#include "host/particles/ParticleEffect.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// The objects of the world that the game works with, as its template names them, and their bursts of sparkles.
class CanvasParts : public Host::Component {
 public:
  using Painter = Host::Ref<PointerPainter>;
  using Cover = Host::Ref<Host::Renderer>;
  using Effect = Host::Ref<Host::ParticleEffect>;
  using Moves = Host::Ref<Host::Animator>;

  static void Describe(Host::Description<CanvasParts>& d);

  Painter UppercasePainter, LowercasePainter, AnimalPainter;  // from the world's controller

  Host::Ref<Host::Camera> MainCamera;
  Cover BgRenderer;                                   // the paper
  Cover Fader;                                        // in its colour, over all of it
  Cover UppercaseFader, LowercaseFader, AnimalFader;  // and over each of the finale's three
  Place LowercaseAttach, AnimalCanvas;                // which report taps

  Place PinkVoxling, GreenVoxling, BlueVoxling, OrangeVoxling;

  // The intro
  Moves IntroAnimator;
  Place LeftIntroAttach, RightIntroAttach, Voxling1Attach, Voxling2Attach;

  // Tracing
  Place CenterUpperAttachPoint, CenterLowerAttachPoint;
  Host::Ref<VoxlingMover> VoxlingMover;
  Place StarEndpoint, StarMesh;
  Moves StarAnimator;
  Place ArrowGO;
  Place HelpingHandRef;  // asks for the tap on a dot
  Effect StarIdleParticle, TraceCompleteParticle;
  Effect LetterCompletePS, FillParticle, OutlineParticle;
  Effect LetterAppearParticle, LetterAppearFill, LetterAppearOutline;

  // Colouring
  Place LeftAttachPoint, AnimalAutofiller;
  Moves UppercaseReactAnimator;
  Effect ColorToPatternParticle, HeroRevealParticle;

  // The finale and the outro
  Place LeftCompleteAttachPoint, CenteredCompleteAttachPoint, RightCompleteAttachPoint;
  Place LeftOutroAttach, RightOutroAttach;
  Moves MainOutroAnimator, UppercaseOutroAnimator, LowercaseOutroAnimator;

  // Where a letter stands, and in its shape.
  void PlayLetterAppearParticles(const PointerPainter& letter);
  void PlayTraceCompleteParticles(const PointerPainter& letter);
  void PlayColorPatternParticles();  // on the capital
  void PlayHeroAnimalParticles();
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
