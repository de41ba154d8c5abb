#pragma once
#include <optional>
#include <string>
#include <vector>

#include "host/scene/SceneObject.h"

namespace Ombrel::TimelineImporter::Extensions::Internal::SceneObjectExtensions {

// From the topmost ancestor, whose own path is empty.
std::optional<std::string> GetSceneObjectPath(const Host::Ref<Host::SceneObject>& sceneObject);

}  // namespace Ombrel::TimelineImporter::Extensions::Internal::SceneObjectExtensions

// What a timeline object's data says about it, as its JSON has it.
namespace Ombrel::TimelineImporter::Data {

// A component to add.
struct ComponentData {
  static void Describe(Host::Description<ComponentData>& d);
  ComponentData() = default;
  explicit ComponentData(Host::Component& component);  // a field that can't be written, such as a reference, warns

  std::string ToString() const;

  std::string Type;  // "Namespace.Type, Module", perhaps with more
  std::string Path;  // of its object, below the root
  Host::Json Data = Host::Json::object();
};

struct ComponentsData {
  static void Describe(Host::Description<ComponentsData>& d);
  std::vector<ComponentData> SerializedComponents;
};

// A signal to give.
struct SignalData {
  static void Describe(Host::Description<SignalData>& d);
  double Time = 0;
  std::string AddressableKey;
};

struct SignalTrackDatas {
  static void Describe(Host::Description<SignalTrackDatas>& d);
  std::vector<SignalData> Signals;
};

// Both in one asset, as newer content has them.
struct RehydrationData {
  static void Describe(Host::Description<RehydrationData>& d);
  Data::ComponentsData ComponentsData;
  Data::SignalTrackDatas SignalTrackDatas;
};

}  // namespace Ombrel::TimelineImporter::Data
