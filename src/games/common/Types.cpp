/*
 * Registers the classes that games share with the type registry, after the legacy screens' types,
 * which a game thus gets through the same call.
 */
#include "games/common/Types.h"

#include "games/common/entry/EntityScene.h"
#include "games/common/entry/EntryManager.h"
#include "games/common/voxlings/VoxlingModel.h"
#include "games/common/world/TileShadow.h"
#include "legacy/screens/Types.h"

using namespace Ombrel::Games::Common;

void RegisterGamesCommonTypes() {
  RegisterLegacyScreensTypes();
  Host::TypeRegistry::Add<EntityScene, EntitySceneData, EntrySettings, TileShadow, VoxlingJumpCurve>();
}
