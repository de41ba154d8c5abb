#pragma once
#include "host/Host.h"
#include "host/tweens/Tween.h"
#include "host/ui/Button.h"

namespace Ombrel::TemplatesBookPlayer {

// Something that a page does: a text that reads itself, a button, a timer. The page drives it through these
// operations, and learns of it through the three events alone.
//
// A run begins with `StartTask` and ends with `EndTask`, unless `Cancel` stops it; overrides call the base. The waits
// of a run take `CancellationToken`, and those that must outlast a `Cancel` take `_lifetime`.
class PageFeature : public Host::Component {
 public:
  static void Describe(Host::Description<PageFeature>& d);

  virtual Host::Task<> Initialize() = 0;
  virtual Host::Task<> StartTask();  // an earlier run's source is replaced, not cancelled
  virtual void Pause() {}
  virtual void Resume() {}
  virtual Host::Task<> Cancel();  // also comes while it is idle, and before `Initialize`
  virtual Host::Task<> EndTask();
  void Dispose() override;  // it raises nothing any more

  // The book is over, though its scene is still shown: every wait ends, as if the feature had been destroyed.
  virtual void Abandon();

  int SortLayer() const { return _sortLayer; }
  bool VisibleInThumbnail() const { return _visibleInThumbnail; }

  Host::Event<Host::Ref<PageFeature>> OnStarted, OnEnded, OnCanceled;
  Host::CancelSource CancellationToken;  // of the present run

 private:
  int _sortLayer = 0;
  bool _visibleInThumbnail = false;
};

// A feature that a tap on its button starts. Only the button's own image fades, so its whole look must be in that.
class InteractablePageFeature : public PageFeature {
 public:
  static void Describe(Host::Description<InteractablePageFeature>& d);

  Host::Task<> Initialize() override;
  void Dispose() override;

  // While it runs the other buttons are always locked; if this is true they are also hidden.
  virtual bool ShouldHideOtherFeaturesWhenTapped() const = 0;
  virtual Host::Task<> Show(bool fadeOn);
  virtual Host::Task<> Hide(bool fadeOff);
  virtual void ToggleInteractivity(bool isInteractive);  // off, taps pass through it

  Host::Ref<Host::Button> Button() const { return _button; }

 protected:
  Host::Task<> FadeButton(float alpha, Host::Duration time);  // in place of a fade that is under way

  Host::Ref<Host::Button> _button;

 private:
  Host::Tween _fadeTween;
};

// The feature whose end completes its page. It stays hidden until the page has been read.
class EndOfPageFeature : public InteractablePageFeature {
 public:
  Host::Task<> Initialize() override;
  bool ShouldHideOtherFeaturesWhenTapped() const override { return true; }
  Host::Task<> Show(bool fadeOn) override;  // once it is complete, only if it can be repeated

  void MarkComplete() { _hasCompletedPage = true; }

 protected:
  virtual bool CanRepeat() const = 0;

  bool _hasCompletedPage = false;
};

}  // namespace Ombrel::TemplatesBookPlayer
