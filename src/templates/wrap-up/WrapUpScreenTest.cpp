#include "host/testing/Pictures.h"
#include "templates/testing/TemplateTest.h"
#include "templates/wrap-up/WrapUpScreenFactory.h"

namespace {

using namespace Host;
using namespace Ombrel::Templates;
using namespace testing;
using Host::Ref;

struct WrapUpChoice : Ombrel::Testing::TemplateTest {
  Ref<WrapUpScreenManager> Create() {
    TemplatesWrapUpScreenInstaller::InstallBindings(Services());
    Play({Round("ScriptedRound")});
    return Await(Get<IWrapUpScreenFactory>()->Create());
  }
};

TEST_F(WrapUpChoice, ItStaysHiddenUntilItBeginsAndContinueEndsTheActivity) {
  auto manager = Create();
  EXPECT_FALSE(Shown<WrapUpScreenController>());
  manager->Begin();
  StepFor(0.2s);
  Host::Testing::SavePicture("WrapUpChoice");
  EXPECT_TRUE(Ear.Heard("wrap_up_screen_show"));

  Child.Tap(Find("Continue"));
  EXPECT_EQ(Ends, 1);
  EXPECT_FALSE(Shown<WrapUpScreenController>());
  manager->Begin();
  EXPECT_FALSE(IsUsable(Find("Continue")) || IsUsable(Find("Retry"))) << "it takes one choice";
}

TEST_F(WrapUpChoice, RetryPlaysTheActivityFromItsStart) {
  auto manager = Create();
  manager->Begin();
  Child.Tap(Find("Retry"));
  StepUntil([&] { return Reports("activity.round.start").size() == 2; });
  EXPECT_FALSE(manager);
  EXPECT_EQ(Ends, 0);
}

TEST_F(WrapUpChoice, WithoutItsScreenTheActivityStillEnds) {
  AddContent("BaseWrapUpScreenPrefab.template.json", "{}");
  auto manager = Create();
  EXPECT_THAT(TakeLog(LogLevel::Error), SizeIs(1));
  manager->Begin();
  EXPECT_EQ(Ends, 1);
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(HasSubstr("no wrap-up screen")));
}

}  // namespace
