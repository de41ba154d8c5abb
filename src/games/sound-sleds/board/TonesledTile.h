#pragma once
#include "games/sound-sleds/board/TonesledToken.h"
#include "host/particles/ParticleEffect.h"
#include "legacy/game-kit/containers/AssetContainers.h"
#include "legacy/game-kit/floor-lights/DiscoLightUpdateService.h"
#include "legacy/game-kit/tiles/Tile.h"

namespace Ombrel::Keldra::Reading::Tonesled {

// The category under which the container of animated letter pairs is bound.
inline constexpr auto PhonemesCategory = "Phonemes";

// What a creature turns into at its token. It is shown at the camera with its animal, and then either sits in a holder
// or rolls away. Each promise resolves when that step of the show is over.
class TonesledTile final : public Tile {
 public:
  using Particles = Host::Ref<Host::ParticleEffect>;
  static void Describe(Host::Description<TonesledTile>& d);

  void Setup(const LetterData& letterData, Host::Shared<Host::Material> material);  // it is hidden then
  void Reveal(TonesledToken& token);                                                // in the token's place
  IPromise<> Spawn() { return _waitPromiseService->Run(Host::Duration(1)); }

  IPromise<> GoToCamera(Host::Ref<Host::SceneObject> camera);
  IPromise<> ShowAnimal();
  IPromise<> ShowAnimalV2(Particles slotParticle);  // two letters join, and then become the animal
  void PlayAnimalAnimation() { _animal->SetBool("IsPlaying", true); }
  IPromise<> ShowLetter();

  IPromise<> GoToCorrectSlot(Host::Ref<Host::SceneObject> holder, Particles slotParticle);
  IPromise<> GoAway();

  std::string Letter;
  bool Correct = false;  // it sits in a holder

 private:
  using Figure = Host::Ref<Host::Animator>;

  IPromise<> FlipTo(Host::Vector3 side);
  IPromise<> JoinLetters(Figure letters);
  IPromise<> PopLetters(Figure letters);
  void TurnLettersIntoAnimal(Figure letters, Particles poof);
  void SparkleAt(Host::Ref<Host::SceneObject> holder, Particles sparkles);
  void PlayDiscoPattern();

  Host::Injected<AnimalLettersContainer> _animalLetters;
  Host::Injected<IDiscoLightUpdateService> _discoService;
  Host::Injected<ITonesledAudioManager> _audioManager;
  Host::Injected<TonesledAudio> _audioKeys;
  Host::Injected<TonesledGameDataPayload> _gameData;
  Host::Injected<IContainer> _container;

  Host::Ref<Host::SceneObject> _backSnapPoint;
  Host::Ref<Host::WorldLabel> _text;
  Figure _animal;
};

using ITonesledTile = TonesledTile;

}  // namespace Ombrel::Keldra::Reading::Tonesled
