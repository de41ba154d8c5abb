/*
 * Turns the page events of the scroll snap into loading, starting and dismissing cards. Init
 * creates the snap, so it comes before Initialize. A turn has two halves: at its start navigation
 * is shut, the card in view is cancelled and the turn is announced; once the row rests, the target
 * card is loaded, the old one dismissed and the current one run. A failed load sends the row back
 * through the same two events.
 */
#include "book-player/carousel/CarouselNavigationController.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

void CarouselNavigationController::Describe(Description<CarouselNavigationController>& d) {
  d.Field("_cardContainerTemplate", &CarouselNavigationController::_cardContainerTemplate)
      .Inject(&CarouselNavigationController::_container);
}

void CarouselNavigationController::Init(bool isVertical) {
  using Self = CarouselNavigationController;
  if (isVertical)
    _scrollSnap = Owner().Add<CarouselScrollSnapVertical>();
  else
    _scrollSnap = Owner().Add<CarouselScrollSnapHorizontal>();
  _scrollSnap->SwipeNavigationAttempted.Add(
      [handlers = OnSwipeNavigationAttempted](bool isForward) { handlers.Raise(isForward); });
  _scrollSnap->OnPageChanged.Add({this, &Self::OnCardChangeStart});
  _scrollSnap->OnChangeEnded.Add({this, &Self::OnCardChangeEnd});
  _scrollSnap->OnDirectionChangedAction.Add({this, &Self::OnDirectionChanged});
  _scrollSnap->OnScrollPositionUpdate.Add({this, &Self::OnScrollPositionUpdate});
  _startColor = Owner().Get<Image>()->Color();
}

Task<> CarouselNavigationController::Initialize(std::vector<CardPtr> initialPages, bool autoStartFirstCard) {
  for (auto& card : initialPages) AddContent(card);
  if (_cardContents.empty()) throw InvalidOperationException("The carousel has no card to start from");
  auto first =
      std::find_if(initialPages.begin(), initialPages.end(), [](auto& card) { return card->Data()->IsFirstPage(); });
  // Without a card marked as first, the lowest id is taken, since the map is sorted by id.
  int startId = first != initialPages.end() ? (*first)->Data()->Id() : _cardContents.begin()->first;

  _scrollSnap->UpdateLayout();
  SetTurning(true);
  _currentCard = co_await LoadCardContent(startId);
  SetTurning(false);
  if (autoStartFirstCard) StartCurrentCard();
}

void CarouselNavigationController::AddContent(const CardPtr& card) {
  int id = card->Data()->Id();
  // A repeated id keeps the earlier card and adds no container, so cards and containers stay equal
  // in number.
  if (!_cardContents.emplace(id, card).second) return Log::Error("Already has page with index: {0}", id);
  auto container = _cardContainerTemplate.Copy(Owner());
  // Containers are found by the order of adding and cards by id, so add cards in the order of
  // their ids: the third one added needs id 2.
  _cardContainers.push_back(container);
  _scrollSnap->AddChild(container->Owner());
}

void CarouselNavigationController::Abandon() {
  // Cancelled first, so that a turn still waiting for a load stops instead of going on to start a
  // card.
  _lifetime.Cancel();
  if (_scrollSnap) DisableNavigation(false);
  if (_currentCard) _currentCard->Abandon();
}

// Cards

CarouselNavigationController::CardPtr CarouselNavigationController::FindCard(int index) const {
  if (auto found = _cardContents.find(index); found != _cardContents.end()) return found->second;
  Log::Error("No CardContent with index: {0}", index);
  return nullptr;
}

int CarouselNavigationController::TargetId(bool isForward) const {
  return isForward ? _currentCard->Data()->NextPageId() : _currentCard->Data()->PreviousPageId();
}

Task<CarouselNavigationController::CardPtr> CarouselNavigationController::LoadCardContent(int index) {
  CardPtr card = FindCard(index);
  if (!card) co_return nullptr;
  // The row has already moved on to the new place, so the current container is the one to fill.
  co_await card->Load(_container, GetCurrentCardContainer().CardParent(), _lifetime);
  Uncover(*card);
  co_return card;
}

void CarouselNavigationController::Uncover(Card& card) {
  // Set after each load, because DestroyContent clears it.
  card.OnComplete = OnCompleteCard;
  GetCurrentCardContainer().HideCover();
}

// Turning

