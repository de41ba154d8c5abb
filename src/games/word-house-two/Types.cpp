/*
 * Adds the second word-house's classes to the host's type registry, after those that the games
 * have in common.
 */
#include "games/word-house-two/Types.h"

#include "games/common/Types.h"
#include "games/word-house-two/QuillfinchGameBootstrap.h"
#include "games/word-house-two/QuillfinchGameplayController.h"
#include "games/word-house-two/Versions.h"
#include "games/word-house-two/services/AnimalLetter.h"
#include "games/word-house-two/sound/QuillfinchAudioManager.h"
#include "games/word-house-two/timelines/AuthoringTools.h"
#include "games/word-house-two/world/Cuckoo.h"

void RegisterWordHouseTwoTypes() {
  using namespace Ombrel::Keldra::Reading::QuillfinchTwo;
  RegisterGamesCommonTypes();
  // The version provider is written with its full namespace because it lies outside the one opened
  // above. A class that is to be found through the registry has to join this list.
  Host::TypeRegistry::Add<QuillfinchGameBootstrap, QuillfinchGameplayController, QuillfinchGameplayControllerSettings,
                          QuillfinchAudioMap, CuckooData, AnimalLetter, QuillfinchTesterDecoder,
                          QuillfinchTimelineTester, TimelineLocationCollection,
                          Ombrel::GameSdk::Metadata::QuillfinchTwoVersionProvider>();
}
