/*
 * Picks the two Voxlings of a letter from a fixed table and moves them between their places on
 * show and the brush. `Choose` comes first, because it fills the three places that `Show` and
 * `GoToWork` use. `Show` puts both on stage, and `GoToWork` sends the first back to the brush and
 * hides the second.
 */
#include "games/letter-tracing/canvas/VoxlingPair.h"

#include "games/letter-tracing/painter/VoxlingMover.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

namespace {

// The letters that a Voxling traces, and those at which it keeps another company.
struct VoxlingPart {
  const char* Colour;
  Place CanvasParts::* Voxling;
  std::string_view PrimaryList, SecondaryList;
};

// Each of the 26 small letters stands in one primary and one secondary list, and never in both
// lists of a row, so the pair is always two different Voxlings. For "k" blue traces and green
// joins it. Keep this so when moving a letter.
constexpr VoxlingPart VoxlingParts[] = {{"green", &CanvasParts::GreenVoxling, "tnghjwy", "scfrkq"},
                                        {"blue", &CanvasParts::BlueVoxling, "aiprkx", "mnodevy"},
                                        {"pink", &CanvasParts::PinkVoxling, "mcoueqz", "tbghlwx"},
                                        {"orange", &CanvasParts::OrangeVoxling, "sbfdlv", "aipujz"}};

const VoxlingPart& PartWith(std::string_view VoxlingPart::* list, const std::string& letter) {
  // The length is checked because `find` looks for a substring: "tn" would match the green row,
  // and an empty string any row. Capitals are in no list and throw.
  for (auto& part : VoxlingParts)
    if (letter.size() == 1 && (part.*list).find(letter) != std::string_view::npos) return part;
  throw ArgumentException(Format("No Voxling traces \"{0}\".", letter));
}

}  // namespace

void VoxlingPair::Describe(Description<VoxlingPair>& d) {
  d.Mark(Injects<&VoxlingPair::_animatedTextureFactory, &VoxlingPair::_gameDataService>());
}

void VoxlingPair::Choose(CanvasParts& world, const std::string& letter) {
  auto& primary = PartWith(&VoxlingPart::PrimaryList, letter);
  Log::Info("Found {0}.", primary.Colour);
  _primary = world.*primary.Voxling;
  _secondary = world.*PartWith(&VoxlingPart::SecondaryList, letter).Voxling;
  // Noted before `Show` moves the Voxling elsewhere, as `GoToWork` returns it here. So it must sit
  // in the brush when `Choose` is called.
  _brush = _primary->Parent();
  _primary->SetActive(true);
  world.VoxlingMover->VoxlingBrushAnimator = _primary->Get<Animator>();

  auto& textures = _gameDataService->VoxlingAnimatedTextureDataPayload();
  // Without texture data the pair is still chosen, but no animated textures are created for it.
  if (!textures || !textures->AnimatedTextureSetupData) return;
  for (auto& voxling : {_primary, _secondary})
    _animatedTextureFactory->Create(voxling, textures->AnimatedTextureSetupData)->Run();
}

void VoxlingPair::Show(const Place& primaryPlace, const Place& secondaryPlace, const char* trigger) {
  auto show = [&](SceneObject& voxling, const Place& place, int number) {
    // The local pose is kept, so the new parent decides where the Voxling stands.
    voxling.SetParent(place, Keep::LocalPose);
    voxling.SetActive(true);
    auto animator = voxling.Get<Animator>();
    animator->SetInt("VoxlingInt", number);
    animator->SetTrigger(trigger);
  };
  show(*_primary, primaryPlace, 0);
  show(*_secondary, secondaryPlace, 1);
}

void VoxlingPair::GoToWork() {
  _primary->SetParent(_brush, Keep::LocalPose);
  _secondary->SetActive(false);
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
