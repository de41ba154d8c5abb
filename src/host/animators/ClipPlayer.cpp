#include "host/animators/ClipPlayer.h"

namespace Host {

void ClipPlayer::Describe(Description<ClipPlayer>& d) {
  d.Bases<Playback>()
      .Field("clips", &ClipPlayer::_clips)
      .Field("autoPlay", &ClipPlayer::_autoPlay)
      .Method("Play", &ClipPlayer::Play)
      .Method("Stop", &ClipPlayer::Stop);
}

Shared<AnimationClip> ClipPlayer::Clip(const std::string& name) const {
  auto found = _clips.find(name);
  return found == _clips.end() ? nullptr : found->second;
}

void ClipPlayer::Play(std::string name) {
  auto clip = Clip(name);
  if (!clip) return Log::Warning("The clip player of \"{0}\" has no clip \"{1}\"", Owner().Name(), name);
  _playhead = Playhead(clip);
  _isPosed = false;
}

void ClipPlayer::OnEnabled() {
  Playback::OnEnabled();
  if (!_autoPlay.empty()) Play(_autoPlay);
}

// Posing and events may stop it, or begin another clip.
void ClipPlayer::Advance(Duration passed) {
  if (!IsPlaying()) return;
  _playhead.Time += passed;
  Pose();
  if (IsPlaying()) _playhead.SendEvents(Owner());
  if (IsPlaying() && _isPosed && _playhead.IsAtEnd()) Stop();
}

void ClipPlayer::ShowFirstPose() {
  if (IsPlaying() && !_isPosed) Pose();
}

void ClipPlayer::Pose() {
  _isPosed = true;
  if (!_puppet) _puppet = Make<Puppet>(Owner());
  _puppet->Mix(_playhead);
  _puppet->Write();
}

}  // namespace Host
