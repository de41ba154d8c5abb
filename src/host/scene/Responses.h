#pragma once
#include <string>
#include <vector>

#include "host/scene/SceneObject.h"

namespace Host {

// Calls that content wires up, as a field: [{"target": "../Door", "method": "Open", "argument": true}].
// The target is a path, the holder's own object if left out; one of its components describes the method.
class Responses {
 public:
  // `argument` goes to those that have none of their own. A destroyed target is passed over.
  void Invoke(const Json& argument = nullptr) const;

 private:
  friend struct Value<Responses>;
  struct Call {
    static void Describe(Description<Call>& d);
    Ref<SceneObject> Target;
    std::string Method;
    Json Argument;
  };
  std::vector<Call> _calls;
};

template <>
struct Value<Responses> {
  static void Read(Responses& value, const Json& json, JsonReader& reader);
  static void Copy(Responses& value, const Responses& original, const Copies& copies);
};

}  // namespace Host
