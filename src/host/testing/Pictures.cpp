#include "host/testing/Pictures.h"

#include "host/core/Text.h"
#include "host/drawing/Stage.h"

namespace Host::Testing {

Bitmap TakePicture() { return The<Stage>().Snapshot(); }

Bitmap SavePicture(const std::string& name) {
  auto picture = TakePicture();
  picture.SavePng(Files::Path(LUMORA_PICTURES) / (name + ".png"));
  return picture;
}

std::string ColorAt(const Bitmap& picture, int x, int y) {
  auto color = picture.At(x, y);
  auto nearest = [](float part) { return std::lround(part * 15) * 0x11; };
  return Format("#{0:02X}{1:02X}{2:02X}", nearest(color.R), nearest(color.G), nearest(color.B));
}

}  // namespace Host::Testing
