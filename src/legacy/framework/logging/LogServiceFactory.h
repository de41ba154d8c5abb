/*
 * Turns a tag into a new logger on each call. The factory keeps no record of the loggers it made,
 * only the service handle that it passes to each of them.
 */
#pragma once
#include <string>

#include "legacy/framework/logging/LogService.h"

namespace Ombrel::LogServices::V1 {
namespace Core {

// Makes loggers that share one delegation service.
class LogServiceFactory final : public Host::Object {
 public:
  explicit LogServiceFactory(Host::Injected<Interfaces::ILogDelegationService> logDelegationService)
      : _logDelegationService(std::move(logDelegationService)) {}

  Host::Shared<Interfaces::ILogService> Create(std::string tag) const {
    return Host::Make<LogService>(std::move(tag), _logDelegationService);
  }

 private:
  Host::Injected<Interfaces::ILogDelegationService> _logDelegationService;
};

}  // namespace Core

namespace Interfaces {
using ILogServiceFactory = Core::LogServiceFactory;
}

}  // namespace Ombrel::LogServices::V1
