#pragma once
#include <string>

#include "host/assets/AssetFormat.h"
#include "host/scene/SceneObject.h"

namespace Host {

// A tree of objects (`Name.template.json`) that never wakes, but can be looked up, asked and copied.
class Template final : public Asset {
 public:
  static Shared<Template> Read(const Json& json, JsonReader reader, std::string name);
  explicit Template(Shared<SceneObject> root) : _root(std::move(root)) {}

  SceneObject& Root() const { return *_root; }
  Ref<SceneObject> Copy(Ref<SceneObject> parent = nullptr, const CopyOptions& options = {}) const {
    return _root->Copy(std::move(parent), options);
  }

 private:
  Shared<SceneObject> _root;
};

// A template that has a T on its root. As a field it is written as the template's key.
template <class T>
class TemplateOf {
 public:
  TemplateOf() = default;
  TemplateOf(std::nullptr_t) {}
  TemplateOf(Shared<Template> source) : _source(std::move(source)) {
    if (_source && !_source->Root().Get<T>())
      throw InvalidCastException(Format("the template \"{0}\" has no {1}", _source->Name(), TypeInfo::Of<T>().Name));
  }

  explicit operator bool() const { return bool(_source); }
  const Shared<Template>& Source() const { return _source; }
  T* operator->() const { return _source->Root().Get<T>().Get(); }  // the one that never wakes
  Ref<T> Copy(Ref<SceneObject> parent = nullptr, const CopyOptions& options = {}) const {
    return _source->Copy(std::move(parent), options)->template Get<T>();
  }

 private:
  Shared<Template> _source;
};

template <class T>
struct Value<TemplateOf<T>> {
  static void Read(TemplateOf<T>& value, const Json& json, JsonReader& reader) {
    try {
      value = reader.ReadObject(TypeInfo::Of<Template>(), json).template As<Template>();
    } catch (const InvalidCastException& error) {
      reader.Fail(error.what());
    }
  }
};

// The objects of a scene (`Name.scene.json`), for `Scenes::Open`.
class SceneTemplate final : public Asset {
 public:
  static Shared<SceneTemplate> Read(const Json& json, JsonReader reader);
  SceneTemplate(Shared<SceneObject> root, bool installsIntoApp)
      : _root(std::move(root)), _installsIntoApp(installsIntoApp) {}

  SceneObject& Root() const { return *_root; }
  bool InstallsIntoApp() const { return _installsIntoApp; }  // the boot scene: it gets no container of its own

 private:
  Shared<SceneObject> _root;
  bool _installsIntoApp;
};

}  // namespace Host
