/*
 * Turns form fields into URL-encoded text and back. Fields sit in one vector in the order of
 * adding, repeated names included, and lookups run through it from the front. The encoded text
 * holds names and values only; file names and content types stay out of it.
 */
#include "host/web/WebForm.h"

#include <algorithm>

#include "host/core/Text.h"
#include "host/web/Address.h"

namespace Host {

WebForm WebForm::Decode(std::string_view encoded) {
  WebForm form;
  // A plus becomes a blank before the unescaping, so that an escaped plus outlives it: `a+b=1%2B2`
  // yields `a b` with `1+2`.
  for (auto& pair : Split(Replace(encoded, "+", " "), '&')) {
    if (pair.empty()) continue;
    auto sign = pair.find('=');
    // A pair without a sign, such as `flag`, is a name with an empty value.
    auto value = sign == std::string::npos ? "" : pair.substr(sign + 1);
    form.Add(Address::Unescape(pair.substr(0, sign)), Address::Unescape(value));
  }
  return form;
}

WebForm& WebForm::Add(std::string name, std::string value) {
  _fields.push_back({std::move(name), std::move(value)});
  return *this;
}

WebForm& WebForm::AddFile(std::string name, std::string bytes, std::string fileName, std::string contentType) {
  _fields.push_back({std::move(name), std::move(bytes), std::move(fileName), std::move(contentType)});
  return *this;
}

std::vector<std::string> WebForm::Names() const {
  std::vector<std::string> names;
  for (auto& field : _fields) names.push_back(field.Name);
  return names;
}

std::optional<std::string> WebForm::Find(std::string_view name) const {
  for (auto& field : _fields)
    if (field.Name == name) return field.Value;
  return std::nullopt;
}

bool WebForm::HasFiles() const {
  return std::any_of(_fields.begin(), _fields.end(), [](auto& field) { return field.FileName.has_value(); });
}

std::string WebForm::Encoded() const {
  std::string encoded;
  for (auto& field : _fields) {
    if (!encoded.empty()) encoded += '&';
    encoded += Address::Escape(field.Name) + '=' + Address::Escape(field.Value);
  }
  return encoded;
}

}  // namespace Host
