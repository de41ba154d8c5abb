#pragma once
#include <vector>

#include "host/core/Log.h"
#include "host/looks/Material.h"

namespace Ombrel::Reading::Pieces {

// An asset that gives each colour of a kind of piece its material. For a colour that it lacks it logs
// that, and gives its first.
template <class TColor, class EmptyListException, class NullMaterialException>
class ColorMaterials : public Host::Asset {
 public:
  struct ColorKeyPair {
    static void Describe(Host::Description<ColorKeyPair>& d) {
      d.Field("Color", &ColorKeyPair::Color).Field("Material", &ColorKeyPair::Material);
    }
    TColor Color{};
    Host::Shared<Host::Material> Material;
  };

  static void Describe(Host::Description<ColorMaterials>& d) {
    d.Field("_colorMaterials", &ColorMaterials::_colorMaterials);
  }

  Host::Shared<Host::Material> GetMaterialForColor(TColor color) const {
    auto material = PairFor(color).Material;
    if (!material) throw NullMaterialException(Host::NameOf(color));
    return material;
  }

 private:
  const ColorKeyPair& PairFor(TColor color) const {
    for (auto& pair : _colorMaterials)
      if (pair.Color == color) return pair;
    Host::Log::Exception(
        Host::OutOfRangeException(Host::Format("{0} has no material for {1}", Name(), Host::NameOf(color))));
    if (_colorMaterials.empty()) throw EmptyListException();
    return _colorMaterials.front();
  }

  std::vector<ColorKeyPair> _colorMaterials;
};

}  // namespace Ombrel::Reading::Pieces
