/*
 * Draws looks for new creatures and copies the templates for them. Setup comes first: it stores
 * the templates and the materials that the blacklist leaves. DrawLooks then pairs the two, and
 * Copy makes the object that a controller is built on. Dispose empties the templates, after which
 * DrawLooks throws for a count above 0.
 */
#include "games/common/voxlings/VoxlingFactoryBase.h"

#include "legacy/util/math/MathUtilities.h"

using namespace Host;

namespace Ombrel::Games::Common {

static std::vector<int> DrawWithoutRecent(int count, int choices, int memory) {
  std::vector<int> drawn;
  for (int i = 0; i < count; ++i) {
    // At least one choice must stay open, so at most choices - 1 are barred: with 3 choices and a
    // memory of 5, the fourth draw bars the last min(3, 2) = 2. It needs one choice or more, which
    // DrawLooks ensures.
    std::set<int> recent(drawn.end() - std::clamp(memory, 0, std::min(i, choices - 1)), drawn.end());
    drawn.push_back(MathUtilities::GetRandomExcept(0, choices, recent));
  }
  return drawn;
}

void VoxlingFactoryBase::Setup(Objects objectTemplates, Ref<SceneObject> containerTransform,
                               const Shared<MaterialDictionary>& materialsMap,
                               const std::vector<std::string>& materialsBlacklist) {
  _objectTemplates = std::move(objectTemplates);
  for (auto& original : _objectTemplates) original->SetName(original->Name() + _objectTemplateSuffix);
  _containerTransform = std::move(containerTransform);
  // A repeated Setup replaces the materials instead of adding to them.
  _allowedMaterials.clear();
  for (auto& entry : materialsMap->Entries())
    if (std::ranges::count(materialsBlacklist, entry.Key()) == 0) _allowedMaterials.push_back(entry.Value());
}

void VoxlingFactoryBase::Dispose() {
  for (; !_objectTemplates.empty(); _objectTemplates.pop_back())
    if (auto original = _objectTemplates.back()) original->Destroy();
}

auto VoxlingFactoryBase::DrawLooks(int count, int memory) const -> std::vector<Look> {
  if (count > 0 && !CanCreate())
    throw InvalidOperationException("The Voxling factory has no template, or no material that it may use");
  // Materials and templates are drawn apart, so each keeps its own distance from its repeats. A
  // single material is worn by all.
  auto materials = DrawWithoutRecent(count, static_cast<int>(_allowedMaterials.size()), memory);
  auto templates = DrawWithoutRecent(count, TemplateCount(), memory);
  std::vector<Look> looks;
  for (int i = 0; i < count; ++i) looks.push_back({_objectTemplates[templates[i]], _allowedMaterials[materials[i]]});
  return looks;
}

Ref<SceneObject> VoxlingFactoryBase::Copy(const SceneObject& original, Vector3 position,
                                          const std::string& prefix) const {
  auto copy = original.Copy(_containerTransform, {.Keep = Keep::WorldPose, .Position = position});
  copy->SetName(Replace(copy->Name(), _objectTemplateSuffix, prefix));
  // The copy of an inactive template has to be switched on.
  copy->SetActive(true);
  return copy;
}

}  // namespace Ombrel::Games::Common
