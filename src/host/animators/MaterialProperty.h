#pragma once
#include <optional>

#include "host/animators/Channel.h"
#include "host/looks/Renderer.h"

namespace Host {

// What a path like "material._BaseMap.offset" names in a renderer. It follows the slot, whichever material
// code puts there, and changes only the renderer's own copy.
class MaterialProperty {
 public:
  static std::optional<MaterialProperty> Find(Renderer& renderer, const MaterialPath& path);

  bool HasNumbers() const { return _kind < Kind::Texture; }
  Vector4 Numbers() const;
  void Store(Vector4 numbers) const;
  void SetAsset(const Shared<Object>& asset) const;  // a map's texture, or the whole material

 private:
  enum class Kind { Color, Number, Vector, Offset, Scale, Texture, Whole };

  static std::optional<Kind> KindOf(const MaterialPath& path, const Material* material);
  Material::Map& OwnMap() const;

  Ref<Renderer> _renderer;
  MaterialPath _path;
  Kind _kind = Kind::Whole;
};

}  // namespace Host
