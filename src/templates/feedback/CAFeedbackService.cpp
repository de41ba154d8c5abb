/*
 * Follows a right answer with the host's reaction and then at most one spoken line, chosen by the
 * first item of the round's data.
 */
#include "templates/feedback/CAFeedbackService.h"

#include "templates/feedback/CAFData.h"

namespace Ombrel::Templates {
using namespace Host;

Task<> CAFeedbackService::ConfigureVFXAnchor(Ref<SceneObject> anchor) {
  return _themedVfxProcessor->CreateVFX({"correctAnswer", "VFX"}, anchor);
}

Task<> CAFeedbackService::PlayFeedback(Json cafItem) {
  Shared<CAFItem> item;
  try {
    item = CAFData::From(cafItem).CAF1();
  } catch (const std::exception& error) {
    // The item stays null, so the host still reacts, both casts below come out empty and nothing
    // is said.
    Log::Error(error.what());
  }

  co_await LetHostReact();
  if (auto own = item.As<DatasetVOCAFItem>())
    co_await PlaySound(own->CAFVO);
  else if (item.As<GlobalVOCAFItem>() && !GlobalVOs.empty())
    co_await PlaySound(GlobalVOs[The<Chance>().Int(0, std::ssize(GlobalVOs))]);
}

Task<> CAFeedbackService::PlaySound(std::string key) {
  Shared<AudioClip> line = co_await LoadLine(key);
  if (line) co_await Narrate(line);
}

}  // namespace Ombrel::Templates
