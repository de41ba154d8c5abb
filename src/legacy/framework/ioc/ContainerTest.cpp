/*
 * Exercises the legacy container from binding to disposal, with small classes that each have one
 * shape of dependency: a plain constructor, a marked one, a static factory, members, or a ring. A
 * test binds on C, resolves, and reads the outcome from what the voices say. Two records show the
 * rest: Reports collects what C's injector logs, and the host log gets a line when a Cat or Word
 * is disposed. Parent plays a part only after C has inherited from it, and the fixture disposes C
 * first.
 */
#include "legacy/framework/ioc/Container.h"

#include "host/testing/HostTest.h"
#include "legacy/framework/ioc/BindingExceptions.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Ioc::Exceptions;
using testing::ElementsAre;
using testing::StrEq;
using testing::ThrowsMessage;

namespace {

enum class Kind { Tile, Creature };

struct IVoice {
  virtual ~IVoice() = default;
  virtual std::string Say() const = 0;
};

struct IPet {
  virtual ~IPet() = default;
};

struct Cat : Object, virtual IVoice, virtual IPet {
  static void Describe(Description<Cat>& d) { d.Bases<IVoice, IPet>(); }
  std::string Say() const override { return "meow"; }
  void Dispose() override { Log::Info("cat disposed"); }
};

struct Word : Object, virtual IVoice {
  explicit Word(std::string text = "word") : Text(std::move(text)) {}
  std::string Say() const override { return Text; }
  void Dispose() override { Log::Info("{0} disposed", Text); }
  std::string Text;
};

// Its only constructor carries no mark and is used all the same. The container parameter is filled
// although no test binds IContainer.
struct Speaker : Object {
  explicit Speaker(Injected<IVoice> voice, Injected<IContainer> container) : Voice(voice), Services(container) {}
  Injected<IVoice> Voice;
  Injected<IContainer> Services;
};

// Numbers its words, so a second "1" would betray that the factory had been made anew.
struct CountingFactory : Ioc::Factory<IVoice> {
  Shared<IVoice> Create(const IInjectContext*) override { return Make<Word>(std::to_string(++Count)); }
  int Count = 0;
};

// The mark gives a category for each parameter, and the second asks for Kind::Tile. The
// constructor already uses both voices, so both must be bound.
struct Choir : Object {
  static void Describe(Description<Choir>& d) { d.Mark(Constructor<Choir, IVoice, IVoice>("", Kind::Tile)); }
  Choir() = default;
  Choir(Injected<IVoice> first, Injected<IVoice> second) : Song(first->Say() + " " + second->Say()) {}
  std::string Song;
};

// Both the plain constructor and Create are marked. Create sings the voice's words or "silence",
// so the song tells that it was chosen. It checks the voice because an unbound parameter arrives
// as null.
struct Solo : Object {
  static void Describe(Description<Solo>& d) { d.Mark(Constructor<Solo>()).Mark(Constructor<&Solo::Create>()); }
  static Shared<Solo> Create(Injected<IVoice> voice) { return Make<Solo>(voice ? voice->Say() : "silence"); }
  explicit Solo(std::string song = "") : Song(std::move(song)) {}
  std::string Song;
};

// The marks stand in the reverse of the order in which they are served, so the numbers a test
// reads can't come from the order of marking.
struct Round : Object {
  static void Describe(Description<Round>& d) {
    d.Mark(InjectsProperty<&Round::SetLast>()).Mark(Injects<&Round::_first, &Round::Greet>());
  }
  // Keeps nothing, but resolving its argument still uses up one number of a counting factory.
  void Greet(Injected<IVoice>) {}
  void SetLast(Shared<IVoice> voice) { Last = voice; }
  Injected<IVoice> _first;
  Shared<IVoice> Last;
};

// Naming Round as a base brings in Round's own marks; a description that leaves out a marked base
// is refused.
struct TileRound : Round {
  static void Describe(Description<TileRound>& d) {
    d.Bases<Round>().Mark(Injects<&TileRound::Tile>("Tile")).Mark(Injects<&TileRound::Services>());
  }
  Injected<IVoice> Tile;
  Injected<IContainer> Services;
};

struct Egg;
struct Hen : Object {
  static void Describe(Description<Hen>& d);
  Injected<Egg> _egg;
};
struct Egg : Object {
  static void Describe(Description<Egg>& d) { d.Mark(Injects<&Egg::_hen>()); }
  Injected<Hen> _hen;
};
// Stands below Egg, because the field it marks refers to that class.
void Hen::Describe(Description<Hen>& d) { d.Mark(Injects<&Hen::_egg>()); }

// Is bound as the very interface it asks for, so building it leads back to itself.
struct Echo : Object, virtual IVoice {
  explicit Echo(Injected<IVoice> voice) : Voice(voice) {}
  std::string Say() const override { return Voice ? "echo" : "alone"; }
  Injected<IVoice> Voice;
};

// Needs itself twice. A method is still called, with null for the circular parameter, while a
// property's setter is not called at all.
struct Mirror : Object {
  static void Describe(Description<Mirror>& d) {
    d.Mark(InjectsProperty<&Mirror::SetImage>()).Mark(Injects<&Mirror::Face>());
  }
  void Face(Injected<Mirror> other) { EXPECT_FALSE(other); }
  void SetImage(Injected<Mirror>) { ADD_FAILURE(); }
};

// Reaches Hen through a constructor parameter, as a second way to the same singleton.
struct Nest : Object {
  explicit Nest(Injected<Hen> hen) : Sitter(hen) {}
  Injected<Hen> Sitter;
};

struct CatBootstrap : Object, virtual IBootstrap {
  void SetupBindings(IContainer& container) override { container.Bind<IVoice, Cat>(); }
};

class LegacyContainerTest : public Host::Testing::HostTest {
 protected:
  LegacyContainerTest() {
    // Formats at once, because the arguments are only a view of values that end with the call.
    C->Injector().LogHandler = [this](auto format, auto args) { Reports.push_back(FormatWith(format, args)); };
  }
  // The child goes before the parent whose singletons it may share. Tests that disposed C
  // themselves come through here too, so Dispose has to bear a second call.
  ~LegacyContainerTest() override {
    C->Dispose();
    Parent->Dispose();
  }
  // Puts an empty scene in place of the open one and runs a step, after which objects lent by a
  // disposed container are gone.
  void LeaveScene() {
    OpenScene(R"({"objects": []})");
    Step();
  }

