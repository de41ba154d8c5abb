#include "games/winter-word-house/house/Chickadee.h"

#include "games/winter-word-house/data/QuillfinchAnimationData.h"
#include "games/winter-word-house/data/QuillfinchConstants.h"
#include "games/winter-word-house/services/QuillfinchLearningAnalyticsReporter.h"
#include "games/winter-word-house/sound/QuillfinchAudioManager.h"
#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

void ChickadeeView::Describe(Description<ChickadeeView>& d) {
  d.Bases<View>()
      .Mark(InjectReference(&ChickadeeView::ChickadeeSceneObject))
      .Mark(InjectReference(&ChickadeeView::ChickadeeAnimator, "Chick"));
}

void ChickadeeController::Describe(Description<ChickadeeController>& d) {
  using Self = ChickadeeController;
  d.Bases<Controller>().Mark(Injects<&Self::_clickableFactory, &Self::_learningAnalyticsReporter, &Self::_audioManager,
                                     &Self::_routineService>());
}

void ChickadeeController::SetupChickadee() {
  auto clickable = _clickableFactory->CreateDefault(View()->ChickadeeSceneObject);
  clickable->ButtonClicked.Add({this, &ChickadeeController::OnChickadeeTap});
}

void ChickadeeController::OnChickadeeTap(Ref<Object>, Shared<ClickableEventArgs> args) {
  _learningAnalyticsReporter->Tap(args->PointerData->Position, Tags::Quillfinch, _chickadeeEnabled);
  if (!_chickadeeEnabled) return;
  Fire(View()->ChickadeeAnimator, ChickadeeAnimationTriggers::TapClosed);
  _tapAction();
}

IPromise<> ChickadeeController::PlayChickadeeEncouragementAudio() {
  using enum ChickadeeSoundKeys;
  auto key = CollectionUtilities::RandomElement(std::array{AlrightAlt, Ok, Yeah, Mmhmmm});
  Fire(View()->ChickadeeAnimator, ChickadeeAnimationTriggers::TapClosed);
  return _audioManager->Play(key);
}

void ChickadeeController::ToggleChickadeeIdleBreaks(bool active) {
  _idleBreakEnabled = active;
  if (active) _routineService->Run(TakeIdleBreaks());
}

Routine ChickadeeController::TakeIdleBreaks() {
  while (_idleBreakEnabled) {
    co_yield Duration(The<Chance>().Int(2, 6));
    if (!_idleBreakEnabled) break;
    SetIdleBreak(1);
    co_yield 2s;
    SetIdleBreak(0);
  }
}

void ChickadeeController::SetIdleBreak(int number) {
  if (auto animator = View()->ChickadeeAnimator)  // its house may have been swapped away
    animator->SetInt(NameOf(ChickadeeAnimationInts::ClosedIdleBreakInt), number);
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