void CarouselNavigationController::GoToNextScreen() {
  if (_currentCard->Data()->IsLastPage())
    OnComplete.Raise();
  else
    _scrollSnap->NextScreen();
}

void CarouselNavigationController::OnCardChangeStart(int toCardIndex) {
  SetTurning(true);
  int fromId = _currentCard->Data()->Id();
  // The row is returning to the card it came from, so there is nothing to cancel or announce.
  // OnCardChangeEnd opens navigation again.
  if (toCardIndex == fromId) return;
  bool isForward = fromId < toCardIndex;
  if (isForward && _currentCard->Data()->IsLastPage()) return _currentCard->Cancel();

  CardPtr to = FindCard(TargetId(isForward));
  // This raises the page event again from within, now with the current card's own index, which
  // returns above.
  if (!to) return _scrollSnap->GoToScreen(_scrollSnap->PreviousCard());
  _currentCard->Cancel();
  OnStartTurnCard.Raise(_currentCard, to, isForward);
}

// The new card is loaded before the old one goes. So if that fails, the reader is led back to the old one and may try
// again.
Task<> CarouselNavigationController::OnCardChangeEnd(int toCardIndex) {
  if (_lifetime.IsCancelled()) co_return;
  CardPtr from = _currentCard;
  // A drag that was let go, or the way back after a failed load, ends here: the card was not
  // changed, so only navigation is reopened.
  if (toCardIndex == from->Data()->Id()) co_return SetTurning(false);
  bool isForward = from->Data()->Id() < toCardIndex;
  if (isForward && from->Data()->IsLastPage()) co_return OnComplete.Raise();

  _cardContainers.at(_scrollSnap->PreviousCard())->ShowCover();
  auto load = LoadCardContent(TargetId(isForward));
  Error error = co_await load.Outcome();
  // Has to precede the error check, or a closed book would be taken for a failed card.
  _lifetime.Token().ThrowIfCancelled();
  if (error) {
    Log::Exception(error);
    // The first failure leads back; a second without a success between them raises OnStuck and
    // leaves navigation shut.
    if (std::exchange(_hasFailed, true)) co_return OnStuck.Raise();
    _scrollSnap->GoToScreen(_scrollSnap->PreviousCard());
    // GoToScreen has already made the old place current, so this lifts the cover that was put on
    // it above.
    Uncover(*from);
  } else {
    _hasFailed = false;
    _currentCard = load.Result();
    // The new card is already in place, so trouble with the old one is only logged.
    if (Error failure = co_await from->Dismiss().Outcome()) Log::Exception(failure);
    _lifetime.Token().ThrowIfCancelled();
    SetTurning(false);
  }
  // After a failure the row is still on its way back and counts as turning, so navigation really
  // opens only when it arrives.
  EnableNavigation();
  // After a failure both cards are the old one and forward is false. That card was cancelled when
  // the turn began, so it is run again below.
  OnEndTurnCard.Raise(from, _currentCard, isForward && !error);
  StartCurrentCard();
}

void CarouselNavigationController::SetTurning(bool isTurning) {
  _isTurning = isTurning;
  // Navigation needs both the wish and a resting row. A wish changed in the middle of a turn is
  // kept and takes effect when the turn ends.
  _scrollSnap->ToggleNavigation(_isNavigationWanted && !_isTurning);
}

void CarouselNavigationController::EnableNavigation() {
  _isNavigationWanted = true;
  _scrollSnap->ToggleNavigation(!_isTurning);
  for (auto& container : _cardContainers) container->Show();
}

void CarouselNavigationController::DisableNavigation(bool hideOtherCards) {
  _isNavigationWanted = false;
  _scrollSnap->ToggleNavigation(false);
  if (!hideOtherCards) return;
  for (auto& container : _cardContainers)
    if (container != &GetCurrentCardContainer()) container->Hide();
}

// A swipe back always steps, a swipe forward only from a finished card.
void CarouselNavigationController::OnDirectionChanged(bool isScrollingForward) {
  _scrollSnap->UseFastSwipe = !isScrollingForward || _currentCard->Data()->HasFinishedAll;
}

void CarouselNavigationController::OnScrollPositionUpdate() {
  for (auto& container : _cardContainers) container->UpdateScale(CarouselScrollSnap::ChildSize);
}

}  // namespace Ombrel::TemplatesBookPlayer
