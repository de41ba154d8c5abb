/*
 * Turns live components into records of type name, object path and field values, and names the
 * JSON keys under which the records are stored. Constructing a `ComponentData` does the capture,
 * and the `Describe` functions then serve to write it as JSON or to read it back.
 */
#include "presentation/timeline/rehydration/RehydrationData.h"

#include "host/core/Log.h"

namespace Ombrel::TimelineImporter {

using namespace Host;

namespace Extensions::Internal::SceneObjectExtensions {

// Recurses up to the topmost object and leaves out its name: for Root, A and B nested in that
// order, B gives "A/B", A gives "A" and Root an empty string. A null object gives no value, which
// differs from the empty path.
std::optional<std::string> GetSceneObjectPath(const Ref<SceneObject>& sceneObject) {
  if (!sceneObject) return std::nullopt;
  auto parent = sceneObject->Parent();
  if (!parent) return "";
  return parent->Parent() ? *GetSceneObjectPath(parent) + "/" + sceneObject->Name() : sceneObject->Name();
}

}  // namespace Extensions::Internal::SceneObjectExtensions

namespace Data {

static constexpr auto ModuleName = "Lumora";  // all types are the program's own

void ComponentData::Describe(Description<ComponentData>& d) {
  d.Field("Type", &ComponentData::Type).Field("Path", &ComponentData::Path).Field("Data", &ComponentData::Data);
}

// The type is written as its name, a comma and the module, so a reader has to cut at the comma to
// look it up.
ComponentData::ComponentData(Component& component)
    : Type(Format("{0}, {1}", component.Type().Name, ModuleName)),
      Path(Extensions::Internal::SceneObjectExtensions::GetSceneObjectPath(component.Owner()).value()) {
  const JsonRules rules;
  JsonWriter writer(rules);
  for (auto& field : component.Type().Fields) {
    if (!field.Type) continue;
    try {
      // The value is finished before its key is created, so a field that throws leaves no entry
      // and the remaining fields are still written.
      auto value = writer.Write(field.In(component.Type().Narrow(component)), *field.Type);
      Data[field.Name] = std::move(value);
    } catch (const Exception&) {
      Log::Warning("The field \"{0}\" of {1} can't be written as data", field.Name, component.Text());
    }
  }
}

std::string ComponentData::ToString() const { return JsonText(Write(*this)); }

void ComponentsData::Describe(Description<ComponentsData>& d) {
  d.Field("SerializedComponents", &ComponentsData::SerializedComponents);
}

void SignalData::Describe(Description<SignalData>& d) {
  d.Field("Time", &SignalData::Time).Field("AddressableKey", &SignalData::AddressableKey);
}

void SignalTrackDatas::Describe(Description<SignalTrackDatas>& d) { d.Field("Signals", &SignalTrackDatas::Signals); }

void RehydrationData::Describe(Description<RehydrationData>& d) {
  // These keys are the stored format. Renaming one makes existing data unreadable under it.
  d.Field("ComponentsData", &RehydrationData::ComponentsData)
      .Field("SignalTrackDatas", &RehydrationData::SignalTrackDatas);
}

}  // namespace Data
}  // namespace Ombrel::TimelineImporter
