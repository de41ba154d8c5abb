#pragma once
#include "book-player/page/PageFeature.h"

namespace Ombrel::TemplatesBookPlayer {

// A button that has something read again. It shows its selected sprite while it runs, and its disabled one at rest.
class RepeatButton : public InteractablePageFeature {
 public:
  Host::Task<> Initialize() override;
  Host::Task<> StartTask() override;
  Host::Task<> Cancel() override;
  Host::Task<> EndTask() override;
  bool ShouldHideOtherFeaturesWhenTapped() const override { return true; }

 private:
  void LookRunning(bool isRunning);

  bool _looksRunning = false;
};

// Its page reads all of itself again, and then ends it.
class PageRepeatButton final : public RepeatButton {};

// Runs one feature of the page again, as a rule a text box, and ends that a while later.
class FeatureRepeatButton final : public RepeatButton {
 public:
  static void Describe(Host::Description<FeatureRepeatButton>& d);

  Host::Task<> StartTask() override;
  Host::Task<> Cancel() override;

 private:
  Host::Task<> Replay(Host::CancelToken token);

  Host::Ref<PageFeature> _pageFeature;
  Host::Duration _secondsDelayAfterRepeat{};
};

}  // namespace Ombrel::TemplatesBookPlayer
