#include "host/testing/HostTest.h"
#include "legacy/framework/contracts/ActivityCards.h"
#include "legacy/framework/contracts/IActivityService.h"
#include "legacy/framework/contracts/IDescriptiveDataService.h"
#include "legacy/framework/contracts/IWebResponse.h"
#include "legacy/framework/ioc/Container.h"
#include "legacy/framework/json/JsonService.h"
#include "legacy/framework/mvc/Bootstraps.h"
#include "legacy/framework/mvc/Controller.h"
#include "legacy/framework/mvc/EngineMvcRequest.h"
#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/framework/mvc/MvcFactory.h"
#include "legacy/framework/mvc/View.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::ActivityServices::V1::Events;
using namespace Ombrel::ActivityServices::V1::Interfaces;
using namespace Ombrel::DescriptiveDataServices::V1::Payloads;
using namespace Ombrel::WebServices::V1::Interfaces;

// These only declare: it is enough that they compile.
template class Ombrel::ActivityServices::V1::Interfaces::IActivityCardPoolService<IActivityCardViewController<>>;
// An explicit instantiation compiles the member functions of the class template too, so an error
// in one that nobody calls still breaks the build here.
template class Ombrel::ActivityServices::V1::Interfaces::IActivityInteractionEvent<std::string>;
template class Ombrel::ActivityServices::V1::Interfaces::IActivitySetDataRequest<int>;

namespace {

// The class that callers name for a started play. Platform makes it from its TypeInfo, so it must
// be constructible without arguments.
struct FrogPlay : Object, virtual IActivityStartResponse<std::string> {
  MOCK_METHOD(Shared<IActivityInfo>, ActivityInfo, (), (const, override));
  MOCK_METHOD(void, SetActivityInfo, (Shared<IActivityInfo>), (override));
  MOCK_METHOD(std::string, ActivityInstanceId, (), (const, override));
  MOCK_METHOD(void, SetActivityInstanceId, (std::string), (override));
  MOCK_METHOD(std::string, ActivityContentInfo, (), (const, override));
  MOCK_METHOD(void, SetActivityContentInfo, (std::string), (override));
  // The data pointer is untyped, so the type has to be checked before the write. For int it writes
  // 3; for another type it leaves the caller's value untouched, which the checkpoint test reads
  // back as an empty string.
  void ReadActivityData(void* data, const ValueType& type) const override {
    if (&type == &ValueType::Of<int>()) *static_cast<int*>(data) = 3;
  }
};

// Begins plays with a response of the class that it is asked for, and can't end them.
struct Platform : Object, virtual IActivityService {
  using Started = IPromise<Shared<IActivityStartResponse<>>>;
  using Ended = IPromise<Shared<IActivityEndResponse>>;

  // These return references, for which a mock has no default value. A test that calls one must
  // first give it an action.
  MOCK_METHOD(ActivityEvent<ActivityStartRequestedEventArgs>&, ActivityStartRequested, (), (override));
  MOCK_METHOD(ActivityEvent<ActivityStartedEventArgs>&, ActivityStarted, (), (override));
  MOCK_METHOD(ActivityEvent<ActivityEndRequestedEventArgs>&, ActivityEndRequested, (), (override));
  MOCK_METHOD(ActivityEvent<ActivityEndedEventArgs>&, ActivityEnded, (), (override));
  MOCK_METHOD(IPromise<>, SetData, (Shared<IActivitySetDataRequest<>>), (override));
  MOCK_METHOD(void, AddInteractionEvent, (Shared<Object>), (override));

  // The request is ignored, which is why the tests can pass nullptr.
  Started StartActivityAs(const TypeInfo& type, Shared<IActivityStartRequest>) override { return Start(type); }
  Started StartCheckpointAs(const TypeInfo& type, Shared<ICheckpointStartRequest>) override { return Start(type); }
  Ended EndActivityAs(const TypeInfo&, Shared<IActivityEndRequest>) override { return Refuse("activity"); }
  Ended EndCheckpointAs(const TypeInfo&, Shared<ICheckpointEndRequest>) override { return Refuse("checkpoint"); }

