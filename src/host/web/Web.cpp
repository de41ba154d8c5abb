#include "host/web/Web.h"

#include <curl/curl.h>

#include <ranges>

#include "host/frame/Frames.h"
#include "host/web/Transfer.h"

namespace Host {

using Clock = std::chrono::steady_clock;

// While bytes keep coming, a frame polls again for this long.
static constexpr Duration ShareOfFrame = 1ms;

// To one host, as from a browser: some proxies refuse a seventh.
static constexpr int MostConnections = 6, MostDownloads = 4, MostReports = 1;

// With the program's start: it takes milliseconds that no frame can spare.
[[maybe_unused]] static const CURLcode LibraryStart = curl_global_init(CURL_GLOBAL_DEFAULT);

Web::Web() { The<Frames>().On(Phase::Outside).Add({this, &Web::OnFrame}); }

void Web::Start(WebRequest& request, const Address& address) {
  if (!_connections) {
    _connections = curl_multi_init();
    curl_multi_setopt(_connections, CURLMOPT_MAX_HOST_CONNECTIONS, long(MostConnections));  // with those that are kept
  }
  request._transfer = std::make_unique<Transfer>(request, address, Limits, _hosts[address.Origin()]);
  _open.push_back(&request);
  GiveTurns();
}

// The last free connection is for a question.
static bool HasRoomFor(const WebRequest& request, const HostTraffic& host) {
  int free = MostConnections - host.Downloads.UnderWay - host.Questions.UnderWay - host.Reports.UnderWay;
  if (request.IsReport()) return free > 1 && host.Reports.UnderWay < MostReports;
  if (request.IsDownload()) return free > 1 && host.Downloads.UnderWay < MostDownloads;
  return free > 0;
}

// The newest first: somebody waits for it, while an older one may well be for later. Reports keep their order.
void Web::GiveTurns() {
  if (_isPolling) return;
  auto offer = [this](WebRequest& request) {
    auto& transfer = *request._transfer;
    if (!transfer.HasBegun() && HasRoomFor(request, transfer.Host())) transfer.Begin(_connections);
  };
  for (auto& request : std::views::reverse(_open))
    if (!request->IsReport()) offer(*request);
  for (auto& request : _open)
    if (request->IsReport()) offer(*request);
}

void Web::OnFrame() {
  if (_open.empty() || IsStill) return;
  if (WaitsForTransfers) return WaitForTransfers(Duration::max());
  auto start = Clock::now();
  do Poll();
  while (Clock::now() - start < ShareOfFrame && AwaitTraffic(0ms));
}

void Web::WaitForTransfers(Duration limit) {
  auto start = Clock::now();
  for (Poll(); !_open.empty() && Duration(Clock::now() - start) < limit; Poll()) AwaitTraffic(10ms);
}

void Web::Poll() {
  if (_open.empty()) return;
  _isPolling = true;
  int count = 0;
  curl_multi_perform(_connections, &count);
  while (auto ended = curl_multi_info_read(_connections, &count))
    Transfer::Of(ended->easy_handle).Finish(ended->data.result);
  for (auto& request : _open) request->_transfer->EndIfSilent();
  _isPolling = false;
  CloseEnded();
}

bool Web::AwaitTraffic(std::chrono::milliseconds limit) {
  int busy = 0;
  curl_multi_poll(_connections, nullptr, 0, static_cast<int>(limit.count()), &busy);
  return busy > 0;
}

// Not while polling: libcurl forbids closing a transfer from inside its callbacks.
void Web::CloseEnded() {
  if (_isPolling) return;
  for (auto& request : _open)
    if (request->IsDone()) request->_transfer.reset();
  std::erase_if(_open, [](auto& request) { return request->IsDone(); });
  GiveTurns();
}

void Web::Dispose() {
  while (!_open.empty()) _open.back()->Abort();
  curl_multi_cleanup(std::exchange(_connections, nullptr));
}

}  // namespace Host
