#include "games/letter-tracing/painter/PointerPainter.h"

#include "games/letter-tracing/canvas/PaintCanvas.h"
#include "host/tweens/LookTweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

constexpr Duration FadeTime = 1s;

void FadeMaterial(Renderer& renderer, float alpha, Duration time) {
  auto material = renderer.OwnMaterial();
  if (time > 0s)
    Tweens::Fade({material, "_Color"}, alpha, time);
  else
    material->SetColor("_Color", material->ColorOf("_Color").WithAlpha(alpha));
}

void PointerPainter::FadeOut(bool instant) { FadeMaterial(*_paintCanvas->Fader, 1, instant ? 0s : FadeTime); }
void PointerPainter::FadeIn() { FadeMaterial(*_paintCanvas->Fader, 0, FadeTime); }
void PointerPainter::FadeAnimalOutlineIn() { FadeMaterial(*_solidOutlineLetterRenderer, 1, FadeTime); }
void PointerPainter::FadeAnimalOutlineOut() { FadeMaterial(*_solidOutlineLetterRenderer, 0, 0s); }

void PointerPainter::SwapToAnimalTextures() {
  _solidWhiteLetter->SetActive(true);
  _currentLockMaterial = _texturedMaterial;
  CleanupTrailMesh();
  HideGuidesOf(Stroke());

  auto strokes = _strokeRenderers;
  if (_hiddenStrokeRenderer) strokes.push_back(_hiddenStrokeRenderer);
  for (auto& stroke : strokes) {
    stroke->SetMaterial(_stencilRevealTexturedMaterial);
    stroke->Owner().SetActive(false);
  }
  PawprintsEnabled = true;
}

void PointerPainter::ResetToSolidWhite() {
  for (auto& stroke : _strokeRenderers) stroke->Owner().SetActive(false);
  if (_hiddenStrokeObject) _hiddenStrokeObject->SetActive(false);
  _solidWhiteLetter->SetActive(true);
  ResetPathGuides();
}

void PointerPainter::SwapToSolidAnimalColor() {
  ResetToSolidWhite();
  _solidWhiteLetterRenderer->SetMaterial(_transformedSolidMaterial);
}

// The small letter turns into its animal, or back.
Routine PointerPainter::RevealLowercaseAnimalTransform(bool toggle) {
  if (!_animalTransformRendererList) _animalTransformRendererList = _animalTransform->GetAllBelow<Renderer>();
  if (toggle) SwapToSolidAnimalColor();
  for (auto& part : *_animalTransformRendererList) FadeMaterial(*part, toggle ? 1 : 0, FadeTime);
  for (auto& part : {_solidWhiteLetterRenderer, _solidOutlineLetterRenderer})
    FadeMaterial(*part, toggle ? 0 : 1, FadeTime);
  _inactivityService->RestartTimer();
  if (!toggle) {
    co_yield 2s;
    co_return;
  }

  co_yield FadeTime;
  co_yield _paintCanvas->PlayLetterName();
  if (_lowercaseAnimator) PlayLowercaseAnimation();
  _inactivityService->RestartTimer();
  co_yield 5s;
  _inactivityService->RestartTimer();
}

void PointerPainter::PlayLowercaseAnimation() {
  _lowercaseAnimator->SetTrigger("React");
  _sounds->PlaySound("SFX_LetterAnimal_" + ToUpper(Letter));
}

void PointerPainter::PlayHeroAnimalAnimation() {
  CleanupTrailMesh();
  _strokeObjects.front()->SetActive(false);
  _solidWhiteLetter->SetActive(false);
  _heroAnimalObject->SetActive(true);
  _heroAnimalAnimator->SetTrigger("React");
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
