#pragma once
#include "games/sentence-stage/data/PlayerDataService.h"
#include "games/sentence-stage/tiles/SpawnLocator.h"
#include "games/sentence-stage/world/GameWorldController.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

constexpr Host::Duration VoDelay{0.5};  // between two lines
enum class Cheer { Full, Small };

// Works the theatre: lines, curtains, speakers and the audience.
class Stagecraft final : public GameSounds {
 public:
  static void Describe(Host::Description<Stagecraft>& d);

  Host::Ref<IGameWorldController> WorldController;  // both before anything else
  Host::Ref<SpawnLocator> SpawnLocations;

  // A script goes on after a sound that has ended or failed, but never after one that was stopped.
  Host::RoutineWait Say(const std::string& key) { return UntilEnded(PlaySound(key)); }
  Host::Routine PlayDelayedSound(Host::Duration delay, std::string sound);
  Host::RoutineHandle Start(Host::Routine script) { return _routines->Run(std::move(script)); }
  void StopIfPlaying(const std::string& key);
  void RestartTimer() { _inactivity->RestartTimer(); }
  void PauseTimer() { _inactivity->PauseTimer(true); }
  Host::Duration Breathe();  // the pause between two lines of a long script, which keeps the idle prompts away

  Host::Animator& Animator() const { return *WorldController->StageAnimator; }
  PhrasefestSlider& Slider() const { return *WorldController->SliderScript; }
  IHelpingHandService& Hand() const { return *WorldController->HelpingHand; }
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
  Host::Injected<IPlayerDataService> _playerData;
  Host::Injected<IGameRoutineService> _routines;
  Host::Injected<IInactivityService> _inactivity;
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
