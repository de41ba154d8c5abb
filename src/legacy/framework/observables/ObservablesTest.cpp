/*
 * Checks observables and observable lists by writing down their events as short lines, such as
 * "6>7" for a change or "+a" for an addition. Events and query callbacks share one record, so a
 * single comparison covers what happened, how often and in which order.
 */
#include "host/testing/HostTest.h"
#include "legacy/framework/observables/Observable.h"
#include "legacy/framework/observables/ObservableList.h"

using namespace Host;
using namespace Ombrel::Tivvel::V1::Core;
using testing::ElementsAre;

namespace {

class ObservablesTest : public Testing::HostTest {
 protected:
  Shared<Observable<int>> WatchedValue(int value) {
    auto observable = Make<Observable<int>>(value);
    observable->ValueChanged.Add([this](auto, auto args) { Hear("{0}>{1}", args.PreviousValue, args.CurrentValue); });
    return observable;
  }
  Shared<ObservableList<char>> WatchedList() {
    auto list = Make<ObservableList<char>>();
    list->ElementAdded.Add([this](auto, auto args) { Hear("+{0}", args.Element); });
    list->ElementRemoved.Add([this](auto, auto args) { Hear("-{0}", args.Element); });
    list->ElementModified.Add([this](auto, auto args) { Hear("{0}={1}", args.Index, args.Element); });
    return list;
  }
  static std::string TextOf(const Shared<ObservableList<char>>& list) { return {list->begin(), list->end()}; }
  void Hear(std::string_view format, auto... arguments) { _heard.push_back(Format(format, arguments...)); }

  Lines _heard;
};

struct Limit : Object {
  bool IsPassedBy(int value) const { return value > 5; }
};

TEST_F(ObservablesTest, AQueryFiresBeforeEveryChangeEventWhileItHolds) {
  auto score = WatchedValue(6);
  auto limit = Make<Limit>();
  score->When({limit.Get(), &Limit::IsPassedBy}, [&](auto&&...) { Hear("first"); });
  // An object and method pair equals another of the same two, so this callback replaces the first.
  score->When({limit.Get(), &Limit::IsPassedBy}, [&](auto&&...) { Hear("second"); });
  // The second 7 changes nothing and is silent; 2 fails the query, so only the change is heard.
  for (int value : {7, 7, 2}) score->SetValue(value);
  score->RemoveQuery({limit.Get(), &Limit::IsPassedBy}).SetValue(9);
  EXPECT_THAT(_heard, ElementsAre("first", "second", "second", "6>7", "7>2", "2>9"));
}

TEST_F(ObservablesTest, ACallbackMayChangeTheValueAndTheQueries) {
  auto score = WatchedValue(0);
  const Query<int> tooHigh = [](int value) { return value > 10; };
  // Runs inside SetValue(12) and sets 10 before the outer call has raised its event. So "12>10"
  // comes first, then "0>10" with the value as it is by then. The query for 12 is tested against
  // 10 and stays quiet.
  score->When(tooHigh, [&](auto sender, auto) { sender->RemoveQuery(tooHigh).SetValue(10); });
  score->When([](int value) { return value == 12; }, [&](auto&&...) { Hear("stale"); });
  score->SetValue(12);
  score->SetValue(11);
  EXPECT_THAT(_heard, ElementsAre("12>10", "0>10", "10>11"));
}

TEST_F(ObservablesTest, AMirrorFollowsUntilItStopsOrGoes) {
  auto source = Make<Observable<int>>(1), follower = WatchedValue(0);
  // Nobody holds this follower after the statement, so it must add no line when the source
  // changes.
  WatchedValue(1)->Mirror(*source);
  Step();
  follower->Mirror(*source).Mirror(*source);
  // The two now mirror each other. The circle ends because setting an equal value does nothing.
  source->Mirror(*follower).SetValue(2);
  follower->UnMirror(*source);
  source->SetValue(3);
  EXPECT_THAT(_heard, ElementsAre("0>1", "1>2"));
}

TEST_F(ObservablesTest, AListTellsOfEveryChangeButClearing) {
  auto list = WatchedList();
  list->AddRange({'a', 'b'});
  list->Insert(0, 'c');
  list->SetItem(1, 'a');
  EXPECT_FALSE(list->Remove('x'));
  EXPECT_TRUE(list->Remove('b'));
  // The list is "ca" here, so 2 is beyond the end and is ignored, unlike -1.
  list->RemoveAt(2);
  EXPECT_THROW(list->RemoveAt(-1), OutOfRangeException);
  EXPECT_THROW(list->Insert(3, 'x'), OutOfRangeException);

  std::string copy = "...";
  list->CopyTo(copy, 1);
  EXPECT_EQ(copy, ".ca");
  EXPECT_THROW(list->CopyTo(copy, 2), OutOfRangeException);

  list->RemoveAt(1);
  list->Clear();
  EXPECT_THAT(_heard, ElementsAre("+a", "+b", "+c", "1=a", "-b", "-a"));
}

TEST_F(ObservablesTest, AFollowingListRepeatsLaterChangesSilently) {
  auto source = Make<ObservableList<char>>(), follower = WatchedList();
  source->Add('x');
  follower->Mirror(*source).Mirror(*source);
  source->AddRange({'a', 'b'});
  // The follower appends what the source puts in front and has "abc". Removing 'a' leaves "bc",
  // and setting index 0 gives "dc".
  source->Insert(0, 'c');
  source->RemoveAt(2);
  source->SetItem(0, 'd');
  source->Clear();
  follower->UnMirror(*source);
  source->Add('e');
  EXPECT_EQ(TextOf(follower), "dc");
  EXPECT_THAT(_heard, ElementsAre());
}

}  // namespace
