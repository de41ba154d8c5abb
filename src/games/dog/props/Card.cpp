#include "games/dog/props/Card.h"

#include "host/tweens/Tweens.h"
#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/util/TweenCompletion.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Cards {

static bool TakesNoTime(Duration duration) { return std::chrono::abs(duration) <= 10ms; }

void CardViewData::Describe(Description<CardViewData>& d) {
  d.Field("SpritePath", &CardViewData::SpritePath).Field("TextPath", &CardViewData::TextPath);
}

void CardView::Describe(Description<CardView>& d) { d.Bases<View>().Mark(InjectReference(&CardView::SceneObject)); }

void CardView::OnReady() {
  auto& data = Model()->ViewData;
  Picture = TransformUtilities::GetComponentInChild<SpriteRenderer>(SceneObject, data.SpritePath);
  _text = TransformUtilities::GetComponentInChild<Lettering>(SceneObject, data.TextPath);
  Model()->StateChanged.Add({this, &CardView::OnStateChanged});
  SceneObject->SetActive(true);
}

void CardView::OnStateChanged(Sender, CardStateChangedArgs args) {
  if (args.State < CardState::Hidden || args.State > CardState::Completed)
    throw OutOfRangeException(Format("{0} is no state of a card", static_cast<int>(args.State)));
}

void CardView::SetParent(Place parent, bool resetPositionInParent) {
  SceneObject->SetParent(std::move(parent));
  if (!resetPositionInParent) return;
  SceneObject->SetLocalPosition(Vector3(0));
  SceneObject->SetLocalScale(Vector3(1));
  SceneObject->SetLocalRotation(NoRotation);
}

IPromise<> CardView::JumpToPosition(Place targetTransform, float jumpPower, Duration jumpDuration, bool isTutorial) {
  if (isTutorial) {
    SetParent(targetTransform, /*resetPositionInParent=*/true);
  } else if (TakesNoTime(jumpDuration)) {
    SceneObject->SetPosition(targetTransform->Position());
    return Promise<>::Resolved();
  }
  _moveTween.Kill();
  _moveTween = Tweens::Jump(SceneObject, targetTransform->Position(), jumpPower, jumpDuration);
  return CompletionOf(_moveTween);
}

IPromise<> CardView::RotateToValue(Quaternion finalRotation, Duration duration) {
  if (TakesNoTime(duration)) {
    SceneObject->SetRotation(finalRotation);
    return Promise<>::Resolved();
  }
  _rotateTween.Kill();
  _rotateTween = Tweens::Turn(SceneObject, finalRotation, duration);
  return CompletionOf(_rotateTween);
}

void CardController::Describe(Description<CardController>& d) {
  d.Bases<Controller>().Mark(Injects<&CardController::_clickableFactory>());
}

void CardController::OnReady() {
  _clickable = _clickableFactory->CreateDefault(View()->SceneObject);
  _clickable->ButtonClicked.Add({this, &CardController::OnClicked});
}

void CardController::Destroy() {
  _clickable->Dispose();
  View()->SceneObject->Destroy();
}

void CardController::SetWord(const std::string& word) {
  Model()->Word = word;
  View()->SetText(word);
}

void CardFactory::Setup(Place objectTemplate, Place containerTransform, CardViewData defaultViewData,
                        Shared<Material> material) {
  SetOriginal(std::move(objectTemplate), std::move(containerTransform), std::move(material));
  _defaultViewData = std::move(defaultViewData);
}

Shared<ICardController> CardFactory::Create() {
  return Build<ICardController, ICardView>(Copy({.Keep = Keep::WorldPose}), Make<CardModel>(_defaultViewData));
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Cards
