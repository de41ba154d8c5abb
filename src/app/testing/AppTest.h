#pragma once
#include <vector>

#include "app/asset-loader/AddressableLoader.h"
#include "app/states/LoadingScreen.h"
#include "app/states/StateConfiguration.h"
#include "host/testing/HostTest.h"

namespace Ombrel::Testing {

// A loading screen that shows nothing, takes its time and remembers what it was told.
class TestLoadingScreen final : public ApplicationStateLoader::Loading::LoadingScreen {
 public:
  static constexpr Host::Duration FadeTime{0.1};
  static void Describe(Host::Description<TestLoadingScreen>& d) { d.Name("TestLoadingScreen").Bases<LoadingScreen>(); }

  Host::Task<> Show() override;
  Host::Task<> Hide() override;
  void Report(float value) override { Progress.push_back(value); }

  std::vector<float> Progress;
};

// A run with the app's own content, and with its ground in the app's container: events, states and loading
// screens, the asset and catalogue loaders, the client's configuration. Services are made at first use, so
// a test can still add content, bind more, or unbind one to bring its own.
class AppTest : public Host::Testing::HostTest {
 public:
  template <class T>
  Host::Injected<T> Get() {
    return Services().Resolve<T>();
  }
  template <class T>
  Host::Shared<T> Load(const std::string& key) {  // through the shared loader
    return Await(Get<AddressableLoadingFramework::Loaders::AddressableLoader>()->LoadAssetAsync<T>(key));
  }

  // Enters a state with the scene of that key, as the shell would. False if that failed.
  bool LoadState(const std::string& sceneKey, const std::string& data = "");
  Host::Ref<TestLoadingScreen> ShownLoadingScreen();  // the default one, if it is up

 protected:
  AppTest();
};

}  // namespace Ombrel::Testing
