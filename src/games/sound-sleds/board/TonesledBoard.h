#pragma once
#include <functional>

#include "games/sound-sleds/creature/TonesledVoxling.h"
#include "games/sound-sleds/services/TonesledBlackFade.h"

namespace Ombrel::Keldra::Reading::Tonesled {

using OnRoundCorrectDelegate = std::function<IPromise<>(Host::Ref<TonesledToken>)>;
using OnRoundWrongDelegate = OnRoundCorrectDelegate;

// The lanes with their tokens, the creatures' queue and the holders of won tiles. It deals each round's letters, and
// judges where a slide ends. Lanes differ by x alone, and run along z.
class TonesledBoard final : public Host::Component {
 public:
  using Token = Host::Ref<TonesledToken>;
  using Place = Host::Ref<Host::SceneObject>;
  using Particles = Host::Ref<Host::ParticleEffect>;
  using Voxlings = std::vector<Host::Ref<ITonesledVoxling>>;
  static void Describe(Host::Description<TonesledBoard>& d);

  void CheckFits(const TonesledGameDataPayload& game) const;  // throws why it can't be played here
  void Init(const Voxlings& voxlings);
  void PlayCameraIntro() { PlayCamera("Intro"); }
  void PlayCameraOutro() { PlayCamera("Outro"); }
  void TurnOnLight() { _light->SetActive(true); }

  void SetupRound(const TonesledRoundDataPayload& roundData, Host::Ref<ITonesledVoxling> voxling);
  IPromise<> RoundIntro();                          // the tokens rise
  IPromise<> RoundOutro(const Voxlings& voxlings);  // they sink, and all but the first creature move up
  void ToggleTokensTappable(bool isTappable);
  IPromise<> WiggleTargetToken();  // until the caller resolves it

  Token GetClosestToken(Host::Vector3 position) const;  // of two that are as near, the earlier
  void OnSlide(Token token);
  Host::Ref<ITonesledTile> TurnTargetTokenIntoTile();
  Place GetFreeCorrectTokenSlot() { return _collectedTokenPoints.at(++_collectedTokenIndex); }

  Particles TrailParticle() const { return _trailParticle; }
  Particles SlotParticle() const { return _slotParticle; }
  Place CenterDropPoint() const { return _centerDropPoint; }
  const auto& DiscoTileGroupControllers() const { return _discoTileGroupControllers; }

  Token TargetToken;
  OnRoundCorrectDelegate OnRoundCorrect;
  OnRoundWrongDelegate OnRoundWrong;

 private:
  void PlayCamera(const std::string& trigger);
  void ShowHolders(int creatureCount);
  std::vector<LetterData> Deal(const TonesledRoundDataPayload& roundData) const;

  std::vector<Token> _tokens;
  std::vector<Place> _slotPoints;  // the queue, from the launch slot on
  std::vector<Place> _collectedTokenPoints_4, _collectedTokenPoints_5, _collectedTokenPoints_6;
  Place _collectedTokenSlots_4, _collectedTokenSlots_5, _collectedTokenSlots_6;
  Place _centerDropPoint, _gutterAnchor, _blackFadeSceneObject, _light;
  Particles _trailParticle, _tileParticle, _slotParticle;
  Host::Ref<Host::Animator> _cameraAnim;
  std::vector<Host::Ref<DiscoTileGroupController>> _discoTileGroupControllers;  // the two floors, then the lanes

  Host::Injected<Ioc::Interfaces::IInjector> _injector;
  Host::Injected<IWaitPromiseService> _waitPromiseService;
  Host::Injected<IGameRoutineService> _routineService;
  Host::Injected<ITonesledAudioManager> _audioManager;
  Host::Injected<TonesledAudio> _audioKeys;
  Host::Injected<ITonesledBlackFade> _blackFade;
  Host::Injected<AnimalLettersContainer> _animalLetters;

  Host::Ref<ITonesledVoxling> _voxling;
  std::vector<Place> _collectedTokenPoints;
  int _collectedTokenIndex = -1;
};

}  // namespace Ombrel::Keldra::Reading::Tonesled
