/*
 * Drives sequences through the factory and the manager, and checks the order of their callbacks by
 * what these write to the log. TakeLog hands over what was logged since it was last called, so
 * each expectation covers only the steps just before it. The expected counts rest on 60 steps to
 * the second.
 */
#include "host/testing/HostTest.h"
#include "presentation/sequences/AnimationSequenceExceptions.h"
#include "presentation/sequences/AnimationSequenceFactory.h"
#include "presentation/sequences/AnimationSequencingInstaller.h"
#include "presentation/sequences/BlankAnimationSequence.h"
#include "presentation/sequences/TimelineAnimationSequence.h"
#include "presentation/timeline/PauseReplaySignalHandler.h"

using namespace Host;

namespace Ombrel::AnimationSequencing {
namespace {

using namespace Exceptions;
using Interfaces::IAnimationSequence;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

Interfaces::AnimationCallback Say(std::string text) {
  return [=](auto) { Log::Info(text); };
}

class AnimationSequencesTest : public Host::Testing::HostTest {
 protected:
  AnimationSequencesTest() {
    for (int i = 0; i < 2; ++i) Installers::AnimationSequencingInstaller::InstallBindings(Services());
    _factory = Services().Resolve<Factories::AnimationSequenceFactory>();
    _manager = Services().Resolve<Managers::AnimationSequenceManager>();
  }

  Shared<IAnimationSequence> Intro(bool playOnAwake = true, bool autoPlay = true, std::string_view more = "") {
    // Doubled braces come out as single ones in the JSON; {0} and {1} take the flags and {2} takes
    // further markers. Those must end in a comma, since the end marker follows them, and with none
    // the list is still valid.
    _templates.push_back(MakeTemplate(Format(R"({{"name": "Intro", "components": [
        {{"type": "Ombrel.AnimationSequencing.Components.TimelineAnimationSequence", "_playOnAwake": {0}}},
        {{"type": "Host.TimelinePlayer", "autoPlay": {1}, "timeline": {{"tracks": [
          {{"markers": [[0, "BeginAnimationSignal"], {2} [2, "OnCompleteSignal"]]}}]}}}}]}})",
                                             playOnAwake, autoPlay, more)));
    return _templates.back()->Root().Get<IAnimationSequence>();
  }
  Shared<IAnimationSequence> Create(Shared<IAnimationSequence> stored, bool ignoresPause = false) {
    // The key is freed first, so one test can create several sequences under the same name.
    _factory->RemoveAnimationSequence("Intro");
    return _factory->StoreAndCreateAnimationInstance("Intro", stored, ignoresPause, nullptr);
  }
  static void Listen(IAnimationSequence& sequence) {
    sequence.AddOnDestroyedCallback(Say("destroyed"))
        .AddAnimationCompleteCallback(Say("complete"))
        .AddAnimationBeginCallback(Say("begin"))
        .AddAnimationLinkCallback(Say("link"))
        .AddLoadNextScreenCallback(Say("load"));
  }
  // True if one step advances the timeline. It costs a frame, so a sequence fresh from Create gets
  // its start callback here.
  bool Moves(IAnimationSequence& sequence) {
    auto player = sequence.SceneObject()->Get<TimelinePlayer>();
    auto before = player->Time();
    Step();
    return player->Time() > before;
  }

  // Keeps the templates for the whole test, as Intro returns only a component of their root.
  std::vector<Shared<Template>> _templates;
  Ref<Factories::AnimationSequenceFactory> _factory;
  Ref<Managers::AnimationSequenceManager> _manager;
};

TEST_F(AnimationSequencesTest, ASectionIsReplayedOnceAndThenTheSequenceCompletesAndGoes) {
  auto sequence = Create(Intro(true, true, R"([0.5, "ReplayPointSignal"], [1.5, "PausePointSignal"],)"));
  auto object = sequence->SceneObject();
  Listen(*sequence);
  // The count sits behind a pointer, so the lambda can raise it without being mutable. The first
  // answer is true and replays the section; the second is false and lets the timeline run on.
  object->Add<TimelineSignals::PauseReplaySignalHandler>()->SignalListener = [asked = std::make_shared<int>()] {
    Log::Info("asked");
    TaskSource<bool> answer;
    answer.Complete(++*asked == 1);
    return answer.Task();
  };

  // 1.5 s to the pause point, 1 s again from 0.5 to 1.5 and 0.5 s to the end make 3 s or 180
  // steps, so the 179th is the last before completion.
  Step(179);
  EXPECT_THAT(TakeLog(), ElementsAre("begin", "asked", "asked"));
  Step();
  EXPECT_THAT(TakeLog(), ElementsAre("complete", "destroyed"));
  EXPECT_FALSE(object.IsThere());
  EXPECT_TRUE(_manager->OnPaused.IsEmpty());
}

TEST_F(AnimationSequencesTest, ACompleteCallbackMayStopItsSequence) {
  auto sequence = Create(Intro(true, true, ""));
  sequence->AddAnimationCompleteCallback([](auto completed) {
    Log::Info("complete");
    // Stop finds the sequence already ending and returns; otherwise it would fire this callback
    // again from within itself.
    completed->Stop(true);
  });
  StepFor(2s);
  EXPECT_THAT(TakeLog(), ElementsAre("complete"));
}

