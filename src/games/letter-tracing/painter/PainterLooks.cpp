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
  SolidWhiteLetter->SetActive(true);
  CurrentLockMaterial = TexturedMaterial;
  CleanupTrailMesh();
  HideGuidesOf(Stroke());

  auto strokes = StrokeRenderers;
  if (HiddenStrokeRenderer) strokes.push_back(HiddenStrokeRenderer);
  for (auto& stroke : strokes) {
    stroke->SetMaterial(StencilRevealTexturedMaterial);
    stroke->Owner().SetActive(false);
  }
  PawprintsEnabled = true;
}

void PointerPainter::ResetToSolidWhite() {
  for (auto& stroke : StrokeRenderers) stroke->Owner().SetActive(false);
  if (HiddenStrokeObject) HiddenStrokeObject->SetActive(false);
  SolidWhiteLetter->SetActive(true);
  ResetPathGuides();
}

void PointerPainter::SwapToSolidAnimalColor() {
  ResetToSolidWhite();
  _solidWhiteLetterRenderer->SetMaterial(TransformedSolidMaterial);
}

// The small letter turns into its animal, or back.
Routine PointerPainter::RevealLowercaseAnimalTransform(bool toggle) {
  if (!_animalTransformRendererList) _animalTransformRendererList = AnimalTransform->GetAllBelow<Renderer>();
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
  if (LowercaseAnimator) PlayLowercaseAnimation();
  _inactivityService->RestartTimer();
  co_yield 5s;
  _inactivityService->RestartTimer();
}

void PointerPainter::PlayLowercaseAnimation() {
  LowercaseAnimator->SetTrigger("React");
  _sounds->PlaySound("SFX_LetterAnimal_" + ToUpper(Letter));
}

void PointerPainter::PlayHeroAnimalAnimation() {
  CleanupTrailMesh();
  StrokeObjects.front()->SetActive(false);
  SolidWhiteLetter->SetActive(false);
  HeroAnimalObject->SetActive(true);
  HeroAnimalAnimator->SetTrigger("React");
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
