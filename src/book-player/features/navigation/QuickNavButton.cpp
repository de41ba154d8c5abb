/*
 * Runs a panel of page thumbnails that slides in over the page, and opens a chosen page inside it.
 * The main button starts the feature, or closes the open page if there is one. _activePage and
 * _activeThumbnail describe that page from OpenPage until PutPageAway clears them. GetNewPage and
 * _toggleBackButton must be set before a page is opened or the panel moves. Animations wait on
 * _lifetime, so taking the button down also breaks off the steps that follow them.
 */
#include "book-player/features/navigation/QuickNavButton.h"

#include "book-player/util/OwnCanvas.h"
#include "book-player/util/TweenAnimationExtensions.h"
#include "host/tweens/LookTweens.h"
#include "host/window/Screen.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

constexpr std::size_t MaxThumbnailsBeforeRequiringScrolling = 12;
constexpr Duration PanelTime = 0.5s;
constexpr float BlackFadeAlpha = 0.5f;

void QuickNavButton::Describe(Description<QuickNavButton>& d) {
  using Self = QuickNavButton;
  d.Bases<InteractablePageFeature>()
      .Field("_closeButton", &Self::_closeButton)
      .Field("_blackFade", &Self::_blackFade)
      .Field("_quickNavPanelContainer", &Self::_quickNavPanelContainer)
      .Field("_grid", &Self::_grid)
      .Field("_quickNavReminderClip", &Self::_quickNavReminderClip)
      .Field("_pageViewContainer", &Self::_pageViewContainer)
      .Field("_scrollView", &Self::_scrollView)
      .Field("_thumbnails", &Self::_thumbnails)
      .Field("_isOwnedByQuiz", &Self::_isOwnedByQuiz)
      .Inject(&Self::_addressableLoader, &Self::_audioService);
}

Task<> QuickNavButton::Initialize() {
  using Self = QuickNavButton;
  _button->Clicked.Add({this, &Self::OnClickQuickNavButton});
  _button->SetInteractable(_isOwnedByQuiz);
  _closeButton->Clicked.Add({this, &Self::OnClickBackToPageButton});
  for (Ref<Graphic> unseen : {_button->TargetGraphic(), _closeButton->TargetGraphic(), Ref<Graphic>(_blackFade)}) {
    // Invisible graphics would still swallow taps, so catching pointers is switched off along with
    // the alpha.
    unseen->SetAlpha(0);
    unseen->SetCatchesPointers(false);
  }
  _pageViewContainer->Owner().SetActive(false);

  // Thumbnails already assigned are kept; otherwise they are gathered from the grid, inactive ones
  // too. This has to precede the loops below, which go through the list.
  if (_thumbnails.empty()) SetThumbnails(_grid->GetAllBelow<QuickNavPageThumbnail>(Inactive::Included));
  for (auto& thumbnail : _thumbnails) thumbnail->Init({this, &Self::OnClickThumbnail}, _addressableLoader).Forget();
  UnlockPanel(false);
  _quickNavPanelContainer->Owner().SetActive(false);
  // Closed means lowered by the panel's own height: 900 high, it rests at -900 and slides to 0 to
  // open.
  _quickNavPanelContainer->SetAnchoredPosition({0, -_quickNavPanelContainer->Height()});

  GiveOwnTappableCanvas(_button->Owner());
  GiveOwnTappableCanvas(_closeButton->Owner());
  return {};
}

void QuickNavButton::SetThumbnails(std::vector<Thumbnail> thumbnails) {
  _thumbnails = std::move(thumbnails);
  for (auto& thumbnail : _thumbnails) {
    thumbnail->Owner().SetParent(_grid);
    // Set after the parent, because a local scale is relative to it.
    thumbnail->Owner().SetLocalScale(Vector3(1));
  }
  // The limit itself counts as too many: 11 thumbnails are clamped, 12 already get elastic edges.
  bool fits = _thumbnails.size() < MaxThumbnailsBeforeRequiringScrolling;
  _scrollView->Edges = fits ? ScrollEdges::Clamped : ScrollEdges::Elastic;
}

// As a feature

Task<> QuickNavButton::StartTask() {
  co_await InteractablePageFeature::StartTask();
  OnTapToOpen.Raise();
  co_await OpenQuickNavPanel(true);
}

Task<> QuickNavButton::EndTask() {
  co_await InteractablePageFeature::EndTask();
  co_await CloseQuickNavPanel(true);
}

void QuickNavButton::Pause() {
  // Only the open page has something to pause; the panel's own animations run on.
  if (_activePage) _activePage->Pause();
}

void QuickNavButton::Resume() {
  if (_activePage) _activePage->Resume();
}

void QuickNavButton::Abandon() {
  if (_activePage) _activePage->Abandon();
  InteractablePageFeature::Abandon();
}

