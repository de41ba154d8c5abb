#pragma once
#include <vector>

#include "host/container/Injected.h"
#include "host/tasks/Routine.h"
#include "legacy/framework/ui/DeviceClasses.h"
#include "legacy/framework/ui/DeviceOrientationData.h"

namespace Ombrel::UIServices::V1 {
namespace Core {
class ScreenService;
}

namespace Events {

struct AspectRatioChangedEventArgs {};
struct ScreenSizeChangedEventArgs {};

template <class Args>
using ScreenEvent = Host::Event<Host::Ref<Core::ScreenService>, Args>;
using AspectRatioChangedHandler = ScreenEvent<AspectRatioChangedEventArgs>::Handler;
using ScreenSizeChangedHandler = ScreenEvent<ScreenSizeChangedEventArgs>::Handler;

}  // namespace Events

namespace Core {

// Tells the legacy side what kind of screen it is on and when that changes, and turns it.
class ScreenService final : public Host::Object {
 public:
  explicit ScreenService(Host::Injected<DeviceOrientationDataFactory> deviceOrientationDataFactory);
  void Dispose() override;

  // Both come late in the frame. The ratio has changed when its whole part has.
  Events::ScreenEvent<Events::AspectRatioChangedEventArgs> AspectRatioChanged;
  Events::ScreenEvent<Events::ScreenSizeChangedEventArgs> ScreenSizeChanged;

  float GetDotsPerInch() const;  // at least 72
  Host::Vector2 GetScreenSizeInInches() const;
  float GetPixelsPerInch() const;  // despite its name, the diagonal in inches
  float GetPixelDensity() const { return GetPixelsPerInch() / GetDotsPerInch(); }

  // The smallest class that the screen fits; if it fits none, the smallest of all.
  void AddDeviceForm(DeviceFormFactor deviceFormFactor);
  void AddDeviceQuality(DeviceQuality deviceQuality);
  DeviceFormFactor GetDeviceForm();
  DeviceQuality GetDeviceQuality();

  DeviceOrientationData GetDeviceOrientationData() const;
  // Calls back at once, or when the screen has turned, or when it plainly won't.
  void SetDeviceOrientationData(DeviceOrientationData deviceOrientationData, Host::Callback<> onComplete = {});

 private:
  static constexpr int NumFramesToWait = 2;
  static constexpr Host::Duration LongestTurn{2};

  Host::Routine CheckScreen();
  Host::Routine Reorient(DeviceOrientationData data, Host::Callback<> onComplete);

  Host::Injected<DeviceOrientationDataFactory> _deviceOrientationDataFactory;
  Host::RoutineHandle _check;
  std::vector<DeviceFormFactor> _deviceFormFactors;  // both from small to large
  std::vector<DeviceQuality> _deviceQualities;
};

}  // namespace Core

namespace Interfaces {
using IScreenService = Core::ScreenService;
}

}  // namespace Ombrel::UIServices::V1
