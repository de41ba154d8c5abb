/*
 * Tests the factory together with the real injector, containers and scene objects. The fixture
 * adds a context that binds the views and controllers, resolves the factory from it and links the
 * two pairs. Views, controllers and rules write to the log, so a test can check both what happened
 * and in which order. TakeLog is called between steps to look at the lines of one step alone.
 */
#include "host/testing/Finger.h"
#include "legacy/framework/ioc/Context.h"
#include "legacy/framework/testing/RecordingLog.h"
#include "legacy/framework/ui/views/ViewController.h"

namespace Ombrel::UIServices::V1 {
namespace {

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::UIServices::V1::Core;
using namespace Ombrel::UIServices::V1::Interfaces;
using LogServices::Testing::RecordingLog;
using testing::ElementsAre;
using UIServices::V1::Exceptions::MissingViewControllerLinkException;

// The mark has no path, and in the shop the button sits on the row object itself.
struct RowView : View {
  static void Describe(Description<RowView>& d) { d.Bases<View>().Mark(ChildReference(&RowView::Buy)); }
  Ref<Button> Buy;
};

struct RowController : ViewController<RowView> {
  void OnViewSetup(Ref<IView> view) override {
    ViewController::OnViewSetup(view);
    // The base call has just set `_view`, and the factory filled Buy before it resolved this
    // controller. A row without a button can't be set up.
    _view->Buy->Clicked.Add({this, &RowController::OnBuy});
  }
  // The object's name in the log tells which row was tapped.
  void OnBuy() { Log::Info("bought " + Owner().Name()); }
  void OnViewDestroy() override { Log::Info("view gone"); }
  void Dispose() override { Log::Info("disposed"); }
};

struct TitledView : View {
  static void Describe(Description<TitledView>& d) {
    d.Bases<View>().Mark(ChildReference(&TitledView::Title, "title"));
  }
  Ref<Host::SceneObject> Title;
};

struct ShopView : TitledView {
  static void Describe(Description<ShopView>& d) {
    // Rows and RowObjects share a path but differ in element type, so one gets controllers and the
    // other the plain objects. Labels is marked twice, and the second path leads nowhere, which
    // must leave what the first mark found.
    d.Bases<TitledView>()
        .Mark(ChildReference(&ShopView::SetSign, "Sign"))
        .Mark(ChildReference(&ShopView::Rows, "Rows"))
        .Mark(ChildReference(&ShopView::RowObjects, "Rows"))
        .Mark(ChildReference(&ShopView::Labels))
        .Mark(ChildReference(&ShopView::Offer, "Offer", "Special"))
        .Mark(ChildReference(&ShopView::Labels, "Nowhere"));
  }
  // Logs the title as well, to show that the mark of the base class was filled before this setter
  // ran. Where there is no Sign the tests expect no call.
  void SetSign(Ref<Label> sign) { Log::Info("{0} after {1}", sign->Text(), Title ? Title->Name() : "no title"); }
  void Init() override { Log::Info("init"); }

