#pragma once
#include <memory>
#include <string_view>
#include <vector>

#include "host/looks/Bitmap.h"

namespace Host {

// A drawing that is sharp at any size. It stands on its own: it reaches no file and holds no other picture.
// Copies share the drawing, and any thread may use one.
class Svg {
 public:
  explicit Svg(std::string_view text);  // a FormatException if it is none, or states no size

  PixelSize Size() const { return glm::max(PixelSize(glm::round(_size)), 1); }
  const std::vector<float>& Border() const { return _border; }  // the numbers of its "data-border"
  // Stretched to that size, with its colours multiplied by opacity: all of it, or a part of those pixels.
  Bitmap Draw(PixelSize size) const { return Draw(size, {{0, 0}, size}); }
  Bitmap Draw(PixelSize size, const PixelArea& part) const;

 private:
  struct Document;
  std::shared_ptr<Document> _document;
  Vector2 _size;
  std::vector<float> _border;
};

}  // namespace Host
