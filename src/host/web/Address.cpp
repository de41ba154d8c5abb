#include "host/web/Address.h"

#include <curl/curl.h>

#include <cctype>
#include <memory>

#include "host/core/Text.h"

namespace Host {

static bool BeginsWithEscape(std::string_view text) {
  auto isHex = [](unsigned char c) { return std::isxdigit(c); };
  return text.size() >= 3 && text[0] == '%' && isHex(text[1]) && isHex(text[2]);
}

static bool IsUnreserved(unsigned char c) {
  return (c < 128 && std::isalnum(c)) || std::string_view("-._~").find(c) != std::string_view::npos;
}

static std::string Escaping(unsigned char c) { return Format("%{0:02X}", c); }

// Escapes what no address may hold, and leaves its punctuation and the escapes that it has.
static std::string EscapeForbidden(std::string_view text) {
  std::string escaped;
  for (; !text.empty(); text.remove_prefix(1)) {
    bool isPunctuation = std::string_view(":/?#[]@!$&'()*+,;=").find(text[0]) != std::string_view::npos;
    if (IsUnreserved(text[0]) || isPunctuation || BeginsWithEscape(text))
      escaped += text[0];
    else
      escaped += Escaping(text[0]);
  }
  return escaped;
}

static std::string PartOf(CURLU* url, CURLUPart part) {
  char* text = nullptr;
  if (curl_url_get(url, part, &text, 0) != CURLUE_OK) return {};
  return std::unique_ptr<char, decltype(&curl_free)>(text, curl_free).get();
}

Address::Address(std::string_view text) {
  auto parsed = TryParse(text);
  if (!parsed) throw AddressException(Format("\"{0}\" is no absolute address", text));
  *this = std::move(*parsed);
}

std::optional<Address> Address::TryParse(std::string_view text) {
  std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> url(curl_url(), curl_url_cleanup);
  auto escaped = EscapeForbidden(Trim(text));
  if (curl_url_set(url.get(), CURLUPART_URL, escaped.c_str(), CURLU_NON_SUPPORT_SCHEME | CURLU_NO_AUTHORITY) !=
      CURLUE_OK)
    return std::nullopt;
  Address address;
  address._escaped = PartOf(url.get(), CURLUPART_URL);
  address._scheme = ToLower(PartOf(url.get(), CURLUPART_SCHEME));
  address._hostName = PartOf(url.get(), CURLUPART_HOST);
  address._path = PartOf(url.get(), CURLUPART_PATH);
  address._query = PartOf(url.get(), CURLUPART_QUERY);
  if (address.IsWeb() && address._hostName.empty()) return std::nullopt;  // an app's own links need no host
  return address;
}

std::string Address::Origin() const {
  return _escaped.substr(0, _escaped.find_first_of("/?#", _scheme.size() + std::string_view("://").size()));
}

std::string Address::FileAt(const std::string& addressOrPath) {
  auto address = TryParse(addressOrPath);
  return address && address->Scheme() == "file" ? Unescape(address->Path()) : addressOrPath;
}

std::string Address::Escape(std::string_view value) {
  std::string escaped;
  for (char c : value) {
    if (IsUnreserved(c))
      escaped += c;
    else
      escaped += Escaping(c);
  }
  return escaped;
}

std::string Address::Unescape(std::string_view text) {
  std::string plain;
  while (!text.empty()) {
    auto c = static_cast<unsigned char>(text[0]);
    bool isEscape = BeginsWithEscape(text);
    if (isEscape) std::from_chars(text.data() + 1, text.data() + 3, c, 16);
    plain += static_cast<char>(c);
    text.remove_prefix(isEscape ? 3 : 1);
  }
  return plain;
}

}  // namespace Host
