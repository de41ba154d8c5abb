/*
 * When a round starts, shows one of two seat objects of the scene by the number of options: the
 * one with four seats for more than three options, else the one with three. If either is not
 * found, both stay as they are.
 */
#include "choice-activities/multiple-choice/widgets/HeardPromptWidgets.h"

#include "host/scene/Scenes.h"

namespace Ombrel::MultipleChoice {
using namespace Host;

constexpr auto Dino3SpotSceneObjectName = "DinoMouth_Dino:seat_x3", Dino4SpotSceneObjectName = "DinoMouth_Dino:seat_x4";

static Ref<SceneObject> FindSceneObjectInScene(const std::string& name) {
  // Inactive objects are searched too, since a round leaves one of the two switched off.
  auto found = The<Scenes>().Find(name, Inactive::Included);
  if (!found) Log::Warning("Did not find the scene object - {0}", name);
  return found;
}

Task<> MultipleChoiceNoVisualWidgetController::OnStartRound() {
  auto threeSeats = FindSceneObjectInScene(Dino3SpotSceneObjectName);
  auto fourSeats = FindSceneObjectInScene(Dino4SpotSceneObjectName);
  if (!threeSeats || !fourSeats) co_return;
  threeSeats->SetActive(!HasManyOptions());
  fourSeats->SetActive(HasManyOptions());
}

}  // namespace Ombrel::MultipleChoice
