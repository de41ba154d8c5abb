#include "host/Types.h"

#include "host/assets/AssetFormat.h"
#include "host/scene/Template.h"

using namespace Host;

static void RegisterSceneTypes() {
  AssetFormat::AddDescribed<Asset>(".asset.json");
  AssetFormat::Add({".template.json", &TypeInfo::Of<Template>(), [](const AssetFile& file) -> Shared<Asset> {
                      return Template::Read(file.Document(), file.Reader(), file.Name);
                    }});
  AssetFormat::Add({".scene.json", &TypeInfo::Of<SceneTemplate>(), [](const AssetFile& file) -> Shared<Asset> {
                      return SceneTemplate::Read(file.Document(), file.Reader());
                    }});
}

void RegisterHostTypes() { RegisterSceneTypes(); }
