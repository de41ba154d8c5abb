/*
 * Teaches one letter by fading between its looks in step with the voice. The owner sets the token
 * up, waits for a tap and then starts the lesson, which chants twice and returns to the plain
 * letter after each chant. The fades return promises timed to their tweens, so the next step
 * begins when the picture has settled.
 */
#include "games/sound-sleds/teaching/TonesledTeachingToken.h"

#include "games/common/GuardedSequence.h"
#include "games/sound-sleds/board/Poses.h"
#include "host/tweens/LookTweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Tonesled {

using TeachingToken = TonesledTeachingToken;

constexpr Duration FadeTime = 0.45s;
constexpr Color Unseen{0, 0, 0, 0}, Ink{0.15f, 0.22f, 0.35f, 1};

void TonesledTeachingToken::Describe(Description<TonesledTeachingToken>& d) {
  d.Bases<TonesledToken>()
      .Field("_backText", &TeachingToken::_backText)
      .Field("_backSprite", &TeachingToken::_backSprite)
      .Field("_animalPictures", &TeachingToken::_animalPictures);
}

void TonesledTeachingToken::Setup(const LetterData& letterData, Shared<Mesh> animalMesh, Ref<Animator> animal) {
  TonesledToken::Setup(letterData, animal);
  _backText->SetText(Letter);
  _backText->SetColor(Unseen);
  _backSprite->Color = Color::White();

  _animalMesh->SetMesh(animalMesh);
  // When there is no picture for this letter, the material keeps the texture it has.
  if (auto picture = _animalPictures->GetSprite(Letter)) _animalMat->MapOf("_BaseMap").Texture = picture->Texture;
  animal->Owner().SetActive(false);
  SetLocalPose(animal->Owner(), {0.13f, -0.1f, 0}, Vector3(0), Vector3(200));
  // Taps stay off until `WaitForTap`, since `OnDragged` resolves a promise that is only made
  // there.
  AllowTaps = false;
}

IPromise<> TonesledTeachingToken::WaitForTap() {
  AllowTaps = true;
  return _waitingForTap = Make<Promise<>>();
}

void TonesledTeachingToken::OnDragged(Ref<Object>, Shared<DraggableEventArgs> args) {
  if (!ReportTap(*args)) return;
  // This comes before the promise is resolved, because resolving it may run the next steps at
  // once. In the other order, a new wait begun by them would have its taps turned off again.
  AllowTaps = false;
  _waitingForTap->Resolve();
  _audioManager->Play(_audioKeys->SFX_TokenTap);
}

IPromise<> TonesledTeachingToken::TeachLetter() {
  // A chant starts from the visible letter and leaves the mnemonic showing, so each one must be
  // followed by a fade back to the letter.
  return Games::Common::GuardedSequence({
      {this, &TeachingToken::ShowAnimal},
      {_audioManager, &TonesledAudioManager::Narrate, Format(_audioKeys->AnimalChorusX, Letter)},
      {this, &TeachingToken::FadeAnimalToLetter},
      {this, &TeachingToken::Chant},
      {_audioManager, &TonesledAudioManager::Narrate, _audioKeys->SayItWithMe},
      {this, &TeachingToken::FadeMnemonicToLetter},
      {this, &TeachingToken::Chant},
      {this, &TeachingToken::FadeMnemonicToLetter},
  });
}

// After its first second the letter becomes the animal, which dances. A chant that can't be played counts as ended.
IPromise<> TonesledTeachingToken::Chant() {
  auto ended = Make<Promise<>>();
  // The sound runs beside the steps below: the mnemonic's fade begins at 1 s and the dance at
  // about 1.45 s. If the chant is over sooner, the last step gets a promise that is already
  // resolved and does not wait.
  _audioManager->Narrate(Format(_audioKeys->ChantX, Letter))->Finally([ended] { ended->Resolve(); });
  return Games::Common::GuardedSequence({
      {this, [this] { return _waitPromiseService->Run(1s); }},
      {this, &TeachingToken::FadeLetterToMnemonic},
      {this, &TeachingToken::PlayAnimalAnimation},
      {this, [ended] { return ended; }},
  });
}

IPromise<> TonesledTeachingToken::FadeAnimalToLetter() {
  Tweens::Tint(_animalMat, Unseen, FadeTime);
  Tweens::Tint(_backSprite, Unseen, FadeTime);
  Tweens::Tint(_backText, Ink, FadeTime).After(FadeTime);
  // The picture goes in the first 0.45 s and the letter comes in the second, so both together take
  // 0.9 s.
  return _waitPromiseService->Run(2 * FadeTime);
}

IPromise<> TonesledTeachingToken::FadeLetterToMnemonic() {
  Tweens::Tint(_backText, Unseen, FadeTime);
  AnimalAnimator->Owner().SetActive(true);
  return _waitPromiseService->Run(FadeTime);
}

IPromise<> TonesledTeachingToken::FadeMnemonicToLetter() {
  ToggleAnimalAnimation(false);
  AnimalAnimator->Owner().SetActive(false);
  Tweens::Tint(_backText, Ink, FadeTime);
  return _waitPromiseService->Run(FadeTime);
}

// The resolved promise lets `Chant` go on to wait for its sound while the animal dances;
// `FadeMnemonicToLetter` stops the dance.
IPromise<> TonesledTeachingToken::PlayAnimalAnimation() {
  ToggleAnimalAnimation(true);
  return Promise<>::Resolved();
}

}  // namespace Ombrel::Keldra::Reading::Tonesled
