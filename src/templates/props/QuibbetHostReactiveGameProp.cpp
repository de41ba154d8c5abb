/*
 * Plays a host's reactions and idle breaks by setting animator triggers, and learns that a clip is
 * over from an event added to it in code. `Initialize` adds the events, plays the greeting and
 * then starts the idle timer if the host has idle breaks. `_isAnimationPlaying` links the parts: a
 * reaction sets it, which ends the timer, and `OnAnimationComplete` clears it, which releases the
 * reaction and starts a new timer. `Destroy` releases the waits too, so code after a wait checks
 * `IsAlive` before it uses the animator.
 */
#include "templates/props/QuibbetHostReactiveGameProp.h"

#include <algorithm>

#include "host/frame/Standstill.h"

namespace Ombrel::Templates {
using namespace Host;

constexpr auto CompletionMethod = "OnAnimationComplete";
constexpr Duration BetweenIdleBreaks = 15s;

static bool Holds(std::string_view text, std::string_view part) { return text.find(part) != text.npos; }

void QuibbetHostReactiveGameProp::Describe(Description<QuibbetHostReactiveGameProp>& d) {
  d.Bases<IReactiveGameProp>()
      .Method(CompletionMethod, &QuibbetHostReactiveGameProp::OnAnimationComplete)
      .Inject(&QuibbetHostReactiveGameProp::_templatesAudioService);
}

Task<> QuibbetHostReactiveGameProp::Initialize() {
  _hostAnimator = Owner().Get<Animator>();
  for (auto& clip : _hostAnimator->Chart()->Clips()) {
    AddCompletionEvent(*clip);
    _hasMultipleIdles |= Holds(clip->Name(), NameOf(IdleBreak1));
  }
  co_await _templatesAudioService->PlayAudioUntilDone("TemplatesCharacters_Space_Host_Intro_Sfx");
  if (_hasMultipleIdles) RunIdleTimer().Forget();
}

// All hosts share the clip, so the host of an earlier round may have added the event already.
void QuibbetHostReactiveGameProp::AddCompletionEvent(AnimationClip& clip) const {
  if (std::ranges::count(clip.Events, std::string(CompletionMethod), &ClipEvent::Method)) return;
  Duration length = clip.Length();
  // Completion is reported 1 s before the end, or at 95% of a clip under 2 s: a 5 s clip reports
  // at 4 s, a 1 s clip at 0.95 s.
  clip.Events.push_back({length < 2s ? length * 0.95 : length - 1s, CompletionMethod, clip.Name()});
}

void QuibbetHostReactiveGameProp::Destroy() {
  // Set first, so that pending waits end even while their `Shared` pointers keep this object.
  _destroyed = true;
  if (!IsDestroyed()) Owner().Destroy();
}

Task<> QuibbetHostReactiveGameProp::PlayReactionToFeedbackEvent(ReactiveGamePropFeedbackEvent feedbackEventType) {
  if (feedbackEventType == ReactiveGamePropFeedbackEvent::CorrectAnswer) return PlayNext(&_correctAnswerAnimations);
  if (feedbackEventType == ReactiveGamePropFeedbackEvent::WrongAnswer) return PlayNext(&_wrongAnswerAnimations);
  Log::Warning("Unknown ReactiveGamePropFeedbackEvent detected: {0}", NameOf(feedbackEventType));
  return {};
}

Task<> QuibbetHostReactiveGameProp::PlayNext(Animations* animations) {
  co_await PlayHostAnimation(animations->Current());
  animations->Advance();
}

Task<> QuibbetHostReactiveGameProp::PlayHostAnimation(HostAnimations animation) {
  if (!IsAlive()) co_return;
  _isAnimationPlaying = true;
  std::string before = PlayingClip();
  _hostAnimator->SetTrigger(NameOf(animation));

  // The trigger need not show at once, so this waits for a clip that is neither the earlier one
  // nor an idle before its name is taken.
  co_await UntilOrDestroyed([self = Shared(this), before] {
    return self->PlayingClip() != before && !Holds(ToLower(self->PlayingClip()), "idle");
  });
  if (IsAlive()) _currentAnimationName = PlayingClip();
  co_await UntilOrDestroyed([self = Shared(this)] { return !self->_isAnimationPlaying; });
}

void QuibbetHostReactiveGameProp::OnAnimationComplete(std::string name) {
  // Idle clips carry the event too, so a clip that is not awaited must not end the reaction.
  if (name != _currentAnimationName) return;
  _isAnimationPlaying = false;
  _currentAnimationName.clear();
  if (!Holds(name, NameOf(Idle))) RunIdleTimer().Forget();
}

// A reaction of the host ends this timer, and starts a new one when it is complete.
Task<> QuibbetHostReactiveGameProp::RunIdleTimer() {
  while (true) {
    Duration due = The<Standstill>().SceneTime() + BetweenIdleBreaks - Frames::Slack;
    co_await UntilOrDestroyed(
        [self = Shared(this), due] { return self->_isAnimationPlaying || The<Standstill>().SceneTime() >= due; });
    if (_isAnimationPlaying || !IsAlive()) co_return;
    if (!_hasMultipleIdles) co_return co_await PlayHostAnimation(Idle);

    // A break leaves `_isAnimationPlaying` false, so the next 15 seconds count from its trigger,
    // not from its end.
    _hostAnimator->SetTrigger(NameOf(_idleAnimations.Current()));
    _idleAnimations.Advance();
  }
}

Task<> QuibbetHostReactiveGameProp::UntilOrDestroyed(std::function<bool()> condition) {
  co_await Until([self = Shared(this), condition] { return !self->IsAlive() || condition(); });
}

}  // namespace Ombrel::Templates
