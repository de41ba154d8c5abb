/*
 * Derives sizes and device classes from the screen's pixels and density, and watches and turns the
 * screen with routines. Classes are kept sorted by their upper limit, which the lookup relies on.
 * One routine compares the screen's size with the last one seen; another is started for each
 * request to reorient.
 */
#include "legacy/framework/ui/ScreenService.h"

#include <algorithm>
#include <cmath>

#include "host/frame/Application.h"
#include "host/tasks/Routines.h"

using namespace Host;

namespace Ombrel::UIServices::V1::Core {

template <class Class>
static void AddInOrder(std::vector<Class>& classes, Class added, float Class::* limit) {
  // Equal limits keep the order in which they were added, and the lookup then returns the
  // earliest.
  auto place = std::ranges::upper_bound(classes, added.*limit, {}, limit);
  classes.insert(place, std::move(added));
}

template <class Class>
static const Class& ClassFor(float value, const std::vector<Class>& classes, float Class::* limit) {
  // Limits are inclusive: with classes up to 7 and 13, a value of 7 gets the first and 8 the
  // second. The list must not be empty, since the fallback reads its front.
  auto fitting = std::ranges::lower_bound(classes, value, {}, limit);
  return fitting == classes.end() ? classes.front() : *fitting;
}

static int WholeAspect(Vector2 size) { return static_cast<int>(size.x) / static_cast<int>(size.y); }

static bool HasProportionOf(Orientation orientation) {
  auto size = The<Screen>().Size();
  bool isUpright = orientation == Orientation::Portrait || orientation == Orientation::PortraitUpsideDown;
  // A square screen passes for both proportions.
  return isUpright ? size.x <= size.y : size.x >= size.y;
}

ScreenService::ScreenService(Injected<DeviceOrientationDataFactory> deviceOrientationDataFactory)
    : _deviceOrientationDataFactory(std::move(deviceOrientationDataFactory)) {
  // The handle is kept so that Dispose can end the routine, which uses this object's events.
  _check = The<Routines>().Run(CheckScreen(), {}, Phase::LateUpdate);
}

void ScreenService::Dispose() { The<Routines>().Kill(_check); }

// The lower bound also keeps the divisions below from dividing by zero when the screen reports no
// density.
float ScreenService::GetDotsPerInch() const { return std::max(The<Screen>().Dpi, 72.0f); }

Vector2 ScreenService::GetScreenSizeInInches() const { return The<Screen>().Size() / GetDotsPerInch(); }

float ScreenService::GetPixelsPerInch() const { return glm::length(The<Screen>().Size()) / GetDotsPerInch(); }

void ScreenService::AddDeviceForm(DeviceFormFactor deviceFormFactor) {
  AddInOrder(_deviceFormFactors, std::move(deviceFormFactor), &DeviceFormFactor::MaxEdgeLength);
}

void ScreenService::AddDeviceQuality(DeviceQuality deviceQuality) {
  AddInOrder(_deviceQualities, std::move(deviceQuality), &DeviceQuality::MaxPixelDensity);
}

DeviceFormFactor ScreenService::GetDeviceForm() {
  // The fallback has no upper limit, so every size fits it. It stays in the list, behind forms
  // with finite limits that are added later.
  if (_deviceFormFactors.empty()) AddDeviceForm({"default", INFINITY});
  auto inches = GetScreenSizeInInches();
  return ClassFor(std::max(inches.x, inches.y), _deviceFormFactors, &DeviceFormFactor::MaxEdgeLength);
}

DeviceQuality ScreenService::GetDeviceQuality() {
  if (_deviceQualities.empty()) AddDeviceQuality({DeviceQualityNames::SD, 1});
  return ClassFor(GetPixelDensity(), _deviceQualities, &DeviceQuality::MaxPixelDensity);
}

DeviceOrientationData ScreenService::GetDeviceOrientationData() const {
  auto& allowed = The<Screen>().AllowedOrientations;
  return _deviceOrientationDataFactory->Create(
      The<Screen>().Orientation(), allowed.contains(Orientation::LandscapeLeft),
      allowed.contains(Orientation::LandscapeRight), allowed.contains(Orientation::Portrait),
      allowed.contains(Orientation::PortraitUpsideDown));
}

void ScreenService::SetDeviceOrientationData(DeviceOrientationData deviceOrientationData, Callback<> onComplete) {
  The<Routines>().Run(Reorient(deviceOrientationData, std::move(onComplete)));
}

Routine ScreenService::CheckScreen() {
  auto size = The<Screen>().Size();
  while (The<Application>().IsPlaying()) {
    // The exchange stores the new size and returns the last one. From 1920x1080 to 1080x1920 the
    // whole ratio goes from 1 to 0 and both events are raised; from 800x600 to 1024x768 it stays 1
    // and only the size event is.
    auto before = std::exchange(size, The<Screen>().Size());
    if (WholeAspect(size) != WholeAspect(before)) AspectRatioChanged.Raise(this, {});
    if (size != before) ScreenSizeChanged.Raise(this, {});
    co_yield 0s;
  }
}

Routine ScreenService::Reorient(DeviceOrientationData data, Callback<> onComplete) {
  auto allowed = data.Allowed();
  // This is decided before the request below, which may change the orientation. If nothing is
  // allowed, it is true.
  bool mustTurn = !allowed.contains(The<Screen>().Orientation());
  if (mustTurn) {
    The<Screen>().AskFor(data.Orientation);
    // The time limit makes sure that the callback comes even if the screen never takes the wanted
    // shape. From one landscape to the other the shape already fits, so this wait ends at once.
    auto lastChance = The<Frames>().UnscaledTime() + LongestTurn;
    while (!HasProportionOf(data.Orientation) && The<Frames>().UnscaledTime() < lastChance) co_yield 0s;
  }
  // An empty set leaves the screen's permissions as they were.
  if (!allowed.empty()) The<Screen>().AllowedOrientations = allowed;
  if (mustTurn)
    for (int frame = 0; frame < NumFramesToWait; ++frame) co_yield 0s;
  onComplete();
}

}  // namespace Ombrel::UIServices::V1::Core
