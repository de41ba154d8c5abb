#pragma once

namespace Host {

// The pace of a change. "In" begins gently, "Out" ends gently; Back, Elastic and Bounce go past their ends.
// clang-format off
enum class Ease {
  Linear,
  Step,   // stays at the start until the time is over
  Flash,  // a single flash, which is an even rise to the end
  InSine, OutSine, InOutSine,
  InQuad, OutQuad, InOutQuad,
  InCubic, OutCubic, InOutCubic,
  InQuart, OutQuart, InOutQuart,
  InQuint, OutQuint, InOutQuint,
  InExpo, OutExpo, InOutExpo,
  InCirc, OutCirc, InOutCirc,
  InBack, OutBack, InOutBack,
  InElastic, OutElastic, InOutElastic,
  InBounce, OutBounce, InOutBounce,
};
// clang-format on

inline constexpr Ease DefaultEase = Ease::OutQuad;  // of every tween that names none

// How far the change has come after this part of its time: exactly 0 up to 0, and exactly 1 from 1 on.
float Eased(Ease ease, float part);

}  // namespace Host
