/*
 * Shows a word as a card with picture and text, and reports clicks on it. The model holds fixed
 * view data, such as trigger names and child paths; the view turns them into animator and scene
 * calls; the controller adds the current word, the lock and the sounds. Setting a word and raising
 * the card are separate calls, so the word should be set before the card comes into sight.
 */
#pragma once
#include "games/boombox/Names.h"
#include "games/boombox/cards/CardViewData.h"
#include "games/boombox/data/GameDataService.h"
#include "games/boombox/gameplay/Storyteller.h"
#include "host/animators/Animator.h"
#include "host/text/WorldLabel.h"
#include "legacy/framework/mvc/Controller.h"
#include "legacy/framework/mvc/View.h"
#include "legacy/game-kit/touch/Clickable.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Cards {

struct WordCardModel final : Host::Object {
  explicit WordCardModel(WordCardViewData viewData = {}) : ViewData(std::move(viewData)) {}
  // Const, so the paths and triggers stay the same for the model's whole life.
  const WordCardViewData ViewData;
};

// The card's picture, its word and its animator.
class WordCardView final : public BrambletMVC::Core::View<WordCardModel> {
 public:
  static void Describe(Host::Description<WordCardView>& d);

  // Filled in when the view becomes ready, from paths in the view data. They are not injected, so
  // they must not be used earlier.
  Host::Ref<Host::SceneObject> CardGo, CardArt;
  Host::Ref<Host::Lettering> WordText;

  void OnReady() override;
  const WordCardViewData& Data() const { return Model()->ViewData; }

  // The texture may be null here, when the word has no sprite. It is handed on as it is, together
  // with the word.
  void SetCardArt(const std::string& word) { Data().Show(*CardArt, word, GetTexture(word)); }
  Host::Shared<Host::Texture> GetTexture(const std::string& word) const;  // none for a word without a picture
  void SetTrigger(const std::string& trigger) { _animator->SetTrigger(trigger); }
  void CardTransition(int variation);

 private:
  Host::Injected<IGameDataService> _gameDataService;
  Host::Ref<Host::Animator> _animator;
  Host::Ref<Host::SceneObject> _transform;
};

// The card that rises from the boombox with the word to be made.
class WordCardController final : public BrambletMVC::Core::Controller<WordCardModel, WordCardView> {
 public:
  static void Describe(Host::Description<WordCardController>& d);

  Host::Ref<Host::SceneObject> MyTransform;
  // The lock does not hold clicks back: a listener that should ignore a locked card has to ask
  // CardLocked itself.
  Ui::Clickables::ClickableEvent CardClicked;  // also while it is locked

  void OnReady() override;
  // Asks the clickable object and not the lock, so the two answers can differ. It needs the
  // clickable that OnReady creates.
  bool CardClickable() const { return _cardClickable->IsEnabled(); }
  bool CardLocked() const { return _cardLocked; }
  // Changes the lock flag alone; the clickable object is left as it is.
  void EnableClicking(bool enable) { _cardLocked = !enable; }

  void SetCardText(const std::string& word);
  const std::string& CurrentWord() const { return _currentWord; }  // in lower case
  // Built from the lower-case word, so "Cat" gives "card_vo_cat" whatever the case on the label.
  std::string GetWordString() const { return "card_vo_" + _currentWord; }
  Host::Shared<Host::Texture> GetTexture(const std::string& word) const { return View()->GetTexture(word); }

  void CardUp(bool isBonus);
  void CardTransition(int variation);
  void BonusTransition();
  void CardDown() { SetTrigger(View()->Data().DownTrigger); }
  void CardShowText() { SetTrigger(View()->Data().TextTrigger); }
  void PushDown() { SetTrigger(View()->Data().PushDownTrigger); }
  void Reset() { SetTrigger(View()->Data().ResetTrigger); }
  void Wiggle() { SetTrigger(View()->Data().WiggleTrigger); }
  void SetTrigger(const std::string& trigger) { View()->SetTrigger(trigger); }

 private:
  // The sender is replaced by this controller, while the arguments pass through unchanged.
  void OnClicked(Host::Ref<Host::Object>, Host::Shared<ClickableEventArgs> args) { CardClicked.Raise(this, args); }
  void PopAfter(Host::Duration delay);

  Host::Injected<IClickableFactory> _clickableFactory;
  Host::Injected<Storyteller> _stage;
  Host::Shared<IClickableController> _cardClickable;
  std::string _currentWord;
  // A new card starts locked, until EnableClicking(true) is called.
  bool _cardLocked = true;
};

using IWordCardModel = WordCardModel;
using IWordCardView = WordCardView;
using IWordCardController = WordCardController;

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Cards
