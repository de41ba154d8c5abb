#pragma once
#include <string_view>

#include "host/core/Geometry.h"

// What can be told of a picture's file without decoding it, so that a bad one fails its load and not some later
// frame. Every failure is a FormatException.
namespace Host::PictureFile {

inline constexpr int LongestSide = 8192;

bool HoldsPixels(std::string_view bytes);  // it begins like a PNG or a JPEG
void CheckPixels(std::string_view bytes);  // that it has its end, and is not too big
void CheckSize(Vector2 size);
[[noreturn]] void FailAsCutOff();

}  // namespace Host::PictureFile
