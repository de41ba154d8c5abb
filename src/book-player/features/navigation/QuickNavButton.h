#pragma once
#include "book-player/features/navigation/QuickNavPageThumbnail.h"
#include "book-player/page/Page.h"
#include "book-player/util/BookAudio.h"
#include "host/ui/ScrollView.h"

namespace Ombrel::TemplatesBookPlayer {

// Lets the reader look back: a panel of thumbnails slides up, and a page grows out of its thumbnail. The button is
// neither seen nor tapped until `ToggleMainButton` reveals it. A quiz works the panel without the child:
//
//   co_await quickNav->OpenQuickNavPanel(false);
//   co_await quickNav->HighlightThumbnail(pageId, 1s);
//   auto page = co_await quickNav->OpenPage(pageId, false);
//   co_await quickNav->ClosePage(false);
//   co_await quickNav->CloseQuickNavPanel(false);
class QuickNavButton final : public InteractablePageFeature {
 public:
  using Thumbnail = Host::Ref<QuickNavPageThumbnail>;

  static void Describe(Host::Description<QuickNavButton>& d);

  Host::Task<> Initialize() override;  // without listed thumbnails it takes those of its grid
  Host::Task<> StartTask() override;
  Host::Task<> EndTask() override;
  void Pause() override;
  void Resume() override;
  void Abandon() override;
  void Dispose() override;
  bool ShouldHideOtherFeaturesWhenTapped() const override { return true; }
  Host::Task<> Show(bool) override { return {}; }
  Host::Task<> Hide(bool fadeOff) override;
  void ToggleInteractivity(bool isInteractive) override;

  bool IsOwnedByQuiz() const { return _isOwnedByQuiz; }
  void SetBackButtonCallback(Host::Callback<bool> toggleBackButton) { _toggleBackButton = std::move(toggleBackButton); }
  void SetThumbnails(std::vector<Thumbnail> thumbnails);

  void ToggleMainButton(bool enabled, bool animate);
  Host::Task<> RemindUserOfButton();  // it pops until its clip has been said

  // The activity's back button is away while the panel is open.
  Host::Task<> OpenQuickNavPanel(bool allowInteractions);
  Host::Task<> CloseQuickNavPanel(bool allowInteractions);  // with the page, if one is open
  Host::Task<> HighlightThumbnail(int pageId, Host::Duration duration);
  Host::Task<Host::Shared<Page>> OpenPage(int pageId, bool autoReadPage);  // none, and a log line, if it won't load
  Host::Task<> ClosePage(bool allowInteractions);                          // nothing, unless one is open

  Page::GetNewPageDelegate GetNewPage;
  Host::Event<> OnTapToOpen;

 private:
  void OnClickQuickNavButton();
  void OnClickBackToPageButton() { EndTask().Forget(); }
  void OnClickThumbnail(int pageId, bool autoReadPage) { OpenPage(pageId, autoReadPage).Forget(); }

  Thumbnail FindThumbnail(int pageId) const;
  void Dim(bool isDimmed);
  void FadeCloseButton(bool isShown);
  void UnlockPanel(bool isUnlocked);  // the thumbnails and the close button
  Host::Task<> SlidePanel(float toY);
  Host::Vector3 ThumbnailPosition() const;
  float ThumbnailScale() const;
  Host::Task<> PutPageAway();

  Host::Injected<QuickNavPageThumbnail::Loader> _addressableLoader;
  Host::Injected<ITemplatesAudioService> _audioService;
  Host::Callback<bool> _toggleBackButton;

  Host::Ref<Host::Button> _closeButton;
  Host::Ref<Host::Image> _blackFade;
  Host::Ref<Host::RectTransform> _quickNavPanelContainer, _pageViewContainer;
  Host::Ref<Host::SceneObject> _grid;
  Host::Ref<Host::ScrollView> _scrollView;
  std::vector<Thumbnail> _thumbnails;
  ClipReference _quickNavReminderClip;
  bool _isOwnedByQuiz = false;

  bool _isRevealed = false;
  Thumbnail _activeThumbnail;
  Host::Shared<Page> _activePage;
};

}  // namespace Ombrel::TemplatesBookPlayer
