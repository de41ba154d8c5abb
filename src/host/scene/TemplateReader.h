#pragma once
#include <functional>
#include <initializer_list>
#include <unordered_map>

#include "host/scene/SceneObject.h"

namespace Host {

// Builds the sleeping tree of a template or scene file (docs/content.md). It walks the file twice:
// first all objects and components are made, then their fields are read, which may refer to any of them.
class TemplateReader final : private References {
 public:
  explicit TemplateReader(JsonReader& reader) : _reader(reader), _assets(reader.Links()) { reader.SetLinks(*this); }
  ~TemplateReader() override { _reader.SetLinks(_assets); }

  Shared<SceneObject> ReadTemplate(const Json& json, std::string name);
  Shared<SceneObject> ReadScene(const Json& json);
  static void ReadFields(Component& component, const Json& json);  // of a live one

 private:
  Shared<SceneObject> NewObject(const Json& json, std::string name);
  void Build(SceneObject& object, const Json& json);
  void BuildComponents(SceneObject& object, const Json& json);
  void BuildChildren(SceneObject& object, const Json& json, const std::string& list);
  Component& AddComponent(SceneObject& object, const TypeInfo& type, std::vector<Component*>& unclaimed);
  void Fill(const Json& json, const std::string& childList);
  void FillComponent(Component& component, const Json& json);
  Shared<SceneObject> Finish(Shared<SceneObject> root);

  void CheckMembers(const Json& json, std::initializer_list<std::string_view> known);
  void ForEach(const Json& json, const std::string& list, const std::function<void(const Json&)>& read);

  Object& ObjectAt(const std::string& path, const TypeInfo& type) const override;
  Shared<Object> AssetWith(const std::string& key, const TypeInfo& type) const override {
    return _assets.AssetWith(key, type);
  }

  JsonReader& _reader;
  const References& _assets;
  std::unordered_map<const Json*, Component*> _made;
  SceneObject* _holder = nullptr;  // of the field that is being read
};

}  // namespace Host
