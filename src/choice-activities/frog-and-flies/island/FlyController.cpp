/*
 * Names a fly after its word and dresses its meshes in one material at a time. No field records
 * the look, so selecting, deselecting and judging each overwrite what the last of them put on.
 */
#include "choice-activities/frog-and-flies/island/FlyController.h"

namespace Ombrel::Toadsnack {
using namespace Host;

void FlyController::Describe(Description<FlyController>& d) {
  d.Field("_choiceText", &FlyController::_choiceText)
      .Field("_position", &FlyController::_position)
      .Field("_spriteRenderer", &FlyController::_spriteRenderer)
      .Field("_baseMaterial", &FlyController::_baseMaterial)
      .Field("_selectedMaterial", &FlyController::_selectedMaterial)
      .Field("_correctAnswerMaterial", &FlyController::_correctAnswerMaterial)
      .Field("_incorrectAnswerMaterial", &FlyController::_incorrectAnswerMaterial)
      .Method("HideImage", &FlyController::HideImage)
      .Method("SetWrongAnswerMaterial", &FlyController::SetWrongAnswerMaterial)
      .Method("HiddenAnimationEvent", &FlyController::HiddenAnimationEvent);
}

void FlyController::SetChoiceText(std::string text) {
  _choiceText = std::move(text);
  Owner().SetName("Fly_" + _choiceText);
}

// Undoes both HideImage and a verdict's material, so the next word starts with its picture on.
void FlyController::HiddenAnimationEvent() {
  ShowImage();
  Deselect();
}

// Meshes that are switched off are dressed too, so none comes back in an older material.
void FlyController::Wear(const Shared<Material>& material) {
  for (auto& mesh : Owner().GetAllBelow<MeshRenderer>(Inactive::Included)) mesh->SetMaterial(material);
}

}  // namespace Ombrel::Toadsnack
