#pragma once
#include "games/letter-tracing/Scrivenpath.h"
#include "host/animators/Animator.h"
#include "host/cameras/Camera.h"
#include "host/particles/ParticleEffect.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// The objects of the world that the paint canvas works with, as its template names them.
struct CanvasParts {
  using Cover = Host::Ref<Host::Renderer>;
  using Effect = Host::Ref<Host::ParticleEffect>;
  using Moves = Host::Ref<Host::Animator>;

  static void DescribeParts(Host::Description<PaintCanvas>& d);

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
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
