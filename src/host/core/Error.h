#pragma once
#include <concepts>
#include <exception>
#include <string>

namespace Host {

// An error that is kept or handed on: always the same object, whatever its class. Empty when all is well.
class Error {
 public:
  Error() = default;
  Error(std::exception_ptr error) : _error(std::move(error)) {}
  template <std::derived_from<std::exception> E>
  Error(E error) : _error(std::make_exception_ptr(std::move(error))) {}
  static Error Current() { return std::current_exception(); }  // inside a catch block

  explicit operator bool() const { return _error != nullptr; }
  bool operator==(const Error&) const = default;
  [[noreturn]] void Throw() const;

  std::string Message() const;
  std::string TypeName() const;  // "Host.FormatException"
  std::string Text() const;      // both, and the same of the errors that caused it

  template <class E>
  bool Is() const {
    return As<E>([](const E&) {});
  }

  // Calls `use` when the error is an E.
  template <class E, class F>
  bool As(F use) const {
    if (!_error) return false;
    try {
      Throw();
    } catch (const E& error) {
      use(error);
      return true;
    } catch (...) {
      return false;
    }
  }

 private:
  std::exception_ptr _error;
};

}  // namespace Host
