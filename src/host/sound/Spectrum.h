#pragma once
#include <span>

namespace Host {

// How a stretch of sound is shaped before it is taken apart. The later ones leak less into other bands.
enum class SpectrumWindow { Rectangular, Triangle, Hamming, Hann, Blackman };

// Fills `bands` with the strengths of equal bands from 0 to half the sample rate: a full tone in the middle
// of a band gives 1 there. There are twice as many samples as bands, and their number is a power of two.
void MeasureSpectrum(std::span<const float> samples, SpectrumWindow window, std::span<float> bands);

}  // namespace Host
