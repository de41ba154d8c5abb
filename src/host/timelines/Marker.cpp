#include "host/timelines/Marker.h"

namespace Host {

void Marker::Describe(Description<Marker>& d) { d.Field("time", &Marker::Time); }

void SignalMarker::Describe(Description<SignalMarker>& d) { d.Bases<Marker>().Field("signal", &SignalMarker::Signal); }

void Value<Shared<Signal>>::Read(Shared<Signal>& signal, const Json& json, JsonReader& reader) {
  std::string name;
  reader.Read(name, json);
  signal = name.empty() ? nullptr : Make<Signal>(name);
}

void Value<Shared<Marker>>::Read(Shared<Marker>& marker, const Json& json, JsonReader& reader) {
  if (json.is_object()) {
    marker = reader.ReadObject(TypeInfo::Of<Marker>(), json).As<Marker>();
    return;
  }
  if (!json.is_array() || json.size() != 2) reader.FailKind("[time, signal]", json);
  auto signalMarker = Make<SignalMarker>();
  reader.Read(signalMarker->Time, json[0]);
  reader.Read(signalMarker->Signal, json[1]);
  marker = signalMarker;
}

}  // namespace Host