void QuickNavButton::Dispose() {
  // The member is emptied before the page is cancelled, so nothing called from there finds it
  // still active.
  if (auto page = std::exchange(_activePage, nullptr)) page->Cancel();
  _activeThumbnail = nullptr;
  // The callbacks are dropped so that this button no longer holds on to whatever they capture.
  GetNewPage = nullptr;
  _toggleBackButton = nullptr;
  OnTapToOpen.Clear();
  InteractablePageFeature::Dispose();
}

// The main button

void QuickNavButton::OnClickQuickNavButton() { (_activePage ? ClosePage(true) : StartTask()).Forget(); }

Task<> QuickNavButton::Hide(bool fadeOff) {
  _isRevealed = false;
  return InteractablePageFeature::Hide(fadeOff);
}

void QuickNavButton::ToggleInteractivity(bool isInteractive) {
  // When the page switches all its buttons on, one that hasn't been revealed stays off: true and
  // not revealed gives false.
  InteractablePageFeature::ToggleInteractivity(isInteractive && _isRevealed);
}

void QuickNavButton::ToggleMainButton(bool enabled, bool animate) {
  // Set first, because ToggleInteractivity reads it.
  _isRevealed = enabled;
  _button->SetInteractable(true);
  ToggleInteractivity(enabled);
  FadeButton(enabled ? 1 : 0, animate ? 0.25s : 0s).Forget();
}

Task<> QuickNavButton::RemindUserOfButton() {
  Dim(true);
  // Revealed but not yet tappable; without this flag the switch at the end of the reminder would
  // have no effect.
  _isRevealed = true;
  ToggleInteractivity(false);
  FadeButton(1, PanelTime).Forget();

  Task<> reminder = PlayUntilDone(_audioService, _quickNavReminderClip, _lifetime);
  // The button pops again and again until the clip is over, with half a second before each pop.
  // The check after the delay spares a last pop when the clip has ended in between.
  while (!reminder.IsDone()) {
    co_await Delay(500ms, _lifetime);
    if (reminder.IsDone()) break;
    co_await TweenAnimationExtensions::PopOpen(_button->Owner(), Vector3(1), 1.2f, PanelTime).Done(_lifetime);
  }
  ToggleInteractivity(true);
  Dim(false);
}

// The panel

Task<> QuickNavButton::OpenQuickNavPanel(bool allowInteractions) {
  _toggleBackButton(false);
  Dim(true);
  _scrollView->SetEnabled(allowInteractions);
  // A list that can't be scrolled by hand starts from its top, wherever it was left before.
  if (!allowInteractions) _scrollView->Content()->SetAnchoredPosition({0, 0});
  ToggleInteractivity(false);
  FadeCloseButton(allowInteractions);
  _quickNavPanelContainer->Owner().SetActive(true);
  co_await SlidePanel(0);
  // Only after the slide, so that no tap lands on a moving thumbnail.
  UnlockPanel(allowInteractions);
}

Task<> QuickNavButton::CloseQuickNavPanel(bool allowInteractions) {
  ToggleInteractivity(false);
  UnlockPanel(false);
  FadeCloseButton(false);
  Dim(false);
  // The page stops at once but stays visible while the panel slides away; its content is destroyed
  // only once the panel is hidden.
  if (_activePage) _activePage->Cancel();
  co_await SlidePanel(-_quickNavPanelContainer->Height());
  _quickNavPanelContainer->Owner().SetActive(false);
  PutPageAway().Forget();
  ToggleInteractivity(allowInteractions);
  _toggleBackButton(true);
}

// The list moves until the thumbnail is in the middle of the screen, as far as its ends allow.
Task<> QuickNavButton::HighlightThumbnail(int pageId, Duration duration) {
  auto thumbnail = FindThumbnail(pageId);
  if (!thumbnail) co_return;
  auto canvas = Owner().GetAbove<Canvas>();
  float screenY = thumbnail->RectTransform().PixelBounds(canvas->ViewCamera()).Center().y;
  // Screen pixels become canvas units. With a screen 1080 high, a scale of 2 and a thumbnail at
  // 300, this is (300 - 540) / 2 = -120.
  float aboveMiddle = (screenY - The<Screen>().Size().y / 2) / canvas->ScaleFactor();
  auto list = _scrollView->Content();
  // Never below 0, as std::clamp needs its upper bound to be no less than the lower one. A list
  // shorter than its viewport thus stays at 0.
  float end = std::max(list->Height() - _scrollView->Viewport().Height(), 0.f);
  // A list at 50 with -120 from above moves to 170; if its end is at 100, it stops at 100.
  float target = std::clamp(list->AnchoredPosition().y - aboveMiddle, 0.f, end);
  co_await Tweens::MoveRect(list, Axis::Vertical, target, PanelTime).With(Ease::InOutQuad).Done(_lifetime);

  thumbnail->ToggleHighlight(true);
  co_await Delay(duration, _lifetime);
  thumbnail->ToggleHighlight(false);
}

QuickNavButton::Thumbnail QuickNavButton::FindThumbnail(int pageId) const {
  for (auto& thumbnail : _thumbnails)
    if (thumbnail->PageId() == pageId) return thumbnail;
  return nullptr;
}

