/*
 * Holds a sequence's play state as bits in one byte, so being started and either pause can be on
 * together.
 */
#pragma once
#include <cstdint>

namespace Ombrel::AnimationSequencing::Managers {

enum class AnimationPlayState : std::uint8_t { Stopped = 0, Started = 1, LocalPause = 2, GlobalPause = 4 };

// The flags of a sequence's play state.
class PlayStateManager {
 public:
  // Demands all the given bits: with Started and LocalPause on, the byte is 3. Stopped has no bit,
  // so checking for it is always true.
  bool CheckState(AnimationPlayState flags) const { return (_animationPlayState & Bits(flags)) == Bits(flags); }
  void ToggleState(AnimationPlayState flags) { _animationPlayState ^= Bits(flags); }
  void ToggleStateOn(AnimationPlayState flags) { _animationPlayState |= Bits(flags); }
  void ToggleStateOff(AnimationPlayState flags) { _animationPlayState &= ~Bits(flags); }

 private:
  static std::uint8_t Bits(AnimationPlayState flags) { return static_cast<std::uint8_t>(flags); }

  std::uint8_t _animationPlayState = 0;
};

}  // namespace Ombrel::AnimationSequencing::Managers