  // The promise is resolved before it is returned, so a test can read its value at once. The
  // object is made as the class behind the TypeInfo but travels as the base response, and the
  // service's template narrows it again.
  static Started Start(const TypeInfo& type) {
    auto answer = Make<Started::Target>();
    answer->Resolve(type.Make().As<IActivityStartResponse<>>());
    return answer;
  }
  // The message names the kind of call, so a test can tell which of the two End methods was
  // reached.
  static Ended Refuse(const std::string& what) {
    auto answer = Make<Ended::Target>();
    answer->Fail(IOException(what));
    return answer;
  }
};

struct Greeting : Object, virtual IWebPayload {};

struct Reply : Object, virtual IWebResponse {
  // This declaration hides the As<T>() template of the base within Reply. Callers therefore need
  // to hold the response as an IWebResponse.
  Shared<IWebPayload> As(const TypeInfo& type) const override { return type.Make().As<IWebPayload>(); }
  MOCK_METHOD(bool, Success, (), (const, override));
  MOCK_METHOD(int, StatusCode, (), (const, override));
  MOCK_METHOD(Address, Uri, (), (const, override));
  MOCK_METHOD(std::string, GetText, (), (const, override));
  MOCK_METHOD(std::string, GetBytes, (), (const, override));
  MOCK_METHOD(bool, HasHeader, (const std::string&), (const, override));
  MOCK_METHOD(std::vector<std::string>, GetHeaderValues, (const std::string&), (const, override));
  MOCK_METHOD(std::optional<std::string>, GetFirstHeaderValue, (const std::string&), (const, override));
};

struct RootView : BrambletMVC::Core::View<> {
  // The mark makes Root a reference to be injected. Nothing else in the class fills it.
  static void Describe(Description<RootView>& d) { d.Bases<View>().Mark(InjectReference(&RootView::Root)); }
  Ref<SceneObject> Root;
};

struct CardController : BrambletMVC::Core::Controller<RootView>, virtual IActivityCardViewController<RootView> {
  // The return type needs its namespace, because within this class the plain name means the
  // method. The result comes from the view, so the controller must be joined to its view before
  // this is called.
  Ref<Host::SceneObject> SceneObject() const override { return View()->Root; }
  MOCK_METHOD(ActivityEvent<ActivityClickedEventArgs>&, ActivityClicked, (), (override));
  MOCK_METHOD(ActivityEvent<ActivitySetFavoriteEventArgs>&, ActivitySetFavorite, (), (override));
  MOCK_METHOD(Shared<IActivityInfo>, ActivityInfoPayload, (), (const, override));
  MOCK_METHOD(IPromise<>, Setup, (Shared<IActivityInfo>, bool, int, bool), (override));
  MOCK_METHOD(void, UpdateActivityInfo, (Shared<IActivityInfo>, bool, int), (override));
  MOCK_METHOD(void, SetCardVisible, (bool), (override));
  MOCK_METHOD(void, LoadVisibleContent, (bool), (override));
  MOCK_METHOD(void, UnloadInvisibleContent, (bool), (override));
  MOCK_METHOD(Rect, GetWorldRect, (), (const, override));
};

struct ContractsTest : Testing::HostTest {
  template <class T>
  Shared<T> Parse(std::string_view json) {
    // Deserialising is generic, so T has to be a type that describes its fields.
    return Make<Ombrel::JsonServices::Default::V1::Core::JsonService>()->Deserialize<T>(json);
  }