  std::vector<Ref<RowController>> Rows;
  std::vector<Ref<Host::SceneObject>> RowObjects;
  std::vector<Ref<Label>> Labels;
  Ref<RowController> Offer;
};

// Makes the protected `_view` public, so that tests can reach the view through its controller.
struct ShopController : ViewController<ShopView> {
  using ViewController::_view;
};

struct ShopContext : Ioc::Context {
  void OnSetupBindings() override {
    Container().Bind<IViewInjector>().AsSingleton();
    Container().Bind<IViewFactory>().AsSingleton();
    Container().BindValue<IViewFactory::ILogService>(Logger);
    Container().Bind<ShopView>();
    Container().Bind<ShopController>();
    // The shop's Rows ask for the empty category and its Offer for "Special", so row views and
    // controllers are bound under both.
    for (auto category : {"", "Special"}) {
      Container().Bind<RowView>(category);
      Container().Bind<RowController>(category);
    }
  }
  Shared<RecordingLog> Logger = Make<RecordingLog>();
};

// Binds nothing of its own, so a link scoped to it has nowhere to get its view from.
struct EmptyContext : Ioc::Context {};

struct NotingRule : Object, virtual IViewInjectionRule {
  explicit NotingRule(std::string name) : Name(name) {}
  void Execute(IContainer&, IView&) override { Log::Info(Name); }
  std::string Name;
};

struct PanelStrategy : Object, virtual IViewStrategy {
  Ref<SceneObject> Create(const TypeInfo&, const std::string&) override {
    auto panel = SceneObject::Create("Panel");
    panel->Add<Button>();
    return panel;
  }
  // Takes row views alone, so a shop view still gets an empty object. The button added above is
  // needed, since RowController subscribes to it during setup.
  bool CanCreate(const TypeInfo& viewType, const std::string&) override { return viewType.Type == typeid(RowView); }
};

class ViewFactoryTest : public Host::Testing::HostTest {
 protected:
  ViewFactoryTest() {
    Views->Link<ShopController, ShopView>();
    Views->Link<RowController, RowView>();
  }

  Ref<SceneObject> AddShop() {
    // Sign doesn't catch pointers, so it can't take a tap meant for a row. Closed is inactive, and
    // its label is expected to stay out of Labels.
    auto shop = Spawn(R"({"components": [{"type": "Host.Canvas"}, {"type": "Host.CanvasRaycaster"}], "children": [
      {"name": "Sign", "components": [{"type": "Host.Label", "text": "Open", "catchesPointers": false}]},
      {"name": "Closed", "active": false, "components": [{"type": "Host.Label"}]},
      {"name": "Rows", "components": [{"type": "Host.RectTransform"}]}]})");
    // Apple and Pear go under Rows; Offer, with its negative place, goes directly under the shop.
    // They are 80 high and 100 apart, which leaves 20 between neighbours.
    for (auto [name, y] : {std::pair("Apple", 100), {"Pear", 0}, {"Offer", -100}})
      Spawn(
          Format(
              R"({{"name": "{0}", "components": [{{"type": "Host.RectTransform", "size": [200, 80], "position": [0, {1}]}},
                       {{"type": "Host.Image"}}, {{"type": "Host.Button"}}]}})",
              name, y),
          y < 0 ? shop : shop->Find("Rows"));
    return shop;
  }

  // Has to stand before `Views`, which is resolved from it, as members are initialised in the
  // order of their declaration.
  Ref<ShopContext> Context = Spawn("{}")->Add<ShopContext>();
  Injected<IViewFactory> Views = Context->Container().Resolve<IViewFactory>();
};

TEST_F(ViewFactoryTest, AViewGetsItsPartsAndItsRowsGetControllersThatAnswerAFinger) {
  // The key is marked in TitledView, but the path is set for ShopView, the type that is being
  // created.
  Views->SetInjectConfig<ShopView>("title", "Sign");
  auto view = Views->Create<ShopController>(AddShop())->_view;
  EXPECT_THAT(TakeLog(), ElementsAre("Open after Sign", "init"));
  EXPECT_EQ(view->Rows.size(), 2u);
  EXPECT_THAT(view->RowObjects, ElementsAre(Find("Apple"), Find("Pear")));
  EXPECT_THAT(view->Labels, ElementsAre(Find<Label>("Sign")));

  Host::Testing::Finger finger(*this);
  finger.Tap(view->Rows[1]);
  finger.Tap(view->Offer);
  EXPECT_THAT(TakeLog(), ElementsAre("bought Pear", "bought Offer"));

  // View and controller are both on Pear, so this ends both: the view's Destroyed event is logged
  // first, then the controller's own Dispose.
  Find("Pear")->DestroyNow();
  EXPECT_THAT(TakeLog(), ElementsAre("view gone", "disposed"));
}

