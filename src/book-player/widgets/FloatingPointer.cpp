/*
 * Fades a pointer image in, bounces it until it is told to go, and fades it out. ToggleEnabled
 * only sets the times; OnUpdate advances the clock and ManualUpdate turns it into alpha, scale and
 * position.
 */
#include "book-player/widgets/FloatingPointer.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

constexpr float BounceHeight = 15, BounceSpeedMultiplier = 6, AdditionalScaleSizeMultiplier = 0.5f;
constexpr Duration PointerFadeTime = 0.35s;

void FloatingPointer::Describe(Description<FloatingPointer>& d) {
  d.Field("_image", &FloatingPointer::_image).Field("_imageRect", &FloatingPointer::_imageRect);
}

void FloatingPointer::OnCreated() {
  Owner().SetLocalScale(Vector3(1));
  _image->SetAlpha(0);
}

void FloatingPointer::ToggleEnabled(bool turnOn) {
  if (!turnOn) {
    // Sets an end instead of hiding at once: switched off at 2 s, it ends at 2.35 s.
    _duration = _currentTime + PointerFadeTime;
    return;
  }
  _currentTime = 0s;
  _duration.reset();
  _toUpdate = true;
}

void FloatingPointer::OnUpdate() {
  if (!_toUpdate) return;
  ManualUpdate(_currentTime, _duration.value_or(0s));
  _currentTime += The<Frames>().Delta();
  // Without an end it runs on. The last drawn frame may fall short of zero, so alpha is cleared
  // below.
  if (!_duration || _currentTime < *_duration) return;
  _toUpdate = false;
  _image->SetAlpha(0);
}

void FloatingPointer::ManualUpdate(Duration currentTime, Duration duration) {
  if (!_image) return;
  float alpha = 1;
  if (currentTime < PointerFadeTime)
    alpha = static_cast<float>(currentTime / PointerFadeTime);
  else if (_duration && currentTime > duration - PointerFadeTime)
    alpha = static_cast<float>((duration - currentTime) / PointerFadeTime);
  _image->SetAlpha(alpha);
  // The image starts at 1.5 times its size when clear and shrinks to 1 as it becomes opaque.
  _imageRect->Owner().SetLocalScale(Vector3(1 + (1 - alpha) * AdditionalScaleSizeMultiplier));

  float swing = std::sin(static_cast<float>(currentTime.count()) * BounceSpeedMultiplier);
  // Maps the sine from -1 to 1 onto heights from 0 to 15, starting at 7.5.
  _imageRect->SetAnchoredPosition({0, (swing + 1) / 2 * BounceHeight});
}

}  // namespace Ombrel::TemplatesBookPlayer
