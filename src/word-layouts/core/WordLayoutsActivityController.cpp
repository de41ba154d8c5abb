#include "word-layouts/core/WordLayoutsActivityController.h"

#include "host/pointers/Pointers.h"

namespace Ombrel::WordLayouts {
using namespace Host;

Task<> WordLayoutsActivityController::StartActivity() {
  _appMultiTouchSetting = std::exchange(The<Pointers>().IsMultiTouchEnabled, false);
  co_return;
}

Task<> WordLayoutsActivityController::EndActivity() {
  The<Pointers>().IsMultiTouchEnabled = _appMultiTouchSetting;
  co_return;
}

}  // namespace Ombrel::WordLayouts
