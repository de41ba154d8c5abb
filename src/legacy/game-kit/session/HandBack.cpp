/*
 * Takes down the legacy app and marks its activity as cancelled, two separate steps that do
 * nothing if their target isn't there.
 */
#include "legacy/game-kit/session/HandBack.h"

#include "app/analytics/IKeldraActivityAnalyticsService.h"
#include "legacy/framework/ioc/Context.h"
#include "legacy/sdk/app/ShellContainer.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::GameSession {

// Its context is the oldest.
void HandBack::DestroyLegacyApp() {
  // It destroys the object that carries the context, not just the context.
  if (auto context = Ioc::Context::GetContext<Ioc::Context>()) context->Owner().Destroy();
}

void HandBack::MarkUnfinished() {
  if (auto analytics = The<ShellContainer>().TryResolve<Shell::IKeldraActivityAnalyticsService>())
    analytics->GetActivityData()->WasCanceled = true;
}

}  // namespace Ombrel::Keldra::Reading::GameSession
