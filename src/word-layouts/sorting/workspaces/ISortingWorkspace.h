#pragma once

#include "host/Host.h"

namespace Ombrel::WordLayouts::Widgets::Sorting::Interfaces {

// What a sorting round needs of its workspace, beyond what every round does.
class ISortingWorkspace {
 public:
  virtual ~ISortingWorkspace() = default;

  // From left to right, with the pause after the last one too.
  virtual Host::Task<> PlayDropzoneLabels(Host::Duration pauseDurationBetweenDropzones, Host::CancelToken token) = 0;
};

}  // namespace Ombrel::WordLayouts::Widgets::Sorting::Interfaces
