#include "backend/analytics/LifecycleHelper.h"

namespace Ombrel::Core::Analytics::Client::Engine {

void LifecycleHelper::OnDestroyed() {
  for (auto list : {&OnPause, &OnResume, &OnBackgroundStart, &OnBackgroundEnd, &OnAppLaunch, &OnAppClose})
    list->Clear();
}

}  // namespace Ombrel::Core::Analytics::Client::Engine
