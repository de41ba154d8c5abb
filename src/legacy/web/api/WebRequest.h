/*
 * Holds a request as plain changeable state, filled in step by step before it is sent. The maps
 * are handed out by reference, so callers and middlewares write straight into the request, while
 * the address and callbacks are given out as copies. The factory makes such requests for code that
 * knows only the interfaces.
 */
#pragma once
#include <optional>

#include "legacy/framework/contracts/IWebRequest.h"

namespace Ombrel::WebServices::V1::Core {

// What is to be asked of a server. Only a POST sends its fields, files and headers.
class WebRequest : public Host::Object, public virtual Interfaces::IWebRequest {
 public:
  // The address may be left out; SetUri must then be called before Uri().
  WebRequest(std::optional<Host::Address> uri, HttpMethod method) : _uri(std::move(uri)), _method(method) {}

  Host::Address Uri() const override;  // an error until it has one
  void SetUri(Host::Address value) override { _uri = std::move(value); }
  HttpMethod Method() const override { return _method; }
  void SetMethod(HttpMethod value) override { _method = value; }

  // The references point into this object and are valid only as long as it lives.
  Map& Fields() override { return _fields; }
  Map& BinaryData() override { return _binaryData; }
  Map& BinaryNames() override { return _binaryNames; }
  Map& Headers() override { return _headers; }

  ResponseCallback SuccessCallback() const override { return _successCallback; }
  ResponseCallback FailureCallback() const override { return _failureCallback; }
  // There is one slot for each outcome, so setting a callback again drops the earlier one.
  void SetSuccessCallback(ResponseCallback value) override { _successCallback = std::move(value); }
  void SetFailureCallback(ResponseCallback value) override { _failureCallback = std::move(value); }

 private:
  std::optional<Host::Address> _uri;
  HttpMethod _method;
  Map _fields, _binaryData, _binaryNames, _headers;
  ResponseCallback _successCallback, _failureCallback;
};

// Makes those.
class WebRequestFactory final : public Host::Object, public virtual Interfaces::IWebRequestFactory {
 public:
  Host::Shared<Interfaces::IWebRequest> Create(const Host::Address& uri, HttpMethod method) override {
    // Has its address from the start, so Uri() doesn't throw on it.
    return Host::Make<WebRequest>(uri, method);
  }
};

}  // namespace Ombrel::WebServices::V1::Core
