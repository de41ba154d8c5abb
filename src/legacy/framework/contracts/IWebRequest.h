#pragma once
#include <string>

#include "host/core/Callback.h"
#include "host/core/OrderedMap.h"
#include "legacy/framework/contracts/IWebResponse.h"

namespace Ombrel::WebServices::V1::Core {

enum class HttpMethod { Get, Head, Post, Put, Delete, Patch };

}  // namespace Ombrel::WebServices::V1::Core

namespace Ombrel::WebServices::V1::Interfaces {

// What is to be asked of a server.
class IWebRequest {
 public:
  virtual ~IWebRequest() = default;

  using Map = Host::OrderedMap<std::string, std::string>;
  using ResponseCallback = Host::Callback<Host::Shared<IWebResponse>>;

  virtual Host::Address Uri() const = 0;
  virtual void SetUri(Host::Address value) = 0;
  virtual Core::HttpMethod Method() const = 0;
  virtual void SetMethod(Core::HttpMethod value) = 0;

  virtual Map& Fields() = 0;
  virtual Map& BinaryData() = 0;   // the bytes of the form's files, by field name
  virtual Map& BinaryNames() = 0;  // their file names
  virtual Map& Headers() = 0;

  // A web service still calls these.
  virtual ResponseCallback SuccessCallback() const = 0;
  virtual ResponseCallback FailureCallback() const = 0;
  [[deprecated("Use Then() with promise returned from IWebService.")]] virtual void SetSuccessCallback(
      ResponseCallback value) = 0;
  [[deprecated("Use Catch() with promise returned from IWebService.")]] virtual void SetFailureCallback(
      ResponseCallback value) = 0;
};

// Makes requests with empty maps and no callbacks.
class IWebRequestFactory {
 public:
  virtual ~IWebRequestFactory() = default;

  virtual Host::Shared<IWebRequest> Create(const Host::Address& uri, Core::HttpMethod method) = 0;
};

}  // namespace Ombrel::WebServices::V1::Interfaces
