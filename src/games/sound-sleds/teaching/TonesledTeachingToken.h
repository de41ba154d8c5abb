#pragma once
#include "games/sound-sleds/board/TonesledToken.h"
#include "host/looks/SpriteRenderer.h"
#include "legacy/game-kit/containers/AssetContainers.h"

namespace Ombrel::Keldra::Reading::Tonesled {

// A large token that teaches its letter. Its back shows three things in turn: the animal's picture, the letter, and
// the letter in the shape of that animal (the mnemonic).
class TonesledTeachingToken final : public TonesledToken {
 public:
  static void Describe(Host::Description<TonesledTeachingToken>& d);

  void Setup(const LetterData& letterData, Host::Shared<Host::Mesh> animalMesh, Host::Ref<Host::Animator> animal);
  IPromise<> WaitForTap();
  IPromise<> TeachLetter();

  IPromise<> FadeAnimalToLetter();
  IPromise<> FadeLetterToMnemonic();
  IPromise<> FadeMnemonicToLetter();
  IPromise<> PlayAnimalAnimation();

 private:
  void OnDragged(Host::Ref<Host::Object> sender, Host::Shared<DraggableEventArgs> args) override;
  IPromise<> Chant();

  Host::Ref<Host::WorldLabel> _backText;
  Host::Ref<Host::SpriteRenderer> _backSprite;
  Host::Shared<AnimalSpritesContainer> _animalPictures;  // which the animals' meshes frame
  IPromise<> _waitingForTap;
};

}  // namespace Ombrel::Keldra::Reading::Tonesled
