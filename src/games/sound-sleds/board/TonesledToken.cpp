#include "games/sound-sleds/board/TonesledToken.h"

#include "games/sound-sleds/board/Poses.h"
#include "host/text/Utf8.h"
#include "legacy/util/scene/TransformExtensions.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Tonesled {

constexpr float SunkHeight = -0.05f;
constexpr Duration TokenFlipTime = 0.5s;

void TonesledToken::Describe(Description<TonesledToken>& d) {
  using Self = TonesledToken;
  d.Field("FrontText", &Self::_frontText)
      .Field("AnimalMesh", &Self::_animalMesh)
      .Field("AnimalPoint", &Self::_animalPoint)
      .Field("_booster", &Self::_booster)
      .Mark(Injects<&Self::_audioManager, &Self::_audioKeys, &Self::_waitPromiseService, &Self::_draggableFactory,
                    &Self::_inactivityService, &Self::_analyticsService>());
}

void TonesledToken::Setup(const LetterData& letterData, Ref<Animator> animal) {
  if (!_draggable) {
    _draggable = _draggableFactory->CreateDefault(Owner());
    _draggable->Dragged.Add({this, &TonesledToken::OnDragged});
    _draggable->SetIsEnabled(true);
  }
  Letter = letterData.Letter;
  Phoneme = letterData.Phoneme;
  _frontText->SetText(Letter);

  SetLocalPose(Owner(), {0, SunkHeight, 0}, LetterSide, Vector3(1));
  IsShowingLetter = true;

  if (AnimalAnimator) AnimalAnimator->Owner().Destroy();
  AnimalAnimator = animal;
  if (animal) Attach(animal->Owner(), _animalPoint, Vector3(0), AnimalSide, {100, 100, 25});
  _animalMat = _animalMesh->OwnMaterial();
}

void TonesledToken::Reveal(Duration delay) {
  Owner().SetActive(true);
  Tweens::MoveLocal(Owner(), Tweens::Along::Y, 0, 1.25s).With(Ease::OutBack).After(delay);
}

void TonesledToken::Hide(Duration delay) {
  Tweens::MoveLocal(Owner(), Tweens::Along::Y, SunkHeight, 0.75s).With(Ease::InBack).After(delay);
}

// The pop of a late tap would bring it back.
void TonesledToken::Vanish() {
  if (_pop && _pop->State() == PromiseState::Pending) _pop->RequestCancel();
  Owner().SetLocalScale(Vector3(0));
}

IPromise<> TonesledToken::Flip(bool toLetter) {
  if (std::exchange(IsShowingLetter, toLetter) == toLetter) return Promise<>::Resolved();
  Tweens::SpinLocal(Owner(), toLetter ? LetterSide : AnimalSide, TokenFlipTime).With(Ease::InOutBack);
  _audioManager->Play(_audioKeys->SFX_TokenAndTileFlip);
  return _waitPromiseService->Run(TokenFlipTime);
}

void TonesledToken::ToggleAnimalAnimation(bool isPlaying) {
  if (AnimalAnimator) AnimalAnimator->SetBool("IsPlaying", isPlaying);
}

bool TonesledToken::ReportTap(const DraggableEventArgs& args) {
  if (args.DragType != DraggableEventArgs::EventType::Down) return false;
  _analyticsService->Tap(args.DragPosition, "letter_tile_" + Letter, Phoneme, AllowTaps);
  return AllowTaps;
}

void TonesledToken::OnDragged(Ref<Object>, Shared<DraggableEventArgs> args) {
  if (!ReportTap(*args) || Utf8::Decode(Letter).size() != 1) return;
  _inactivityService->RestartTimer();
  _pop = TransformExtensions::PopOpen(this);
  _audioManager->Play(_audioKeys->SFX_TokenTap);
  _audioManager->Play(Format(_audioKeys->NarrLetterX, ToLower(Letter)))->Then(this, [this] {
    _inactivityService->RestartTimer();
  });
}

}  // namespace Ombrel::Keldra::Reading::Tonesled
