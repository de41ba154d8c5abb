#include "host/core/Error.h"

#include "host/core/Errors.h"
#include "host/core/TypeName.h"

namespace Host {

void Error::Throw() const {
  if (!_error) throw NullReferenceException("There is no error to throw");
  std::rethrow_exception(_error);
}

std::string Error::Message() const {
  std::string message;
  As<std::exception>([&](auto& error) { message = error.what(); });
  return message.empty() && _error ? TypeName() : message;
}

std::string Error::TypeName() const {
  std::string name = _error ? "Unknown error" : "No error";
  As<std::exception>([&](auto& error) { name = FullTypeName(typeid(error)); });
  return name;
}

std::string Error::Text() const {
  auto text = TypeName();
  if (auto message = Message(); message != text) text += ": " + message;
  As<Exception>([&](auto& error) {
    if (error.Inner) text += " <- " + error.Inner.Text();
  });
  return text;
}

}  // namespace Host
