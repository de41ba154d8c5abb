/*
 * Runs the framework in small scenes: a context sets up a container, the factory makes a
 * controller and a view from it, and the view's references are filled from the scene. The click
 * types cover a context that makes its pair by itself on start, while the card types are made
 * through CreateCard with a request of the test's choice. The OnReady methods write to the log,
 * from which the tests read what ran and in which order. OpenCards has to come before CreateCard,
 * which fetches the context of the open scene.
 */
#include "host/testing/Finger.h"
#include "legacy/framework/facades/TextFacade.h"
#include "legacy/framework/facades/TransformFacade.h"
#include "legacy/framework/facades/WidgetFacades.h"
#include "legacy/framework/ioc/Context.h"
#include "legacy/framework/mvc/Bootstraps.h"
#include "legacy/framework/mvc/BrambletViewInjectMiddleware.h"
#include "legacy/framework/mvc/Controller.h"
#include "legacy/framework/mvc/MvcFactory.h"
#include "legacy/framework/mvc/View.h"

namespace Ombrel::BrambletMVC {
namespace {

using namespace Host;
using namespace Ombrel;
using namespace BrambletMVC::Core;
using namespace BrambletMVC::Interfaces;
using namespace BrambletMVC::Engine::Interfaces;
using FacadeService::BrambletMVC::V1::Core::BrambletViewInjectMiddleware;
using FacadeService::Engine::V1::Interfaces::ITransform;
using FacadeService::Engine::V1::Interfaces::UI::ButtonClickedEventArgs;
using FacadeService::Engine::V1::Interfaces::UI::IButton;
using FacadeService::Engine::V1::Interfaces::UI::Text::IText;
using FacadeService::V1::Interfaces::IFacade;
using FacadeService::V1::Interfaces::IFacadeService;
using Ioc::Context;
using testing::ElementsAre;

namespace Facades = FacadeService::Engine::V1::Core;

struct ClickView : View<> {
  static void Describe(Description<ClickView>& d) {
    d.Bases<View>().Mark(InjectReference(&ClickView::Ok, "Panel/Ok")).Mark(InjectReference(&ClickView::Title, "Title"));
  }
  void OnReady() override { Log::Info("view ready"); }

  Shared<IButton> Ok;
  Shared<IText> Title;
};

struct ClickController : Controller<ClickView> {
  void OnReady() override {
    Log::Info("controller ready");
    // A strategy may give no view, so the controller must not count on one.
    if (View()) View()->Ok->Clicked().Add({this, &ClickController::OnClicked});
  }
  // The count goes up before it is formatted, so the first click shows 1.
  void OnClicked(Ref<IFacade>, ButtonClickedEventArgs) { View()->Title->SetValue(Format("Clicks: {0}", ++Clicks)); }

  int Clicks = 0;
};

struct FrameworkContext : Context {
  void OnSetupBindings() override {
    Container().Bootstrap<BrambletMVC::Engine::QuorrelIoc::Core::BrambletMvcEngineQuorrelIocBootstrap>();
    // A single service for the whole container, so the providers registered below are still there
    // when it is resolved again.
    Container().Bind<IFacadeService>().AsSingleton();
    Container().Bind<BrambletViewInjectMiddleware>();

    // Resolving has to wait for the bootstrap and the two bindings above.
    auto facades = Container().Resolve<IFacadeService>();
    facades->Register<Facades::TransformFacadeProvider, ITransform>();
    facades->Register<Facades::UI::ButtonFacadeProvider, IButton>();
    facades->Register<Facades::UI::Text::TextFacadeProvider, IText>();
    Container().Resolve<IEngineViewInjector>()->RegisterMiddleware(Container().Resolve<BrambletViewInjectMiddleware>());
  }
  // Paths in a view are looked up from the object that carries the context. In the test scene this
  // is Root, so "Panel/Ok" means Root/Panel/Ok.
  Shared<IEngineMvcRequest> Request() {
    return Container().Resolve<IEngineMvcRequestFactory>()->Create()->WithRootSceneObject(Owner());
  }
  Shared<IMvcFactory> Mvc() { return Container().Resolve<IMvcFactory>(); }
};

struct ClickContext : FrameworkContext {
  void OnSetupBindings() override {
    // Without the base call there would be no factories for OnStart to resolve.
    FrameworkContext::OnSetupBindings();
    Container().Bind<ClickController>();
    Container().Bind<ClickView>();
  }
  void OnStart() override { Clicks = Mvc()->Create<ClickController, ClickView>(Request()); }

