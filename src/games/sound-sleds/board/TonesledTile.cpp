/*
 * Drives a tile from its birth on the lane to its end in a holder or off to the side. Setup has to
 * come first, since it makes the animal and finds the label that later steps use; Reveal then puts
 * the tile in its token's place. The longer steps return promises that resolve once their movement
 * is over, so a caller can chain the trip to the camera, the flips and the leaving.
 */
#include "games/sound-sleds/board/TonesledTile.h"

#include "games/common/GuardedSequence.h"
#include "games/sound-sleds/board/Poses.h"
#include "host/tweens/TweenSequence.h"
#include "legacy/util/math/MathUtilities.h"
#include "legacy/util/scene/TransformExtensions.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Tonesled {

constexpr Vector3 PlaceOnTheBack{0.0002f, -0.001f, 0.0035f}, PlaceAtTheCamera{0, -0.0235f, 0.11f};
constexpr Duration TileFlipTime = 0.65s;
constexpr int PatternsOfAFloor = 8;

void TonesledTile::Describe(Description<TonesledTile>& d) {
  using Self = TonesledTile;
  d.Bases<Tile>().Mark(Injects<&Self::_animalLetters, &Self::_discoService, &Self::_audioManager, &Self::_audioKeys,
                               &Self::_gameData, &Self::_container>());
}

void TonesledTile::Setup(const LetterData& letterData, Shared<Material> material) {
  _backSnapPoint = Owner().FindBelow("back_snap_point");
  Letter = letterData.Letter;
  SoundId = letterData.Phoneme;
  Shadow->SetIsEnabled(false);
  _text = Owner().GetBelow<WorldLabel>();
  _text->SetText(Letter);

  _animal = _animalLetters->CreateAnimal(Letter);
  // Setup fails here, before the tile is ever shown, for a letter such as "7" that has no animal.
  if (!_animal) throw KeyNotFoundException(Format("The letter \"{0}\" has no animal", Letter));
  Attach(_animal->Owner(), _backSnapPoint, PlaceOnTheBack, Vector3(0), {1, 1, 0.1f});

  SetMaterial(material);
  // The tile has no size until Reveal, where Attach's default scale sets it back to 1.
  Owner().SetLocalScale(Vector3(0));
}

void TonesledTile::Reveal(TonesledToken& token) {
  Attach(Owner(), token.Owner().Parent());
  token.Vanish();
  SetAnimatorTrigger("Spawn");
}

// At the camera

IPromise<> TonesledTile::GoToCamera(Ref<SceneObject> camera) {
  _audioManager->PlayWithDelays(_audioKeys->SFX_TileBounceForward, 0.6s, 0s);
  SetAnimatorTrigger("JumpForward");
  Owner().SetParent(camera);
  Tweens::JumpLocal(Owner(), PlaceAtTheCamera, 0.03f, 1.7s, /*hops=*/3).With(Ease::Linear);
  Tweens::TurnLocal(Owner(), NoRotation, 1.7s).With(Ease::InOutQuad);
  // The hops and the turn take 1.7 s, so the promise resolves 0.1 s after they end.
  return _waitPromiseService->Run(1.8s);
}

IPromise<> TonesledTile::ShowAnimal() { return FlipTo(AnimalSide); }
IPromise<> TonesledTile::ShowLetter() { return FlipTo(LetterSide); }

IPromise<> TonesledTile::FlipTo(Vector3 side) {
  Tweens::SpinLocal(Owner(), side, TileFlipTime).With(Ease::InOutBack);
  _audioManager->Play(_audioKeys->SFX_TokenAndTileFlip);
  return _waitPromiseService->Run(TileFlipTime);
}

IPromise<> TonesledTile::ShowAnimalV2(Particles slotParticle) {
  // The first round decides whether pairs are loaded: among single letters a pair has only its animal.
  if (!_container->HasBindingForCategory<AnimalLettersContainer>(PhonemesCategory)) return ShowAnimal();

  // The animal shrinks to nothing and the pair's letters take its place on the back, so the flip
  // shows them first.
  _animal->Owner().SetLocalScale(Vector3(0));
  auto letters = _container->ResolveWithCategory<AnimalLettersContainer>(PhonemesCategory)->CreateAnimal(Letter);
  Attach(letters->Owner(), _backSnapPoint, PlaceOnTheBack, Vector3(0), {0.004f, 0.004f, 0.001f});
  // Each step waits for the one before: the flip takes 0.65 s, the joining 1 s and the closing
  // 0.25 s, so the letters turn into the animal after about 1.9 s.
  return Games::Common::GuardedSequence({{this, &TonesledTile::ShowAnimal},
                                         {this, &TonesledTile::JoinLetters, letters},
                                         {this, &TonesledTile::PopLetters, letters},
                                         {this, &TonesledTile::TurnLettersIntoAnimal, letters, slotParticle}});
}