  Shared<IContainer> C = Make<IContainer>(), Parent = Make<IContainer>();
  Lines Reports;
};

TEST_F(LegacyContainerTest, BuildsAnewUnlessSingletonAndSaysWhich) {
  std::vector<bool> made;
  C->Bind<Word>();
  auto& binding = C->BindAll<IVoice, IPet>().To<Cat>().AsSingleton();
  binding.Resolved.Add([&](bool isNew, auto, auto) { made.push_back(isNew); });

  EXPECT_NE(C->Resolve<Word>().Get(), C->Resolve<Word>().Get());
  // The two interfaces are different parts of one Cat, so the whole objects are compared.
  EXPECT_EQ(ObjectOf(C->Resolve<IVoice>().Get()), ObjectOf(C->Resolve<IPet>().Get()));
  // Only the binding of Cat is watched: the first resolve builds it, the second finds it, and the
  // two Words don't count.
  EXPECT_THAT(made, ElementsAre(true, false));
}

TEST_F(LegacyContainerTest, TheFirstBindingOfACategoryCounts) {
  auto& first = C->BindValue<IVoice>(Make<Word>("first"));
  C->Bootstrap<CatBootstrap>();
  C->BindValue<IVoice>(Make<Word>("text")).WithCategory("Tile");
  // Two bindings have no category now, "first" and the bootstrap's Cat, and the earlier one wins.
  EXPECT_EQ(C->Resolve<IVoice>()->Say(), "first");

  // Moving it to a category leaves Cat as the first without one. Kind::Tile and the text "Tile"
  // are different categories, so this doesn't clash with "text".
  first.WithCategory(Kind::Tile);
  EXPECT_EQ(C->Resolve<IVoice>()->Say(), "meow");
  EXPECT_EQ(C->ResolveWithCategory<IVoice>(Kind::Tile)->Say(), "first");
  EXPECT_EQ(C->ResolveWithCategory<IVoice>("Tile")->Say(), "text");
  // A binding that has a category can't be given another, even one that is still free.
  EXPECT_THROW(first.WithCategory("Other"), TypeCategoryAlreadyBoundException);
  EXPECT_THAT([&] { C->ResolveWithCategory<IVoice>(Kind::Creature); },
              ThrowsMessage<MissingBindingException>(
                  StrEq("No binding found for type IVoice and category Creature. Did you forget to bind the type?")));
}

TEST_F(LegacyContainerTest, ABindingMayBeChangedAndAskedDirectly) {
  auto& binding = C->Bind<IVoice, Word>(nullptr);
  // Changes the class before anything was built; the interface it is filed under stays.
  binding.SetBoundType(TypeInfo::Of<Cat>());
  EXPECT_EQ(binding.Resolve<IVoice>()->Say(), "meow");
  EXPECT_THROW(binding.Resolve<Word>(), InvalidCastException);

  // Setting the kind passes unchecked, and resolving is what throws.
  binding.SetBindingType(Ioc::BindingType{2});
  EXPECT_THROW(C->Resolve<IVoice>(), InvalidOperationException);
}

TEST_F(LegacyContainerTest, LogsOnlyWhenAskedTo) {
  // The fixture set only the injector's handler; the container has its own. With it in place,
  // "quiet" is dropped by ShouldLog alone.
  C->LogHandler = C->Injector().LogHandler;
  C->LogError("quiet {0}", 1);
  C->ShouldLog = true;
  C->LogError("loud {0}", 2);
  EXPECT_THAT(Reports, ElementsAre("loud 2"));
}

TEST_F(LegacyContainerTest, RefusesBindingsThatCannotWork) {
  auto method = [](auto) { return Make<Word>(); };
  // A binding has one source: whichever of factory and factory method comes first shuts out the
  // other, so both orders are tried. A factory with a declared product type is checked here,
  // before it makes anything.
  std::pair<std::function<void()>, std::string> cases[] = {
      {[&] { C->Bind<IPet>().To<Word>(); }, "Can not bind $IPet type to type Word, Word does not implement IPet"},
      {[&] { C->BindAs<Cat>(TypeInfo::Of<Word>()); },
       "Can not bind $Cat type to type Word, Word does not implement Cat"},
      {[&] { C->BindAll<>(); }, "Can not bind multiple interfaces, provided array of interface types is empty"},
      {[&] { C->Bind<IPet>().FromFactory<CountingFactory, IVoice>(); },
       "Can not bind $IPet type to resolve from Factory of type $CountingFactory"},
      {[&] { C->Bind<IPet>().FromFactoryMethod<Word>(method); },
       "Can not bind $IPet type to resolve from Factory Method of type $Word"},
      {[&] { C->Bind<Word>().FromFactoryMethod<Word>(method).FromFactory<CountingFactory>(); },
       "Can not bind with FromFactory, binding already uses FromFactoryMethod"},
      {[&] { C->Bind<Word>().FromFactory<CountingFactory>().FromFactoryMethod<Word>(method); },
       "Can not bind with FromFactoryMethod, binding already uses FromFactory"},
      {[&] { C->Bind<Word>().FromFactoryMethod<Word>(nullptr); },
       "Can not bind FromFactoryMethod, factoryMethod is null"},
  };
  for (auto& [bind, message] : cases) EXPECT_THAT(bind, ThrowsMessage<InvalidBindingException>(StrEq(message)));
  // The refused BindAs has left nothing filed under Cat.
  EXPECT_FALSE(C->HasBindingFor<Cat>());
}

TEST_F(LegacyContainerTest, KeepsAFactoryAndChecksWhatItGives) {
  // Bound without AsSingleton, so the count going on to "2" shows that the voice's binding keeps
  // the factory it was given.
  C->Bind<CountingFactory>();
  C->Bind<IVoice>().FromFactory<CountingFactory, IVoice>();
  // No product type is named, so the mismatch goes unnoticed until the Word is to serve as an
  // IPet.
  C->Bind<IPet>().FromFactory<CountingFactory>();

  EXPECT_EQ(C->Resolve<IVoice>()->Say(), "1");
  EXPECT_EQ(C->Resolve<IVoice>()->Say(), "2");
  EXPECT_THROW(C->Resolve<IPet>(), InvalidCastException);
}

TEST_F(LegacyContainerTest, AChildSharesSingletonsAndBuildsTransientsWithItsOwnServices) {
  Parent->BindAll<IVoice, IPet>().To<Cat>().AsSingleton();
  Parent->Bind<Speaker>();
  C->Inherit(*Parent);
  // Hides the parent's Cat as IVoice only; the same Cat still answers for IPet.
  C->Bind<IVoice, Word>();

  EXPECT_EQ(C->Resolve<IPet>().Get(), Parent->Resolve<IPet>().Get());
  // Speaker's binding is inherited, but it isn't a singleton, so C builds it with its own Word and
  // itself as the container.
  EXPECT_EQ(C->Resolve<Speaker>()->Voice->Say(), "word");
  EXPECT_EQ(C->Resolve<Speaker>()->Services.Get(), C.Get());
  EXPECT_EQ(Parent->Resolve<Speaker>()->Voice->Say(), "meow");
  EXPECT_THAT(C->GetBindedTypes(), ElementsAre(&TypeInfo::Of<IVoice>()));
  // The types were already inherited once, and a second time is refused.
  EXPECT_THROW(C->Inherit(*Parent), TypeAlreadyBoundException);
}

TEST_F(LegacyContainerTest, AnOwnBindingHidesInheritedCategoriesFromResolvingOnly) {
  Parent->Bind<IVoice, Cat>("B").AsSingleton();
  C->Inherit(*Parent);
  C->Bind<IVoice, Word>("A");

  // The search stops at C's own table, which has IVoice but only under "A". The two calls below
  // look through all tables.
  EXPECT_THROW(C->ResolveWithCategory<IVoice>("B"), MissingBindingException);
  EXPECT_TRUE(C->HasBindingForCategory<IVoice>("B"));
  EXPECT_EQ(C->GetBinding<IVoice>("B")->BoundType().Name, "Cat");
}

TEST_F(LegacyContainerTest, DisposesItsOwnLastFirstAndTakesThemBackWhenTheSceneHasGone) {
  Parent->Bind<IPet, Cat>().AsSingleton();
  C->Inherit(*Parent);
  // Without a type it is filed as what its holder says, a Word, so it doesn't compete with the
  // IVoice below.
  C->BindValue(Make<Word>("first"));
  C->BindValue<IVoice>(Make<Word>("second"));
  auto pet = C->Resolve<IPet>();
  auto voice = C->Resolve<IVoice>();

  C->Dispose();
  // The log has no cat, since that singleton belongs to Parent.
  EXPECT_THAT(TakeLog(), ElementsAre("second disposed", "first disposed"));
  EXPECT_THROW(C->Resolve<IVoice>(), InvalidOperationException);
  Step();
  // The word is disposed, yet its holder keeps it reachable until the scene has gone; after that,
  // using it throws.
  EXPECT_TRUE(voice);
  LeaveScene();
  EXPECT_THAT([&] { voice->Say(); },
              testing::ThrowsMessage<NullReferenceException>(testing::HasSubstr("IVoice has been disposed")));
  EXPECT_TRUE(pet);
}

TEST_F(LegacyContainerTest, ADissolvedTypeFallsBackToTheInheritedBinding) {
  Parent->Bind<IVoice, Cat>().AsSingleton();
  C->Inherit(*Parent);
  C->BindValue<IVoice>(Make<Word>());

  C->Dissolve<IVoice>();
  // Finds nothing of C's own any more, and must neither dispose the word again nor touch the
  // inherited Cat.
  C->Dissolve<IVoice>();
  EXPECT_THAT(TakeLog(), ElementsAre("word disposed"));
  EXPECT_EQ(C->Resolve<IVoice>()->Say(), "meow");
}

TEST_F(LegacyContainerTest, BuildsWithTheMarkedConstructorAndPrefersAStaticFactory) {
  C->Bind<IVoice, Cat>();
  C->Bind<IVoice, Word>(Kind::Tile);
  C->Bind<Choir>();
  C->Bind<Solo>();

  EXPECT_EQ(C->Resolve<Choir>()->Song, "meow word");
  EXPECT_EQ(C->Resolve<Solo>()->Song, "meow");
}

TEST_F(LegacyContainerTest, FillsMethodsThenFieldsThenPropertiesAndTellsFactoriesWhoAsks) {
  int count = 0;
  // The context can be read unchecked because these calls come from an injection; a direct Resolve
  // would pass null.
  auto numbered = [&](const IInjectContext* context) {
    return Make<Word>(Format("{0} {1}", ++count, context->DeclaringType.Name));
  };
  C->Bind<IVoice>().FromFactoryMethod<IVoice>(numbered);
  C->Bind<IVoice>("Tile").FromFactoryMethod<IVoice>(numbered);

  auto round = Make<TileRound>();
  C->Injector().Inject(round);

  // Number 1 went to Greet, as methods come first. Fields follow, the subclass's Tile (2) before
  // the base's _first (3), and the property is last (4). The name is that of the class declaring
  // the member, so _first says Round although the object is a TileRound.
  EXPECT_THAT((Lines{round->Tile->Say(), round->_first->Say(), round->Last->Say()}),
              ElementsAre("2 TileRound", "3 Round", "4 Round"));
  EXPECT_EQ(round->Services.Get(), C.Get());
}

TEST_F(LegacyContainerTest, WhatCannotBeBuiltIsReportedAndLeftEmpty) {
  C->Bind<IPet>();
  C->Bind<Speaker>();
  C->Bind<Solo>();
  C->Bind<Hen>();
  C->Bind<Egg>();

  EXPECT_FALSE(C->Resolve<IPet>());
  EXPECT_FALSE(C->Resolve<Speaker>()->Voice);
  EXPECT_EQ(C->Resolve<Solo>()->Song, "silence");
  // The Egg is built while its Hen is still being made. Hen is no singleton, so there is none to
  // share and the field stays empty.
  EXPECT_FALSE(C->Resolve<Hen>()->_egg->_hen);
  C->Bind<Mirror>().Resolve();
  // Bound only now, because Speaker and Solo above need IVoice to be missing.
  C->Bind<IVoice, Echo>().AsSingleton();
  EXPECT_EQ(C->Resolve<IVoice>()->Say(), "alone");

  // The reports follow the order of the resolves above; Mirror gives two, its method before its
  // property.
  EXPECT_THAT(
      Reports,
      ElementsAre(
          "Injector: Trying to resolve an interface instead of a concrete type! : IPet",
          "Injector: Speaker - Type is not bound in the container, assigning as null IVoice, parameter index: 0",
          "Injector: Solo - Type is not bound in the container, assigning as null IVoice, method Create, parameter "
          "index: 0",
          "Injector: Circular dependency detected in Field Egg._hen",
          "Injector: Circular dependency detected in Method Mirror.Face, parameter index: 0",
          "Injector: Circular dependency detected in Property Mirror.SetImage",
          "Injector: Circular dependency detected in Type Echo parameter index: 0"));
}

TEST_F(LegacyContainerTest, ARingOfSingletonsClosesAndEndsWithItsContainer) {
  C->Bind<Hen>().AsSingleton();
  C->Bind<Egg>().AsSingleton();
  Ref<Hen> hen = C->Resolve<Hen>();
  // A singleton can be handed out before its fields are filled, so the Egg gets the unfinished Hen
  // instead of a circular dependency.
  EXPECT_EQ(hen->_egg->_hen.Get(), hen.Get());

  C->Dispose();
  LeaveScene();
  // Hen and Egg refer to each other, and that must not keep them alive.
  EXPECT_FALSE(hen);
}

TEST_F(LegacyContainerTest, NoMarkGoesUnseen) {
  struct Talker : Object, virtual IPet {
    static void Describe(Description<Talker>& d) { d.Mark(Injects<&Talker::Voice>()); }
    Injected<IVoice> Voice;
  };
  struct Parrot : Talker {};
  struct Forgetful : Talker {
    static void Describe(Description<Forgetful>&) {}
  };
  C->Bind<IVoice, Cat>();
  C->Bind<IPet>().FromFactoryMethod<IPet>([](auto) { return Make<Parrot>(); });

  // The binding knows only IPet and the factory makes a Parrot, which describes nothing itself.
  // Talker's mark is still found, from the object's real class.
  EXPECT_TRUE(Shared<IPet>(C->Resolve<IPet>()).As<Parrot>()->Voice);
  // Forgetful has a description of its own without Talker in it, so Voice would be passed over
  // silently if this didn't throw.
  EXPECT_THAT([&] { C->Injector().Inject(Make<Forgetful>()); },
              testing::ThrowsMessage<InvalidOperationException>(testing::HasSubstr("Forgetful must name its base")));
}

TEST_F(LegacyContainerTest, AFailedInjectionLeavesNothingBehind) {
  C->Bind<Hen>().AsSingleton();
  C->Bind<Nest>();
  // An unbound field throws, whereas an unbound constructor parameter is reported and left null.
  EXPECT_THROW(C->Resolve<Hen>(), MissingBindingException);

  C->Bind<Egg>();
  // The failed Hen must be neither kept as the singleton nor still counted as being built.
  // Otherwise the Nest would get one without an egg, or a circular dependency would be reported.
  EXPECT_TRUE(C->Resolve<Nest>()->Sitter->_egg);
  EXPECT_THAT(Reports, ElementsAre());
}

}  // namespace
