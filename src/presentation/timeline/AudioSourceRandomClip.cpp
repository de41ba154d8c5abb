/*
 * Plays one sound of a list, drawn anew for each behaviour in its first bound frame. The behaviour
 * owns a copy of the list, and an empty list leaves the source as it is.
 */
#include "presentation/timeline/AudioSourceRandomClip.h"

#include <algorithm>

#include "host/frame/Chance.h"

using namespace Host;

namespace Ombrel::TimelineTracks {
namespace {

class AudioSourceRandomBehaviour final : public AudioSourceBehaviour {
 public:
  explicit AudioSourceRandomBehaviour(AudioClips audioClipList) : _audioClipList(std::move(audioClipList)) {}

 private:
  void Execute(AudioSource& source) override {
    if (_audioClipList.empty()) return;
    PlayFromStart(source, _audioClipList[The<Chance>().Int(0, static_cast<int>(_audioClipList.size()))]);
  }

  AudioClips _audioClipList;
};

}  // namespace

void AudioSourceRandomClip::Describe(Description<AudioSourceRandomClip>& d) {
  d.Bases<ClipContent>().Field("_audioClipList", &AudioSourceRandomClip::_audioClipList);
}

Duration AudioSourceRandomClip::NaturalLength() const {
  Duration longest{};
  // The draw comes only during the play, so the length has to suit every outcome: sounds of 2 and
  // 3.5 seconds give 3.5. Empty entries are skipped, and without any sound the length is 0.
  for (auto& clip : _audioClipList)
    if (clip) longest = std::max(longest, clip->Length());
  return longest;
}

Shared<ClipBehaviour> AudioSourceRandomClip::MakeBehaviour(TimelinePlayer&) {
  return Make<AudioSourceRandomBehaviour>(_audioClipList);
}

}  // namespace Ombrel::TimelineTracks
