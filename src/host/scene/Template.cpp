#include "host/scene/Template.h"

#include "host/scene/TemplateReader.h"

namespace Host {

Shared<Template> Template::Read(const Json& json, JsonReader reader, std::string name) {
  return Make<Template>(TemplateReader(reader).ReadTemplate(json, std::move(name)));
}

Shared<SceneTemplate> SceneTemplate::Read(const Json& json, JsonReader reader) {
  auto root = TemplateReader(reader).ReadScene(json);
  bool installsIntoApp = false;
  reader.ReadMember(installsIntoApp, json, "installsIntoApp");
  return Make<SceneTemplate>(root, installsIntoApp);
}

}  // namespace Host
