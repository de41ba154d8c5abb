#pragma once
#include "games/common/sound/Storyteller.h"
#include "games/slime-machine/data/BasicGameplaySettings.h"
#include "games/slime-machine/data/PlayerDataService.h"
#include "games/slime-machine/gameplay/BlobtimeReporter.h"
#include "legacy/sdk/activity/InactivityService.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// Where a line comes in two forms, the first is for rhymes and the second for first sounds; a round of neither kind has
// none. The empty key is silent.
class Storyteller final : public Games::Common::StorytellerOf<BasicGameplaySettings> {
 public:
  static void Describe(Host::Description<Storyteller>& d);

  std::string ByKind(const std::string& ifRhyming, const std::string& ifAlliteration) const;
  IPromise<> PlaySound(const std::string& key, bool fromInactivity = false);
  Host::RoutineHandle Say(const std::string& line);
  Host::RoutineHandle Say(const std::string& ifRhyming, const std::string& ifAlliteration) {
    return Say(ByKind(ifRhyming, ifAlliteration));
  }
  IPromise<> Prompt(const Words& lines);   // says them in turn, and reports each
  std::string GetNarratorCongratsAudio();  // the first is always the same; then each in turn, in any order
  void PlayHops(Host::Duration waitDelay, int loops, int numOfVoxlings, Host::Duration timeBetweenhops);
  void DragHelpingHand(Host::Vector3 from, Host::Vector3 to);

 private:
  Host::Routine VoxlingMovementSFX(Host::Duration waitDelay, int loops, int numOfVoxlings,
                                   Host::Duration timeBetweenhops);

  Host::Injected<IPlayerDataService> _playerData;
  Host::Injected<IInactivityService> _inactivity;
  Host::Injected<BlobtimeReporter> _reporter;
  bool _congratsUsedOnce = false;
  Words _narratorCongratsAudio;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
