#pragma once
#include <string>

#include "host/looks/Bitmap.h"

// What the screen would show now, for tests.
namespace Host::Testing {

Bitmap TakePicture();
Bitmap SavePicture(const std::string& name);  // as build/pictures/NAME.png, to be looked at

// "#RRGGBB" at a screen point (from the lower left), each part to the nearest of 00, 11 ... FF.
std::string ColorAt(const Bitmap& picture, int x, int y);
inline std::string ColorAt(int x, int y) { return ColorAt(TakePicture(), x, y); }

}  // namespace Host::Testing
