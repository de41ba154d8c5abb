/*
 * Declares a card as a model, a view and a controller, with the factory that makes it. Callers
 * hold the controller, which passes moves and turns to the view and writes the state into the
 * model. The model then raises its event, whose arguments the view's OnStateChanged accepts, so
 * looks follow state without the controller painting anything. Taps go the other way, from the
 * clickable through OnClicked to Clicked.
 */
#pragma once
#include "games/dog/props/PropFactory.h"
#include "games/dog/props/StateModel.h"
#include "host/looks/SpriteRenderer.h"
#include "host/text/WorldLabel.h"
#include "host/tweens/Tween.h"
#include "legacy/framework/mvc/Controller.h"
#include "legacy/framework/mvc/View.h"
#include "legacy/game-kit/touch/Clickable.h"
#include "legacy/promises/IPromise.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Cards {

// StateModel value-initializes its state, so a new card starts in the enumerator that is zero,
// here Hidden. Putting another one first would change how cards begin.
enum class CardState { Hidden, SpriteVisible, FullyVisible, Completed };

using CardStateChangedArgs = StateChangedArgs<CardState>;
using CardStateChangedHandler = StateModel<CardState>::StateEvent::Handler;

struct CardViewData {
  static void Describe(Host::Description<CardViewData>& d);
  std::string SpritePath, TextPath;
};

struct CardModel final : StateModel<CardState> {
  explicit CardModel(CardViewData viewData) : ViewData(std::move(viewData)) {}
  const CardViewData ViewData;
  // Writing this raises no event, unlike SetState, so a changed word does not reach the view's
  // lettering by itself.
  std::string Word;
};

// A card's picture, its word and its flight. It is the dog who shows the card's state. A move that another replaces
// leaves its promise pending.
class CardView final : public BrambletMVC::Core::View<CardModel> {
 public:
  static void Describe(Host::Description<CardView>& d);

  Place SceneObject;
  Host::Ref<Host::SpriteRenderer> Picture;

  void OnReady() override;
  void SetText(const std::string& text) { _text->SetText(text); }
  void SetParent(Place parent, bool resetPositionInParent);

  // A tutorial's card becomes a child of the target, and hops there.
  IPromise<> JumpToPosition(Place targetTransform, float jumpPower, Host::Duration jumpDuration, bool isTutorial);
  IPromise<> RotateToValue(Host::Quaternion finalRotation, Host::Duration duration);

 private:
  void OnStateChanged(Sender, CardStateChangedArgs args);

  Host::Ref<Host::Lettering> _text;
  // Two handles, so that a flight and a turn can run side by side and one can be replaced without
  // the other.
  Host::Tween _moveTween, _rotateTween;
};

// The card with the round's word, which the child may tap to hear it.
class CardController final : public BrambletMVC::Core::Controller<CardModel, CardView> {
 public:
  static void Describe(Host::Description<CardController>& d);

  Ui::Clickables::ClickableEvent Clicked;

  void OnReady() override;
  void Destroy();

  // Refers to the string inside the model. Copy it if it must outlive the card or a change of the
  // word.
  const std::string& Word() const { return Model()->Word; }
  void SetWord(const std::string& word);
  Host::Shared<Host::Sprite> Sprite() const { return View()->Picture->Sprite; }
  void SetSprite(Host::Shared<Host::Sprite> sprite) { View()->Picture->Sprite = std::move(sprite); }
  CardState State() const { return Model()->State(); }
  void SetState(CardState state) { Model()->SetState(state); }
  bool IsClickable() const { return _clickable->IsEnabled(); }
  void SetIsClickable(bool value) { _clickable->SetIsEnabled(value); }

  // The accessors of position and rotation go straight to the scene object, past the view's
  // tweens.
  Host::Vector3 Position() const { return View()->SceneObject->Position(); }
  void SetPosition(Host::Vector3 position) { View()->SceneObject->SetPosition(position); }
  Host::Quaternion Rotation() const { return View()->SceneObject->Rotation(); }
  void SetRotation(Host::Quaternion rotation) { View()->SceneObject->SetRotation(rotation); }
  void SetParent(Place parent, bool resetPositionInParent) { View()->SetParent(parent, resetPositionInParent); }
  IPromise<> JumpToPosition(Place targetTransform, float jumpPower, Host::Duration jumpDuration, bool isTutorial) {
    return View()->JumpToPosition(std::move(targetTransform), jumpPower, jumpDuration, isTutorial);
  }
  IPromise<> RotateToValue(Host::Quaternion finalRotation, Host::Duration duration) {
    return View()->RotateToValue(finalRotation, duration);
  }

 private:
  // Drops the clickable as sender and puts the card in its place, so listeners learn which card
  // was tapped.
  void OnClicked(Sender, Host::Shared<ClickableEventArgs> args) { Clicked.Raise(this, args); }

  Host::Injected<IClickableFactory> _clickableFactory;
  // IsClickable and SetIsClickable use this without a check, so it must be set before either is
  // called.
  Host::Shared<IClickableController> _clickable;
};

using ICardModel = CardModel;
using ICardView = CardView;
using ICardController = CardController;

// Copies cards from an object of the scene.
class CardFactory final : public CopyingFactory {
 public:
  void Setup(Place objectTemplate, Place containerTransform, CardViewData defaultViewData,
             Host::Shared<Host::Material> material);
  Host::Shared<ICardController> Create();

 private:
  // Create takes no arguments, so what a CardModel needs for its constructor is kept here from
  // Setup on.
  CardViewData _defaultViewData;
};

using ICardFactory = CardFactory;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Cards
