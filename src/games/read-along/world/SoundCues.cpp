#include "games/read-along/world/SoundCues.h"

#include "host/animators/Animator.h"
#include "host/sound/AudioClip.h"
#include "host/sound/Sounds.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm {

void SoundCues::Describe(Description<SoundCues>& d) {
  d.Field("_triggers", &SoundCues::_triggers).Field("_voice", &SoundCues::_voice);
}

void SoundCues::OnEnabled() { The<Sounds>().Began.Add({this, &SoundCues::OnSoundBegan}); }

void SoundCues::OnDisabled() { The<Sounds>().Began.Remove({this, &SoundCues::OnSoundBegan}); }

void SoundCues::OnSoundBegan(const AudioClip& clip, const AudioSource& source) {
  if (clip.Name().starts_with(_voice)) _speaker = &source;
  if (auto cue = _triggers.find(clip.Name()); cue != _triggers.end()) Owner().Get<Animator>()->SetTrigger(cue->second);
}

void SoundCues::OnUpdate() {
  if (!_voice.empty()) Owner().Get<Animator>()->SetBool("IsSpeaking", _speaker && _speaker->IsPlaying());
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm
