/*
 * Plays lines and creature sounds as promises that a script can wait for and cancel. Say and
 * LetSay wrap the playback twice: Cancellable ties it to its sound key, and GoOnAfter decides
 * which failures reach the script. A cancel travels inwards from GoOnAfter to Cancellable, which
 * stops the sound, and comes back out as a PromiseCanceledException.
 */
#include "games/dog/gameplay/Narrator.h"

#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay {

IPromise<> Narrator::Say(const std::string& key) {
  return GoOnAfter(Cancellable(PlaySound(key), key, /*warnIfNotPlaying=*/false));
}

IPromise<> Narrator::LetSay(const Creature& voxling, VoxlingExpression expression) {
  auto key = Format(Settings->VoxlingVoKeys.PhonemeFormat, voxling->SoundId);
  auto playback =
      PromiseUtilities::All({voxling->PlayPhonemeAnimation(), voxling->PlayExpression(expression), PlaySound(key)});
  return GoOnAfter(Cancellable(playback, key, /*warnIfNotPlaying=*/true));
}

void Narrator::Hush(const std::vector<std::string>& keys) {
  for (auto& key : keys) _gameAudioService->Stop(key, /*warnIfNotPlaying=*/false);
}

// Asked to cancel, it stops the sound of that key and fails.
IPromise<> Narrator::Cancellable(IPromise<> playback, const std::string& key, bool warnIfNotPlaying) {
  auto result = Make<Promise<>>();
  result->CancelRequested.Add([self = Ref(this), key, warnIfNotPlaying](IPromise<> cancelled, auto) {
    if (self && self->_gameAudioService) self->_gameAudioService->Stop(key, warnIfNotPlaying);
    cancelled->Fail(PromiseCanceledException());
  });
  playback->Finally([result, source = Ref(&*playback)] {
    // After a cancel the result has already failed, and the playback that ends later must not
    // settle it again.
    if (result->State() != PromiseState::Pending) return;
    source->Error() ? result->Fail(source->Error()) : result->Resolve();
  });
  return result;
}

IPromise<> Narrator::GoOnAfter(IPromise<> playback) {
  auto result = Make<Promise<>>();
  auto source = Ref(&*playback);
  result->CancelRequested.Add([source](auto&&...) {
    if (source) source->RequestCancel();
  });
  playback->Finally(this, [this, result, source] {
    auto error = source->Error();
    // A cancel always gets through, and after LeaveLevel any error does; other errors are logged
    // and the result resolves.
    if (error && (_hasLeftLevel || error.Is<PromiseCanceledException>())) return result->Fail(error);
    if (error) Log::Warning("The level goes on after a step that failed: {0}", error.Message());
    result->Resolve();
  });
  return result;
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay
