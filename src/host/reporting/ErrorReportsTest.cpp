#include "host/reporting/ErrorReports.h"

#include "host/core/Errors.h"
#include "host/testing/HostTest.h"
#include "host/testing/TestServer.h"
#include "host/testing/Variable.h"

namespace Host {
namespace {

struct ErrorReportsTest : Testing::HostTest {
  void ReportTo(const std::string& address) {
    TypeRegistry::Add<ErrorReportSettings>();
    AddContent("ErrorReportSettings.asset.json",
               JsonText({{"type", "Host.ErrorReportSettings"}, {"options", {{"address", address}}}}));
    The<ErrorReports>();
  }
  Lines Reported() {
    Step(2);
    Lines messages;
    for (auto& request : Server.Requests()) messages.push_back(ParseJson(request.Body)["message"]);
    return messages;
  }

  Testing::TestServer Server;
};

TEST_F(ErrorReportsTest, AFailureThatIsLoggedIsReportedOnce) {
  ReportTo(Server.Url());
  Log::Info("Hello");
  Log::Warning("Hm");
  Log::Exception(OperationCancelledException());
  EXPECT_THAT(Reported(), testing::IsEmpty());

  IOException error("The disk is full");
  for (int frame = 0; frame < 3; ++frame) {
    Log::Exception(error);
    Log::Error("The drawing is lost");
    Step();
  }
  Log::Error("So is the pen");
  EXPECT_THAT(Reported(),
              testing::ElementsAre("Host.IOException: The disk is full\nThe drawing is lost", "So is the pen"));
  EXPECT_THAT(TakeLog(LogLevel::Error), testing::SizeIs(7));
}

TEST_F(ErrorReportsTest, WhatNamesTheUserOrSignsInStaysInTheLog) {
  Testing::Variable home("HOME", "/home/anna@school");
  ReportTo(Server.Url());
  const std::pair<const char*, const char*> cases[] = {
      {"/home/anna@school/.cache/a can't be written", "~/.cache/a can't be written"},
      {"No sound in file:///home/anna%40school/b.ogg", "No sound in file://~/b.ogg"},
      {"\"https://a.org/b?token=1\" and <u>lumora://c#d?e</u> failed: why?",
       "\"https://a.org/b\" and <u>lumora://c</u> failed: why?"}};
  Lines logged, expected;
  for (auto& [text, reported] : cases) {
    Log::Error(text);
    Step();
    logged.push_back(text);
    expected.push_back(reported);
  }
  EXPECT_EQ(Reported(), expected);
  EXPECT_EQ(TakeLog(), logged);
}

TEST_F(ErrorReportsTest, AReportThatFailsIsNoFailureToReport) {
  for (auto address : {Server.Url(), std::string("nowhere")}) {
    Restart();
    ReportTo(address);
    Server.Stop();
    Log::Error("Oops");
    Step(5);
    EXPECT_THAT(TakeLog(), testing::ElementsAre("Oops"));
  }
}

}  // namespace
}  // namespace Host
