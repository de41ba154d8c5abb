/*
 * Drives the card through its animator, with a sound for its rise and its transitions. The view
 * finds the card's parts below its transform and sets the triggers; the controller keeps the
 * current word, passes on clicks and times the sounds. Both rely on their ready step, which looks
 * up the parts and creates the clickable, before a word is set or a click can arrive.
 */
#include "games/boombox/cards/WordCard.h"

#include "games/boombox/world/GameWorldController.h"
#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Cards {

void WordCardView::Describe(Description<WordCardView>& d) {
  d.Bases<View>()
      .Mark(Injects<&WordCardView::_gameDataService>())
      .Mark(InjectReference(&WordCardView::_animator))
      .Mark(InjectReference(&WordCardView::_transform));
}

void WordCardView::OnReady() {
  CardGo = TransformUtilities::GetChild(_transform, Data().CardGoPath);
  WordText = TransformUtilities::GetComponentInChild<Lettering>(_transform, Data().WordTextPath);
  CardArt = TransformUtilities::GetChild(_transform, Data().CardArtPath);
  _transform->SetLocalRotation(NoRotation);
}

Shared<Texture> WordCardView::GetTexture(const std::string& word) const {
  auto sprite = _gameDataService->GetCardSprite(word);
  // A missing sprite becomes a null texture, so the caller gets no picture instead of a failure
  // here.
  return sprite ? sprite->Texture : nullptr;
}

void WordCardView::CardTransition(int variation) {
  // The variation is set before the trigger, so that the transition which the trigger starts can
  // already read it.
  _animator->SetInt("RoundOutInt", variation);
  SetTrigger(Data().TransitionTrigger);
}

void WordCardController::Describe(Description<WordCardController>& d) {
  d.Bases<Controller>().Mark(Injects<&WordCardController::_clickableFactory, &WordCardController::_stage>());
}

void WordCardController::OnReady() {
  _cardClickable = _clickableFactory->CreateDefault(View()->CardGo);
  // The clickable's event is bound to this controller, which raises its own event in turn.
  // Listeners therefore need only the card.
  _cardClickable->ButtonClicked.Add({this, &WordCardController::OnClicked});
}

void WordCardController::SetCardText(const std::string& word) {
  // The stored word is in lower case, but the label, the art lookup and the bonus test use the
  // word as it was given. "Cat" is stored as "cat" and shown as "Cat".
  _currentWord = ToLower(word);
  View()->WordText->SetText(word == BonusWord ? "" : word);
  View()->SetCardArt(word);
}

void WordCardController::CardUp(bool isBonus) {
  SetTrigger(isBonus ? View()->Data().UpBonusTrigger : View()->Data().UpTrigger);
  _stage->PlaySound(_stage->Sfx().CardPop);
}

void WordCardController::CardTransition(int variation) {
  View()->CardTransition(variation);
  // The sound is queued with a delay and the call returns at once, without waiting for the
  // animation. The delay is a fixed time, so a change to the animation's length needs a change
  // here too.
  PopAfter(1.4s);
}

void WordCardController::BonusTransition() {
  SetTrigger(View()->Data().BonusTransitionTrigger);
  // The bonus transition has its own trigger and a shorter wait, 0.4 instead of 1.4 seconds, for
  // the same sound.
  PopAfter(0.4s);
}

void WordCardController::PopAfter(Duration delay) { _stage->PlayDelayedSound(_stage->Sfx().CardPopAlt, delay); }

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Cards
