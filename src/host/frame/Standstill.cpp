/*
 * Pauses what is playing and resumes just that afterwards, while SceneHold counts the holders.
 * Each standstill has its own number, by which a hold knows whether it still takes part, because a
 * newly opened scene ends a standstill whatever its holders.
 */
#include "host/frame/Standstill.h"

#include "host/pointers/Pointers.h"
#include "host/scene/Scenes.h"
#include "host/sound/AudioSource.h"
#include "host/timelines/TimelinePlayer.h"
#include "host/tweens/Tweens.h"
#include "host/video/VideoSource.h"

namespace Host {

template <class T>
static std::vector<Ref<T>> Playing() {
  auto all = The<Scenes>().FindAll<T>();
  // What isn't playing now is left out, so End won't start it.
  std::erase_if(all, [](auto& each) { return !each->IsPlaying(); });
  return all;
}

Standstill::Standstill() {
  The<Scenes>().Opened.Add([self = Ref(this)] {
    if (self->IsOn()) self->End();
  });
}

bool Standstill::Holds(const Component& component) const {
  return IsOn() && component.Owner().Scene() == &The<Scenes>().Current();
}

// For a standstill from 10 s to 40 s this stays at 10, and at 41 s it gives 11.
Duration Standstill::SceneTime() const { return (IsOn() ? _since : The<Frames>().Time()) - _passed; }

void Standstill::Begin() {
  _holders = 1;
  ++_number;
  _since = The<Frames>().Time();
  Tweens::PauseAll();
  for (auto& player : _players = Playing<TimelinePlayer>()) player->Pause();
  for (auto& sound : _sounds = Playing<AudioSource>()) sound->Pause();
  for (auto& video : _videos = Playing<VideoSource>()) video->Pause();
  The<Pointers>().LoseAll();
}

void Standstill::End() {
  _holders = 0;
  _passed += The<Frames>().Time() - _since;
  Tweens::ResumeAll();
  for (auto& player : std::exchange(_players, {}))
    if (player) player->Resume();
  for (auto& sound : std::exchange(_sounds, {}))
    if (sound) sound->Resume();
  for (auto& video : std::exchange(_videos, {}))
    if (video) video->Play();
}

void SceneHold::Set(bool isOn) {
  // Without this, destroying an unused hold could make a Standstill just for that.
  if (!isOn && !_standstill) return;
  auto& standstill = The<Standstill>();
  // A hold left over from standstill 1 can't end number 2.
  bool takesPart = standstill.IsOn() && _standstill == standstill._number;
  if (isOn == takesPart) return;
  if (!isOn) {
    if (standstill._holders > 1)
      --standstill._holders;
    else
      standstill.End();
  } else if (standstill.IsOn()) {
    ++standstill._holders;
  } else {
    standstill.Begin();
  }
  _standstill = isOn ? standstill._number : 0;
}

}  // namespace Host
