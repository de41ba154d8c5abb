#pragma once
#include <string>

#include "host/tasks/Task.h"

namespace Ombrel::DevTools {

struct ActivityValidationReport {
  bool Success = false;
  std::string Cid, Report;
};

// Finds out whether an activity can be loaded, with all the assets that it names.
class IActivityValidationService {
 public:
  virtual ~IActivityValidationService() = default;

  // With `autoPlay` it runs, and the report waits until somebody has played or left it. The task never fails: every
  // problem stands in the report.
  virtual Host::Task<ActivityValidationReport> ValidateActivity(std::string cid, bool autoPlay) = 0;
};

}  // namespace Ombrel::DevTools
