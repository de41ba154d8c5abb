/*
 * Stores the look of a surface in four maps from names to values. Reading a missing name gives a
 * default and leaves the maps as they are, while MapOf, the setters and, with no map at all,
 * MainMap add an entry. The first entry counts as the main one.
 */
#include "host/looks/Material.h"

namespace Host {

template <class V>
static V ValueOr(const OrderedMap<std::string, V>& values, const std::string& name, V otherwise) {
  auto found = values.find(name);
  return found == values.end() ? otherwise : found->second;
}

void Material::Map::Describe(Description<Map>& d) {
  d.Field("texture", &Map::Texture).Field("offset", &Map::Offset).Field("scale", &Map::Scale);
}

void Material::Describe(Description<Material>& d) {
  d.Field("maps", &Material::_maps)
      .Field("colors", &Material::_colors)
      .Field("numbers", &Material::_numbers)
      .Field("vectors", &Material::_vectors)
      .Field("fadeBy", &Material::_fadeBy)
      .Field("blending", &Material::Blending)
      .Field("masking", &Material::Masking)
      .Field("lit", &Material::IsLit)
      .Field("twoSided", &Material::IsTwoSided);
}

Shared<Material> Material::Copy() const {
  auto copy = Make<Material>();
  TypeInfo::Of<Material>().CopyFields(copy.Get(), this, {});
  // The name is not among the described fields, so it is set apart.
  copy->SetName(Name());
  return copy;
}

bool Material::Has(const std::string& property) const {
  return _maps.contains(property) || _colors.contains(property) || _numbers.contains(property) ||
         _vectors.contains(property);
}

Material::Map& Material::MainMap() { return _maps.empty() ? _maps[MainMapName] : _maps.begin()->second; }

// The pointer goes into the stored map; null means there is none.
const Material::Map* Material::FindMap(const std::string& property) const {
  return _maps.contains(property) ? &_maps.at(property) : nullptr;
}

Color Material::MainColor() const { return _colors.empty() ? Color::White() : _colors.begin()->second; }

// Overwrites the first colour under the name it has; the default name serves only when there is
// none.
void Material::SetMainColor(Color color) { SetColor(_colors.empty() ? MainColorName : _colors.begin()->first, color); }

Color Material::ColorOf(const std::string& property) const { return ValueOr(_colors, property, Color::White()); }

// With fadeBy naming no stored number, Fade gets 0 and the first map shows alone.
float Material::NumberOf(const std::string& property) const { return ValueOr(_numbers, property, 0.f); }

Vector4 Material::VectorOf(const std::string& property) const { return ValueOr(_vectors, property, Vector4(0)); }

const Material::Map* Material::MapAt(std::size_t index) const {
  return index < _maps.size() ? &_maps.begin()[index].second : nullptr;
}

}  // namespace Host
