/*
 * Puts the shared game types into the host's registry and then the song's own, so that they can be
 * found there.
 */
#include "games/song/Types.h"

#include "games/common/Types.h"
#include "games/song/Bootstrap.h"
#include "games/song/SongController.h"
#include "games/song/Versions.h"

using namespace Ombrel::Games::Keldra::Reading::Song;

void RegisterSongTypes() {
  RegisterGamesCommonTypes();
  Host::TypeRegistry::Add<Bootstrap, SongController, SongControllerSettings, SongReferences,
                          Ombrel::GameSdk::Metadata::SongVersionProvider>();
}
