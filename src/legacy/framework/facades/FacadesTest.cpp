/*
 * Drives the facades against a small form of real host controls. Changes are made on one side,
 * through a facade or on the host object, and checked on the other. The tests cover how providers
 * are found and wrap objects, how facades follow the scene tree, how events reach handlers, and
 * how text settings translate to and from a Label. The fixture builds the form and the settings
 * service anew for each test.
 */
#include "host/testing/HostTest.h"
#include "legacy/framework/facades/FacadeService.h"
#include "legacy/framework/facades/SceneObjectFacade.h"
#include "legacy/framework/facades/TextFacade.h"
#include "legacy/framework/facades/TextSettingService.h"
#include "legacy/framework/facades/TextSettings.h"
#include "legacy/framework/facades/TransformFacade.h"
#include "legacy/framework/facades/WidgetFacades.h"

using namespace Host;
using namespace Ombrel::FacadeService::Engine::V1::Core;
using namespace Ombrel::FacadeService::Engine::V1::Core::UI;
using namespace Ombrel::FacadeService::Engine::V1::Core::UI::Text;
using Ombrel::FacadeService::V1::Interfaces::IFacade;
using Ombrel::FacadeService::V1::Interfaces::IFacadeService;
using testing::ElementsAre;

namespace {

class LegacyFacadeTest : public Host::Testing::HostTest {
 protected:
  LegacyFacadeTest() {
    Spawn(R"({"name": "Form", "components": [{"type": "Host.CanvasRaycaster"}], "children": [
      {"name": "Ok", "components": [{"type": "Host.Button"}], "children": [{"name": "Title", "components": [{"type": "Host.Label"}]}]},
      {"name": "Switch", "components": [{"type": "Host.Toggle"}]},
      {"name": "Name", "components": [{"type": "Host.InputField"}]}]})");
    // The colour setting is left out on purpose of these bindings: a later test first checks that
    // an unbound setting is not found.
    Settings->BindSetting<ITextBoldSetting, TextBoldSetting, Label>();
    Settings->BindSetting<ITextItalicSetting, TextItalicSetting, Label>();
    Settings->BindSetting<ITextFontSizeSetting, TextFontSizeSetting, Label>();
  }
  Ref<Label> Title() { return Find<Label>("Title"); }
  template <class T>
  Shared<T> Setting() {
    return Settings->GetSettingFor<T>(Make<TextFacade>(Title()));
  }

  // Initialised before the constructor's body runs, which is why the body can already bind
  // settings.
  Shared<TextSettingService> Settings = Make<TextSettingService>();
};

TEST_F(LegacyFacadeTest, AProviderIsFoundByItsExactInterfaceAndWrapsLiveObjectsOfItsType) {
  auto service = Make<IFacadeService>();
  service->Register<ToggleFacadeProvider, IButton>();
  // Takes the place of the toggle provider above. Had that one stayed, wrapping the button below
  // would fail with a bad cast.
  service->Register<ButtonFacadeProvider, IButton>();
  // IFacade is a base of the registered interface, yet the lookup doesn't fall back to related
  // types.
  EXPECT_FALSE(service->GetFacadeProvider<IFacade>());

  auto provider = service->GetFacadeProvider<IButton>();
  auto button = Find<Button>("Ok");
  EXPECT_EQ(provider->Create(button)->Target(), button);
  // Two facades of one button are different objects, so compare their targets and not the facades.
  EXPECT_NE(provider->Create(button).Get(), provider->Create(button).Get());
  EXPECT_THROW(provider->Create(Title()), InvalidCastException);
  EXPECT_FALSE(provider->Create(nullptr));
  button->Destroy();
  // The reference still exists but counts as empty once its button is destroyed, with no Step()
  // needed.
  EXPECT_FALSE(provider->Create(button));
}

TEST_F(LegacyFacadeTest, ASceneObjectIsSearchedAndOutlivedByItsFacade) {
  auto form = Make<SceneObjectFacade>(Find("Form"));
  // The form's own object has just a raycaster, so the button turns up when the children are
  // searched as well.
  EXPECT_FALSE(form->GetComponent<Control>());
  EXPECT_EQ(form->GetComponentInChildren<Control>(), Find<Button>("Ok"));
  EXPECT_THAT(form->GetComponents<Control>(), ElementsAre());
  Find("Switch")->SetActive(false);
  // Of the three controls, the inactive switch is passed over, which leaves the button and the
  // input field.
  EXPECT_EQ(form->GetComponentsInChildren<Control>().size(), 2u);

  form->Destroy();
  Step();
  EXPECT_FALSE(form->Exists());
  // The facade itself still converts to true after its object has gone. Ask Exists() to learn
  // whether the object lives.
  EXPECT_TRUE(bool(*form));
}

TEST_F(LegacyFacadeTest, ATransformRemembersItsParentAndWrapsItsChildrenAnew) {
  auto title = Make<TransformFacade>(Find("Title"));
  auto toggle = Make<TransformFacade>(Find("Switch"));
  // The parent facade is remembered and handed out again, while the child facades at the end of
  // this test are new on each call.
  EXPECT_EQ(title->Parent().Get(), title->Parent().Get());
  EXPECT_EQ(title->GetHierarchy(), "Form/Ok/Title");

  toggle->AddAsChild(title);
  // A null child is ignored and leaves the tree as it is.
  toggle->AddAsChild(nullptr);
  EXPECT_EQ(title->Parent().Get(), toggle.Get());
  EXPECT_EQ(Find("Title")->Path(), "Form/Switch/Title");
  EXPECT_NE(toggle->Children().at(0).Get(), toggle->Children().at(0).Get());
}

