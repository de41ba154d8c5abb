#include "host/video/MpvLibrary.h"

#include <dlfcn.h>

#include "host/core/Errors.h"
#include "host/core/Text.h"

namespace Host {

const MpvLibrary& MpvLibrary::Get() {
  static const MpvLibrary library;
  return library;
}

void* MpvLibrary::Find(const char* name) {
  auto file = Format("libmpv.so.{0}", MPV_CLIENT_API_VERSION >> 16);
  void* library = dlopen(file.c_str(), RTLD_LAZY);
  void* function = library ? dlsym(library, name) : nullptr;
  if (!function) throw IOException(dlerror());
  return function;
}

}  // namespace Host
