#include "app/video-player/UrlHelpers.h"

#include "host/web/Address.h"
#include "host/web/WebRequest.h"

namespace Ombrel::VideoPlayerService {
using namespace Host;

constexpr std::string_view Reserved = ":/?#[]@!$&'()*+,;=";

std::string UrlHelpers::EnsureUriFormatting(std::string_view url) {
  std::string formatted;
  for (char each : Address::Unescape(url)) {
    std::string character(1, each);
    formatted += Reserved.find(each) != Reserved.npos ? character : Address::Escape(character);
  }
  return formatted;
}

Task<bool> UrlHelpers::UrlExists(std::string url, CancelToken token) {
  auto request = WebRequest::Head(url);
  request->SetTimeout(std::chrono::seconds(TimeoutTimeSeconds));
  Error error = co_await request->Fetch(token).Outcome();
  if (error.Is<WebException>() || error.Is<OperationCancelledException>()) error.Throw();
  if (error) Log::Error("Error While Sending: {0}\n{1}", NameOf(request->Result()), error.Message());
  co_return !error;
}

}  // namespace Ombrel::VideoPlayerService
