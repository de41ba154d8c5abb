#pragma once
#include "book-player/carousel/Card.h"
#include "book-player/carousel/CardContainer.h"
#include "book-player/carousel/CarouselScrollSnap.h"

namespace Ombrel::TemplatesBookPlayer {

// Keeps one card loaded and running as the reader moves along the carousel. A card's id is its place on it.
// From the beginning of a turn until the new card runs, no other turn can begin.
class CarouselNavigationController final : public Host::Component {
 public:
  using CardPtr = Host::Shared<Card>;

  static void Describe(Host::Description<CarouselNavigationController>& d);

  void Init(bool isVertical);
  Host::Task<> Initialize(std::vector<CardPtr> initialPages, bool autoStartFirstCard);  // loads the first
  void AddContent(const CardPtr& card);
  void Abandon();  // the book is over: a turn ends where it is, and so does the card

  const CardPtr& CurrentCard() const { return _currentCard; }
  void StartCurrentCard() { _currentCard->Run().Forget(); }

  void EnableNavigation();
  void DisableNavigation(bool hideOtherCards);
  void GoToNextScreen();
  void GoToPreviousScreen() { _scrollSnap->PreviousScreen(); }

  void SetBackgroundColor(Host::Color color) { Owner().Get<Host::Image>()->SetColor(color); }
  void ResetBackgroundColor() { SetBackgroundColor(_startColor); }

  Host::Event<bool> OnSwipeNavigationAttempted;                        // true is forward
  Host::Event<CardPtr, CardPtr, bool> OnStartTurnCard, OnEndTurnCard;  // from, to, forward
  Host::Callback<CardPtr> OnCompleteCard;
  Host::Event<> OnComplete;  // the reader went on from the last card
  Host::Event<> OnStuck;     // a card has failed twice in a row

 private:
  CardPtr FindCard(int index) const;  // none if there is no such card, which is logged
  int TargetId(bool isForward) const;
  CardContainer& GetCurrentCardContainer() const { return *_cardContainers.at(_scrollSnap->CurrentPage()); }
  Host::Task<CardPtr> LoadCardContent(int index);
  void Uncover(Card& card);

  void OnCardChangeStart(int toCardIndex);
  Host::Task<> OnCardChangeEnd(int toCardIndex);
  void SetTurning(bool isTurning);
  void OnDirectionChanged(bool isScrollingForward);
  void OnScrollPositionUpdate();

  Host::Injected<Host::Container> _container;
  Host::TemplateOf<CardContainer> _cardContainerTemplate;
  std::vector<Host::Ref<CardContainer>> _cardContainers;
  std::map<int, CardPtr> _cardContents;
  Host::Ref<CarouselScrollSnap> _scrollSnap;
  Host::Color _startColor;
  CardPtr _currentCard;
  bool _isNavigationWanted = true, _isTurning = false, _hasFailed = false;
};

}  // namespace Ombrel::TemplatesBookPlayer
