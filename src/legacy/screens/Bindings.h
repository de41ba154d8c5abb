#pragma once
#include "legacy/framework/ioc/Contracts.h"

// The screens, in the groups in which a context binds them. All need the log service and the factories of views.
namespace Ombrel::Keldra::Reading {

void BindActivityErrorPanel(IContainer& container);  // IActivityErrorScreenService
void BindLoadingScreen(IContainer& container);       // ILoadingScreenService; needs draggables and the back button
void BindBackButton(IContainer& container);          // IBackButtonService and the back key; needs learning analytics
void BindVideoAnalytics(IContainer& container);      // the reporter of the `VideoPlayer`, which a game binds itself

}  // namespace Ombrel::Keldra::Reading
