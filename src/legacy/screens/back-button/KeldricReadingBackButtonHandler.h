#pragma once
#include <vector>

#include "host/core/Object.h"

namespace Ombrel::Keldra::Reading::BackButton {

// Somebody who answers the device's back key.
class IBackButtonListener {
 public:
  virtual ~IBackButtonListener() = default;

  virtual bool OnBackButtonPressed() = 0;  // true if the key is used up
};

// Hands the device's back key to the newest of its listeners, and to none while a game is loading.
class KeldricReadingBackButtonHandler final : public Host::Object {
 public:
  KeldricReadingBackButtonHandler();

  bool IsLoading = true;

  void AddListener(Host::Ref<IBackButtonListener> listener) { _backButtonListeners.push_back(std::move(listener)); }
  void RemoveListener(const Host::Ref<IBackButtonListener>& listener);  // the first that is equal
  void ClearAllListeners() { _backButtonListeners.clear(); }
  void Dispose() override { ClearAllListeners(); }

  bool OnPresedKeldraBackButton();

 private:
  std::vector<Host::Ref<IBackButtonListener>> _backButtonListeners;
};

using IKeldricReadingBackButtonHandler = KeldricReadingBackButtonHandler;

}  // namespace Ombrel::Keldra::Reading::BackButton