  // Keeps the controller and its count while the context lives; a newly opened scene gets a new
  // context and counts from zero.
  Shared<ClickController> Clicks;
};

struct Card : Object {
  std::string Word = "cat";
};

struct BaseView : View<Card> {
  // No object in the scene is called "spot", so the field stays empty until a variable maps that
  // word to a path.
  static void Describe(Description<BaseView>& d) { d.Bases<View>().Mark(InjectReference(&BaseView::Spot, "spot")); }
  Ref<SceneObject> Spot;
};

// Covers different targets: the root, a method, a facade and a life cycle relay. Title has no
// button and Nowhere does not exist, so NoButton and NoObject must stay empty. With the reference
// from BaseView there are 1 + 6 = 7 links, the number that Passes logs.
struct CardView : BaseView {
  static void Describe(Description<CardView>& d) {
    d.Bases<BaseView>()
        .Mark(InjectReference(&CardView::Root, "/"))
        .Mark(InjectReference(&CardView::SetTitle, "Title"))
        .Mark(InjectReference(&CardView::Place, "Panel/Ok"))
        .Mark(InjectReference(&CardView::NoButton, "Title"))
        .Mark(InjectReference(&CardView::NoObject, "Nowhere"))
        .Mark(InjectReference(&CardView::Life, "Panel"));
  }
  // The model must be set before this call, or there is no word to log.
  void OnReady() override { Log::Info("view has {0}", Model()->Word); }
  // A reference may also lead to a method, which is then called with the label that was found.
  void SetTitle(Ref<Label> title) { Title = title; }

  Ref<Transform> Root;
  Ref<Label> Title;
  Shared<ITransform> Place;
  Shared<IButton> NoButton, NoObject;
  Ref<IEngineLifeCycleComponent> Life;
};

struct CardController : Controller<Card, CardView> {
  void OnReady() override { Log::Info("controller has {0}", Model()->Word); }
};

// Shows what becomes of the controller when there is no view.
struct NoViews : Object, virtual IViewStrategy {
  Shared<Object> Create(const TypeInfo&, const Shared<IMvcRequest>&) override { return nullptr; }
};

// Logs on both sides of the injection, so a test can tell whether it ran and how often.
struct Passes : Object, virtual IEngineViewInjectorMiddleware {
  void OnPreViewInjection(const IEngineMvcRequest&, Object&, const Links& links) override {
    Log::Info("before {0}", links.size());
  }
  void OnPostViewInjection(const IEngineMvcRequest&, Object&, const Links&) override { Log::Info("after"); }
};

class LegacyMvcTest : public Host::Testing::HostTest {
 protected:
  void OpenWith(std::string_view context) {
    // The scene names its components by type, so both contexts must be registered before it is
    // opened.
    TypeRegistry::Add<ClickContext, FrameworkContext>();
    // CONTEXT is a placeholder: for "ClickContext" the type becomes
    // Ombrel.BrambletMVC.ClickContext.
    OpenScene(Replace(R"({"objects": [{"name": "Root",
      "components": [{"type": "Host.CanvasRaycaster"}, {"type": "Ombrel.BrambletMVC.CONTEXT"}],
      "children": [
        {"name": "Title", "components": [{"type": "Host.Label"}]},
        {"name": "Panel", "components": [{"type": "Host.RectTransform"}],
         "children": [{"name": "Ok", "components": [{"type": "Host.Image"}, {"type": "Host.Button"}]}]}]}]})",
                      "CONTEXT", context));
  }
  FrameworkContext& OpenCards() {
    OpenWith("FrameworkContext");
    auto& context = *Context::GetContext<FrameworkContext>();
    context.Container().Bind<CardController>();
    context.Container().Bind<CardView>();
    // The same class bound once more under a category, so that a request can choose between the
    // two bindings.
    context.Container().Bind<CardView>("Tile");
    return context;
  }
  // Puts a new card into the very request it is given, in place of any model set before.
  Shared<CardView> CreateCard(Shared<IMvcRequest> request) {
    auto mvc = Context::GetContext<FrameworkContext>()->Mvc();
    return mvc->Create<CardController, Card, CardView>(request->WithModel(Make<Card>()))->View();
  }
};

