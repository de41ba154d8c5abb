/*
 * Checks that the factory rejects an empty and an unknown spinner key, and that a loaded spinner
 * outlasts the release of assets that are not persistent.
 */
#include "app/testing/AppTest.h"
#include "host/assets/Assets.h"
#include "templates/video-player/VideoPlayerExceptions.h"
#include "templates/video-player/VideoPlayerServiceInstaller.h"

namespace Ombrel::VideoPlayerService {
namespace {

using namespace Host;
using VideoPlayerFactoryTest = Ombrel::Testing::AppTest;

TEST_F(VideoPlayerFactoryTest, KeepsItsSpinnerBeyondAnActivityOrSaysWhatIsWrong) {
  AddContent("Spinner.template.json", "{}");
  VideoPlayerServiceInstaller::InstallBindings(Services());
  auto factory = Get<VideoPlayerFactory>();
  EXPECT_THROW(Await(factory->Initialize("")), VideoPlayerNullOrEmptyLoadSpinnerAddressableKeyException);
  // The message sets the key between colour tags, hence the angle brackets around the name.
  EXPECT_THAT([&] { Await(factory->Initialize("Missing")); },
              testing::ThrowsMessage<VideoPlayerLoadSpinnerLoadException>(testing::HasSubstr(">Missing<")));

  Await(factory->Initialize("Spinner"));
  auto spinner = Load<Template>("Spinner");
  Get<AddressableLoadingFramework::Loaders::AddressableLoader>()->ReleaseNonPersistentAssets();
  // A count of 1 after the release shows that the spinner is still loaded.
  EXPECT_EQ(The<Assets>().LoadCount(*spinner), 1);
}

}  // namespace
}  // namespace Ombrel::VideoPlayerService
