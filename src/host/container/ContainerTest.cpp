#include "host/testing/HostTest.h"

namespace Host {
namespace {

using testing::ElementsAre, testing::HasSubstr, testing::ThrowsMessage;

struct IVoice {
  virtual ~IVoice() = default;
  virtual std::string Word() const = 0;
};

struct Voice : Object, virtual IVoice {
  static void Describe(Description<Voice>& d) { d.Bases<IVoice>(); }
  explicit Voice(std::string word) : Said(std::move(word)) { Log::Info(Said + " made"); }
  std::string Word() const override { return Said; }
  void Dispose() override { Log::Info(Said + " disposed"); }
  std::string Said;
};

struct Choir : Object {
  Choir(Injected<IVoice> voice, Injected<Container> maker) : Singer(voice), Maker(maker) { Log::Info("choir made"); }
  void Dispose() override { Log::Info("choir disposed with " + Singer->Word()); }
  Injected<IVoice> Singer;
  Injected<Container> Maker;
};

struct Egg;
struct Bird : Object {
  static void Describe(Description<Bird>& d);
  void Take(Injected<Egg> egg) { Laid = egg; }
  Injected<Egg> Laid;
};
struct Hen : Bird {
  static void Describe(Description<Hen>& d) { d.Inject(&Hen::Take).Bases<Bird>(); }
  void Take(Injected<IVoice> voice) { Log::Info(Laid ? "base first" : "base last"); }
};
struct Egg : Object {
  static void Describe(Description<Egg>& d) { d.Inject(&Egg::Mother); }
  Injected<Hen> Mother;
};
void Bird::Describe(Description<Bird>& d) { d.Inject(&Bird::Take); }

using ContainerTest = Testing::HostTest;

TEST_F(ContainerTest, MakesAtStartInBindingOrderWhatIsNeededFirstAndDisposesBackwards) {
  Services().Bind<Choir>().AtStart();
  Services().Bind<Voice>("unasked");
  Services().Bind<Voice>("la").AsInterfaces().AtStart();
  Services().Bind<Voice>("second").As<IVoice>().IfUnbound().AtStart();
  Services().Start();
  auto choir = Services().Resolve<Choir>();
  Services().Dispose();
  Services().Dispose();
  EXPECT_THAT(TakeLog(), ElementsAre("la made", "choir made", "choir disposed with la", "la disposed"));
  EXPECT_THROW(*choir, NullReferenceException);
}

TEST_F(ContainerTest, TheNearestBindingWinsAndAChildDisposesOnlyItsOwn) {
  Services().Bind<Voice>("far").AsSelfAndInterfaces();
  auto child = Make<Container>(&Services());
  child->BindValue(Make<Voice>("near")).As<IVoice>();
  auto choir = child->Create(TypeInfo::Of<Choir>()).As<Choir>();
  EXPECT_EQ(choir->Singer->Word(), "near");
  EXPECT_EQ(choir->Maker.Get(), child.Get());
  EXPECT_EQ(child->Resolve<Voice>()->Word(), "far");
  EXPECT_FALSE(child->TryResolve<Choir>());

  child->Bind<Voice>("rival").As<IVoice>();
  EXPECT_THAT([&] { child->Resolve<IVoice>(); },
              ThrowsMessage<InvalidOperationException>(HasSubstr("are bound as Host.IVoice")));
  TakeLog();
  child->Dispose();
  EXPECT_THAT(TakeLog(), ElementsAre());
}

TEST_F(ContainerTest, ServicesMayInjectOneAnotherAndAFailedOneIsNotKept) {
  Services().Bind<Hen>();
  Services().Bind<Egg>();
  Services().Bind<Voice>("cluck").As<IVoice>();
  auto hen = Services().Resolve<Hen>();
  EXPECT_EQ(hen->Laid->Mother.Get(), hen.Get());
  EXPECT_THAT(TakeLog(), ElementsAre("cluck made", "base first"));

  Services().Unbind<Hen>();
  Services().Unbind<IVoice>();
  Services().Bind<Hen>();
  EXPECT_THROW(Services().Resolve<Hen>(), InvalidOperationException);
  EXPECT_THROW(Services().Resolve<Hen>(), InvalidOperationException);
}

}  // namespace
}  // namespace Host
