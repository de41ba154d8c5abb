#include "preview/Scenery.h"

#include <algorithm>

#include "host/scene/Component.h"
#include "host/scene/Layer.h"
#include "host/types/TypeRegistry.h"

namespace Ombrel {

using namespace Host;

// A misspelt class of the host's stays, to be complained of.
static bool IsOfUnknownClass(const Json& value) {
  auto type = value.find("type");
  if (type == value.end() || !type->is_string()) return false;
  std::string name = *type;
  return name.find('.') != name.npos && !name.starts_with("Host.") && !TypeRegistry::Find(name);
}

static bool IsUnknownCall(const Json& value) {
  auto method = value.find("method");
  if (method == value.end() || !method->is_string()) return false;
  return std::ranges::none_of(TypeRegistry::AllDerivedFrom(TypeInfo::Of<Component>()),
                              [&](auto type) { return type->FindMethod(method->get<std::string>()); });
}

// Gives whether anything went.
static bool DropUnknown(Json& value) {
  if (!value.is_structured()) return false;
  bool hasDropped = false;
  for (auto part = value.begin(); part != value.end();) {
    bool isUnknown = IsOfUnknownClass(*part) || IsUnknownCall(*part);
    hasDropped |= isUnknown || DropUnknown(*part);
    part = isUnknown ? value.erase(part) : std::next(part);
  }
  return hasDropped;
}

// The app's code, which defines them, is not there.
static void DefineLayersNamedIn(const Json& value) {
  if (!value.is_structured()) return;
  for (auto& [member, part] : value.items()) {
    if (member == "layer" && part.is_string()) Layer::Define({part.get<std::string>()});
    if (member == "layers" && part.is_array())
      for (auto& name : part)
        if (name.is_string()) Layer::Define({name.get<std::string>()});
    DefineLayersNamedIn(part);
  }
}

static bool HoldsObjects(const std::string& path) {
  for (auto ending : {".scene.json", ".template.json", ".animator.json", ".timeline.json"})
    if (path.ends_with(ending)) return true;
  return false;
}

Shared<Catalogue> SceneryOf(const Catalogue& content, const Files::Path& folder) {
  std::vector<CatalogueEntry> entries;
  for (auto& location : content.Locations()) {
    auto& entry = entries.emplace_back(location.Entry());
    if (!HoldsObjects(entry.Path)) continue;
    auto document = ParseJson(Files::Read(location.File()), location.File().string());
    DefineLayersNamedIn(document);
    if (!DropUnknown(document)) continue;
    entry.Folder = folder;
    Files::Draft copy(folder / entry.Path);
    copy.Append(JsonText(document));
    copy.PutInPlace();
  }
  return Make<Catalogue>(content.Id(), std::move(entries));
}

}  // namespace Ombrel
