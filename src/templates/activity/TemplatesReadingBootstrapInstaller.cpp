/*
 * Assembles the container of a reading activity: first the shared template framework, then the
 * tile, voxling and token services, and last the two template keys. `TemplateGameManager` has
 * those keys injected and loads the hierarchy and, if need be, the default controller by them.
 */
#include "templates/activity/TemplatesReadingBootstrapInstaller.h"

#include "reading-kit/tiles/TilesServiceInstaller.h"
#include "reading-kit/tokens/TokensServiceInstaller.h"
#include "reading-kit/voxlings/VoxlingServiceInstaller.h"
#include "templates/activity/GameLogicConstants.h"
#include "templates/activity/GameLogicInstaller.h"
#include "templates/activity/GameSetupData.h"
#include "templates/activity/TemplateGameManager.h"

namespace Ombrel::Templates {
using namespace Host;

void TemplatesReadingBootstrapInstaller::Describe(Description<TemplatesReadingBootstrapInstaller>& d) {
  d.Bases<Installer>().Requires<TemplateGameManager>();
}

void TemplatesReadingBootstrapInstaller::InstallBindings(Container& container) {
  GameLogicInstaller::InstallBindings(container);
  Reading::TileService::TilesServiceInstaller::InstallBindings(container);
  Reading::VoxlingService::VoxlingServiceInstaller::InstallBindings(container);
  Reading::TokenService::TokensServiceInstaller::InstallBindings(container);
  BindGameSetupData(container);
}

// The first key is loaded for every reading activity. The second is a fallback, used only when the
// activity's settings leave their own controller key empty.
void TemplatesReadingBootstrapInstaller::BindGameSetupData(Container& container) {
  container.BindValue(
      Make<GameSetupData>(TemplatesReadingBootstrapConstants::GameHierarchyAddressableKey,
                          GameLogicConstants::DefaultBaseActivityControllerObjectTemplateAddressableKey));
}

}  // namespace Ombrel::Templates
