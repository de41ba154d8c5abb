#include "games/common/Types.h"

#include "games/common/voxlings/VoxlingModel.h"
#include "legacy/host/Types.h"

void RegisterGamesCommonTypes() {
  RegisterLegacyHostTypes();
  Host::TypeRegistry::Add<Ombrel::Games::Common::VoxlingJumpCurve>();
}