TEST_F(LegacyFacadeTest, AFormerChildMayBecomeTheParent) {
  auto ok = Make<TransformFacade>(Find("Ok"));
  auto toggle = Make<TransformFacade>(Find("Switch"));
  ok->AddAsChild(toggle);
  // Moves the object behind the facades' backs, so the toggle facade may still remember ok as its
  // parent.
  Find("Switch")->SetParent(Find("Form"));

  toggle->AddAsChild(ok);
  // An ASSERT, because with ok still remembered the two facades would be each other's parent, and
  // a walk up through them would not end.
  ASSERT_NE(toggle->Parent().Get(), ok.Get());
  EXPECT_EQ(ok->GetHierarchy(), "Form/Switch/Ok");
}

TEST_F(LegacyFacadeTest, ARefusedParentChangesNothing) {
  auto title = Make<TransformFacade>(Find("Title"));
  auto noTransform = Make<TransformFacade>(Find("Switch"));
  // Gives the facade a Label as target, so that it has no transform to offer as a parent.
  noTransform->SetTarget(Title());

  EXPECT_THROW(title->SetParent(nullptr), NullReferenceException);
  EXPECT_THROW(title->SetParent(noTransform), InvalidCastException);
  EXPECT_EQ(title->GetHierarchy(), "Form/Ok/Title");
}

TEST_F(LegacyFacadeTest, ControlsAreHeardThroughFacadesThatNobodyHolds) {
  Lines heard;
  // The facade is gone at the end of this statement, but the handler has to stay on the button.
  Make<ButtonFacade>(Find<Button>("Ok"))->Clicked().Add([&](auto, auto) { heard.push_back("click"); });
  Make<ToggleFacade>(Find<Toggle>("Switch"))->ValueChanged().Add([&](auto, auto e) {
    heard.push_back(e.IsOn ? "on" : "off");
  });
  auto field = Make<InputFieldFacade>(Find<InputField>("Name"));
  field->ValueChanged().Add([&](auto, auto e) { heard.push_back(e.Value); });
  field->EditCompleted().Add([&](auto, auto) { heard.push_back("done"); });
  Step();

  Find<Button>("Ok")->Click();
  // A second facade changes the same toggle, and the handler added through the first one must
  // still hear it.
  Make<ToggleFacade>(Find<Toggle>("Switch"))->SetIsOn(true);
  Find<InputField>("Name")->Focus();
  field->SetValue("Ada");
  // Losing the focus ends the edit, which is why "done" comes after the new value.
  Find<InputField>("Name")->Unfocus();
  EXPECT_THAT(heard, ElementsAre("click", "on", "Ada", "done"));
}

TEST_F(LegacyFacadeTest, BoldAndItalicExcludeEachOther) {
  auto bold = Setting<ITextBoldSetting>();
  auto italic = Setting<ITextItalicSetting>();
  Title()->SetBold(true);
  Title()->SetItalic(true);
  // With both styles on, neither setting reports true: each stands for its style alone.
  EXPECT_FALSE(bold->Value() || italic->Value());

  bold->SetValue(true);
  EXPECT_TRUE(bold->Value());
  // Turning italic off makes the text plain, so it also removes the bold that was set before.
  italic->SetValue(false);
  EXPECT_FALSE(Title()->IsBold());
}

TEST_F(LegacyFacadeTest, SizesAreCutAndColoursRoundedToWholeNumbers) {
  Setting<ITextFontSizeSetting>()->SetValue(12.9f);
  EXPECT_EQ(Title()->FontSize(), 12);

  EXPECT_FALSE(Setting<ITextFontColorSetting>());
  Settings->BindSetting<ITextFontColorSetting, TextFontColorSetting, Label>();
  Title()->SetColor({0.5f, 2, -1, 0.2f});
  // Half of 255 is 127.5 and rounds to 128; 2 and -1 are held to 255 and 0; 0.2 gives 51.
  EXPECT_EQ(Setting<ITextFontColorSetting>()->Value(), (ByteColor{128, 255, 0, 51}));
  Setting<ITextFontColorSetting>()->SetValue({255, 0, 0, 255});
  EXPECT_EQ(Title()->Color(), (Color{1, 0, 0, 1}));
}

TEST_F(LegacyFacadeTest, ASettingNeedsALabelBehindItsText) {
  auto bold = Setting<ITextBoldSetting>();
  bold->Text()->SetTarget(Find<Button>("Ok"));

  // The setting looks at its text's current target on use, so a target changed later can still
  // make it throw.
  EXPECT_THROW(bold->Value(), InvalidCastException);
  EXPECT_FALSE(Settings->GetSettingFor<ITextBoldSetting>(bold->Text()));
  EXPECT_THROW(Settings->GetSettingFor<ITextBoldSetting>(nullptr), NullReferenceException);
}

}  // namespace
