/*
 * Tests the shared UI pieces on the connected ground with real content: avatar buttons, the click
 * sound, product pictures and the loading spinner. Some tests switch off the asset loader to tell
 * what is kept in memory from what is loaded anew. Loads and animations move on with the frames,
 * so tests step before they look.
 */
#include "app/testing/ConnectedTest.h"
#include "app/ui/IKeldraUIAudioService.h"
#include "app/ui/IKeldraUIAvatarButtonService.h"
#include "app/ui/KeldraUIInstaller.h"
#include "app/ui/KeldraUIKeys.h"
#include "app/ui/Student.h"
#include "app/ui/StudentIconController.h"
#include "host/testing/Ear.h"
#include "host/testing/Pictures.h"
#include "host/ui/GridLayout.h"

namespace {

using namespace Host;
using namespace Host::Testing;
using namespace Ombrel::Shell;
using Ombrel::AddressableLoadingFramework::Loaders::AddressableLoader;

struct CommonUI : Ombrel::Testing::ConnectedTest {
  // The base constructors have run by now, so the UI's bindings join a container that already has
  // the app's services.
  CommonUI() { KeldraUIInstaller::InstallBindings(Services()); }

  Ref<SceneObject> MakeButton(Ref<SceneObject> parent, const std::string& name, int avatar) {
    auto profile = Make<Profile>("id", name, avatar, -1);
    auto button = Await(Get<IKeldraUIAvatarButtonService>()->CreateAndConfigureAvatarButton(parent, profile));
    Step(3);
    return button->Owner();
  }

  static std::string PictureOn(Ref<SceneObject> object) { return object->Get<Image>()->Sprite()->Name(); }
};

TEST_F(CommonUI, EveryAvatarHasItsPictureAndOtherNumbersTakeTheNearest) {
  auto grid = Spawn(R"({"template": "ScreenCanvas", "components": [
    {"type": "Host.Canvas", "referenceSize": [2100, 900]},
    {"type": "Host.GridLayout", "cellSize": [170, 190], "spacing": [16, 16], "align": "center"}]})");

  // Goes two past either end: -2 and -1 show picture 0, and 40 and 41 show picture 39.
  for (int avatar = -2; avatar < 42; ++avatar) {
    auto button = MakeButton(grid, "Mia", avatar);
    EXPECT_EQ(PictureOn(button->Find("Avatar")), Format("KeldraUIProduct_avatar_{0}", std::clamp(avatar, 0, 39)));
    EXPECT_EQ(button->Find("Name")->Get<Label>()->Text(), "Mia");
  }
  SavePicture("avatars");
}

TEST_F(CommonUI, AnAvatarButtonNeedsNoSecondLoadOfItsTemplate) {
  // Brings the template in while loading is still allowed. The release and the ban below then
  // leave the second button only what was kept.
  MakeButton(nullptr, "Mia", 1);
  Get<AddressableLoader>()->ReleaseNonPersistentAssets();
  Get<AddressableLoader>()->AllowLoading(false);

  auto button = MakeButton(nullptr, "Leo", 2);
  EXPECT_EQ(PictureOn(button->Find("Avatar")), "avatar_unknown");
}

TEST_F(CommonUI, TheClickIsHeardOnceItHasLoadedEvenIfTheFirstTryFailed) {
  auto sounds = Get<IKeldraUIAudioService>();
  Ear ear;

  Get<AddressableLoader>()->AllowLoading(false);
  // The failed start leaves no sound behind, so playing answers false and logs an error instead of
  // throwing.
  EXPECT_ANY_THROW(Await(sounds->Initialize()));
  EXPECT_FALSE(sounds->Play(KeldraUIAudioIds::AudioClick));
  EXPECT_EQ(TakeLog(LogLevel::Error), Lines{"KeldraUIAudioService: Cannot find audioId SFXClick"});

  Get<AddressableLoader>()->AllowLoading(true);
  // A second call must try again and not hold on to the first failure.
  Await(sounds->Initialize());
  EXPECT_TRUE(sounds->Play(KeldraUIAudioIds::AudioClick));
  Step(2);
  EXPECT_EQ(ear.Take(), Lines{"SFXClick"});
}

TEST_F(CommonUI, ProductPicturesFindTheirImage) {
  for (auto [resolver, picture] : {std::pair{"HostSprite", "Host"}, {"LogoSprite", "Logo"}, {"Splash", "Splash"}}) {
    // Doubled braces come out as single ones, and {0} takes the resolver. "Splash" gives the type
    // `ProductSplashAddressableResolver` and, below, the picture "KeldraUIProduct_KeldraSplash".
    auto object = Spawn(Format(
        R"({{"components": [{{"type": "Host.Image"}}, {{"type": "Ombrel.Shell.Product{0}AddressableResolver"}}]}})",
        resolver));
    Step(4);
    EXPECT_EQ(PictureOn(object), Format("KeldraUIProduct_Keldra{0}", picture));
  }

  // Has a resolver but no image to put the picture on. The error must name the object.
  Spawn(R"({"name": "Bare", "components": [{"type": "Ombrel.Shell.ProductLogoSpriteAddressableResolver"}]})");
  Step(4);
  EXPECT_THAT(TakeLog(LogLevel::Error),
              testing::ElementsAre(testing::HasSubstr("Bare: Image Component is Null or Missing")));
}

TEST_F(CommonUI, TheSpinnerTurnsTheLongWayRoundAndBeginsAgain) {
  Load<Template>(KeldraUIAddressableKeys::CanvasLoadingOverlay)->Copy();

  // A quarter turn back every half second makes a full turn in 2 s. The fifth value is 270 again,
  // so the spinner has begun its second turn.
  for (float angle : {270, 180, 90, 0, 270}) {
    StepFor(0.5s);
    // The remainder brings the difference to between -180 and 180, so an angle of 359 is 1 away
    // from 0 and not 359.
    EXPECT_NEAR(std::remainder(Find("Dots")->LocalAngles().z - angle, 360), 0, 5);
  }
}

}  // namespace
