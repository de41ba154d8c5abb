#pragma once
#include <string>
#include <vector>

#include "host/json/Json.h"

namespace Ombrel {

// The packet of one lesson of a legacy game: a skeleton whose marks ("$settings") are filled with the lesson's values.
class GamePacket {
 public:
  // An asset that the packet expects in a bundle. Without a path it just names the bundle.
  struct Item {
    std::string BundleName, ContentPath;
  };

  // Throws if a mark has no value, a value no mark, or a class that it names is not registered.
  GamePacket(Host::Json skeleton, const Host::Json& values);

  const Host::Json& Document() const { return _document; }
  const std::vector<Item>& Items() const { return _items; }

 private:
  void Survey(const Host::Json& part);

  Host::Json _document;
  std::vector<Item> _items;
};

}  // namespace Ombrel
