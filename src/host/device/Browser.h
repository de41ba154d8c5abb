#pragma once
#include <functional>
#include <string>
#include <vector>

#include "host/frame/Facility.h"

namespace Host {

// Opens web pages outside the app.
class Browser final : public Facility {
 public:
  Browser();

  void Open(std::string_view address);  // anything but an http or https address is logged and not opened
  const std::vector<std::string>& Opened() const { return _opened; }

  std::function<void(const std::string& address)> Launch;  // starts the system's browser; tests have none

 private:
  std::vector<std::string> _opened;
};

}  // namespace Host
