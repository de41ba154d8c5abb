#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "host/core/Error.h"
#include "host/core/Text.h"

namespace Host {

enum class LogLevel { Info, Warning, Error, Exception };

// The host's log. A text with arguments is a format ("{0}"); a text alone stands as it is.
class Log {
 public:
  using Writer = std::function<void(LogLevel level, const std::string& text)>;

  template <class... A>
  static void Info(std::string_view text, const A&... arguments) {
    Write(LogLevel::Info, Filled(text, arguments...));
  }
  template <class... A>
  static void Warning(std::string_view text, const A&... arguments) {
    Write(LogLevel::Warning, Filled(text, arguments...));
  }
  template <class... A>
  static void Error(std::string_view text, const A&... arguments) {
    Write(LogLevel::Error, Filled(text, arguments...));
  }
  static void Exception(const Host::Error& error);  // a cancellation is not worth a line
  static void Write(LogLevel level, const std::string& text);

  static void SetLowestLevel(LogLevel level);
  static Writer SetWriter(Writer writer);  // gives the one before; the first writes to the standard error stream

 private:
  template <class... A>
  static std::string Filled(std::string_view text, const A&... arguments) {
    return sizeof...(A) ? Format(text, arguments...) : std::string(text);
  }
};

// Where the host calls into the app: what `call` throws is logged. True if it went well.
template <class F>
bool Guarded(F&& call) {
  try {
    call();
    return true;
  } catch (...) {
    Log::Exception(Error::Current());
    return false;
  }
}

}  // namespace Host