TEST_F(ViewFactoryTest, ADefaultKeyKeepsItsLastPathAndACategorysKeyItsFirst) {
  for (auto path : {"First", "Last"}) {
    Views->SetInjectConfig<ShopView>("title", path);
    Views->SetInjectConfig<ShopView>("title", path, "Wide");
  }
  EXPECT_EQ(Views->GetInjectConfig<ShopView>("title", "Wide"), "First");
  // Nothing is set for "Narrow", so the default path answers, and that is the later of the two.
  EXPECT_EQ(Views->GetInjectConfig<ShopView>("title", "Narrow"), "Last");
  EXPECT_EQ(Views->GetInjectConfig<TitledView>("title"), std::nullopt);

  Views->SetInjectConfig<ShopView>("", "Sign");
  EXPECT_TRUE(Views->HasInjectConfig(TypeInfo::Of<ShopView>(), ""));
  EXPECT_FALSE(Views->HasInjectConfig(TypeInfo::Of<ShopView>(), "", "Wide"));
}

TEST_F(ViewFactoryTest, RulesRunOnceEachAndByTheTypeThatTheCallerNames) {
  auto injector = Context->Container().Resolve<IViewInjector>();
  auto forAll = Make<NotingRule>("all");
  injector->AddInjectionRule<TitledView>(Make<NotingRule>("titled"));
  injector->AddInjectionRule<ShopView>(Make<NotingRule>("shop"));
  injector->AddInjectionRule(forAll);
  injector->AddInjectionRule(forAll);
  // The object holds a ShopView, but the reference names TitledView, so the rule for ShopView must
  // stay silent.
  auto createForTitled = [&] { Views->Create<ShopController>(Ref<TitledView>(Spawn("{}")->Add<ShopView>())); };

  createForTitled();
  // The rule for all views was added last and twice, yet it runs first and once.
  EXPECT_THAT(TakeLog(), ElementsAre("all", "titled", "init"));
  injector->RemoveInjectionRules<TitledView>();
  createForTitled();
  EXPECT_THAT(TakeLog(), ElementsAre("all", "init"));
  injector->RemoveInjectionRules();
  // Creates by the link and so for ShopView, whose rule would now log "shop" if the call above had
  // left it in place.
  Views->Create<ShopController>();
  EXPECT_THAT(TakeLog(), ElementsAre("init"));
}

TEST_F(ViewFactoryTest, ANewObjectComesFromAStrategyOrIsEmptyAndIsNamedAfterTheController) {
  Views->AddViewStrategy(Make<PanelStrategy>());
  auto &row = Views->Create<RowController>()->Owner(), &shop = Views->Create<ShopController>()->Owner();
  EXPECT_TRUE(row.Get<Button>());
  EXPECT_FALSE(shop.Get<Button>());
  // The strategy had named the object "Panel".
  EXPECT_EQ(row.Name(), "RowController");
}

TEST_F(ViewFactoryTest, TheFirstLinkStaysAndNamesItsContainerWhileThatLives) {
  // Links the controller a second time: RowView is ignored, but the call returns the kept link, so
  // Scoped does change it.
  auto& link = Views->Link<ShopController, RowView>().Scoped<EmptyContext>();
  EXPECT_EQ(link.ViewType, &TypeInfo::Of<ShopView>());
  // No EmptyContext lives yet, so the factory's own container is used.
  EXPECT_TRUE(Views->Create<ShopController>());

  Spawn("{}")->Add<EmptyContext>();
  // Now the context is found, and its container has no binding for the view.
  EXPECT_ANY_THROW(Views->Create<ShopController>());
  // A container set outright goes before the context, which is still alive.
  link.Scoped(Context->Container());
  EXPECT_TRUE(Views->Create<ShopController>());
}

TEST_F(ViewFactoryTest, AControllerWithoutALinkIsLoggedAndRefused) {
  // "Big" is the controller's category; it goes into the exception but not into the logged line.
  EXPECT_THROW(Views->Create<Button>("Big"), MissingViewControllerLinkException);
  EXPECT_THAT(Context->Logger->Take(), ElementsAre("Fatal: ViewFactory: No linking found for type Host.Button"));
}

}  // namespace
}  // namespace Ombrel::UIServices::V1
