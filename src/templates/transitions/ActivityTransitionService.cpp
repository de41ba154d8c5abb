/*
 * Binds one animation sequence to each of three keys and plays them on request. Init reads the
 * settings and runs Bind for the three keys side by side; a key without a usable sequence gets the
 * blank one, so that later triggers find something under it. The triggers create an instance
 * through the factory and hang the caller's callbacks on it, directly with Play or, for a linked
 * pair, on the second sequence with PlayLinked. Init has to finish before a trigger, and Deinit
 * takes the keys out again.
 */
#include "templates/transitions/ActivityTransitionService.h"

#include "app/util/SystemTypeUtilities.h"
#include "presentation/sequences/BlankAnimationSequence.h"

namespace Ombrel::Templates {
using namespace Host;
using AnimationSequencing::Interfaces::IAnimationSequence;

constexpr auto ActivityIntroSequenceKey = "ActivityIntro";
constexpr auto ActivityOutroSequenceKey = "ActivityOutro";
constexpr auto ActivityRoundTransitionSequenceKey = "ActivityRoundTransition";

// Changes nothing but the log: Bind stores the blank sequence whether or not the class is found
// and fits.
static void CheckSequenceClass(const std::string& sequenceKey, const std::string& fullClassName) {
  using namespace KeldraUtilities::SystemTypeUtilities;
  const TypeInfo* type = ConvertStringToType(fullClassName);
  if (!type) {
    Log::Warning(
        "Code-Based Transition Class type not found (<color=lime>{0}</color>) for sequenceKey "
        "<color=lime>{1}</color>. Did you include the full namespace? Loading in the Fallback AnimationSequence "
        "instead. If this is meant to be empty, make sure IsEmpty is set to true.",
        fullClassName, sequenceKey);
  } else if (!TypeImplementsInterface<IAnimationSequence>(type)) {
    Log::Warning(
        "Code-Based Transition Class type doesn't implement IAnimationSequence (<color=lime>{0}</color>) for "
        "sequenceKey <color=lime>{1}</color>. Did you include the full namespace? Loading in the Fallback "
        "AnimationSequence instead.",
        fullClassName, sequenceKey);
  }
}

ActivityTransitionService::ActivityTransitionService(
    Injected<AnimationSequencing::Factories::AnimationSequenceFactory> animationSequenceFactory,
    Injected<ThemeService::ThemeService> themeService)
    : _animationSequenceFactory(std::move(animationSequenceFactory)), _themeService(std::move(themeService)) {}

Task<> ActivityTransitionService::Init(std::optional<Json> section) {
  auto& definitions = _activityTransitionDefinitions;
  // The three definitions keep their defaults, which are present but marked empty, so Bind stores
  // blanks without a warning.
  if (!section)
    definitions = {.LinkIntroAndRoundTransition = false, .LinkOutroAndRoundTransition = false};
  else if (section->is_null())
    throw ActivityTransitionServiceDeserializationException();
  else
    definitions = Read<ActivityTransitionDefinitions>(*section);

  co_await WhenAll({Bind(ActivityIntroSequenceKey, definitions.ActivityIntro),
                    Bind(ActivityOutroSequenceKey, definitions.ActivityOutro),
                    Bind(ActivityRoundTransitionSequenceKey, definitions.ActivityRoundTransition)});
}

void ActivityTransitionService::Deinit() {
  for (auto key : {ActivityIntroSequenceKey, ActivityOutroSequenceKey, ActivityRoundTransitionSequenceKey})
    _animationSequenceFactory->RemoveAnimationSequence(key);
}

// Four ways lead to the blank sequence: no definition, one marked empty, one that names a class,
// and a template that can't be used. If both an addressable key and a class name are given, the
// key wins.
Task<> ActivityTransitionService::Bind(std::string sequenceKey, std::optional<TransitionDefinition> definition) {
  Sequence sequence;
  if (!definition)
    Log::Warning("No ActivityTransitionDefinition defined for {0}. Binding the fallback instead!", sequenceKey);
  else if (!definition->IsEmpty && definition->IsObjectTemplate())
    sequence = co_await LoadSequence(sequenceKey, definition->AddressableKey);
  else if (!definition->IsEmpty)
    CheckSequenceClass(sequenceKey, definition->FullClassName);

  if (sequence)
    _animationSequenceFactory->StoreAnimationSequence(sequenceKey, sequence);
  else
    _animationSequenceFactory->StoreCodeBasedAnimationSequence<AnimationSequencing::BlankAnimationSequence>(
        sequenceKey);
}

// Turns a failed load into null plus a warning, so one bad template costs just its own animation
// and not the whole Init.
auto ActivityTransitionService::LoadSequence(std::string sequenceKey, std::string addressableKey) -> Task<Sequence> {
  auto load = _themeService->LoadAssetAsync<Template>(addressableKey);
  if (Error error = co_await load.Outcome()) {
    // A cancelled load is passed on as an error, and Bind then ends without storing a fallback for
    // this key.
    if (error.Is<OperationCancelledException>()) error.Throw();
    Log::Warning(
        "Error loading addressable for Animation Sequence Key <color=lime>{0}</color> (addressable: "
        "<color=lime>{1}</color>), it was invalid or the addressable wasn't a GameObject. Storing the fallback "
        "animation instead. If this is meant to be empty, make sure IsEmpty is set to true.",
        sequenceKey, addressableKey);
    Log::Warning(error.Text());
    co_return nullptr;
  }

  Shared<Template> loaded = load.Result();
  // An empty result without an error leads to the blank sequence too, but without a log line.
  if (!loaded) co_return nullptr;
  if (auto sequence = loaded->Root().Get<IAnimationSequence>()) co_return sequence;
  Log::Warning(
      "Error loading addressable for Animation Sequence Key <color=lime>{0}</color> (addressable: "
      "<color=lime>{1}</color>). The addressable GameObject (<color=lime>{2}</color>) didn't contain an implementation "
      "of IAnimationSequence. Storing the fallback animation instead.",
      sequenceKey, addressableKey, loaded->Name());
  co_return nullptr;
}

// Linked, the intro gets just a link callback, and the caller's two callbacks go to the round
// transition that follows. The caller hears nothing from the intro itself.
void ActivityTransitionService::TriggerIntroAnimation(Callback<> onReady, Callback<> onComplete, Parent introParent,
                                                      Parent transitionParent) {
  if (_activityTransitionDefinitions.LinkIntroAndRoundTransition)
    PlayLinked(ActivityIntroSequenceKey, introParent,
               {ActivityRoundTransitionSequenceKey, transitionParent, onReady, onComplete});
  else
    Play({ActivityIntroSequenceKey, introParent, onReady, onComplete});
}

void ActivityTransitionService::TriggerOutroAnimation(Callback<> onReady, Callback<> onComplete, Parent outroParent,
                                                      Parent transitionParent) {
  // The outro carries the callbacks in both cases; linked, the round transition plays ahead of it.
  Showing outro{ActivityOutroSequenceKey, outroParent, onReady, onComplete};
  if (_activityTransitionDefinitions.LinkOutroAndRoundTransition)
    PlayLinked(ActivityRoundTransitionSequenceKey, transitionParent, outro);
  else
    Play(outro);
}

void ActivityTransitionService::TriggerTransitionAnimation(Callback<> onReady, Callback<> onComplete, Parent parent) {
  Play({ActivityRoundTransitionSequenceKey, parent, onReady, onComplete});
}

auto ActivityTransitionService::Create(const std::string& sequenceKey, Parent parentTransform) -> Sequence {
  try {
    return _animationSequenceFactory->CreateAnimationInstance(sequenceKey, parentTransform);
  } catch (...) {
    // The new exception carries just the key, so the real cause is logged here before it is lost.
    Log::Info(Error::Current().Text());
    throw ActivityTransitionServiceMissingKeyException(sequenceKey);
  }
}

void ActivityTransitionService::Play(const Showing& showing) {
  // The lambdas hold copies of the callbacks, so they don't depend on the showing after Play has
  // returned, and they drop the sequence argument that the caller's callbacks don't take.
  Create(showing.Key, showing.Under)
      ->AddLoadNextScreenCallback([call = showing.OnLoadNextScreenReady](Ref<IAnimationSequence>) { call(); })
      .AddAnimationCompleteCallback([call = showing.OnAnimationComplete](Ref<IAnimationSequence>) { call(); });
}

void ActivityTransitionService::PlayLinked(const std::string& firstKey, Parent firstParent, Showing second) {
  // The second sequence is created when the first signals its link, so a missing key for it shows
  // up then and not in the trigger. The reference to the service is tested because the service may
  // be gone by that time.
  Create(firstKey, firstParent)->AddAnimationLinkCallback([self = Ref(this), second](Ref<IAnimationSequence>) {
    if (self) self->Play(second);
  });
}

}  // namespace Ombrel::Templates
