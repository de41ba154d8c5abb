#include "games/letter-tracing/canvas/CanvasParts.h"

#include "games/letter-tracing/canvas/PaintCanvas.h"
#include "games/letter-tracing/painter/VoxlingMover.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

void CanvasParts::DescribeParts(Description<PaintCanvas>& d) {
  using Self = CanvasParts;
  d.Field("_mainCamera", &Self::_mainCamera)
      .Field("_bgRenderer", &Self::_bgRenderer)
      .Field("Fader", &Self::Fader)
      .Field("UppercaseFader", &Self::UppercaseFader)
      .Field("LowercaseFader", &Self::LowercaseFader)
      .Field("AnimalFader", &Self::AnimalFader)
      .Field("_lowercaseAttach", &Self::_lowercaseAttach)
      .Field("_animalCanvas", &Self::_animalCanvas)
      .Field("_pinkVoxling", &Self::_pinkVoxling)
      .Field("_greenVoxling", &Self::_greenVoxling)
      .Field("_blueVoxling", &Self::_blueVoxling)
      .Field("_orangeVoxling", &Self::_orangeVoxling)
      .Field("_introAnimator", &Self::_introAnimator)
      .Field("LeftIntroAttach", &Self::LeftIntroAttach)
      .Field("RightIntroAttach", &Self::RightIntroAttach)
      .Field("_voxling1Attach", &Self::_voxling1Attach)
      .Field("_voxling2Attach", &Self::_voxling2Attach)
      .Field("_centerUpperAttachPoint", &Self::_centerUpperAttachPoint)
      .Field("_centerLowerAttachPoint", &Self::_centerLowerAttachPoint)
      .Field("_voxlingMover", &Self::_voxlingMover)
      .Field("_starEndpoint", &Self::_starEndpoint)
      .Field("_starMesh", &Self::_starMesh)
      .Field("_starAnimator", &Self::_starAnimator)
      .Field("_arrowGO", &Self::_arrowGO)
      .Field("_helpingHandRef", &Self::_helpingHandRef)
      .Field("_starIdleParticle", &Self::_starIdleParticle)
      .Field("_traceCompleteParticle", &Self::_traceCompleteParticle)
      .Field("LetterCompletePS", &Self::LetterCompletePS)
      .Field("FillParticle", &Self::FillParticle)
      .Field("OutlineParticle", &Self::OutlineParticle)
      .Field("LetterAppearParticle", &Self::LetterAppearParticle)
      .Field("LetterAppearFill", &Self::LetterAppearFill)
      .Field("LetterAppearOutline", &Self::LetterAppearOutline)
      .Field("_leftAttachPoint", &Self::_leftAttachPoint)
      .Field("AnimalAutofiller", &Self::AnimalAutofiller)
      .Field("UppercaseReactAnimator", &Self::UppercaseReactAnimator)
      .Field("ColorToPatternParticle", &Self::ColorToPatternParticle)
      .Field("HeroRevealParticle", &Self::HeroRevealParticle)
      .Field("_leftCompleteAttachPoint", &Self::_leftCompleteAttachPoint)
      .Field("_centeredCompleteAttachPoint", &Self::_centeredCompleteAttachPoint)
      .Field("_rightCompleteAttachPoint", &Self::_rightCompleteAttachPoint)
      .Field("LeftOutroAttach", &Self::LeftOutroAttach)
      .Field("RightOutroAttach", &Self::RightOutroAttach)
      .Field("MainOutroAnimator", &Self::MainOutroAnimator)
      .Field("UppercaseOutroAnimator", &Self::UppercaseOutroAnimator)
      .Field("LowercaseOutroAnimator", &Self::LowercaseOutroAnimator);
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
