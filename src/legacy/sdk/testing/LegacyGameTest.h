#pragma once
#include "legacy/sdk/model/Game.h"
#include "legacy/web/testing/LegacyWebTest.h"

namespace Ombrel::Testing {

// The game model over the real clients and a test server, where it is the activity 77 whose manifest includes "shared".
class LegacyGameTest : public LegacyWebTest {
 public:
  void Restart();

  void PublishBundle(const std::string& key, const std::map<std::string, std::string>& files);
  Host::Ref<Sdk::IGame> CreateGame(std::string_view packet);  // as a launch does it, up to the first scene
  Host::Ref<Sdk::IScene> PlayScene(std::string_view scene);   // of a game of plain objects that has only this one

 protected:
  LegacyGameTest();

 private:
  void BindGameServices();

  Host::Json _sharedManifest = Host::Json::object();
};

}  // namespace Ombrel::Testing
