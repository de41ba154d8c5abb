#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "host/looks/Bitmap.h"

namespace Host {

// A drawing that is sharp at any size.
class Svg {
 public:
  explicit Svg(std::string text);  // a FormatException if it is none, or states no size

  PixelSize Size() const { return glm::max(PixelSize(glm::round(_size)), 1); }
  std::vector<float> Numbers(std::string_view attribute) const;  // of the outermost element
  Bitmap Draw(PixelSize size) const;                             // stretched to that

 private:
  std::string _text;
  std::size_t _attributesBegin, _attributesEnd;
  Vector2 _size;
};

}  // namespace Host
