/*
 * Runs the character classes through their own installers, with content written inline and time
 * moved on by steps. The fixture binds the services and adds an Owl template; the tests spawn
 * resolvers or owls and compare simulated seconds with the lengths in the chart. Log lines are
 * part of what is checked: TakeLog hands them over, so a later check sees just what came after the
 * previous one.
 */
#include "app/testing/AppTest.h"
#include "presentation/characters/AnimatedCharactersInstaller.h"
#include "presentation/characters/BaseCharacterResolver.h"
#include "presentation/characters/CharacterAnimatorDirector.h"
#include "presentation/themes/ThemeFrameworkInstaller.h"

namespace Ombrel::AnimatedCharacters {
namespace {

using namespace Host;
using Directors::ICharacterDirector;
using Resolvers::BaseCharacterResolver;
using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::UnorderedElementsAre;

struct CharactersTest : Ombrel::Testing::AppTest {
  CharactersTest() {
    Services().Bind<ActivityFramework::ActivityEvents>();
    ThemeService::Installers::ThemeFrameworkInstaller::InstallBindings(Services());
    Installers::AnimatedCharactersInstaller::InstallBindings(Services());
    // The position and rotation differ from the resolver's place, to show that a loaded character
    // drops them. "Unused" is a parameter that no transition listens to, for a sequence without a
    // state.
    AddContent("Owl.template.json", R"({"name": "Owl", "position": [5, 5, 5], "rotation": [0, 0, 30], "components": [
      {"type": "Host.Animator", "chart": {
        "parameters": {"Wave": "Trigger", "Bow": "Trigger", "Yawn": "Trigger", "Unused": "Trigger"},
        "behaviours": [{"type": "Ombrel.AnimatedCharacters.AnimatorSupport.AnimatorStateProcessor"}],
        "states": {"Idle": {"length": 1, "loop": true},
                   "Wave": {"length": 1, "transitions": [{"to": "Idle"}]},
                   "Bow": {"length": 2, "transitions": [{"to": "Idle"}]},
                   "Yawn": {"length": 1, "transitions": [{"to": "Idle"}]}},
        "anyState": [{"to": "Wave", "when": "Wave"}, {"to": "Bow", "when": "Bow"}, {"to": "Yawn", "when": "Yawn"}]}},
      {"type": "Ombrel.AnimatedCharacters.Directors.CharacterAnimatorDirector", "_animatorComponent": ""}]})");
  }

  Ref<BaseCharacterResolver> SpawnResolver(const std::string& kind, const std::string& key) {
    Json resolver{{"type", "Ombrel.AnimatedCharacters.Resolvers." + kind + "CharacterResolver"},
                  {"_addressableKey", key}};
    return Spawn(JsonText({{"position", {1, 2, 3}}, {"components", Json::array({resolver})}}))
        ->Get<BaseCharacterResolver>();
  }

  Ref<ICharacterDirector> SpawnOwl(const std::string& moreComponents = "") {
    auto owl = Spawn(R"({"name": "Owl", "template": "Owl", "components": [)" + moreComponents + "]}");
    return owl->Get<ICharacterDirector>();
  }

  std::string State() { return Find<Animator>("Owl")->State().Name(); }
  // StepUntil gives a number of frames, so the result is exact to a frame at best, hence the
  // tolerances in the tests.
  double SecondsUntil(const std::function<bool()>& condition) { return (StepUntil(condition) * Frame).count(); }
  double SecondsOf(Task<> task) {
    return SecondsUntil([&] { return task.IsDone(); });
  }
};

TEST_F(CharactersTest, ACharacterIsFoundByKeyLoadedAndReplaced) {
  auto place = SpawnResolver("Standard", "Owl");
  auto resolver = Get<AnimatedCharactersService>()->GetCharacterResolver("Owl");
  Await(resolver->LoadAsset());
  auto first = resolver->Character();
  auto& owl = first.As<Component>()->Owner();
  EXPECT_EQ(owl.Position(), Vector3(1, 2, 3));
  EXPECT_EQ(owl.Rotation(), NoRotation);

  // Two overlapping loads must still leave a single child, and the handle to the earlier character
  // turns false.
  Await(WhenAll({resolver->LoadAsset(), resolver->LoadAsset()}));
  EXPECT_FALSE(first);
  EXPECT_EQ(place->Owner().ChildCount(), 1);

  auto second = resolver->Character();
  // This destroys the resolver component, not its object, so the character lives on while the key
  // leaves the registry.
  place->DestroyNow();
  EXPECT_TRUE(second);
  EXPECT_FALSE(Get<AnimatedCharactersService>()->GetCharacterResolver("Owl"));
  EXPECT_THAT(TakeLog(), ElementsAre("Invalid Character Addressable Key: Owl - Kay not registered"));
}

