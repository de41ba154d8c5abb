#pragma once
#include "host/Host.h"

namespace Ombrel::VideoPlayerService::UrlHelpers {

inline constexpr int TimeoutTimeSeconds = 10;

// An address comes out the same whether it came raw, escaped or partly so.
std::string EnsureUriFormatting(std::string_view url);

// Asks for its head. A server that refuses or does not answer is a WebException.
Host::Task<bool> UrlExists(std::string url, Host::CancelToken token = {});

}  // namespace Ombrel::VideoPlayerService::UrlHelpers
