#pragma once
#include "games/common/sound/GameSounds.h"
#include "games/sentence-stage/data/PlayerDataService.h"
#include "games/sentence-stage/tiles/SpawnLocator.h"
#include "games/sentence-stage/world/GameWorldController.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"
#include "legacy/game-kit/routines/GameRoutineService.h"
#include "legacy/sdk/activity/InactivityService.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

constexpr Host::Duration VoDelay{0.5};  // between two lines
enum class Cheer { Full, Small };

// Works the theatre: lines, curtains, speakers and the audience.
class Stagecraft final : public GameSounds {
 public:
  static void Describe(Host::Description<Stagecraft>& d);

  Host::Ref<SpawnLocator> SpawnLocations;  // from the level, before anything else

  // A script goes on after a sound that has ended or failed, but never after one that was stopped.
  Host::RoutineWait Say(const std::string& key) { return UntilEnded(PlaySound(key)); }
  Host::Routine PlayDelayedSound(Host::Duration delay, std::string sound);
  Host::RoutineHandle Start(Host::Routine script) { return _routines->Run(std::move(script)); }
  void StopIfPlaying(const std::string& key) { _gameAudioService->Stop(key, /*warnIfNotPlaying=*/false); }
  void StopVoices() { _gameAudioService->StopAllInLayer(VoiceLayer); }
  void RestartTimer() { _inactivity->RestartTimer(); }
  void PauseTimer() { _inactivity->PauseTimer(true); }
  Host::Duration Breathe();  // the pause between two lines of a long script, which keeps the idle prompts away

  IGameWorldController& World() const { return *_world; }
  Host::Animator& Animator() const { return *_world->StageAnimator; }
  PhrasefestSlider& Slider() const { return *_world->SliderScript; }
  IHelpingHandService& Hand() const { return *_hand; }
  void Cue(const std::string& trigger) const { Animator().SetTrigger(trigger); }
  void CueAfresh(const std::string& trigger) const;
  void CueCamera(const std::string& trigger) const { SpawnLocations->GameCameraAnimator->SetTrigger(trigger); }
  static void CueAll(const std::vector<SpawnLocator::Actor>& animators, const std::string& trigger);

  void DrawCurtainsOpen();  // wider for a long sentence
  void DrawCurtainsShut();
  void OpenCurtains();  // the same two, with their sound
  void CloseCurtains();

  void TurnSpeakersToFront();
  void StartSpeakers();
  void StopSpeakers();
  Host::Routine PlayOnSpeakers(std::string sound);

  void PlayAudienceCelebrate(Cheer cheer);
  void StopAudienceCelebrate();
  IPromise<> StartOvation(const std::string& sound, Cheer cheer = Cheer::Full);  // of audience and speakers
  void StopOvation();

  void PointHandAt(Host::Vector3 point);
  void DemonstrateSlider();
  void ToggleReadOutLoudIcon(bool toggle);

 private:
  Host::Injected<IGameWorldController> _world;
  Host::Injected<IHelpingHandService> _hand;
  Host::Injected<IPlayerDataService> _playerData;
  Host::Injected<IGameRoutineService> _routines;
  Host::Injected<IInactivityService> _inactivity;
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
