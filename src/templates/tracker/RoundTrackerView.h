#pragma once
#include "host/Host.h"
#include "host/ui/RectTransform.h"

namespace Ombrel::Templates {

// The strip of round icons at the top of an activity. Before a round it slides down, shows how many are done, blinks
// the one that begins, and slides up again. An icon is a child named "RoundIcon..." with three children: the markers
// of a round to come, of the current one and of one that is done.
class RoundTrackerView final : public Host::Component {
 public:
  static void Describe(Host::Description<RoundTrackerView>& d);

  void Init();
  void Hide();
  Host::Task<> AnimateRound();  // while it is sliding already, only the icons and the fill change

  // Among the playable rounds.
  int Round() const { return _round; }
  void SetRound(int round) { _round = std::max(0, std::min(round, _roundCount - 1)); }
  int RoundCount() const { return _roundCount; }
  void SetRoundCount(int count) { _roundCount = std::max(0, count); }
  int TotalRoundCount() const { return static_cast<int>(_roundIcons.size()); }  // how many it could show

 private:
  enum Marker { NotReached, Current, Completed };

  struct RoundIcon {
    void Show(Marker marker, bool isShown) const { Transform->Child(marker)->SetActive(isShown); }

    bool Active = false;  // it stands for a round of this activity
    Host::Ref<Host::SceneObject> Transform;
  };

  void ToggleRoundCount();
  void ToggleInstantlyRound(int index);
  void ResizeProgressBar();
  void ResizeRoot();
  void TweenTopScrimColor(Host::Color color);
  Host::Task<> ScrollRound(float amount, Host::Duration duration, Host::Duration delay);
  Host::Task<> BlinkRound(int index);

  Host::Ref<Host::RectTransform> _parentRectTransform, _barRectTransform, _progressBarRectTransform, _topScrim;
  float _progressBarSizeMultiplier = 100, _scrollAmount = 100;
  Host::Duration _scrollDuration{1.25}, _scrollBeforeDelay{0.55}, _blinkDelay{0.0667};
  int _blinkCount = 2;

  Host::Ref<Host::RectTransform> _rectTransform;
  std::vector<RoundIcon> _roundIcons;
  int _round = 0, _roundCount = 0;
  bool _animatingRound = false;
};

}  // namespace Ombrel::Templates
