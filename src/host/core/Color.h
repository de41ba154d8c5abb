#pragma once
#include <optional>
#include <string_view>

namespace Host {

// Red, green, blue and opacity, each from 0 to 1.
struct Color {
  float R = 0, G = 0, B = 0, A = 0;

  static constexpr Color White() { return {1, 1, 1, 1}; }
  static constexpr Color Black() { return {0, 0, 0, 1}; }
  static std::optional<Color> Parse(std::string_view text);  // "#RGB", "#RGBA", "#RRGGBB" or "#RRGGBBAA"

  Color WithAlpha(float alpha) const { return {R, G, B, alpha}; }
  bool operator==(const Color&) const = default;
  Color operator+(const Color& c) const { return {R + c.R, G + c.G, B + c.B, A + c.A}; }
  Color operator-(const Color& c) const { return {R - c.R, G - c.G, B - c.B, A - c.A}; }
  Color operator*(const Color& c) const { return {R * c.R, G * c.G, B * c.B, A * c.A}; }
  Color operator*(float f) const { return {R * f, G * f, B * f, A * f}; }
};

}  // namespace Host
