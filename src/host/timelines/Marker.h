#pragma once
#include <string>

#include "host/assets/Asset.h"
#include "host/types/Description.h"

namespace Host {

class Track;

// A point on a track. When a player reaches it, the listeners on the track's object hear of it.
class Marker : public Object {
 public:
  static void Describe(Description<Marker>& d);

  const Ref<Track>& Parent() const { return _parent; }

  Duration Time{};

 private:
  friend class Track;
  Ref<Track> _parent;
};

// What a signal marker says. Its name is all there is to it.
class Signal final : public Asset {
 public:
  Signal() = default;
  explicit Signal(std::string name) { SetName(std::move(name)); }
};

// A marker that gives a signal.
class SignalMarker : public Marker {
 public:
  static void Describe(Description<SignalMarker>& d);

  bool Gives(std::string_view signalName) const { return Signal && Signal->Name() == signalName; }

  Shared<Host::Signal> Signal;
};

// For components: hears the markers of the tracks that are bound to its object, and of the unbound
// tracks of a player beside it.
class IMarkerListener {
 public:
  virtual ~IMarkerListener() = default;
  virtual void OnMarker(Marker& marker) = 0;
};

// Written as its name: it needs no file.
template <>
struct Value<Shared<Signal>> {
  static void Read(Shared<Signal>& signal, const Json& json, JsonReader& reader);
};

// [time, "SignalName"], or an object with a "type".
template <>
struct Value<Shared<Marker>> {
  static void Read(Shared<Marker>& marker, const Json& json, JsonReader& reader);
};

}  // namespace Host