TEST_F(AnimationSequencesTest, CallbacksFollowTheSignalsUnlessAStopForcesOrSkipsThem) {
  auto intro = Intro(true, true, R"([1, "LoadNextScreenSignal"], [1.5, "AnimationLinkSignal"],)");
  Listen(*Create(intro));
  StepFor(2s);
  EXPECT_THAT(TakeLog(), ElementsAre("begin", "load", "link", "complete", "destroyed"));

  auto forced = Create(intro);
  Listen(*forced);
  Step();
  forced->Stop(true);
  // The first begin comes from the marker at 0, the second from the forced stop. The object goes
  // only in a later step, so its destroyed entry is still due.
  EXPECT_THAT(TakeLog(), ElementsAre("begin", "begin", "link", "load", "complete"));

  auto skipped = Create(intro);
  Listen(*skipped);
  skipped->Stop(false);
  Step();
  // One entry belongs to the forced sequence, the other to the skipped one, which was stopped
  // before its first step and so never began.
  EXPECT_THAT(TakeLog(), ElementsAre("destroyed", "destroyed"));
}

TEST_F(AnimationSequencesTest, ALateCallbackRunsOnlyIfAnotherIsHeld) {
  auto sequence = Create(Intro());
  Step();
  // The begin signal has passed with no callback held. The first one added now stays silent, and
  // the second runs at once because the first is held.
  sequence->AddAnimationBeginCallback(Say("first")).AddAnimationBeginCallback(Say("second"));
  StepFor(2s);
  // The destroyed sequence has cleared its listeners, so none is held here either.
  sequence->AddAnimationBeginCallback(Say("after its end"));
  EXPECT_THAT(TakeLog(), ElementsAre("second"));
}

TEST_F(AnimationSequencesTest, ItPlaysOnlyWhileStartedAndUnderNeitherPause) {
  auto sequence = Create(Intro(false));
  // The player's autoPlay is on, but the start callback pauses it because the sequence isn't
  // started.
  EXPECT_FALSE(Moves(*sequence));
  sequence->Play();
  EXPECT_TRUE(Moves(*sequence));
  sequence->Pause();
  _manager->SetAnimationsPaused(true);
  _manager->SetAnimationsPaused(false);
  EXPECT_FALSE(Moves(*sequence));
  sequence->Unpause();
  EXPECT_TRUE(Moves(*sequence));

  auto eager = Create(Intro(false));
  eager->Play();  // before its start callback
  EXPECT_TRUE(Moves(*eager));
}

TEST_F(AnimationSequencesTest, OneThatIsMadeUnderTheGlobalPauseWaitsUnlessItIgnoresThat) {
  for (bool autoPlay : {true, false}) {
    _manager->SetAnimationsPaused(true);
    auto waiting = Create(Intro(true, autoPlay)), ignoring = Create(Intro(true, autoPlay), true);
    EXPECT_FALSE(Moves(*waiting));
    EXPECT_TRUE(Moves(*ignoring));
    _manager->SetAnimationsPaused(false);
    EXPECT_TRUE(Moves(*waiting));
  }
}

TEST_F(AnimationSequencesTest, ABlankOneAnswersAtOnceAndCompletesAfter100Milliseconds) {
  Listen(*_factory->StoreAndCreateCodeBasedAnimation<BlankAnimationSequence>("Blank", false));
  EXPECT_THAT(TakeLog(), ElementsAre("begin", "link", "load"));
  // Five steps are about 83 ms, short of the delay; the sixth reaches 100 ms.
  Step(5);
  EXPECT_THAT(TakeLog(), IsEmpty());
  Step();
  EXPECT_THAT(TakeLog(), ElementsAre("complete", "destroyed"));
}

TEST_F(AnimationSequencesTest, TheFactoryRefusesInItsOrder) {
  auto& factory = *_factory;
  factory.StoreAnimationSequence("Taken", Intro());
  // Several calls here break more than one rule, so the exception shows which check comes first:
  // the empty key wins over the missing template.
  EXPECT_THROW(factory.StoreAnimationSequence("", nullptr),
               AnimationSequenceFactoryStoreNullOrEmptyReferenceKeyException);
  EXPECT_THROW(factory.StoreAnimationSequence("Taken", Make<BlankAnimationSequence>()),
               AnimationSequenceFactoryNullObjectTemplateException);
  EXPECT_THROW(factory.StoreCodeBasedAnimationSequence<IAnimationSequence>("Taken"),
               AnimationSequenceFactoryNoIAnimationSequenceImplementationException);
  EXPECT_THROW(factory.StoreCodeBasedAnimationSequence<Components::TimelineAnimationSequence>("Taken"),
               AnimationSequenceFactoryCodeBasedAnimationSequenceWithSceneComponentException);
  EXPECT_THROW(factory.StoreCodeBasedAnimationSequence<BlankAnimationSequence>("Taken"),
               AnimationSequenceFactoryReferenceKeyDoubleBindingException);
  EXPECT_THROW(factory.CreateAnimationInstance("", nullptr),
               AnimationSequenceFactoryCreateNullOrEmptyReferenceKeyException);
  // Keys are case-sensitive, so "taken" isn't found although "Taken" is stored.
  EXPECT_THROW(factory.CreateAnimationInstance("taken", nullptr), AnimationFactoryMissingKeyException);
  EXPECT_THAT(TakeLog(), IsEmpty());

  EXPECT_THROW(factory.StoreAndCreateAnimationInstance("Taken", Intro(), false, nullptr),
               AnimationFactoryStoreAndCreateObjectTemplateRecordException);
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("AnimationReferenceKey <color=lime>Taken</color>. There is already")));
  // The refused store has left the first template in place.
  EXPECT_EQ(factory.CreateAnimationInstance("Taken", nullptr)->Name(), "Intro(Clone)");
}

}  // namespace
}  // namespace Ombrel::AnimationSequencing
