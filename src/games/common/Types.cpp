#include "games/common/Types.h"

#include "legacy/host/Types.h"

void RegisterGamesCommonTypes() { RegisterLegacyHostTypes(); }
