#pragma once
#include "book-player/page/PageFeature.h"
#include "host/looks/Texture.h"
#include "host/timelines/TimelinePlayer.h"

namespace Ombrel::TemplatesBookPlayer {

// Ends the book, which nothing else does: every last page needs one. It shows once its page is complete.
class FinishBookButton final : public InteractablePageFeature {
 public:
  Host::Task<> Initialize() override;
  Host::Task<> StartTask() override;
  bool ShouldHideOtherFeaturesWhenTapped() const override { return false; }
};

// The timeline beside it plays once, as its page is completed, and the next button waits for its end.
class PageUnlockSystem final : public PageFeature {
 public:
  Host::Task<> Initialize() override;
  Host::Task<> StartTask() override;
  void Pause() override;
  void Resume() override;

 private:
  Host::Task<> Unlock();
  void OnStopped(Host::Ref<Host::TimelinePlayer>) { _isUnlocked = true; }

  Host::Ref<Host::TimelinePlayer> _playableDirector;
  bool _isUnlocked = false;
};

// An area over which the mouse has a pointer of its own.
class CursorHoverZone final : public PageFeature,
                              public virtual Host::IPointerEnterHandler,
                              public virtual Host::IPointerExitHandler {
 public:
  static void Describe(Host::Description<CursorHoverZone>& d);

  Host::Task<> Initialize() override { return {}; }
  void Dispose() override;

  void OnPointerEnter(Host::Pointer& pointer) override;
  void OnPointerExit(Host::Pointer&) override { ResetCursor(); }

 private:
  void OnDestroyed() override { ResetCursor(); }
  void ResetCursor();

  Host::Shared<Host::Texture> _cursor;
  bool _showsCursor = false;
};

}  // namespace Ombrel::TemplatesBookPlayer
