#pragma once
#include "host/testing/HostTest.h"
#include "host/testing/TestServer.h"
#include "legacy/framework/ioc/Container.h"
#include "legacy/framework/testing/RecordingLog.h"
#include "legacy/promises/Promise.h"

namespace Ombrel::Testing {

// The legacy side's real clients in a container of their own, set up as the app does it, in front of one test server
// that is both the API and the content network. The endpoint of a key is "/api/KEY", and needs no enumeration; the
// network's root is "/cdn".
class LegacyWebTest : public Host::Testing::HostTest {
 public:
  using Server = Host::Testing::TestServer;

  template <class T>
  Host::Injected<T> Get() {
    return Container->Resolve<T>();
  }
  void Restart();  // with a new container; files and the server stay

  // What the API says to an endpoint from now on. One that was told nothing accepts a call without a payload.
  void Answer(const std::string& endpointKey, std::string_view payload, const std::string& token = "");
  void Refuse(const std::string& endpointKey, int code = 1, const std::string& token = "");
  std::vector<Server::Request> Posts(const std::string& endpointKey) const;
  std::vector<Host::Json> Arguments(const std::string& endpointKey) const;  // the first of each post
  Lines ErrorReports();  // waits for those on their way: "ERROR: message"

  void Publish(const std::string& path, std::string bytes, Server::Fault fault = Server::Fault::None);
  Lines TakeDownloads();  // the paths that were asked of the network since the last take; a probe is "HEAD path"

  template <class T>
  T Settled(const IPromise<T>& promise) {
    if (auto failure = FailureOf(promise); !failure.empty()) throw Host::InvalidOperationException(failure);
    if constexpr (!std::is_void_v<T>) return promise->Value();
  }
  std::string FailureOf(const IPromise<>& promise);  // once it has settled: "FormatException: message", or empty

  Server Web;
  Host::Shared<LogServices::Testing::RecordingLog> Logger;  // of all services
  Host::Shared<IContainer> Container;

 protected:
  LegacyWebTest();
  ~LegacyWebTest() override;

 private:
  void Bind();
  void SetUpClients();

  std::size_t _takenRequests = 0;
};

}  // namespace Ombrel::Testing
