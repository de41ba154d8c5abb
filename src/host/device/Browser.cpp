/*
 * Parses an address, lets web addresses through and hands their escaped form to a replaceable
 * launcher.
 */
#include "host/device/Browser.h"

#include <SDL_error.h>
#include <SDL_misc.h>

#include "host/core/Log.h"
#include "host/web/Address.h"

namespace Host {

static void LaunchSystemBrowser(const std::string& address) {
  if (SDL_OpenURL(address.c_str()) != 0) Log::Error("The browser can't be started: {0}", SDL_GetError());
}

Browser::Browser() : Launch(LaunchSystemBrowser) {}

void Browser::Open(std::string_view address) {
  auto page = Address::TryParse(address);
  if (!page || !page->IsWeb()) return Log::Error("\"{0}\" is no web page and was not opened", address);
  // Noted before the launch, so Opened also lists pages when Launch is empty or the system's
  // browser fails to start.
  _opened.push_back(page->Escaped());
  if (Launch) Launch(page->Escaped());
}

}  // namespace Host
