#include "host/animators/MaterialProperty.h"

namespace Host {

std::optional<MaterialProperty> MaterialProperty::Find(Renderer& renderer, const MaterialPath& path) {
  auto kind = KindOf(path, renderer.SharedMaterial(path.Slot).Get());
  if (!kind) return std::nullopt;
  MaterialProperty property;
  property._renderer = renderer;
  property._path = path;
  property._kind = *kind;
  return property;
}

std::optional<MaterialProperty::Kind> MaterialProperty::KindOf(const MaterialPath& path, const Material* material) {
  auto& name = path.Property;
  if (name == Material::MainMapName || (material && material->FindMap(name))) {
    if (path.Member.empty()) return Kind::Texture;
    if (path.Member == "offset") return Kind::Offset;
    if (path.Member == "scale") return Kind::Scale;
  }
  if (!path.Member.empty()) return std::nullopt;
  if (name.empty()) return Kind::Whole;
  if (name == Material::MainColorName || (material && material->HasColor(name))) return Kind::Color;
  if (material && material->HasNumber(name)) return Kind::Number;
  if (material && material->Has(name)) return Kind::Vector;
  return std::nullopt;
}

Vector4 MaterialProperty::Numbers() const {
  auto material = _renderer->SharedMaterial(_path.Slot);
  if (!material) material = Make<Material>();
  auto& name = _path.Property;
  if (_kind == Kind::Number) return {material->NumberOf(name), 0, 0, 0};
  if (_kind == Kind::Vector) return material->VectorOf(name);
  if (_kind == Kind::Color) {
    auto color = name == Material::MainColorName ? material->MainColor() : material->ColorOf(name);
    return {color.R, color.G, color.B, color.A};
  }
  auto found = name == Material::MainMapName ? material->MapAt(0) : material->FindMap(name);
  auto map = found ? *found : Material::Map();
  return {_kind == Kind::Offset ? map.Offset : map.Scale, 0, 0};
}

void MaterialProperty::Store(Vector4 numbers) const {
  auto material = _renderer->OwnMaterial(_path.Slot);
  auto& name = _path.Property;
  Color color{numbers.r, numbers.g, numbers.b, numbers.a};
  // clang-format off
  switch (_kind) {
    case Kind::Color: name == Material::MainColorName ? material->SetMainColor(color) : material->SetColor(name, color); break;
    case Kind::Number: material->SetNumber(name, numbers.x); break;
    case Kind::Vector: material->SetVector(name, numbers); break;
    case Kind::Offset: OwnMap().Offset = numbers; break;
    case Kind::Scale: OwnMap().Scale = numbers; break;
    default: break;
  }
  // clang-format on
}

void MaterialProperty::SetAsset(const Shared<Object>& asset) const {
  if (_kind == Kind::Whole)
    _renderer->SetMaterial(asset.As<Material>(), _path.Slot);
  else
    OwnMap().Texture = asset.As<Texture>();
}

Material::Map& MaterialProperty::OwnMap() const {
  auto material = _renderer->OwnMaterial(_path.Slot);
  return _path.Property == Material::MainMapName ? material->MainMap() : material->MapOf(_path.Property);
}

}  // namespace Host
