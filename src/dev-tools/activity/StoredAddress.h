#pragma once
#include <string>

#include "host/storage/Preferences.h"

namespace Ombrel::DevTools {

// An address that is being edited, and the preference that it is stored in. An absent one is the empty address.
class StoredAddress {
 public:
  explicit StoredAddress(std::string key) : _key(std::move(key)) { Text = Stored(); }

  std::string Status() const { return Text == Stored() ? "Changes Saved" : "Unsaved Changes. Remember to Apply."; }

  void Store() const {
    auto& preferences = Host::The<Host::Preferences>();
    Text.empty() ? preferences.Delete(_key) : preferences.SetText(_key, Text);
  }

  std::string Text;

 private:
  std::string Stored() const { return Host::The<Host::Preferences>().Text(_key); }

  std::string _key;
};

}  // namespace Ombrel::DevTools
