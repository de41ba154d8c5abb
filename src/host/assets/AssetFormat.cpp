#include "host/assets/AssetFormat.h"

#include <algorithm>
#include <deque>
#include <set>

namespace Host {

const JsonRules& AuthoredRules() {
  static const JsonRules rules{.IsAuthored = true};
  return rules;
}

JsonReader AssetFile::Reader() const { return JsonReader(AuthoredRules(), Path.string(), &Links); }

static std::deque<AssetFormat>& Formats() {
  static std::deque<AssetFormat> formats;
  return formats;
}

static std::set<std::string, std::less<>>& Endings() {
  static std::set<std::string, std::less<>> endings;
  return endings;
}

// The longest that fits: "Hub.scene.json" is a scene, whatever ".json" is.
static std::string_view EndingOf(std::string_view file) {
  file.remove_prefix(file.rfind('/') + 1);
  for (auto dot = file.find('.'); dot != file.npos; dot = file.find('.', dot + 1))
    if (Endings().contains(file.substr(dot))) return file.substr(dot);
  return {};
}

void AssetFormat::Add(AssetFormat format) {
  auto isSame = [&](auto& known) { return known.Ending == format.Ending && known.Type == format.Type; };
  Endings().insert(format.Ending);
  if (std::none_of(Formats().begin(), Formats().end(), isSame)) Formats().push_back(std::move(format));
}

void AssetFormat::AddDescribed(std::string ending, const TypeInfo& type) {
  Add({std::move(ending), &type, [&type](const AssetFile& file) {
         auto reader = file.Reader();
         auto document = file.Document();
         if (!document.is_object()) reader.FailKind("an object", document);
         if (type == TypeInfo::Of<Asset>()) reader.ReadType(type, document);  // which it must name, then
         return reader.ReadObject(type, document).As<Asset>();
       }});
}

const AssetFormat* AssetFormat::For(const Files::Path& file, const TypeInfo& wanted) {
  auto ending = EndingOf(file.native());
  for (auto& format : Formats())
    if (format.Ending == ending && (format.Type->Is(wanted) || wanted.Is(*format.Type) || wanted.IsInterface))
      return &format;
  return nullptr;
}

std::optional<std::string> AssetFormat::NameOf(const Files::Path& file) {
  auto ending = EndingOf(file.native());
  if (ending.empty()) return std::nullopt;
  std::string name = file.filename();
  return name.substr(0, name.size() - ending.size());
}

Shared<Asset> AssetFormat::Load(const Files::Path& file, const References& links) const {
  auto name = NameOf(file).value();
  auto asset = Read({file, name, links});
  asset->SetName(name);
  return asset;
}

}  // namespace Host
