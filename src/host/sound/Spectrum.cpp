#include "host/sound/Spectrum.h"

#include <bit>
#include <cmath>
#include <complex>
#include <numbers>
#include <vector>

#include "host/core/Errors.h"

namespace Host {

static constexpr float FullTurn = 2 * std::numbers::pi_v<float>;

// `at` runs from 0 to 1 over the samples.
static float Weight(SpectrumWindow window, float at) {
  switch (window) {
    case SpectrumWindow::Triangle:
      return 1 - std::abs(2 * at - 1);
    case SpectrumWindow::Hamming:
      return 0.54f - 0.46f * std::cos(FullTurn * at);
    case SpectrumWindow::Hann:
      return 0.5f - 0.5f * std::cos(FullTurn * at);
    case SpectrumWindow::Blackman:
      return 0.42f - 0.5f * std::cos(FullTurn * at) + 0.08f * std::cos(2 * FullTurn * at);
    default:
      return 1;
  }
}

// The fast Fourier transform, in the form that needs no reordering: each pass joins pairs of shorter spectra.
static void Transform(std::vector<std::complex<float>>& values) {
  auto half = values.size() / 2;
  auto joined = values;
  for (std::size_t length = 1; length <= half; length *= 2) {
    for (std::size_t i = 0; i < half; ++i) {
      auto band = i % length;
      auto odd = values[i + half] * std::polar(1.f, -FullTurn * band / (2 * length));
      joined[2 * i - band] = values[i] + odd;
      joined[2 * i - band + length] = values[i] - odd;
    }
    values.swap(joined);
  }
}

void MeasureSpectrum(std::span<const float> samples, SpectrumWindow window, std::span<float> bands) {
  if (!std::has_single_bit(bands.size()) || samples.size() != 2 * bands.size())
    throw ArgumentException("A spectrum has a power of two of bands, and twice as many samples");
  std::vector<std::complex<float>> values(samples.size());
  float weights = 0;
  for (std::size_t i = 0; i < samples.size(); ++i) {
    float weight = Weight(window, static_cast<float>(i) / samples.size());
    values[i] = samples[i] * weight;
    weights += weight;
  }
  Transform(values);
  for (std::size_t i = 0; i < bands.size(); ++i) bands[i] = 2 * std::abs(values[i]) / weights;
}

}  // namespace Host