void QuickNavButton::Dim(bool isDimmed) {
  Tweens::Fade(_blackFade, isDimmed ? BlackFadeAlpha : 0, PanelTime);
  // Takes effect at once, not with the fade, so the page beneath gets no taps while the dimming is
  // still under way.
  _blackFade->SetCatchesPointers(isDimmed);
}

void QuickNavButton::FadeCloseButton(bool isShown) {
  // Changes the look only; UnlockPanel decides whether the close button takes taps.
  Tweens::Fade(_closeButton->TargetGraphic(), isShown ? 1 : 0, PanelTime);
}

void QuickNavButton::UnlockPanel(bool isUnlocked) {
  _closeButton->TargetGraphic()->SetCatchesPointers(isUnlocked);
  for (auto& thumbnail : _thumbnails) thumbnail->ToggleInteractivity(isUnlocked);
}

Task<> QuickNavButton::SlidePanel(float toY) {
  return Tweens::MoveRect(_quickNavPanelContainer, Axis::Vertical, toY, PanelTime).Done(_lifetime);
}

// A page in the panel

Task<Shared<Page>> QuickNavButton::OpenPage(int pageId, bool autoReadPage) {
  UnlockPanel(false);  // a second tap during the load would open a second page
  ToggleInteractivity(false);
  // Chosen before the view is placed, as both helpers below measure this thumbnail.
  _activeThumbnail = FindThumbnail(pageId);
  Ref<SceneObject> view = _pageViewContainer->Owner();
  view->SetActive(true);
  view->SetPosition(ThumbnailPosition());
  view->SetLocalScale(Vector3(ThumbnailScale()));
  auto look = view->GetOrAdd<CanvasGroup>();
  look->SetAlpha(0);  // the thumbnail is seen until the page is there

  auto load = GetNewPage(pageId, view, Page::PageType::QuickNav);
  Error error = co_await load.Outcome();
  // If the lifetime ended during the load, this throws before _activePage is set again.
  _lifetime.Token().ThrowIfCancelled();
  if (error) Log::Exception(error);
  _activePage = error ? nullptr : load.Result();
  // A failed load and an empty result are treated alike: the view is hidden and the thumbnail gets
  // its icon back. autoReadPage also decides whether the panel takes taps again.
  if (!_activePage) {
    co_await PutPageAway();
    UnlockPanel(autoReadPage);
    co_return nullptr;
  }

  look->SetAlpha(1);
  FadeCloseButton(false);
  if (_activeThumbnail) co_await WaitFor(_activeThumbnail->ToggleIcon(false), _lifetime);
  // Scale and move take the same time and run together, so waiting for the move covers both.
  Tweens::Scale(view, 1, PanelTime);
  co_await Tweens::MoveRect(_pageViewContainer, {0, 0}, PanelTime).Done(_lifetime);
  // Checked again, because closing the panel during the animation may have put the page away.
  if (autoReadPage && _activePage) {
    ToggleInteractivity(true);
    _activePage->Run().Forget();
  }
  co_return _activePage;
}

Task<> QuickNavButton::ClosePage(bool allowInteractions) {
  if (!_activePage) co_return;
  // Without this, another tap during the way back would close the same page twice.
  ToggleInteractivity(false);
  FadeCloseButton(allowInteractions);
  _scrollView->SetEnabled(allowInteractions);
  // Stops the page but keeps its content, which must stay visible while it shrinks back to its
  // thumbnail.
  _activePage->Cancel();

  Tweens::Scale(_pageViewContainer->Owner(), ThumbnailScale(), PanelTime);
  co_await Tweens::Move(_pageViewContainer->Owner(), ThumbnailPosition(), PanelTime).Done(_lifetime);
  co_await PutPageAway();
  UnlockPanel(allowInteractions);
  ToggleInteractivity(allowInteractions);
}

Task<> QuickNavButton::PutPageAway() {
  _pageViewContainer->Owner().SetActive(false);
  // Both members are emptied as they are read, so a second call finds nothing to destroy and no
  // icon to restore.
  if (auto page = std::exchange(_activePage, nullptr)) page->DestroyContent();
  auto thumbnail = std::exchange(_activeThumbnail, nullptr);
  return thumbnail ? WaitFor(thumbnail->ToggleIcon(true), _lifetime) : Task<>();
}

// A page without a thumbnail opens in its place, at its full size.
Vector3 QuickNavButton::ThumbnailPosition() const {
  return _activeThumbnail ? _activeThumbnail->Owner().Position() : _pageViewContainer->Owner().Position();
}

float QuickNavButton::ThumbnailScale() const {
  // A thumbnail 180 wide and a container 1440 wide give 0.125, so the page starts out exactly as
  // wide as its thumbnail.
  return _activeThumbnail ? _activeThumbnail->RectTransform().Width() / _pageViewContainer->Width() : 1;
}

}  // namespace Ombrel::TemplatesBookPlayer
