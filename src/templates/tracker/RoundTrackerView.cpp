/*
 * Sets the round icons, the fill and the bar's position from the current round and the round
 * count. AnimateRound first redraws icons and sizes, then, unless a slide is already running,
 * plays its steps one after another: down, blink, up. The steps work on the icon list that Init
 * collects, so Init has to come first, and the round and its count must be set before AnimateRound
 * reads them.
 */
#include "templates/tracker/RoundTrackerView.h"

#include "app/util/TransformExtensions.h"
#include "host/tweens/LookTweens.h"
#include "host/ui/Image.h"
#include "host/ui/Layout.h"

namespace Ombrel::Templates {
using namespace Host;

void RoundTrackerView::Describe(Description<RoundTrackerView>& d) {
  using Self = RoundTrackerView;
  d.Requires<RectTransform>()
      .Field("_parentRectTransform", &Self::_parentRectTransform)
      .Field("_barRectTransform", &Self::_barRectTransform)
      .Field("_progressBarRectTransform", &Self::_progressBarRectTransform)
      .Field("_topScrim", &Self::_topScrim)
      .Field("_progressBarSizeMultiplier", &Self::_progressBarSizeMultiplier)
      .Field("_scrollAmount", &Self::_scrollAmount)
      .Field("_scrollDuration", &Self::_scrollDuration)
      .Field("_scrollBeforeDelay", &Self::_scrollBeforeDelay)
      .Field("_blinkCount", &Self::_blinkCount)
      .Field("_blinkDelay", &Self::_blinkDelay);
}

void RoundTrackerView::Init() {
  _rectTransform = Owner().Get<RectTransform>();
  _roundIcons.clear();
  for (auto& icon : KeldraUtilities::TransformExtensions::GetChildren(_parentRectTransform->Owner(), "RoundIcon"))
    _roundIcons.push_back({.Transform = icon});
  Hide();
}

// The slides are relative moves, so they need this exact start: with an amount of 100 the bar goes
// from 100 to 0 and back to 100.
void RoundTrackerView::Hide() { _barRectTransform->SetAnchoredPosition({0, _scrollAmount}); }

Task<> RoundTrackerView::AnimateRound() {
  ToggleRoundCount();
  for (int i = 0; i < TotalRoundCount(); ++i) ToggleInstantlyRound(i);
  ResizeProgressBar();
  ResizeRoot();
  if (_roundCount == 0 || _animatingRound) co_return;

  _animatingRound = true;
  Hide();
  TweenTopScrimColor({1, 1, 1, 1});
  co_await ScrollRound(-_scrollAmount, _scrollDuration, _scrollBeforeDelay);
  co_await BlinkRound(_round);
  TweenTopScrimColor({0, 0, 0, 0});
  co_await ScrollRound(_scrollAmount, _scrollDuration, _scrollBeforeDelay);
  _animatingRound = false;
}

// Rounds beyond the number of icons get no icon of their own; BlinkRound then wraps round the
// strip.
void RoundTrackerView::ToggleRoundCount() {
  for (int i = 0; i < TotalRoundCount(); ++i) {
    RoundIcon& icon = _roundIcons[i];
    icon.Active = i < _roundCount;
    icon.Show(NotReached, icon.Active);
    icon.Show(Completed, false);
  }
}

// With round 2 of 4, icons 0 and 1 show as completed, 2 and 3 as not reached. The current one gets
// its marker from BlinkRound.
void RoundTrackerView::ToggleInstantlyRound(int index) {
  const RoundIcon& icon = _roundIcons[index];
  if (icon.Active) {
    icon.Show(NotReached, index >= _round);
    icon.Show(Current, false);
    icon.Show(Completed, index < _round);
  }
  icon.Transform->SetActive(icon.Active);
}

void RoundTrackerView::ResizeProgressBar() {
  Tweens::Resize(_progressBarRectTransform, Axis::Horizontal, _progressBarSizeMultiplier * _round, 1s);
}

void RoundTrackerView::ResizeRoot() {
  // Icons have just been switched on or off, so the layout must be rebuilt before the parent's
  // size is read.
  The<Layout>().RebuildNow(*_parentRectTransform);
  _rectTransform->SetSize(_parentRectTransform->Size());
}

void RoundTrackerView::TweenTopScrimColor(Color color) {
  // Uses the bar's duration and delay, so that scrim and bar change together; nothing waits for
  // it.
  if (_topScrim) Tweens::Tint(_topScrim->Owner().Get<Image>(), color, _scrollDuration).After(_scrollBeforeDelay);
}

Task<> RoundTrackerView::ScrollRound(float amount, Duration duration, Duration delay) {
  Tween slide = Tweens::MoveRect(_barRectTransform, Axis::Vertical, amount, duration);
  return slide.Relative().After(delay).With(Ease::OutQuint).Done(_lifetime);
}

Task<> RoundTrackerView::BlinkRound(int index) {
  if (_roundIcons.empty()) co_return;
  // A copy, so the loop holds no reference into the list across its waits. With 5 icons, round 7
  // blinks icon 2.
  RoundIcon icon = _roundIcons[index % TotalRoundCount()];
  if (!icon.Active) co_return;

  // An odd number of steps leaves the marker of the current round on.
  for (int step = 1; step <= std::max(1, _blinkCount) * 2 + 1; ++step) {
    co_await Delay(std::chrono::floor<std::chrono::milliseconds>(_blinkDelay), _lifetime);
    // A blink count of 2 gives 5 steps, with the marker on at 1, 3 and 5.
    bool isOn = step % 2 == 1;
    icon.Show(NotReached, !isOn);
    icon.Show(Current, isOn);
  }
}

}  // namespace Ombrel::Templates