IPromise<> TonesledTile::JoinLetters(Figure letters) {
  _audioManager->Play(Format(_audioKeys->VoxlingPhonemeX, SoundId));
  letters->SetBool("IsPlaying", true);
  return _waitPromiseService->Run(1s);
}

IPromise<> TonesledTile::PopLetters(Figure letters) {
  TransformExtensions::PopClose(letters);
  return _waitPromiseService->Run(0.25s);
}

void TonesledTile::TurnLettersIntoAnimal(Figure letters, Particles poof) {
  letters->Owner().Destroy();
  _audioManager->Play(_audioKeys->SFX_PhonemePoof);
  poof->Owner().SetPosition(_backSnapPoint->ToWorld({0, 0, -0.01f}));
  poof->Owner().SetRotation(_backSnapPoint->Rotation() * FromEuler({90, 0, 0}));
  poof->Play();
  // It was scaled to zero for the flip and needs a size again before it pops open.
  _animal->Owner().SetLocalScale(Vector3(0.7f));
  TransformExtensions::PopOpen(_animal);
}

// Leaving

IPromise<> TonesledTile::GoToCorrectSlot(Ref<SceneObject> holder, Particles slotParticle) {
  Correct = true;
  _audioManager->Play(_audioKeys->SFX_TileJumpToSlot);
  Owner().SetParent(holder);
  Tweens::TurnLocal(Owner(), NoRotation, 0.7s).With(Ease::InOutQuad);
  SetAnimatorTrigger("JumpToBack");

  auto seated = Make<Promise<>>();
  // The landing is at 0.7 s and the sparkles come 0.2 s later. At 1.05 s the tile is pressed down,
  // the floor lights start and the label goes; at 1.45 s it is back up and the promise resolves.
  TweenSequence()
      .Then(Tweens::JumpLocal(Owner(), Vector3(0), 0.04f, 0.7s))
      .Call([tile = Ref(this), holder, slotParticle] {
        tile->_waitPromiseService->Run(0.2s)->Then(tile, &TonesledTile::SparkleAt, holder, slotParticle);
      })
      .Then(Tweens::MoveLocal(Owner(), Tweens::Along::Y, -0.029f, 0.35s).With(Ease::OutQuad))
      .Call([tile = Ref(this)] {
        tile->PlayDiscoPattern();
        tile->_text->Owner().SetActive(false);
      })
      .Then(Tweens::MoveLocal(Owner(), Tweens::Along::Y, -0.012f, 0.4s).With(Ease::OutBack))
      .For(Ref(Owner()))
      .OnComplete([seated] { seated->Resolve(); });
  return seated;
}

void TonesledTile::SparkleAt(Ref<SceneObject> holder, Particles sparkles) {
  sparkles->Owner().SetPosition(holder->Position());
  sparkles->Owner().SetLocalAngles({270, 0, 0});
  sparkles->Play();
}

// It rolls about its animal, which sits in its middle.
IPromise<> TonesledTile::GoAway() {
  Correct = false;
  _audioManager->Play(_audioKeys->SFX_TileSlideAway);
  auto rotator = SceneObject::Create("rotator", Owner().Parent());
  // The rotator is put on the animal before the tile goes below it, because moving it later would
  // carry the tile along.
  rotator->SetPosition(_animal->Owner().Position());
  Owner().SetParent(rotator);

  PlayDiscoPattern();
  SetAnimatorTrigger("RollAway");
  Tweens::MoveLocal(rotator, rotator->LocalPosition() + Vector3(0.1f, 0, 0), 0.6s).With(Ease::InBack);
  Tweens::SpinLocal(rotator, {0, 0, -90}, 0.6s).With(Ease::InBack);
  return _waitPromiseService->Run(1s);
}

void TonesledTile::PlayDiscoPattern() {
  int pattern = _gameData->NodeIndex;
  // Node 3 gives pattern 3 to floor 0 and 3 + 8 = 11 to floor 1; an index outside 1 to 8, such as
  // 0 or 9, gets a random pattern.
  if (pattern < 1 || pattern > PatternsOfAFloor) pattern = MathUtilities::GetRandom(1, PatternsOfAFloor + 1);
  _discoService->StartTargetGroupWithNewGameplayPattern(0, pattern);
  _discoService->StartTargetGroupWithNewGameplayPattern(1, pattern + PatternsOfAFloor);
  _audioManager->Play(_audioKeys->SFX_DiscoSequence);
}

}  // namespace Ombrel::Keldra::Reading::Tonesled
