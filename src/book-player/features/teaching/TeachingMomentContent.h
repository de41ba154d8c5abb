#pragma once
#include "book-player/features/teaching/WebFormLinkerData.h"
#include "host/timelines/TimelinePlayer.h"
#include "host/ui/Button.h"

namespace Ombrel::TemplatesBookPlayer {

// The slides of a teaching moment: a timeline that holds at each pause point until the child goes on. At the last
// one the child finishes, or sees it all again, three times at most; in a replay a slide can be cut short.
// Its buttons, overlays and dots are found below it by their names.
class TeachingMomentContent final : public Host::Component {
 public:
  static void Describe(Host::Description<TeachingMomentContent>& d);

  void Initialize();
  Host::Task<> RunTeachingMoment(Host::CancelToken token);  // ends normally, also in the frame after a cancellation
  void Pause();
  void Resume();
  void Cancel();

  // For the link clips: an entry for each reference under that key, which is empty if the reference has no T.
  template <class T>
  std::vector<Host::Ref<T>> GetReferencedComponents(const std::string& key) const {
    std::vector<Host::Ref<T>> components;
    if (auto entry = Extensions::GetLinkerReferences(_webFormLinkerReferences, key))
      for (auto& each : entry->References) components.push_back(each ? each->Owner().Get<T>() : nullptr);
    return components;
  }
  void RemoveReferencedComponent(const std::string& key);

 private:
  using Buttons = std::vector<Host::Ref<Host::Button>>;

  void SetupTimeline();
  void UnMuteSignalTracks();
  std::vector<Host::Duration> GetPausePoints() const;
  template <class T>
  std::vector<Host::Ref<T>> FindObjectsByName(const std::string& objectName,
                                              const std::string& kind = "RectTransform") const;
  Buttons SetupButtons(const std::string& buttonName, Host::Callback<> onClick);
  void RemoveRaycastTargets();

  Host::Task<bool> WaitUntilContinueButtonTapped();  // true replays
  void OnContinueButtonTapped();
  void OnReplayButtonTapped();
  void OnFinishButtonTapped() { LeaveLastSlide(false); }
  void LeaveLastSlide(bool shouldReplay);
  void OnTimelineComplete() { _timelineIsComplete = true; }
  bool CanSkipThisSlide() const { return _plays > 1 && _currentStep < _maxSteps; }

  static void ToggleButtons(const Buttons& buttons, bool turnOn);
  void ToggleDarkOverlays(bool turnOn);
  void SetupProgressIndicators();
  void IncreaseProgressIndicators();

  Extensions::LinkerList _webFormLinkerReferences;
  Host::Ref<Host::TimelinePlayer> _playableDirector;
  Buttons _continueButtons, _replayButtons, _finishButtons;
  std::vector<Host::Ref<Host::RectTransform>> _progressIndicators;
  std::vector<Host::Ref<Host::Image>> _darkOverlays;

  Host::CancelSource _run;  // a pause point waits no longer than its run lasts
  bool _timelineIsComplete = false, _waitingForButtonPress = false;
  bool _shouldReplayTeachingMoment = false, _pressedSkipContinue = false;
  int _plays = 1, _currentStep = 0, _maxSteps = 0;
};

}  // namespace Ombrel::TemplatesBookPlayer
