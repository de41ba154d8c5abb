/*
 * Calls a component's method when a timeline runs into a clip. The clip copies its template into a
 * fresh behaviour, which on its first call resolves the key against the track's bound object and
 * keeps the result. The text argument is converted to the parameter's type at each call. A bad key
 * throws out of OnEnter, whereas a failure in the conversion or in the method itself ends in the
 * log.
 */
#include "legacy/game-kit/timeline-events/EventTriggerTrack.h"

#include <cxxabi.h>

#include "legacy/util/math/PrimitiveExtensions.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Timeline {

// In the ABI of `cxxabi.h`, an enumeration's type_info object is itself of class
// `__enum_type_info`, so the check asks for the type of the type_info.
static bool IsEnumeration(const std::type_info& type) { return typeid(type) == typeid(abi::__enum_type_info); }

// None for a type that no text can spell.
static std::optional<Json> Convert(const std::string& text, const std::type_info& type) {
  using PrimitiveExtensions::ConvertToType;
  if (type == typeid(std::string)) return Json(text);
  if (type == typeid(float)) return Json(ConvertToType<float>(text));
  // An enumeration is spelt by its number, not its name.
  if (type == typeid(int) || IsEnumeration(type)) return Json(ConvertToType<int>(text));
  if (type == typeid(bool)) return Json(ConvertToType<bool>(text));
  return std::nullopt;
}

EventInvocationInfo::EventInvocationInfo(const std::string& key, const Ref<SceneObject>& target, bool hasParameter) {
  // The last dot splits, since type names have dots too: "Ombrel.Pond.Door.Open" gives
  // "Ombrel.Pond.Door" and "Open".
  auto dot = key.rfind('.');
  if (dot == std::string::npos || dot == 0 || dot + 1 == key.size())
    throw Exception("Unable to parse callback method: " + key);
  if (!target) throw Exception("No target set for key " + key);

  auto typeName = key.substr(0, dot), methodName = key.substr(dot + 1);
  auto components = target->GetAll();
  auto found =
      std::find_if(components.begin(), components.end(), [&](auto& each) { return each->Type().Name == typeName; });
  if (found == components.end())
    throw Exception(Format("Unable to find target behaviour: key {0} typename {1}", key, typeName));

  _targetBehaviour = *found;
  // The first match is kept, and `hasParameter` tells overloads of one name apart. The pointer
  // leads into the type's own method list, which must stay in place as long as this object is
  // used.
  for (auto& method : _targetBehaviour->Type().Methods)
    if (!_methodInfo && method.Name == methodName && bool(method.Parameter) == hasParameter) _methodInfo = &method;
}

void EventInvocationInfo::Invoke(const std::string& argument) const {
  if (!_methodInfo) return;
  try {
    auto value = _methodInfo->Parameter ? Convert(argument, _methodInfo->Parameter->Type) : std::optional(Json());
    if (!value)
      return Log::Info("Could not parse argument value {0} for method {1}. Ignoring", argument, _methodInfo->Name);
    _methodInfo->Call(*_targetBehaviour, *value);
  } catch (const std::exception& failure) {
    Log::Info("Exception while executing timeline event {0} {1}", _methodInfo->Name, failure.what());
  }
}

void EventTriggerBehaviour::Describe(Description<EventTriggerBehaviour>& d) {
  d.Field("HandlerKey", &EventTriggerBehaviour::HandlerKey)
      .Field("IsMethodWithParam", &EventTriggerBehaviour::IsMethodWithParam)
      .Field("ArgValue", &EventTriggerBehaviour::ArgValue);
}

void EventTriggerBehaviour::OnEnter(const ClipFrame& frame) {
  // Both halves count: after a jump with a positive Delta the call is still made.
  bool isAtStandstill = frame.HasJumped && frame.Delta <= 0s;
  if (isAtStandstill || HandlerKey.empty() || EqualIgnoringCase(HandlerKey, "none")) return;
  // If this throws, the optional stays empty and the next entry tries again.
  if (!_invocationInfo) _invocationInfo.emplace(HandlerKey, frame.BoundAs<SceneObject>(), IsMethodWithParam);
  _invocationInfo->Invoke(ArgValue);
}

void EventTriggerClip::Describe(Description<EventTriggerClip>& d) {
  d.Bases<ClipContent>().Field("template", &EventTriggerClip::_template);
}

Shared<ClipBehaviour> EventTriggerClip::MakeBehaviour(TimelinePlayer&) {
  auto behaviour = Make<EventTriggerBehaviour>();
  TypeInfo::Of<EventTriggerBehaviour>().CopyFields(behaviour.Get(), &*_template, {});
  return behaviour;
}

void TimelineEventTriggerAsset::Describe(Description<TimelineEventTriggerAsset>& d) {
  d.Bases<ClipContent>().Field("delay", &TimelineEventTriggerAsset::Delay);
}

}  // namespace Ombrel::Keldra::Reading::Timeline
