/*
 * Lets a timeline clip operate an audio source: the clip makes a behaviour that carries out one
 * operation in its first bound frame and then sets the volume in every frame. The behaviour also
 * keeps the clip itself, so that the end of a play can undo a replaced sound.
 */
#include "presentation/timeline/AudioSourceControlClip.h"

using namespace Host;

namespace Ombrel::TimelineTracks {

void AudioSourceControlBehaviour::Describe(Description<AudioSourceControlBehaviour>& d) {
  d.Field("volume", &AudioSourceControlBehaviour::Volume);
}

void AudioSourceControlBehaviour::Execute(AudioSource& source) {
  // The sound goes in before the operation, so that `Play` starts the new one. Without the flag
  // the source keeps its own, and a sound given by `SetAudioClip` is not used.
  if (DoSetAudioClip) source.SetClip(AudioClip);
  // clang-format off
  switch (DefinedPlaybackOperation) {
    case PlaybackOperation::Pause: return source.Pause();
    case PlaybackOperation::Play: return PlayFromStart(source, source.Clip());
    case PlaybackOperation::Stop: return source.Stop();
    case PlaybackOperation::Unpause: return source.Resume();
  }
  // clang-format on
}

void AudioSourceControlBehaviour::Process(AudioSource& source, const ClipFrame&) { source.SetVolume(Volume); }

void AudioSourceControlBehaviour::OnPlayEnded() { ClipAsset->ResetClip(); }

void AudioSourceControlClip::Describe(Description<AudioSourceControlClip>& d) {
  d.Bases<ClipContent>()
      .Field("_playbackOperation", &AudioSourceControlClip::_playbackOperation)
      .Field("_doSetAudioClip", &AudioSourceControlClip::_doSetAudioClip)
      .Field("_audioClip", &AudioSourceControlClip::_audioClip)
      .Field("behaviour", &AudioSourceControlClip::_behaviour);
}

Duration AudioSourceControlClip::NaturalLength() const {
  return _doSetAudioClip && _audioClip ? _audioClip->Length() : DefaultLength;
}

Shared<ClipBehaviour> AudioSourceControlClip::MakeBehaviour(TimelinePlayer&) {
  auto behaviour = Make<AudioSourceControlBehaviour>();
  if (_behaviour) behaviour->Volume = _behaviour->Volume;
  behaviour->ClipAsset = this;
  behaviour->DefinedPlaybackOperation = _playbackOperation;
  behaviour->DoSetAudioClip = _doSetAudioClip;
  // The sound is taken over here, so a replacement has to be set before the behaviour is made to
  // be heard in its play.
  behaviour->AudioClip = _audioClip;
  return behaviour;
}

void AudioSourceControlClip::SetAudioClip(Shared<Host::AudioClip> clip) {
  // Saving has to come first, or the replacement would be kept as the authored sound.
  SaveOriginalClip();
  _audioClip = std::move(clip);
}

}  // namespace Ombrel::TimelineTracks
