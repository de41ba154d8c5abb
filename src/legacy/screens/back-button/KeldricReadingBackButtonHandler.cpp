/*
 * Turns the keyboard's back press into a call on the listener that was added last, and returns
 * that listener's answer.
 */
#include "legacy/screens/back-button/KeldricReadingBackButtonHandler.h"

#include <algorithm>

#include "host/pointers/Keyboard.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::BackButton {

KeldricReadingBackButtonHandler::KeldricReadingBackButtonHandler() {
  The<Keyboard>().BackPressed.Add({this, &KeldricReadingBackButtonHandler::OnPresedKeldraBackButton});
}

void KeldricReadingBackButtonHandler::RemoveListener(const Ref<IBackButtonListener>& listener) {
  // Removes one entry at most: a listener added twice stays in once, and an unknown one changes
  // nothing.
  auto first = std::find(_backButtonListeners.begin(), _backButtonListeners.end(), listener);
  if (first != _backButtonListeners.end()) _backButtonListeners.erase(first);
}

bool KeldricReadingBackButtonHandler::OnPresedKeldraBackButton() {
  // A press that reaches nobody still counts as used up.
  if (IsLoading || _backButtonListeners.empty()) return true;
  return _backButtonListeners.back()->OnBackButtonPressed();
}

}  // namespace Ombrel::Keldra::Reading::BackButton
