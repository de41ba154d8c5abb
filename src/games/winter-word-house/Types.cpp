/*
 * Registers the game's classes so that they can be found by name when content or a packet asks for
 * them. The types common to the games are registered first.
 */
#include "games/winter-word-house/Types.h"

#include "games/common/Types.h"
#include "games/winter-word-house/QuillfinchGameBootstrap.h"
#include "games/winter-word-house/QuillfinchGameplayController.h"
#include "games/winter-word-house/Versions.h"
#include "games/winter-word-house/services/AnimalLetter.h"
#include "games/winter-word-house/sound/QuillfinchAudioManager.h"
#include "games/winter-word-house/timelines/AuthoringTools.h"
#include "games/winter-word-house/world/Cuckoo.h"

void RegisterWinterWordHouseTypes() {
  using namespace Ombrel::Keldra::Reading::QuillfinchTwo;
  RegisterGamesCommonTypes();
  // A class that content names must be listed here. The tests, for instance, spawn
  // QuillfinchTesterDecoder by its dotted name.
  Host::TypeRegistry::Add<QuillfinchGameBootstrap, QuillfinchGameplayController, QuillfinchGameplayControllerSettings,
                          QuillfinchAudioMap, CuckooData, AnimalLetter, QuillfinchTesterDecoder,
                          QuillfinchTimelineTester, TimelineLocationCollection,
                          Ombrel::GameSdk::Metadata::QuillfinchTwoVersionProvider>();
}
