/*
 * Prepares a published activity and the bound game services, so that tests can create games from
 * packet text. The constructor publishes the manifests before it binds the services, and Restart
 * binds them again after the base class has restarted. Bundles are added to one shared manifest,
 * which is published anew each time.
 */
#include "legacy/sdk/testing/LegacyGameTest.h"

#include "host/assets/Bundle.h"
#include "legacy/framework/ioc/EngineBindingMiddleware.h"
#include "legacy/framework/sound-banks/RuntimeSoundBank.h"
#include "legacy/sdk/Bootstraps.h"
#include "legacy/sdk/factories/GameFactory.h"

using namespace Host;
using namespace Ombrel::AudioServices::V1::Interfaces;

namespace Ombrel::Testing {

LegacyGameTest::LegacyGameTest() {
  Publish("Game/77/manifest.json", R"({"assets": {"packet": "Game/77/packet.json"}, "include": ["shared"]})");
  Publish("shared/manifest.json", "{}");
  BindGameServices();
}

void LegacyGameTest::Restart() {
  LegacyWebTest::Restart();
  BindGameServices();
}

void LegacyGameTest::BindGameServices() {
  Ioc::Binding::AddBindingMiddleware(Make<Ioc::EngineBindingMiddleware>());
  // The injector and the sound bindings are in place before the bootstrap runs.
  Container->SetInjector(Make<Ioc::EngineInjector>(*Container));
  Container->Bind<ISound>();
  Container->Bind<ISoundFactory>().AsSingleton();
  Container->Bind<ISoundBankResolver>().AsSingleton();
  Container->Bootstrap<Sdk::GameServicesBootstrap>();
}

void LegacyGameTest::PublishBundle(const std::string& key, const std::map<std::string, std::string>& files) {
  auto path = Format("shared/{0}.bundle", key);
  auto bytes = Bundle::PackContents(files);
  // The manifest is kept between calls, so bundles published earlier stay listed. The key "hats"
  // is listed with the path shared/hats.bundle, and the checksum is filed under that path.
  _sharedManifest["assets"][key] = path;
  _sharedManifest["crc"][path] = std::to_string(Bundle::Checksum(bytes));
  Publish(path, bytes);
  Publish("shared/manifest.json", JsonText(_sharedManifest));
}

Ref<Sdk::IGame> LegacyGameTest::CreateGame(std::string_view packet) {
  auto settings = Get<Sdk::IGameSdkSettings>();
  // Clears what an earlier game left in the settings before they inherit this test's container.
  settings->Reset();
  settings->Container().Inherit(*Container);
  auto game = Get<Sdk::IGameFactory>()->Create(packet);
  game->GameInfo = {.GameActivityId = 77, .ActivityType = "Game", .ActivityLabel = "CID-77"};
  return game;
}

Ref<Sdk::IScene> LegacyGameTest::PlayScene(std::string_view scene) {
  // Doubled braces stand for single ones in the format text. The scene is the only one, hence
  // index 0.
  return Settled(CreateGame(Format(R"({{"gameFormat": "Generic", "scenes": [{0}]}})", scene))->LoadScene(0, true));
}

}  // namespace Ombrel::Testing
