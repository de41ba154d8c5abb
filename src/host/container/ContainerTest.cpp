#include "host/testing/HostTest.h"

namespace Host {
namespace {

using testing::ElementsAre, testing::HasSubstr, testing::ThrowsMessage;

struct IVoice {
  virtual ~IVoice() = default;
  virtual std::string Word() const = 0;
};

struct Soloist : Object, virtual IVoice {
  static void Describe(Description<Soloist>& d) { d.Bases<IVoice>(); }
  explicit Soloist(std::string word) : Said(std::move(word)) { Log::Info(Said + " made"); }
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
  Services().Bind<Soloist>("unasked");
  Services().Bind<Soloist>("la").AsInterfaces().AtStart();
  Services().Bind<Soloist>("second").As<IVoice>().IfUnbound().AtStart();
  Services().Start();
  auto choir = Services().Resolve<Choir>();
  Services().Dispose();
  Services().Dispose();
  EXPECT_THAT(TakeLog(), ElementsAre("la made", "choir made", "choir disposed with la", "la disposed"));
  EXPECT_THROW(*choir, NullReferenceException);
}

TEST_F(ContainerTest, TheNearestBindingWinsAndAChildDisposesOnlyItsOwn) {
  Services().Bind<Soloist>("far").AsSelfAndInterfaces();
  auto child = Make<Container>(&Services());
  child->BindValue(Make<Soloist>("near")).As<IVoice>();
  auto choir = child->Create(TypeInfo::Of<Choir>()).As<Choir>();
  EXPECT_EQ(choir->Singer->Word(), "near");
  EXPECT_EQ(choir->Maker.Get(), child.Get());
  EXPECT_EQ(child->Resolve<Soloist>()->Word(), "far");
  EXPECT_FALSE(child->TryResolve<Choir>());

  child->Bind<Soloist>("rival").As<IVoice>();
  EXPECT_THAT([&] { child->Resolve<IVoice>(); },
              ThrowsMessage<InvalidOperationException>(HasSubstr("are bound as Host.IVoice")));
  TakeLog();
  child->Dispose();
  EXPECT_THAT(TakeLog(), ElementsAre());
}

TEST_F(ContainerTest, ServicesMayInjectOneAnotherAndAFailedOneIsNotKept) {
  Services().Bind<Hen>();
  Services().Bind<Egg>();
  Services().Bind<Soloist>("cluck").As<IVoice>();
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
