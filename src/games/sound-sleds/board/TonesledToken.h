#pragma once
#include "games/sound-sleds/board/TonesledBooster.h"
#include "games/sound-sleds/data/Payloads.h"
#include "games/sound-sleds/services/TonesledAudioManager.h"
#include "games/sound-sleds/services/TonesledInactivityService.h"
#include "games/sound-sleds/services/TonesledLearningAnalyticsReporter.h"
#include "host/looks/MeshRenderer.h"
#include "host/text/WorldLabel.h"
#include "legacy/game-kit/touch/Draggable.h"

namespace Ombrel::Keldra::Reading::Tonesled {

// The sign at the end of a lane: a letter in front, and perhaps its animal on the back. Tapped, it says its name.
class TonesledToken : public Host::Component {
 public:
  static void Describe(Host::Description<TonesledToken>& d);

  void Setup(const LetterData& letterData, Host::Ref<Host::Animator> animal);  // sunk, with its letter in front
  void SetLaneIndex(int index) { LaneIndex = index; }
  void CanTap(bool allowTaps) { AllowTaps = allowTaps; }
  void ToggleBooster(bool turnOn) { _booster->ToggleOn(turnOn); }

  void Reveal(Host::Duration delay);
  void Hide(Host::Duration delay);
  void Vanish();  // until its next set-up
  IPromise<> ShowAnimal() { return Flip(/*toLetter=*/false); }
  IPromise<> ShowLetter() { return Flip(/*toLetter=*/true); }
  void ToggleAnimalAnimation(bool isPlaying);

  std::string Letter, Phoneme;
  int LaneIndex = 0;
  bool IsShowingLetter = true, AllowTaps = false;
  Host::Ref<Host::Animator> AnimalAnimator;  // may be none

 protected:
  virtual void OnDragged(Host::Ref<Host::Object> sender, Host::Shared<DraggableEventArgs> args);
  bool ReportTap(const DraggableEventArgs& args);  // true for a press that it takes

  Host::Ref<Host::WorldLabel> _frontText;
  Host::Ref<Host::MeshRenderer> _animalMesh;
  Host::Ref<Host::SceneObject> _animalPoint;
  Host::Shared<Host::Material> _animalMat;

  Host::Injected<ITonesledAudioManager> _audioManager;
  Host::Injected<TonesledAudio> _audioKeys;
  Host::Injected<IWaitPromiseService> _waitPromiseService;

 private:
  IPromise<> Flip(bool toLetter);

  Host::Injected<IDraggableFactory> _draggableFactory;
  Host::Injected<ITonesledInactivityService> _inactivityService;
  Host::Injected<ITonesledLearningAnalyticsReporter> _analyticsService;

  Host::Ref<TonesledBooster> _booster;
  Host::Shared<IDraggableController> _draggable;
  IPromise<> _pop;
};

}  // namespace Ombrel::Keldra::Reading::Tonesled
