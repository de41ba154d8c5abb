#pragma once
#include "host/timelines/TimelinePlayer.h"
#include "presentation/characters/BaseCharacterDirector.h"

namespace Ombrel::AnimatedCharacters::Directors {

// Content may name it, but no sequences are defined for a character that a timeline drives: asking for one is an error.
class CharacterTimelineDirector final : public BaseCharacterDirector {
 public:
  static void Describe(Host::Description<CharacterTimelineDirector>& d) {
    d.Bases<BaseCharacterDirector>().Field("_timelinePlayer", &CharacterTimelineDirector::_timelinePlayer);
  }

  Host::Task<> ActivateSequence(std::string, Host::CancelToken = {}) override { Refuse(); }
  void ActivateSequence(std::string, Host::Callback<>) override { Refuse(); }
  bool SequenceAvailable(const std::string&) const override { Refuse(); }

 private:
  [[noreturn]] static void Refuse() { throw Host::NotImplementedException("A timeline director has no sequences"); }
  void OnPaused(bool) override {}  // an error would keep the event from later handlers

  Host::Ref<Host::TimelinePlayer> _timelinePlayer;
};

}  // namespace Ombrel::AnimatedCharacters::Directors
