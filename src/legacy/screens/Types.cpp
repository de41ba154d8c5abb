/*
 * Enters the components of the loading, pretest and video screens in the host's type registry,
 * once the game kit's registration has run.
 */
#include "legacy/screens/Types.h"

#include "legacy/game-kit/Types.h"
#include "legacy/screens/loading/LoadingScreenSingleColorIndexManager.h"
#include "legacy/screens/pretest/PretestUIContainer.h"
#include "legacy/screens/video/LetterBoxHandler.h"
#include "legacy/screens/video/VideoPlayerUI.h"

using namespace Ombrel::Keldra::Reading;
using Host::TypeRegistry;

void RegisterLegacyScreensTypes() {
  RegisterLegacyGameKitTypes();

  TypeRegistry::Add<LoadingScreen::LoadingScreenSingleColorIndexManager>();
  TypeRegistry::Add<Pretest::PretestButton, Pretest::PretestUIContainer>();
  TypeRegistry::Add<Videos::LetterBoxHandler, Videos::VideoPlayerUI>();
}
