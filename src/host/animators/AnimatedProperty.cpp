/*
 * Resolves a property path to one thing that can be animated, then reads and writes it. `Find`
 * searches once and keeps the kind, the object, the component and, for a field, its address;
 * `Numbers`, `SetNumbers` and `SetStep` work from these. The address is a bare pointer into the
 * component, so they ask `IsGone` first. Numbers pass through a `Vector4` whatever the type, and
 * other values are written in steps.
 */
#include "host/animators/AnimatedProperty.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <map>

#include "host/assets/AssetFormat.h"
#include "host/ui/RectTransform.h"

namespace Host {

namespace {

// Answers with the asset that a step has brought along.
struct KnownAsset final : References {
  explicit KnownAsset(Shared<Object> asset) : Asset(std::move(asset)) {}
  Shared<Object> AssetWith(const std::string&, const TypeInfo&) const override { return Asset; }
  Shared<Object> Asset;
};

}  // namespace

static int FloatsIn(const std::type_info& type) {
  if (type == typeid(Vector4) || type == typeid(Color) || type == typeid(Rect)) return 4;
  return type == typeid(Vector3) ? 3 : type == typeid(Vector2) ? 2 : type == typeid(float) ? 1 : 0;
}

std::optional<AnimatedProperty> AnimatedProperty::Find(SceneObject& root, const PropertyPath& path) {
  static const std::map<std::string, Kind> ofObjects{
      {"position", Kind::Position}, {"rotation", Kind::Rotation}, {"scale", Kind::Scale}, {"active", Kind::Active}};

  AnimatedProperty property;
  property._object = root.Find(path.Object);
  property._first = path.FirstNumber;
  property._count = path.NumberCount;
  if (!property._object) return std::nullopt;

  // Tried in turn: the renderer's material, the object's own properties, then the fields of its
  // components. A material path that finds nothing falls through to the rest.
  if (auto ofMaterial = MaterialPath::Parse(path.Field); ofMaterial && property.FindInMaterial(*ofMaterial))
    return property;
  // With a `RectTransform`, `position` is looked up among the component fields instead of being
  // the object's local position.
  bool isOfRectangle = path.Field == "position" && property._object->Get<RectTransform>();
  if (auto own = ofObjects.find(path.Field); own != ofObjects.end() && path.Component.empty() && !isOfRectangle) {
    property._kind = own->second;
    return property;
  }
  for (auto& component : property._object->GetAll()) {
    auto& type = component->Type();
    bool isMeant = path.Component.empty() || path.Component == type.Name || path.Component == type.ShortName();
    if (isMeant && property.FindIn(*component, path.Field)) return property;
  }
  return std::nullopt;
}

bool AnimatedProperty::FindIn(Component& component, const std::string& field) {
  _component = component;
  if (field == "enabled") {
    _kind = Kind::Enabled;
    return true;
  }
  _field = component.Type().FindField(field);
  if (!_field || !_field->Type) return false;

  auto& type = _field->Type->Type;
  // The cast to `void*` yields the start of the most derived object, and the field is located from
  // there.
  _address = _field->In(dynamic_cast<void*>(&component));
  _floatsInField = FloatsIn(type);
  // Keeps the write inside the field: a path to four numbers from index 1 of a `Vector3` is cut to
  // min(4, 3 - 1) = 2, so y and z. A count of zero or less writes nothing.
  _count = std::min(_count, std::max(_floatsInField, 1) - _first);
  _kind = _floatsInField           ? Kind::Floats
          : type == typeid(double) ? Kind::Double
          : type == typeid(int)    ? Kind::Int
                                   : Kind::Other;
  return true;
}

bool AnimatedProperty::FindInMaterial(const MaterialPath& path) {
  auto renderer = _object->Get<Renderer>();
  if (renderer) _material = MaterialProperty::Find(*renderer, path);
  if (_material) _component = *renderer;
  return _material.has_value();
}

Vector4 AnimatedProperty::Numbers() const {
  Vector4 numbers(0);
  if (IsGone()) return numbers;
  if (_material) return _material->Numbers();
  // clang-format off
  switch (_kind) {
    case Kind::Position: return {_object->LocalPosition(), 0};
    case Kind::Rotation: return {_object->LocalAngles(), 0};
    case Kind::Scale: return {_object->LocalScale(), 0};
    case Kind::Double: return {FieldAs<double>(), 0, 0, 0};
    case Kind::Int: return {FieldAs<int>(), 0, 0, 0};
    case Kind::Floats: std::memcpy(&numbers, _address, _floatsInField * sizeof(float)); return numbers;
    default: return numbers;
  }
  // clang-format on
}

void AnimatedProperty::SetNumbers(Vector4 numbers) const {
  if (IsGone()) return;
  auto before = Numbers(), after = before;
  // Numbers outside the path's range stay as they were. `numbers` is read at the same index, so a
  // path to y takes `numbers.y`. An int is rounded here because `Store` cuts off the fraction: 2.6
  // becomes 3 and not 2.
  for (int i = _first; i < _first + _count; ++i)
    after[i] = _kind == Kind::Rotation ? WrapAngle(numbers[i])
               : _kind == Kind::Int    ? std::round(numbers[i])
                                       : numbers[i];
  if (after == before) return;
  Store(after);
  if (_component) _component->OnFieldsSet();
}

void AnimatedProperty::Store(Vector4 numbers) const {
  if (_material) return _material->Store(numbers);
  // clang-format off
  switch (_kind) {
    case Kind::Position: _object->SetLocalPosition(numbers); break;
    case Kind::Rotation: _object->SetLocalAngles(numbers); break;
    case Kind::Scale: _object->SetLocalScale(numbers); break;
    case Kind::Double: FieldAs<double>() = numbers.x; break;
    case Kind::Int: FieldAs<int>() = static_cast<int>(numbers.x); break;
    case Kind::Floats: std::memcpy(_address, &numbers, _floatsInField * sizeof(float)); break;
    default: break;
  }
  // clang-format on
}

Vector4 AnimatedProperty::Between(Vector4 from, Vector4 to, float part) const {
  if (part >= 1) return to;
  // Shifts `from` by whole turns to the nearest match for `to`: from 350 to 10, round(-340 / 360)
  // = -1 makes it -10, and halfway is 0 rather than 180.
  if (_kind == Kind::Rotation) from += 360.f * glm::round((to - from) / 360.f);
  return Lerp(from, to, part);
}

void AnimatedProperty::SetStep(const Channel::Step& step) {
  if (IsGone()) return;
  // Activity and enabling are set at each call. Other values are written only when the step is not
  // the one from last time, which is told by its address, so steps must stay where they are while
  // they are played.
  if (_kind == Kind::Active)
    _object->SetActive(step.Value == true);
  else if (_kind == Kind::Enabled)
    _component->SetEnabled(step.Value == true);
  else if (std::exchange(_lastStep, &step) != &step)
    _material ? _material->SetAsset(step.Asset) : SetField(step);
}

void AnimatedProperty::SetField(const Channel::Step& step) {
  if (!step.Asset || !step.Value.is_string()) return _component->SetFields(Json::object({{_field->Name, step.Value}}));
  // The step already holds its asset, so `KnownAsset` answers with it for whatever name the value
  // has. This reads straight into the field, hence the call to `OnFieldsSet` afterwards.
  KnownAsset asset(step.Asset);
  JsonReader(AuthoredRules(), _component->Text(), &asset).Read(_address, *_field->Type, step.Value);
  _component->OnFieldsSet();
}

}  // namespace Host
