/*
 * Declares the lesson that comes before play: one call takes the letters, the camera and a token
 * template, and returns a promise for the whole course. The private methods are the steps of that
 * course; those that return a promise hold up the step after them, while the void ones let it
 * follow at once. They share one camera and one token list, which each call sets anew, so a second
 * call must not begin while the first is still running.
 */
#pragma once
#include "games/sound-sleds/services/TonesledBlackFade.h"
#include "games/sound-sleds/teaching/TonesledTeachingToken.h"
#include "host/cameras/Camera.h"
#include "host/scene/Template.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"

namespace Ombrel::Keldra::Reading::Tonesled {

// Before the first round: a deck of large tokens floats in front of the camera, and each in turn teaches its letter.
class TonesledTeaching final : public Host::Object {
 public:
  static void Describe(Host::Description<TonesledTeaching>& d);

  IPromise<> Play(const std::vector<LetterData>& letters, Host::Ref<Host::Camera> camera,
                  const Host::TemplateOf<TonesledTeachingToken>& tokenTemplate, bool isFirstTime);

 private:
  using Token = Host::Ref<TonesledTeachingToken>;

  void AddToken(const LetterData& letterData, Token token);
  IPromise<> FlyIn();
  IPromise<> TeachTokens();
  IPromise<> TeachFrontToken();
  IPromise<> AskForTap(Token token);
  void OnTapped();
  IPromise<> Shuffle();
  void FlyAway();
  void ShowAllTokens();
  void ShowOnlyFrontToken();
  // The promise lets a spoken line stand as a step of its own, which ends with the narration.
  IPromise<> Say(const std::string& key) { return _audioManager->Narrate(key); }

  Host::Injected<IWaitPromiseService> _waitPromiseService;
  Host::Injected<IHelpingHandService> _helpingHand;
  Host::Injected<AnimalLettersContainer> _animalLetters;
  Host::Injected<AnimalMeshContainer> _animalMeshes;
  Host::Injected<Ioc::Interfaces::IInjector> _injector;
  Host::Injected<ITonesledAudioManager> _audioManager;
  Host::Injected<ITonesledBlackFade> _blackFade;
  Host::Injected<TonesledAudio> _audioKeys;
  Host::Injected<ITonesledInactivityService> _inactivityService;

  Host::Ref<Host::Camera> _camera;
  std::vector<Token> _tokens;  // the front one first
};

using ITonesledTeaching = TonesledTeaching;

}  // namespace Ombrel::Keldra::Reading::Tonesled
