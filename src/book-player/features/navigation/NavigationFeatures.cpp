/*
 * Page features for finishing a book, unlocking a page and changing the mouse pointer. The finish
 * button starts and ends in one go; the unlock system plays its timeline and waits until OnStopped
 * sets a flag. The hover zone remembers whether it set the pointer, so that it resets only its
 * own.
 */
#include "book-player/features/navigation/NavigationFeatures.h"

#include "book-player/util/OwnCanvas.h"
#include "host/pointers/Pointers.h"
#include "host/window/Screen.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

constexpr Vector2 CursorHotSpot{25, 0};

Task<> FinishBookButton::Initialize() {
  co_await InteractablePageFeature::Initialize();
  Hide(false).Forget();
}

Task<> FinishBookButton::StartTask() {
  // Off before the first wait, so a second tap can't start it again meanwhile.
  ToggleInteractivity(false);
  co_await InteractablePageFeature::StartTask();
  co_await InteractablePageFeature::EndTask();
  ToggleInteractivity(false);  // at that end the page has switched all its buttons on again
}

// PageUnlockSystem

Task<> PageUnlockSystem::Initialize() {
  _playableDirector = Owner().Get<TimelinePlayer>();
  _playableDirector->OnStopped().Add({this, &PageUnlockSystem::OnStopped});
  GiveOwnCanvas(Owner());
  return {};
}

Task<> PageUnlockSystem::StartTask() {
  Error error = co_await Unlock().Outcome();
  // A cancelled lifetime is a normal way out and isn't logged; any other failure is logged and
  // cancels the feature.
  if (!error || _lifetime.IsCancelled()) co_return;
  Log::Exception(error);
  co_await Cancel();
}

Task<> PageUnlockSystem::Unlock() {
  co_await PageFeature::StartTask();
  // The flag is never reset, so a later start stops here and doesn't play the timeline again.
  if (_isUnlocked) co_return;
  _playableDirector->Play();
  OnStarted.Raise(this);
  co_await Until([this] { return _isUnlocked; }, _lifetime);
  co_await EndTask();
}

void PageUnlockSystem::Pause() {
  // The player is found in Initialize, so before that there is nothing to pause.
  if (_playableDirector) _playableDirector->Pause();
}

void PageUnlockSystem::Resume() {
  if (_playableDirector) _playableDirector->Resume();
}

// CursorHoverZone

void CursorHoverZone::Describe(Description<CursorHoverZone>& d) {
  d.Bases<PageFeature>().Field("_cursor", &CursorHoverZone::_cursor);
}

void CursorHoverZone::OnPointerEnter(Pointer&) {
  // While a finger is down, the pointer is left as it is.
  if (The<Pointers>().TouchCount() > 0) return;
  The<Screen>().Pointer = {_cursor, CursorHotSpot};
  _showsCursor = true;
}

void CursorHoverZone::ResetCursor() {
  // Exit, Dispose and destruction may all come here; only the first after an enter resets the
  // pointer, so a late call can't wipe one set elsewhere.
  if (std::exchange(_showsCursor, false)) The<Screen>().Pointer = {};
}

void CursorHoverZone::Dispose() {
  ResetCursor();
  PageFeature::Dispose();
}

}  // namespace Ombrel::TemplatesBookPlayer
