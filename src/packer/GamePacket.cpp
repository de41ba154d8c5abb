/*
 * Fills a skeleton's marks with values and then walks the result for what it needs from outside.
 * Values given for the lesson win over the skeleton's defaults, and a value may itself contain
 * marks. The walk comes last, because bundle and class names may have come in through a mark. It
 * collects the bundle items and refuses classes that are not registered.
 */
#include "packer/GamePacket.h"

#include <set>

using namespace Host;

namespace Ombrel {
namespace {

// Fills marks, those in the values too. A list that stands for a mark in a list becomes part of that.
class Filler {
 public:
  explicit Filler(Json values) : _values(std::move(values)) {}

  Json Filled(const Json& part) {
    if (IsMark(part)) return ValueOf(part.get<std::string>().substr(1));
    if (!part.is_structured()) return part;
    auto filled = part.is_array() ? Json::array() : Json::object();
    // With "$items" as [B, C], the list [A, "$items"] becomes [A, B, C]. Only a mark is spliced in
    // like this: a list that is written out stays a list within the list.
    for (auto& member : part.items()) {
      auto value = Filled(member.value());
      if (part.is_object())
        filled[member.key()] = value;
      else if (IsMark(member.value()) && value.is_array())
        filled.insert(filled.end(), value.begin(), value.end());
      else
        filled.push_back(value);
    }
    return filled;
  }

  bool HasUsed(const std::string& name) const { return _used.contains(name); }

 private:
  static bool IsMark(const Json& part) { return part.is_string() && part.get<std::string>().starts_with('$'); }

  Json ValueOf(const std::string& name) {
    if (!_values.contains(name)) throw KeyNotFoundException(Format("the packet has no value for \"${0}\"", name));
    // _open has the marks being filled right now. Meeting one again means that its value leads
    // back to itself, which would never end.
    if (!_open.insert(name).second) throw InvalidOperationException(Format("the packet's \"${0}\" holds itself", name));
    _used.insert(name);
    auto value = Filled(_values[name]);
    // Once closed, the same mark may be filled again elsewhere in the packet.
    _open.erase(name);
    return value;
  }

  Json _values;
  std::set<std::string> _open, _used;
};

void RequireRegistered(const Json& name) {
  auto text = Read<std::string>(name);
  // An empty name passes: it names no class.
  if (!text.empty() && !TypeRegistry::Find(text))
    throw KeyNotFoundException(Format("the packet names \"{0}\", which is not registered", text));
}

}  // namespace

GamePacket::GamePacket(Json skeleton, const Json& values) {
  auto all = skeleton.value("defaults", Json::object());
  // Replaces whole top-level members: a given "settings" takes the place of the default one and is
  // not merged with it.
  all.update(values);
  skeleton.erase("defaults");

  Filler filler(all);
  _document = filler.Filled(skeleton);
  // Looks at the given values only, so a default that no mark uses is no mistake.
  for (auto& value : values.items())
    if (!filler.HasUsed(value.key()))
      throw KeyNotFoundException(Format("the packet has no mark \"${0}\"", value.key()));
  Survey(_document);
}

// The members of a settings object are the game's own, whatever they are called.
void GamePacket::Survey(const Json& part) {
  if (!part.is_structured()) return;
  // Without a "loadType" an item counts as one from a bundle; with another type than "AssetBundle"
  // it needs none.
  if (part.contains("bundleName") && part.value("loadType", "AssetBundle") == "AssetBundle")
    _items.push_back({part["bundleName"], part.value("contentPath", "")});

  for (auto& member : part.items()) {
    const std::string& name = member.key();
    // "settingsType" or "componentType" name classes, while "loadType" only tells where an item
    // comes from.
    if (name.ends_with("Type") && name != "loadType")
      RequireRegistered(member.value());
    else if (name == "bootstrapTypes")
      std::ranges::for_each(member.value(), RequireRegistered);
    else if (name == "preloadBundles")
      for (auto& bundle : member.value()) _items.push_back({bundle});
    else if (!ToLower(name).ends_with("settings"))
      Survey(member.value());
  }
}

}  // namespace Ombrel