TEST_F(LegacyMvcTest, AControllerCountsClicksUntilItsSceneIsGone) {
  // Added once, ahead of the first scene, and expected to hear the contexts of both visits.
  Context::Initialized().Add([](Ref<Context>) { Log::Info("initialized"); });
  Host::Testing::Finger finger(*this);

  for (int visit = 0; visit < 2; ++visit) {
    OpenWith("ClickContext");
    StepFor(0.4s);  // no second tap on what the last visit's button has uncovered
    EXPECT_THAT(TakeLog(), ElementsAre("initialized", "view ready", "controller ready"));

    finger.Tap(Find("Root/Panel/Ok"));
    EXPECT_EQ(Find<Label>("Root/Title")->Text(), "Clicks: 1");
    finger.Tap(Find("Root/Panel/Ok"));
    EXPECT_EQ(Find<Label>("Root/Title")->Text(), "Clicks: 2");

    OpenScene(R"({"objects": []})");
    EXPECT_FALSE(Context::GetContext<ClickContext>().IsSet());
  }
}

TEST_F(LegacyMvcTest, AViewGetsItsModelAndWhatItsPathsLeadTo) {
  auto view = CreateCard(OpenCards().Request());

  // The view becomes ready before its controller, and both already have the model.
  EXPECT_THAT(TakeLog(), ElementsAre("view has cat", "controller has cat"));
  EXPECT_EQ(view->Root, Find("Root"));
  EXPECT_EQ(view->Title, Find<Label>("Title"));
  EXPECT_EQ(view->Place->GetHierarchy(), "Root/Panel/Ok");
  EXPECT_FALSE(view->NoButton);
  EXPECT_FALSE(view->NoObject);
}

TEST_F(LegacyMvcTest, VariablesRedirectPathsByViewClassAndCategory) {
  auto& context = OpenCards();
  auto injector = context.Container().Resolve<IEngineViewInjector>();

  // Set for the base class, this also reaches CardView, but not a view made under the category
  // "Tile".
  injector->SetVariable<BaseView>("spot", "Title");
  EXPECT_EQ(CreateCard(context.Request())->Spot, Find("Title"));
  EXPECT_FALSE(CreateCard(context.Request()->WithViewCategory("Tile"))->Spot);

  // The variable of the class itself wins over that of its base, so the plain card now gets Panel.
  // Under "Tile" only the one for BaseView exists and leads to Ok. Neither call alters the first
  // variable, as the last check shows.
  injector->SetVariable<CardView>("spot", "Panel");
  injector->SetVariable<BaseView>("spot", "Panel/Ok", "Tile");
  EXPECT_EQ(CreateCard(context.Request())->Spot, Find("Panel"));
  EXPECT_EQ(CreateCard(context.Request()->WithViewCategory("Tile"))->Spot, Find("Ok"));
  EXPECT_EQ(injector->GetVariable<BaseView>("spot"), "Title");
}

