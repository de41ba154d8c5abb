/*
 * Presents a transfer as a response by reading status, body and headers from it on demand, with no
 * copy of its own. It should be made only once the transfer has finished, since the values are
 * whatever the transfer holds at that moment.
 */
#pragma once
#include "host/web/WebRequest.h"
#include "legacy/framework/contracts/IWebRequest.h"
#include "legacy/framework/json/IJsonService.h"

namespace Ombrel::WebServices::V1::Core {

// A view of one finished transfer.
class WebResponse final : public Host::Object, public virtual Interfaces::IWebResponse {
 public:
  using IJsonService = JsonServices::V1::Interfaces::IJsonService;
  WebResponse(Host::Injected<IJsonService> jsonService, Host::Address uri, Host::Shared<Host::WebRequest> transfer)
      : _jsonService(std::move(jsonService)), _uri(std::move(uri)), _transfer(std::move(transfer)) {}

  // Only a ProtocolError, such as status 500 gives, counts as no success, so this says something
  // useful only for a transfer that got an answer.
  bool Success() const override { return _transfer->Result() != Host::WebResult::ProtocolError; }
  int StatusCode() const override { return _transfer->Status(); }
  // The address given at construction, not one read back from the transfer.
  Host::Address Uri() const override { return _uri; }

  using IWebResponse::As;
  // This override would hide the interface's other As overloads if the using line above didn't
  // bring them in.
  Host::Shared<Interfaces::IWebPayload> As(const Host::TypeInfo& type) const override;
  std::string GetText() const override { return _transfer->Body(); }
  std::string GetBytes() const override { return _transfer->Body(); }

  bool HasHeader(const std::string& headerName) const override;                            // and it is not empty
  std::vector<std::string> GetHeaderValues(const std::string& headerName) const override;  // always one, perhaps empty
  std::optional<std::string> GetFirstHeaderValue(const std::string& headerName) const override;

 private:
  Host::Injected<IJsonService> _jsonService;
  Host::Address _uri;
  // Shared ownership keeps the body and headers readable for as long as the response lives.
  Host::Shared<Host::WebRequest> _transfer;
};

}  // namespace Ombrel::WebServices::V1::Core
