/*
 * Plays a list of sounds in order by comparing the clip's time with the time of the next switch in
 * each frame. The behaviour works on its own copy of the list, and when the play ends it has the
 * clip restore what was authored.
 */
#include "presentation/timeline/AudioSourceSequenceClip.h"

using namespace Host;

namespace Ombrel::TimelineTracks {
namespace {

class AudioSourceSequenceBehaviour final : public AudioSourceBehaviour {
 public:
  AudioSourceSequenceBehaviour(Shared<AudioSourceSequenceClip> clipAsset, Duration clipPadding)
      : _clipAsset(clipAsset), _audioClipSequence(clipAsset->AudioClipSequence()), _clipPadding(clipPadding) {}

 private:
  // Each wait counts from the frame of the switch, so no silence is shorter than the padding.
  void Process(AudioSource& source, const ClipFrame& frame) override {
    if (frame.Time <= _switchTime || _nextClipIndex == _audioClipSequence.size()) return;
    auto& clip = _audioClipSequence[_nextClipIndex++];
    // A sound of 2 seconds started at 0.02 with a padding of 0.5 puts the next switch after 2.52.
    // An empty entry adds neither length nor padding, so the next one is tried in the following
    // frame.
    _switchTime = clip ? frame.Time + clip->Length() + _clipPadding : frame.Time;
    if (clip) PlayFromStart(source, clip);
  }

  void OnPlayEnded() override { _clipAsset->ResetClip(); }

  Shared<AudioSourceSequenceClip> _clipAsset;
  AudioClips _audioClipSequence;
  Duration _clipPadding, _switchTime{};
  std::size_t _nextClipIndex = 0;
};

}  // namespace

void AudioSourceSequenceClip::Describe(Description<AudioSourceSequenceClip>& d) {
  d.Bases<ClipContent>()
      .Field("_audioClipSequence", &AudioSourceSequenceClip::_audioClipSequence)
      .Field("_clipPadding", &AudioSourceSequenceClip::_clipPadding);
}

Duration AudioSourceSequenceClip::NaturalLength() const {
  // One padding is taken off in advance, as there is none after the last sound: 2 and 3 seconds
  // with 0.5 between them give -0.5 + 2.5 + 3.5 = 5.5.
  auto length = -_clipPadding;
  for (auto& clip : _audioClipSequence)
    if (clip) length += clip->Length() + _clipPadding;
  return length;
}

Shared<ClipBehaviour> AudioSourceSequenceClip::MakeBehaviour(TimelinePlayer&) {
  if (_audioClipSequence.empty()) Log::Error("No audio clips specified on AudioSourceSequenceClip.");
  return Make<AudioSourceSequenceBehaviour>(this, _clipPadding);
}

void AudioSourceSequenceClip::SetAudioClipSequence(AudioClips clips) {
  SaveOriginalClips();
  _audioClipSequence = std::move(clips);
}

}  // namespace Ombrel::TimelineTracks
