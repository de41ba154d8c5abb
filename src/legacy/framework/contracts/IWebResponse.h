#pragma once
#include <concepts>
#include <optional>
#include <string>
#include <vector>

#include "host/types/Description.h"
#include "host/web/Address.h"

namespace Ombrel::WebServices::V1::Interfaces {

// Marks the records that a response can be read into.
class IWebPayload {
 public:
  virtual ~IWebPayload() = default;
};

// A server's answer.
class IWebResponse {
 public:
  virtual ~IWebResponse() = default;

  virtual bool Success() const = 0;  // its status is no HTTP error
  virtual int StatusCode() const = 0;
  virtual Host::Address Uri() const = 0;

  template <std::derived_from<IWebPayload> T>
  Host::Shared<T> As() const {
    return As(Host::TypeInfo::Of<T>()).template As<T>();
  }
  virtual Host::Shared<IWebPayload> As(const Host::TypeInfo& type) const = 0;
  virtual std::string GetText() const = 0;
  virtual std::string GetBytes() const = 0;

  virtual bool HasHeader(const std::string& headerName) const = 0;
  virtual std::vector<std::string> GetHeaderValues(const std::string& headerName) const = 0;
  virtual std::optional<std::string> GetFirstHeaderValue(const std::string& headerName) const = 0;
};

}  // namespace Ombrel::WebServices::V1::Interfaces
