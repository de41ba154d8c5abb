#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "host/core/Errors.h"

namespace Host {

struct AddressException : FormatException {
  using FormatException::FormatException;
};

// An absolute address of any scheme: "https://example.org/books/the%20cat.ogg?v=2".
class Address {
 public:
  explicit Address(std::string_view text);  // throws an AddressException
  static std::optional<Address> TryParse(std::string_view text);

  const std::string& Escaped() const { return _escaped; }       // what is sent
  std::string Unescaped() const { return Unescape(_escaped); }  // what is shown
  const std::string& Scheme() const { return _scheme; }         // in lower case
  const std::string& HostName() const { return _hostName; }
  std::string Origin() const;                          // scheme, host and port: "https://example.org:81"
  const std::string& Path() const { return _path; }    // escaped, without host and query
  const std::string& Query() const { return _query; }  // escaped, without the question mark
  bool IsWeb() const { return _scheme == "http" || _scheme == "https"; }
  bool operator==(const Address&) const = default;

  static std::string Escape(std::string_view value);  // one value of a query or a form, or one segment of a path
  static std::string Unescape(std::string_view text);
  static std::string FileAt(const std::string& addressOrPath);  // that of a "file:" address; a path stays as it is

 private:
  Address() = default;

  std::string _escaped, _scheme, _hostName, _path, _query;
};

}  // namespace Host
