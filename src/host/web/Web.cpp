#include "host/web/Web.h"

#include <curl/curl.h>

#include <ranges>

#include "host/frame/Frames.h"
#include "host/web/Transfer.h"

namespace Host {

using Clock = std::chrono::steady_clock;

// While bytes keep coming, a frame polls again for this long.
static constexpr Duration ShareOfFrame = 1ms;

// To one host, as from a browser: some proxies refuse a seventh. Downloads leave two of them free.
static constexpr int MostConnections = 6, MostDownloads = 4;

// With the program's start: it takes milliseconds that no frame can spare.
[[maybe_unused]] static const CURLcode LibraryStart = curl_global_init(CURL_GLOBAL_DEFAULT);

Web::Web() { The<Frames>().On(Phase::Outside).Add({this, &Web::OnFrame}); }

void Web::Start(WebRequest& request, const Address& address) {
  if (!_connections) _connections = curl_multi_init();
  request._transfer = std::make_unique<Transfer>(request, address, Limits, _hosts[address.Origin()]);
  _open.push_back(&request);
  GiveTurns();
}

static bool HasRoomFor(const WebRequest& request, const HostTraffic& host) {
  bool canOpenAnother = host.Kept + host.Others < MostConnections;
  if (!request.IsDownload()) return canOpenAnother;
  return host.Downloads < MostDownloads && (host.Downloads < host.Kept || canOpenAnother);
}

// The newest first: somebody waits for it, while an older one may well be for later.
void Web::GiveTurns() {
  if (_isPolling) return;
  for (auto& request : std::views::reverse(_open)) {
    auto& transfer = *request->_transfer;
    if (!transfer.HasBegun() && HasRoomFor(*request, transfer.Host())) transfer.Begin(_connections);
  }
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
