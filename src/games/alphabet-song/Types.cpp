#include "games/alphabet-song/Types.h"

#include "games/alphabet-song/Bootstrap.h"
#include "games/alphabet-song/SongController.h"
#include "games/alphabet-song/Versions.h"
#include "games/common/Types.h"

using namespace Ombrel::Games::Keldra::Reading::Song;

void RegisterAlphabetSongTypes() {
  RegisterGamesCommonTypes();
  Host::TypeRegistry::Add<Bootstrap, SongController, SongControllerSettings, SongReferences,
                          Ombrel::GameSdk::Metadata::SongVersionProvider>();
}
