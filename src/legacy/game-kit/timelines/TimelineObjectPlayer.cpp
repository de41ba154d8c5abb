/*
 * Plays one timeline from a scene object created for it, which goes when the player is disposed.
 * The constructor binds tracks and clips through the decoder, and Play hands out a promise that
 * OnStopped resolves. That promise marks a running play: without it, Pause, Resume and SkipToEnd
 * do nothing.
 */
#include "legacy/game-kit/timelines/TimelineObjectPlayer.h"

#include "legacy/game-kit/timelines/TimelineUtils.h"

using namespace Host;

namespace Ombrel::Keldra::Timeline {

// A frame further, but no further than the next clip's start: so a skip passes over none, however short.
static Duration NextSkipTime(const TimelinePlayer& director) {
  constexpr Duration shortestStep{1.0 / 120};
  // The least step of 1/120 keeps a skip moving when the frame's delta is zero. At time 2, with a
  // delta of 0.02 and a clip at 2.01, the result is 2.01. A clip that starts exactly now is passed
  // over, as it would give a step of zero.
  auto next = std::min(director.Time() + std::max(The<Frames>().Delta(), shortestStep), director.Length());
  for (auto& track : director.Timeline()->AllTracks())
    for (auto& clip : track->Clips())
      if (clip->Start > director.Time()) next = std::min(next, clip->Start);
  return next;
}

TimelineObjectPlayer::TimelineObjectPlayer(TimelineSetupData& data, Ref<SceneObject> spawnPath,
                                           ITimelineSetupDecoder& timelineSetupDecoder,
                                           const TimelineMetadata& timelineMetadata, bool disposeOnComplete)
    : DisposeOnComplete(disposeOnComplete) {
  _playableDirector = SceneObject::Create(data.Name(), spawnPath)->Add<TimelinePlayer>([](auto& director) {
    director.AutoPlay = false;
  });
  _playableDirector->SetTimeline(data.TimelineAsset);
  _playableDirector->OnStopped().Add({this, &TimelineObjectPlayer::OnStopped});

  data.FillUnlessListed();
  auto& muted = timelineMetadata.MuteList;
  for (auto& track : data.TrackInfoList)
    if (std::find(muted.begin(), muted.end(), track.Key) == muted.end())
      TimelineUtils::SetBinding(*_playableDirector, track.Key, timelineSetupDecoder.GetObject(track.LookupReference));
  for (auto& track : data.TimelineAsset->AllTracks())
    for (auto& clip : track->Clips())
      if (auto content = clip->Content.As<TimelineClipBase>()) content->Setup(timelineSetupDecoder, data.ReferenceList);
}

IPromise<> TimelineObjectPlayer::Play() {
  // The second caller gets a resolved promise, so it goes on at once and does not wait for the
  // running play.
  if (IsPlaying()) {
    Log::Warning("Already playing, cannot play twice.");
    return Promise<>::Resolved();
  }
  _playableDirector->Play();
  return _playingPromise = Make<Promise<>>();
}

void TimelineObjectPlayer::OnStopped(Ref<TimelinePlayer>) {
  // The promise is taken out first, so IsPlaying is already false when it resolves, and a player
  // that is kept can be played again from there.
  auto promise = std::exchange(_playingPromise, nullptr);
  if (!promise) return;
  promise->Resolve();
  if (DisposeOnComplete) Dispose();
}

void TimelineObjectPlayer::Pause() {
  if (IsPlaying()) _playableDirector->Pause();
}

void TimelineObjectPlayer::Resume() {
  if (IsPlaying()) _playableDirector->Resume();
}

void TimelineObjectPlayer::SkipToEnd() {
  if (!IsPlaying()) return;
  auto play = _playingPromise;  // a clip on the way may end it
  _playableDirector->Evaluate();
  // A clip may stop or restart the play during Evaluate. Comparing the promises keeps the skip
  // from running on into a new play.
  while (IsPlaying() && _playingPromise == play && _playableDirector->Time() < _playableDirector->Length()) {
    _playableDirector->SetTime(NextSkipTime(*_playableDirector));
    _playableDirector->Evaluate();
  }
  // A play that was paused before the skip would otherwise stay at its last step and not finish.
  Resume();
}

void TimelineObjectPlayer::Stop(bool disposeNow) {
  if (IsPlaying()) _playableDirector->Stop();
  if (disposeNow) Dispose();
}

void TimelineObjectPlayer::Dispose() {
  // Passes false, since Stop would otherwise call back into Dispose.
  Stop(false);
  // The member is cleared before the object is destroyed, so a second call finds no director and
  // does nothing.
  if (auto director = std::exchange(_playableDirector, nullptr)) director->Owner().Destroy();
}

}  // namespace Ombrel::Keldra::Timeline
