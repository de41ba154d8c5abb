#pragma once
#include "presentation/timeline/AudioSourceBehaviour.h"

namespace Ombrel::TimelineTracks {

// Plays one sound of its list, picked by chance, on the track's source.
class AudioSourceRandomClip final : public Host::ClipContent {
 public:
  static void Describe(Host::Description<AudioSourceRandomClip>& d);

  Host::Duration NaturalLength() const override;  // that of the longest
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer& player) override;

 private:
  AudioClips _audioClipList;
};

}  // namespace Ombrel::TimelineTracks