TEST_F(CharactersTest, AThemedResolverTakesItsThemesVariant) {
  // Both themes offer the key "Host", and each object is named after its theme, so the child's
  // name tells which was loaded.
  for (std::string theme : {"farm", "toy"}) {
    AddContent(theme + "/Host.template.json", JsonText({{"name", theme}}));
    AddContent(theme + "/labels.json", JsonText({{"*", {theme}}}));
  }
  Get<ThemeService::ThemeService>()->ConfigureTheme("toy");
  auto resolver = SpawnResolver("Themed", "Host");
  Await(resolver->LoadAsset());

  EXPECT_EQ(resolver->Owner().Child(0)->Name(), "toy(Clone)");
  EXPECT_FALSE(resolver->Character());  // it has no director
}

TEST_F(CharactersTest, AFailedReloadLeavesNoCharacter) {
  auto resolver = SpawnResolver("Standard", "Owl");
  Await(resolver->LoadAsset());
  Get<AddressableLoadingFramework::Loaders::AddressableLoader>()->AllowLoading(false);

  // The old character is given up even though the new one can't be loaded, so none stays behind
  // the error.
  EXPECT_THROW(Await(resolver->LoadAsset()), NullReferenceException);
  EXPECT_THAT(TakeLog(), Contains("Failed to load Character Asset: Owl"));
  EXPECT_FALSE(resolver->Character());
  EXPECT_EQ(resolver->Owner().ChildCount(), 0);
}

TEST_F(CharactersTest, ARefusedTwinLeavesTheFirstResolverInTheRegistry) {
  auto service = Get<AnimatedCharactersService>();
  auto first = SpawnResolver("Standard", "Owl");
  // The twin was refused the key, so its end must not take the first one's entry away.
  SpawnResolver("Standard", "Owl")->Owner().DestroyNow();
  EXPECT_THAT(TakeLog(), ElementsAre("Invalid Character Addressable Key: Owl - Kay already registered"));
  EXPECT_EQ(service->GetCharacterResolver("Owl"), first);

  first->Destroy();
  auto successor = SpawnResolver("Standard", "Owl");
  // The successor arrived before the step that follows Destroy. After it the key must still be the
  // successor's, so the end of the first may not remove an entry that isn't its own.
  Step();
  EXPECT_EQ(service->GetCharacterResolver("Owl"), successor);

  // Unlike the earlier lookup of a missing key, one after Dispose adds nothing to the log.
  service->Dispose();
  EXPECT_FALSE(service->GetCharacterResolver("Owl"));
  EXPECT_THAT(TakeLog(), IsEmpty());
}

TEST_F(CharactersTest, ASequenceEndsWhenItsStateIsLeft) {
  auto owl = SpawnOwl();
  EXPECT_NEAR(SecondsOf(owl->ActivateSequence("Bow")), 2, 0.1);  // asked before the owl's first frame
  EXPECT_NEAR(SecondsOf(owl->ActivateSequence("Wave")), 1, 0.1);
  EXPECT_LT(SecondsOf(owl->ActivateSequence("Unused")), 0.05);

  EXPECT_FALSE(owl->SequenceAvailable("wave"));
  EXPECT_TRUE(owl->ActivateSequence("wave").IsDone());
  owl->ActivateSequence("wave", [] { FAIL(); });
  // One warning comes from each overload; SequenceAvailable, asked first, adds none.
  EXPECT_THAT(TakeLog(), Contains("Character Does Not Contain Parameter: wave").Times(2));
}

