#pragma once
#include <bit>
#include <cstdint>
#include <cstring>

// Arithmetic on four pixels at a time. Their colours are multiplied by opacity; a factor of `Whole` is 1.
namespace Host::Pixels {

using Pixel = std::uint32_t;
using Four = Pixel __attribute__((ext_vector_type(4)));
using Factors = std::uint16_t __attribute__((ext_vector_type(8)));  // two for each pixel
using Bytes = std::uint8_t __attribute__((ext_vector_type(16)));

inline constexpr int Whole = 256;
inline constexpr int Spare = 4;  // pixels after the end of a row that is worked on four at a time

inline Four Load(const Pixel* from) {
  Four pixels;
  std::memcpy(&pixels, from, sizeof pixels);
  return pixels;
}

inline void Store(Pixel* to, Four pixels) { std::memcpy(to, &pixels, sizeof pixels); }

struct Pairs {
  Four Left, Right;
};

// The pixels at four places, and the one after each.
inline Pairs Neighbours(const Pixel* a, const Pixel* b, const Pixel* c, const Pixel* d) {
  using Two = std::uint64_t __attribute__((ext_vector_type(2)));
  auto pair = [](const Pixel* at) {
    std::uint64_t both;
    std::memcpy(&both, at, sizeof both);
    return both;
  };
  auto front = std::bit_cast<Four>(Two{pair(a), pair(b)}), back = std::bit_cast<Four>(Two{pair(c), pair(d)});
  return {__builtin_shufflevector(front, back, 0, 2, 4, 6), __builtin_shufflevector(front, back, 1, 3, 5, 7)};
}

inline bool AreClear(Four pixels) { return __builtin_reduce_or(pixels) == 0; }
inline bool AreOpaque(Four pixels) { return AreClear(~pixels >> 24); }

inline Factors ForEach(Four factor) { return std::bit_cast<Factors>(factor | factor << 16); }
inline Factors BlueAndRed(Four pixels) { return std::bit_cast<Factors>(pixels) & 0xFF; }
inline Factors GreenAndOpacity(Four pixels) { return std::bit_cast<Factors>(pixels) >> 8; }

// From parts that have been multiplied by their factors.
inline Four Join(Factors blueAndRed, Factors greenAndOpacity) {
  return std::bit_cast<Four>((blueAndRed + 128) >> 8 | ((greenAndOpacity + 128) & 0xFF00));
}

inline Four Scale(Four pixels, Factors blueAndRed, Factors greenAndOpacity) {
  return Join(BlueAndRed(pixels) * blueAndRed, GreenAndOpacity(pixels) * greenAndOpacity);
}

// From `a` at 0 to `b` at `Whole`.
inline Four Mix(Four a, Four b, Factors part) {
  Factors rest = Factors(Whole) - part;
  return Join(BlueAndRed(a) * rest + BlueAndRed(b) * part, GreenAndOpacity(a) * rest + GreenAndOpacity(b) * part);
}

inline Four Add(Four a, Four b) {
  return std::bit_cast<Four>(__builtin_elementwise_add_sat(std::bit_cast<Bytes>(a), std::bit_cast<Bytes>(b)));
}

inline Four Over(Four paint, Four ground) {
  Factors rest = ForEach(Whole - (paint >> 24) - (paint >> 31));
  return Add(paint, Scale(ground, rest, rest));
}

}  // namespace Host::Pixels
