/*
 * Shows a percentage as a capsule and can fill it over time. The progress bubble holds the
 * percentage; when it is set through here, the bar's frame, the rainbow and the shine are fitted
 * again. A timed fill takes that same path once a frame until it reaches its target or is
 * cancelled.
 */
#include "shell/hub/DailyMeter.h"

#include <algorithm>
#include <cmath>

#include "host/tasks/Waits.h"

namespace Ombrel::Shell {

using namespace Host;

constexpr float RainbowOverlap = 2;

void DailyMeter::Describe(Description<DailyMeter>& d) {
  d.Field("_progressBubble", &DailyMeter::_progressBubble)
      .Field("_rainbowBubble", &DailyMeter::_rainbowBubble)
      .Field("_bubbleEdgeGlow", &DailyMeter::_bubbleEdgeGlow)
      .Field("_barRoot", &DailyMeter::_barRoot)
      .Field("_barScaler", &DailyMeter::_barScaler)
      .Field("_barSizer", &DailyMeter::_barSizer)
      .Field("_topShineRoot", &DailyMeter::_topShineRoot)
      .Field("_backgroundEndCapLf", &DailyMeter::_backgroundEndCapLf)
      .Field("_backgroundEndCapRt", &DailyMeter::_backgroundEndCapRt)
      .Field("_backgroundCenterFill", &DailyMeter::_backgroundCenterFill)
      .Field("_rainbowRamp", &DailyMeter::_rainbowRamp)
      .Field("_capsuleBarHorizontalInsetPercent", &DailyMeter::_capsuleBarHorizontalInsetPercent);
}

void DailyMeter::SetProgressPercent(float percent) {
  _progressBubble->SetProgressPercent(percent);
  UpdateBar();
}

Task<> DailyMeter::UpdateProgressAsync(float targetPercent, CancelToken token) {
  // Without the cap a target of 120 would never be reached, since the bubble stops at 100 and the
  // loop would wait for more.
  Error error = co_await Fill(std::min(targetPercent, Full), token).Outcome();
  if (error && !error.Is<OperationCancelledException>()) error.Throw();
}

Task<> DailyMeter::Fill(float targetPercent, CancelToken token) {
  float distance = targetPercent - ProgressPercent();
  // From 20 to 70 the distance is 50, so the time is halfway between 1 and 3 seconds, and the
  // speed is 50 / 2 = 25 a second. A lower target skips the loop, so a fill never runs backwards.
  float percentPerSecond = distance / std::lerp(MinFillTime, MaxFillTime, std::max(distance, 0.0f) / Full);
  while (ProgressPercent() < targetPercent && !token.IsCancelled()) {
    float next = ProgressPercent() + percentPerSecond * static_cast<float>(The<Frames>().Delta().count());
    // A step too small for a float would never arrive.
    SetProgressPercent(std::max(next, std::nextafter(ProgressPercent(), Full)));
    co_await NextFrame(token);
  }
}

void DailyMeter::UpdateBar() {
  // Must come first, since the shine copies the bar width that is set here.
  CapsuleBar();
  TopShine();
}

void DailyMeter::CapsuleBar() {
  float endCaps = _backgroundEndCapLf->Width() + _backgroundEndCapRt->Width();
  // A center of 200 with two caps of 30 and an inset of 0.5 gives 200 + 0.5 * 60 = 230.
  _barRoot->SetSize(Axis::Horizontal, _backgroundCenterFill->Width() + _capsuleBarHorizontalInsetPercent * endCaps);

  _rainbowBubble->SetWidth(_barSizer->Width() + RainbowOverlap);
  _rainbowBubble->SetHeight(_barSizer->Height() + RainbowOverlap);
  _rainbowBubble->Owner().SetPosition(_barSizer->Owner().Position());
  _rainbowBubble->Owner().SetRotation(_barSizer->Owner().Rotation());
  _rainbowBubble->SetCanvasAlpha(_rainbowRamp.At(ProgressPercent() / Full));
}

}  // namespace Ombrel::Shell
