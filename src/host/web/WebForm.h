#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Host {

// The fields of a POST, in the order in which they were added. With a file among them it travels as
// multipart, else URL-encoded.
class WebForm {
 public:
  struct Field {
    std::string Name, Value;
    std::optional<std::string> FileName;
    std::string ContentType;
  };

  static WebForm Decode(std::string_view encoded);  // a URL-encoded form, or the query of an address

  WebForm& Add(std::string name, std::string value);
  WebForm& AddFile(std::string name, std::string bytes, std::string fileName,
                   std::string contentType = "application/octet-stream");

  const std::vector<Field>& Fields() const { return _fields; }
  std::vector<std::string> Names() const;
  std::optional<std::string> Find(std::string_view name) const;  // the first value of that name
  bool HasFiles() const;
  std::string Encoded() const;

 private:
  std::vector<Field> _fields;
};

}  // namespace Host