TEST_F(LegacyMvcTest, ThePlainBootstrapPicksByCategoryAndFillsNoReferences) {
  OpenCards();
  // A container apart from the scene's, with the bootstrap that does no injection. The request
  // below is an engine request with a root, and still Root stays empty.
  auto container = Make<IContainer>();
  container->Bootstrap<BrambletMVC::QuorrelIoc::Core::BrambletMvcQuorrelIocBootstrap>();
  container->Bind<CardController>("Tile");
  // A category can be a number as well as a text.
  container->Bind<CardView>(7);

  auto request = Make<IEngineMvcRequest>()->WithRootSceneObject(Find("Root"));
  request->WithControllerCategory("Tile")->WithViewCategory(7)->WithModel(Make<Card>());
  auto card = container->Resolve<IMvcFactory>()->Create<CardController, Card, CardView>(request);
  EXPECT_FALSE(card->View()->Root);
  container->Dispose();
}

TEST_F(LegacyMvcTest, MiddlewareRunsOnceForAnEngineRequestEvenWithoutARoot) {
  auto& context = OpenCards();
  auto passes = Make<Passes>();
  // Registered twice, but the log below has its lines only once.
  for (int i = 0; i < 2; ++i) context.Container().Resolve<IEngineViewInjector>()->RegisterMiddleware(passes);

  // Without a root the passes still run and see all seven links, though Root cannot be found.
  EXPECT_FALSE(CreateCard(Make<IEngineMvcRequest>())->Root);
  EXPECT_THAT(TakeLog(), ElementsAre("before 7", "after", "view has cat", "controller has cat"));
  // This factory makes plain requests, for which the view strategy skips the injection and so the
  // middleware.
  CreateCard(context.Container().Resolve<IMvcRequestFactory>()->Create());
  EXPECT_THAT(TakeLog(), ElementsAre("view has cat", "controller has cat"));
}

TEST_F(LegacyMvcTest, ARequestMayBringAStrategyThatGivesNoView) {
  // The strategy in the request is used instead of the container's. The controller is made all the
  // same and has its model.
  EXPECT_FALSE(CreateCard(OpenCards().Request()->WithStrategy(Make<NoViews>())));
  EXPECT_THAT(TakeLog(), ElementsAre("controller has cat"));
}

TEST_F(LegacyMvcTest, EachLifeCycleReferenceGetsARelayOfItsOwn) {
  auto& context = OpenCards();
  auto life = CreateCard(context.Request())->Life;
  EXPECT_NE(CreateCard(context.Request())->Life, life);

  std::string heard;
  auto note = [&](auto& event, std::string name) { event.Add([&heard, name](auto, auto) { heard += name + " "; }); };
  // The first enabling is over by now and goes unheard, while the start only comes with the next
  // step. So the text begins with "start", not "on".
  note(life->Started, "start");
  note(life->Updated, "update");
  note(life->LateUpdated, "late");
  note(life->Enabled, "on");
  note(life->Disabled, "off");
  note(life->Destroyed, "gone");
  Step();
  int fixedSteps = 0;
  // Counted apart from the text, as one step can contain several fixed steps.
  life->FixedUpdated.Add([&](auto, auto) { ++fixedSteps; });
  Find("Panel")->SetActive(false);
  Step(5);
  EXPECT_EQ(fixedSteps, 0);
  Find("Panel")->SetActive(true);
  // A step of 0.1 seconds is long enough for more than one fixed step.
  Step(1, 0.1s);
  EXPECT_GT(fixedSteps, 1);
  // Destroying an active object disables it first, hence "off" before "gone". Afterwards the relay
  // has let go of its handlers.
  Find("Panel")->DestroyNow();

  EXPECT_EQ(heard, "start update late off on update late off gone ");
  EXPECT_TRUE(life->Updated.IsEmpty());
}

}  // namespace
}  // namespace Ombrel::BrambletMVC
