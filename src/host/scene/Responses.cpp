/*
 * Checks calls wired up in content when they are read, and sends them to their targets when
 * invoked.
 */
#include "host/scene/Responses.h"

#include <algorithm>

namespace Host {

void Responses::Call::Describe(Description<Call>& d) {
  d.Field("target", &Call::Target).Field("method", &Call::Method).Required().Field("argument", &Call::Argument);
}

void Responses::Invoke(const Json& argument) const {
  // Walks a copy, so that a called method may change these responses or destroy their holder. Each
  // target is tested just before its own call, as an earlier call may have destroyed it.
  for (auto calls = _calls; auto& call : calls)
    if (call.Target) call.Target->Send(call.Method, call.Argument.is_null() ? argument : call.Argument);
}

void Value<Responses>::Read(Responses& value, const Json& json, JsonReader& reader) {
  reader.Read(value._calls, json);
  for (auto& call : value._calls) {
    if (!call.Target) reader.Read(call.Target, "");
    auto components = call.Target->GetAll();
    // A misspelt method is reported here, not at the first Invoke.
    if (std::none_of(components.begin(), components.end(),
                     [&](auto& each) { return each->Type().FindMethod(call.Method); }))
      reader.Fail(Format("no component of \"{0}\" has a method \"{1}\"", call.Target->Name(), call.Method));
  }
}

void Value<Responses>::Copy(Responses& value, const Responses& original, const Copies& copies) {
  CopyValue(value._calls, original._calls, copies);
}

}  // namespace Host
