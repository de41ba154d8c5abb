/*
 * Builds orientation settings from four rotation flags and a preferred orientation. The horizontal
 * and vertical choices start from a fixed preference, which gives way to the screen's present
 * orientation if the flags allow that.
 */
#include "legacy/framework/ui/DeviceOrientationData.h"

using namespace Host;

namespace Ombrel::UIServices::V1::Core {

static DeviceOrientationData PreferringThePresent(DeviceOrientationData data) {
  // With the screen at LandscapeRight, the horizontal choice changes from LandscapeLeft to
  // LandscapeRight; at Portrait it stays LandscapeLeft.
  if (auto present = The<Screen>().Orientation(); data.Allowed().contains(present)) data.Orientation = present;
  return data;
}

std::set<Orientation> DeviceOrientationData::Allowed() const {
  // The type needs its namespace here because the member of the same name hides it; before "::"
  // only types and namespaces are considered. With no flag set the result is empty.
  std::set<Host::Orientation> allowed;
  if (AutoRotateLeft) allowed.insert(Orientation::LandscapeLeft);
  if (AutoRotateRight) allowed.insert(Orientation::LandscapeRight);
  if (AutoRotateTop) allowed.insert(Orientation::Portrait);
  if (AutoRotateBottom) allowed.insert(Orientation::PortraitUpsideDown);
  return allowed;
}

DeviceOrientationData DeviceOrientationDataFactory::Create(Orientation orientation, bool autorotateLeft,
                                                           bool autorotateRight, bool autorotateTop,
                                                           bool autorotateBottom) const {
  // The values fill the fields in the order of their declaration, so reordering the flags there
  // would swap them silently.
  return {orientation, autorotateLeft, autorotateRight, autorotateTop, autorotateBottom};
}

DeviceOrientationData DeviceOrientationDataFactory::CreateUnrestricted() const {
  return Create(The<Screen>().Orientation(), true, true, true, true);
}

DeviceOrientationData DeviceOrientationDataFactory::CreateHorizontalOnly() const {
  return PreferringThePresent(Create(Orientation::LandscapeLeft, true, true, false, false));
}

DeviceOrientationData DeviceOrientationDataFactory::CreateVerticalOnly() const {
  return PreferringThePresent(Create(Orientation::Portrait, false, false, true, true));
}

}  // namespace Ombrel::UIServices::V1::Core