TEST_F(CharactersTest, ASecondSequenceTakesOverAndACallbackMayBeginTheNext) {
  auto owl = SpawnOwl();
  Lines ended;
  owl->ActivateSequence("Wave", [&] { ended.push_back("Wave"); });
  StepFor(0.5s);
  // Takes over halfway through Wave, so the 2 s below are Bow's own length and "Wave" stays out of
  // the list. Its callback starts Yawn, whose callback must not be lost when the outer one
  // returns.
  owl->ActivateSequence("Bow", [&] {
    ended.push_back("Bow");
    owl->ActivateSequence("Yawn", [&] { ended.push_back("Yawn"); });
  });

  EXPECT_NEAR(SecondsUntil([&] { return ended.size() == 1; }), 2, 0.1);
  EXPECT_NEAR(SecondsUntil([&] { return ended.size() == 2; }), 1, 0.1);
  StepFor(3s);
  EXPECT_THAT(ended, ElementsAre("Bow", "Yawn"));
}

TEST_F(CharactersTest, APauseHoldsTheSequenceAndTheDirectorsEndReleasesWhoWaits) {
  // Spawned first, so that its pause handler is there before the owl's: an error from it would
  // keep the event from the owl.
  Spawn(R"({"components": [{"type": "Ombrel.AnimatedCharacters.Directors.CharacterTimelineDirector"}]})");
  auto owl = SpawnOwl();
  auto wave = owl->ActivateSequence("Wave");
  Get<ApplicationEvents::PauseEvent>()->RaiseEvent(true);
  StepFor(3s);
  EXPECT_FALSE(wave.IsDone());
  Get<ApplicationEvents::PauseEvent>()->RaiseEvent(false);
  // The pause came before any frame, so Wave still has its whole second to go.
  EXPECT_NEAR(SecondsOf(wave), 1, 0.1);

  auto bow = owl->ActivateSequence("Bow");
  owl.As<Component>()->DestroyNow();
  EXPECT_LT(SecondsOf(bow), 0.05);
}

TEST_F(CharactersTest, WithoutAProcessorItComplainsAndGoesOn) {
  // This chart has no behaviours, so neither component finds a processor: the idle controller
  // complains when it is created, the director when the sequence is asked for.
  auto owl =
      SpawnOwl(R"({"type": "Host.Animator", "chart": {"parameters": {"Wave": "Trigger"}, "states": {"Idle": {}}}},
    {"type": "Ombrel.AnimatedCharacters.AnimatorSupport.CharacterIdleBreakController", "_animator": ""})");
  EXPECT_LT(SecondsOf(owl->ActivateSequence("Wave")), 0.05);
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("AnimatorStateProcessor is missing from the base layer"),
                                     "Failed to Load State Processor: Owl"));
}

TEST_F(CharactersTest, IdleBreaksTakeTurnsAfterAFullWaitInTheIdleState) {
  auto owl = SpawnOwl(R"({"type": "Ombrel.AnimatedCharacters.AnimatorSupport.CharacterIdleBreakController",
    "_animator": "", "_secondsUntilIdleBreak": 3, "_idleBreakAnimations": ["Wave", "Bow", "Yawn"]})");
  StepFor(2.5s);
  // Breaks into the wait after 2.5 of its 3 s. If the wait went on instead of starting over, the
  // first break below would come after 0.5 s.
  Await(owl->ActivateSequence("Wave"));

  Lines breaks;
  while (breaks.size() < 4) {
    EXPECT_NEAR(SecondsUntil([&] { return State() != "Idle"; }), 3, 0.1);
    breaks.push_back(State());
    StepUntil([&] { return State() == "Idle"; });
  }
  // Three names and four breaks: the fourth starts the second turn through the same order, so it
  // repeats the first.
  EXPECT_THAT(breaks, UnorderedElementsAre("Wave", "Bow", "Yawn", breaks[0]));
  EXPECT_EQ(breaks[3], breaks[0]);
}

TEST_F(CharactersTest, WithoutBreaksItStaysIdle) {
  SpawnOwl(R"({"type": "Ombrel.AnimatedCharacters.AnimatorSupport.CharacterIdleBreakController",
    "_animator": "", "_secondsUntilIdleBreak": 0.1, "_idleBreakAnimations": []})");
  StepFor(0.5s);
  EXPECT_EQ(State(), "Idle");
}

}  // namespace
}  // namespace Ombrel::AnimatedCharacters
