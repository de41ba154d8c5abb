#pragma once
#include "games/sentence-stage/gameplay/GameplayController.h"
#include "games/sentence-stage/tiles/SpawnLocator.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

// The words in which the show's scripts are written: lines, curtains, speakers, the clap-o-meter and the audience.
class Stagecraft : public GameplayController {
 public:
  static void Describe(Host::Description<Stagecraft>& d) { d.Bases<GameplayController>(); }

  Host::Ref<SpawnLocator> SpawnLocations;

  void ToggleReadOutLoudIcon(bool toggle);

 protected:
  enum class Cheer { Full, Small, Finish };
  static constexpr Host::Duration VoDelay{0.5};  // between two lines

  // A script goes on after a sound that has ended or failed, but never after one that was stopped.
  Host::RoutineWait Say(const std::string& key) { return Until(PlaySound(key)); }
  static Host::RoutineWait Until(IPromise<> sound) { return GameSounds::UntilEnded(std::move(sound)); }
  Host::Routine PlayDelayedSound(Host::Duration delay, std::string sound);
  Host::RoutineHandle Start(Host::Routine script) { return GameRoutineService->Run(std::move(script)); }
  void RestartTimer() { InactivityService->RestartTimer(); }
  Host::Duration Breathe();  // the pause between two lines of a long script, which keeps the idle prompts away

  Host::Animator& Stage() const { return *WorldController->StageAnimator; }
  PhrasefestSlider& Slider() const { return *WorldController->SliderScript; }
  IHelpingHandService& Hand() const { return *WorldController->HelpingHand; }
  void Cue(const std::string& trigger) const { Stage().SetTrigger(trigger); }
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

  void LowerMeter();  // and look at it
  void RaiseMeter();
  void ChooseLightGroup(bool hasFive);
  void ToggleAllGreenLights(bool toggle);
  void ToggleGreenLightsUpToCounter();
  void TurnOnNextGreenLight();
  void ShowOffGreenLights();
  Host::Routine UntilGreenLightsAreShownOff();

  void PointHandAt(Host::Vector3 point);
  void DemonstrateSlider();

  Place LightGroup;

 private:
  SpawnLocator::Places GreenLights;
  int _greenLightCounter = 0;
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
