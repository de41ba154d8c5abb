#pragma once
#include "games/common/sound/GameSounds.h"
#include "games/slime-machine/data/BasicGameplaySettings.h"
#include "games/slime-machine/data/PlayerDataService.h"
#include "host/looks/Material.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine {

// The rays around the sun, which the child earns from the first on, and the shows that they play. The count rises only
// when a ray's show is over.
class SunMeter final : public Host::Object {
 public:
  struct Ray {
    Place Off, Glow;
    Host::Shared<Host::Material> OuterGlow;  // its own
  };

  SunMeter(Host::Ref<Games::Common::GameSounds> sounds, Host::Ref<IPlayerDataService> playerData,
           Host::Ref<IGameRoutineService> routines)
      : _sounds(std::move(sounds)), _playerData(std::move(playerData)), _routines(std::move(routines)) {}

  void Setup(std::vector<Ray> rays, Host::Shared<BasicGameplaySettings> settings);  // keeps the count

  int GetTotalSunrays() const { return _sunBeamCounter; }
  bool SunRaysAtMax() const { return _sunBeamCounter >= _settings->MaxSunRays; }
  void LightExtraBright(int index, bool on);

  // None of these counts beyond the meter.
  void JustAddSunRay();
  Host::Routine AddSunRay();
  Host::Routine AddSunRayBoss();  // two at once

  Host::Routine StartIntroLightShow();
  void RunTutorialLightShow() { _routines->Run(TutorialLightShow()); }  // when the first ray has just been lit
  void RunOutroLightShow() { _routines->Run(OutroLightShow()); }
  void StartOutroFailedLightShow() { _routines->Run(OutroFailedLightShow(), Tags::OutroFailedLightShow); }

 private:
  int MaxLights() const { return static_cast<int>(_rays.size()); }
  bool Has(int index) const { return index >= 0 && index < MaxLights(); }
  void Switch(int index, bool on);
  void SwitchFirst(int count, bool on);
  void Alternate(int count, int step);
  void Chase(int from, int to);
  void PlayNoteOf(int index);
  Host::Routine TutorialLightShow();
  Host::Routine OutroLightShow();
  Host::Routine OutroFailedLightShow();
  Host::Routine Sparkle();

  Host::Ref<Games::Common::GameSounds> _sounds;
  Host::Ref<IPlayerDataService> _playerData;
  Host::Ref<IGameRoutineService> _routines;
  Host::Shared<BasicGameplaySettings> _settings;
  std::vector<Ray> _rays;
  int _sunBeamCounter = 0;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine
