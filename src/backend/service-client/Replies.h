#pragma once
#include <functional>
#include <string>

#include "backend/service-client/IServiceRequestHandler.h"

// What the request handlers have in common.
namespace Ombrel::Core::ServiceClient::Replies {

const Host::JsonRules& DefaultJsonSerializerSettings();  // snake_case

// Throws the client's, the server's or the general exception, as the request's HTTP status says.
[[noreturn]] void ThrowApiError(const HostWebRequest& request, int apiCode, const std::string& apiMessage);
void ThrowIfTransferFailed(const HostWebRequest& request);  // the same, with the transfer's own code and text

// Turns whatever `read` throws into a ServiceClientDeserializationException.
void Deserialize(const std::function<void()>& read);

}  // namespace Ombrel::Core::ServiceClient::Replies
