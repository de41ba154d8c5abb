#pragma once
#include "book-player/util/BookAudio.h"
#include "host/tweens/LookTweens.h"

namespace Ombrel::TemplatesBookPlayer {

// Draws it over its siblings, and lays it out after them.
inline void MoveToFront(Host::SceneObject& object) { object.SetSiblingIndex(object.Parent()->ChildCount()); }

// What questions, their stage, their options and their slots write their scripts with. Every wait ends as cancelled
// once the piece is destroyed or abandoned.
class QuizPiece : public Host::Component {
 public:
  void Abandon() { _lifetime.Cancel(); }

 protected:
  static constexpr Host::Duration DurationQuarterSecond{0.25}, DurationHalfSecond{0.5};

  // Cancelling `interruption` stops the clip, and the script goes on.
  Host::Task<> Say(ClipReference clip, Host::CancelToken interruption = {}) {
    co_await PlayUntilDone(_audioService, clip, Host::CancelSource::LinkedTo({_lifetime, interruption}));
    _lifetime.Token().ThrowIfCancelled();
  }
  void Play(ClipReference clip) { StartSound(_audioService, std::move(clip), _lifetime).Forget(); }

  Host::FrameWait Wait(Host::Duration time) const { return Host::Delay(time, _lifetime); }
  Host::Task<> Watch(Host::Tween tween) const { return tween.Done(_lifetime); }

  Host::Shared<ITemplatesAudioService> _audioService;
};

}  // namespace Ombrel::TemplatesBookPlayer