  // Another value in any one member makes another record.
  template <class T>
  void ExpectEqualityByValue(const Json& members) {
    auto record = Parse<T>(JsonText(members)), twin = Parse<T>(JsonText(members));
    EXPECT_TRUE(record->Equals(twin.Get()));
    EXPECT_EQ(record->GetHashCode(), twin->GetHashCode());
    EXPECT_FALSE(record->Equals(nullptr));
    // An object that is not such a record must compare as unequal and not fail.
    EXPECT_FALSE(record->Equals(&Services()));
    for (auto& [name, value] : members.items()) {
      auto other = members;
      // One member at a time becomes 0 while the others stay: with plays 3, is_favorite true and
      // build_id 2, the second round turns one value to false. Start values must therefore differ
      // from what 0 is read as, or the changed record would still be equal. A member that the
      // parser overlooked would be caught in the same way.
      other[name] = 0;
      EXPECT_FALSE(record->Equals(*Parse<T>(JsonText(other)))) << name;
    }
  }
};

TEST_F(ContractsTest, ActivityRecordsAreEqualByTheirValues) {
  ExpectEqualityByValue<ActivityInfo>(
      {{"id", "7"}, {"type", "Game"}, {"label", "Frogs"}, {"name", "frogs"}, {"build_id", 2}});
  ExpectEqualityByValue<UserActivityInfo>({{"plays", 3}, {"is_favorite", true}, {"build_id", 2}});
}

TEST_F(ContractsTest, CardEventsTakeTheirIdFromThePayload) {
  auto frogs = Parse<ActivityInfo>(R"({"id": "7"})");
  EXPECT_EQ(ActivityClickedEventArgs(frogs).Id, "7");
  EXPECT_EQ(ActivitySetFavoriteEventArgs(frogs, false).Id, "7");
  // Made from a bare id, the event has no payload, so handlers can't rely on one.
  EXPECT_FALSE(ActivityClickedEventArgs("7").Payload);
}

TEST_F(ContractsTest, TheActivityServiceAnswersWithTheClassThatTheCallerNames) {
  Shared<IActivityService> service = Make<Platform>();

  // Both values are read with no Step() in between, so the narrowing has to be done by the time
  // StartActivity() returns.
  EXPECT_EQ(service->StartActivity<FrogPlay>(nullptr)->Value()->GetActivityData<int>(), 3);
  EXPECT_EQ(service->StartCheckpoint<FrogPlay>(nullptr)->Value()->GetActivityData<std::string>(), "");
  // The failure passes through the narrowing step unchanged: its handler is for values, and the
  // error arrives with its message intact.
  EXPECT_EQ(service->EndActivity<IActivityEndResponse>(nullptr)->Error().Message(), "activity");
  EXPECT_EQ(service->EndCheckpoint<IActivityEndResponse>(nullptr)->Error().Message(), "checkpoint");
}

TEST_F(ContractsTest, AWebResponseIsReadAsTheClassThatTheCallerNames) {
  // Held by its interface, so that the As<T>() template is visible.
  Shared<IWebResponse> response = Make<Reply>();
  EXPECT_TRUE(response->As<Greeting>());
}

TEST_F(ContractsTest, ACardControllerIsMadeAndJoinedToItsViewByItsContract) {
  using ICard = IActivityCardViewController<RootView>;
  auto container = Make<IContainer>();
  // Supplies the bindings of the MVC framework, among them the IMvcFactory that is resolved below,
  // so it has to come before that.
  container->Bootstrap<BrambletMVC::Engine::QuorrelIoc::Core::BrambletMvcEngineQuorrelIocBootstrap>();
  container->Bind<ICard, CardController>();
  container->Bind<RootView>();
  auto request = Make<BrambletMVC::Engine::Core::EngineMvcRequest>()->WithRootSceneObject(SceneObject::Create("Card"));

  auto card = container->Resolve<BrambletMVC::Interfaces::IMvcFactory>()->Create<ICard, RootView>(request);
  // Holds just when the whole chain worked: the factory made CardController for ICard, gave it its
  // RootView, and the view's Root was filled with the request's scene object.
  EXPECT_EQ(card->SceneObject(), Find("Card"));
  container->Dispose();
}

}  // namespace
