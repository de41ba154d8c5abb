/*
 * Declares the robot as the rounds and the controller use it: calls that animate it or make it
 * speak, and an event for taps on it. The services must be injected before Init, and Init must run
 * before letters are spoken or marks added. Calls that return a promise let the caller wait for
 * the sound or the movement; the others return at once.
 */
#pragma once
#include "games/bumper-cars/arena/JostleblocksCheckmark.h"
#include "games/bumper-cars/services/JostleblocksAudioManager.h"
#include "games/bumper-cars/services/JostleblocksInactivityService.h"
#include "host/animators/Animator.h"
#include "host/assets/TextAsset.h"
#include "host/scene/Template.h"
#include "host/text/WorldLabel.h"
#include "legacy/framework/json/IJsonService.h"
#include "legacy/game-kit/animated-textures/AnimatedTexture.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"
#include "legacy/game-kit/touch/Draggable.h"
#include "legacy/sdk/content/DataTables.h"

namespace Ombrel::Keldra::Reading::Jostleblocks {

// The robot beside the arena. It says the letter, and holds a sign with that on one side and a mark for each round on
// the other.
class JostleblocksNibbet final : public Host::Component {
 public:
  using OnNibbetTapped = Host::Event<>;
  static void Describe(Host::Description<JostleblocksNibbet>& d);

  // Meant for one call, since a second would add another set of checkmarks and another drag
  // handler.
  void Init(int roundCount);

  void RaiseSign();
  void ShowLetter(const std::string& letter);
  void ShowRoundCount();
  // Fills the next free place, so call it once per round, in the order of play.
  void AddCheckmark(bool correct);
  IPromise<> SayLetter(const std::string& letter);
  void PointAt();  // the helping hand, at the robot

  IPromise<> TriggerRoundTransitionEnd();  // a cheer
  void TriggerReset() { TriggerBoth("Reset"); }
  void TriggerOutro();

  // Holds back OnTapped only; touches still restart the inactivity timer and are still reported.
  bool AllowInteractions = false;
  OnNibbetTapped OnTapped;

 private:
  void OnDragged(Host::Ref<Host::Object> sender, Host::Shared<DraggableEventArgs> args);
  void Flip(bool isForward);
  void TriggerBoth(const std::string& trigger);

  Host::Injected<IDraggableFactory> _draggableFactory;
  Host::Injected<IJostleblocksInactivityService> _inactivityService;
  Host::Injected<IJostleblocksLearningAnalyticsReporter> _analyticsService;
  Host::Injected<IHelpingHandService> _helpingHand;
  Host::Injected<IJostleblocksAudioManager> _audioManager;
  Host::Injected<JostleblocksAudio> _audioKeys;
  Host::Injected<JsonServices::V1::Interfaces::IJsonService> _jsonService;
  Host::Injected<IAnimatedTextureFactory> _animatedTextureFactory;
  Host::Injected<IWaitPromiseService> _waitPromiseService;

  Host::Ref<Host::Animator> _nibbetAnimator, _signAnimator;
  Host::Ref<Host::SceneObject> _helpingHandPos;
  Host::Ref<Host::WorldLabel> _signLetter;
  // Indexed by the number of rounds less one, so its size is the largest number of rounds the sign
  // can take.
  std::vector<Host::Ref<Host::SceneObject>> _nodeSetParents;  // the marks' places for one round, for two ...
  Host::TemplateOf<JostleblocksCheckmark> _checkmarkObjectTemplate;
  Host::Shared<Host::TextAsset> _blendValuesJson, _animatedTextureSetupDataJson;

  std::vector<Host::Ref<JostleblocksCheckmark>> _checkmarks;
  // The next mark to turn on; it only goes up, and TriggerReset leaves it alone.
  int _checkmarkIndex = 0;
  // Read from _blendValuesJson in Init; SayLetter looks up the mouth shape here.
  Sdk::BlendData _blendValues;
};

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
