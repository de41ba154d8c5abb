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

  Host::Ref<Host::Camera> _mainCamera;
  Cover _bgRenderer;                                  // the paper
  Cover Fader;                                        // in its colour, over all of it
  Cover UppercaseFader, LowercaseFader, AnimalFader;  // and over each of the finale's three
  Place _lowercaseAttach, _animalCanvas;              // which report taps

  Place _pinkVoxling, _greenVoxling, _blueVoxling, _orangeVoxling;

  // The intro
  Moves _introAnimator;
  Place LeftIntroAttach, RightIntroAttach, _voxling1Attach, _voxling2Attach;

  // Tracing
  Place _centerUpperAttachPoint, _centerLowerAttachPoint;
  Host::Ref<VoxlingMover> _voxlingMover;
  Place _starEndpoint, _starMesh;
  Moves _starAnimator;
  Place _arrowGO;
  Place _helpingHandRef;  // asks for the tap on a dot
  Effect _starIdleParticle, _traceCompleteParticle;
  Effect LetterCompletePS, FillParticle, OutlineParticle;
  Effect LetterAppearParticle, LetterAppearFill, LetterAppearOutline;

  // Colouring
  Place _leftAttachPoint, AnimalAutofiller;
  Moves UppercaseReactAnimator;
  Effect ColorToPatternParticle, HeroRevealParticle;

  // The finale and the outro
  Place _leftCompleteAttachPoint, _centeredCompleteAttachPoint, _rightCompleteAttachPoint;
  Place LeftOutroAttach, RightOutroAttach;
  Moves MainOutroAnimator, UppercaseOutroAnimator, LowercaseOutroAnimator;
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
