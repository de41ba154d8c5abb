#include "host/sound/AudioTrack.h"

#include <algorithm>
#include <cmath>

#include "host/sound/Voice.h"
#include "host/timelines/TimelinePlayer.h"

namespace Host {
namespace {

// The source of all tracks that are bound to none.
class SpareSource final : public Facility {
 public:
  Ref<AudioSource> Get() {
    if (_source) return _source;
    auto object = SceneObject::Create("Sounds of unbound tracks");
    object->SurviveSceneLoads();
    return _source = object->Add<AudioSource>();
  }

 private:
  Ref<AudioSource> _source;
};

// Steers one voice for as long as the play is inside its clip.
class SoundBehaviour final : public ClipBehaviour {
 public:
  explicit SoundBehaviour(Shared<TrackSound> sound) : _sound(std::move(sound)) {}

  void OnFrame(const ClipFrame& frame) override {
    if (frame.HasJumped) OnLeave();
    double speed = frame.Player.IsPlaying() ? frame.Player.Speed() * frame.Clip.Speed : 0;
    if (!_voice && speed > 0) Begin(frame);
    if (!_voice) return;
    _voice->Speed = static_cast<float>(speed);
    _voice->Volume = _sound->Volume * frame.Weight;
    _isPlayedOut = !_voice->Loops && frame.Time + Frames::Slack * speed >= _voice->Clip().Length();
  }

  void OnHold(bool isHeld) override {
    if (_voice && isHeld) _voice->Speed = 0;
  }

  // A voice lags behind its clip by the frame in which it began, and may say its last word.
  void OnLeave() override {
    auto voice = std::exchange(_voice, nullptr);
    if (voice && !(_isPlayedOut && voice->IsPlaying() && voice->Speed > 0)) voice->Stop();
  }

 private:
  // Where this frame began, so that no first syllable is lost.
  void Begin(const ClipFrame& frame) {
    if (!_sound->Clip) return;
    auto from = std::max(frame.Time - frame.Delta * frame.Clip.Speed, Duration{}), length = _sound->Clip->Length();
    if (_sound->Loops) from = Duration(std::fmod(from.count(), length.count()));
    if (from >= length) return;
    auto source = frame.Bound ? frame.BoundAs<AudioSource>() : The<SpareSource>().Get();
    _voice = source->StartVoice(_sound->Clip, from);
    if (_voice) _voice->Loops = _sound->Loops;
  }

  Shared<TrackSound> _sound;
  Shared<Voice> _voice;
  bool _isPlayedOut = false;
};

}  // namespace

void TrackSound::Describe(Description<TrackSound>& d) {
  d.Field("clip", &TrackSound::Clip).Field("volume", &TrackSound::Volume).Field("loops", &TrackSound::Loops);
}

Shared<ClipBehaviour> TrackSound::MakeBehaviour(TimelinePlayer&) { return Make<SoundBehaviour>(this); }

Shared<TrackClip> AudioTrack::AddSound(Shared<AudioClip> clip, Duration start) {
  auto sound = Make<TrackSound>();
  sound->Clip = std::move(clip);
  return AddClip(sound, start);
}

}  // namespace Host
