/*
 * Plays a lesson between two music changes: down to the low snapshot, through the content's run,
 * back up, then the end of the feature. The content does the work and this feature passes pause,
 * resume and cancel on to it. Without content the feature ends straight after the music changes.
 */
#include "book-player/features/teaching/TeachingMoment.h"

#include "book-player/features/teaching/TeachingMomentContent.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

void TeachingMoment::Describe(Description<TeachingMoment>& d) {
  d.Bases<PageFeature>()
      .Field("_playBeforeReading", &TeachingMoment::_playBeforeReading)
      .Field("_readIterationToTrigger", &TeachingMoment::_readIterationToTrigger)
      .Inject(&TeachingMoment::_audioService);
}

Task<> TeachingMoment::Initialize() {
  // The content switches its own object off, so a search of active objects alone could miss it.
  _content = Owner().GetBelow<TeachingMomentContent>(Inactive::Included);
  if (_content)
    _content->Initialize();
  else
    Log::Error("Teaching Moment is missing TeachingMomentContent.");
  return {};
}

Task<> TeachingMoment::StartTask() {
  co_await PageFeature::StartTask();
  _audioService->TransitionToSnapshot(Snapshots::ActivityLowBG, BackgroundMusicFadeTime);
  if (_content) {
    // A lesson that fails is logged and the music still comes back. If this feature's own lifetime
    // is over, the check below throws and nothing after it runs.
    Error error = co_await WaitFor(_content->RunTeachingMoment(CancellationToken), _lifetime).Outcome();
    if (error) Log::Exception(error);
    _lifetime.Token().ThrowIfCancelled();
  }
  _audioService->TransitionToSnapshot(Snapshots::Activity, BackgroundMusicFadeTime);
  co_await EndTask();
}

void TeachingMoment::Pause() {
  if (_content) _content->Pause();
}

void TeachingMoment::Resume() {
  if (_content) _content->Resume();
}

Task<> TeachingMoment::Cancel() {
  // This lets the running lesson finish normally, so `StartTask` goes on to restore the music.
  if (_content) _content->Cancel();
  return PageFeature::Cancel();
}

}  // namespace Ombrel::TemplatesBookPlayer
