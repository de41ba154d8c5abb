#include "host/screen-reader/ScreenReader.h"

#include <algorithm>

#include "host/device/Device.h"
#include "host/pointers/Keyboard.h"
#include "host/pointers/Pointers.h"
#include "host/scene/Scenes.h"
#include "host/screen-reader/Spoken.h"
#include "host/storage/Preferences.h"
#include "host/text/Lettering.h"
#include "host/text/RichText.h"
#include "host/text/Utf8.h"
#include "host/ui/Button.h"

namespace Host {

static std::string WrittenOn(const SceneObject& object) {
  std::u32string text;
  for (auto& label : object.GetAllBelow<Lettering>()) {
    for (auto& character : label->ReadsTags() ? RichText::Parse(label->Text()) : RichText::WithoutTags(label->Text()))
      if (character.Code != RichText::PictureCode) text += character.Code;
    if (!label->Text().empty()) text += ' ';
  }
  return Utf8::Encode(text);
}

static std::string TextOf(const SceneObject& object) {
  auto button = object.Get<SpokenButton>();
  if (!button) return WrittenOn(object);
  return button->ReadsOwnLabel ? button->SpokenText + " " + WrittenOn(object) : button->SpokenText;
}

static int PriorityOf(const Ref<SpokenButton>& button) {
  auto group = button->Owner().GetAbove<SpokenGroup>();
  return group ? group->Priority : 0;
}

ScreenReader::ScreenReader() { The<Frames>().On(Phase::Update).Add({this, &ScreenReader::OnFrame}); }

bool ScreenReader::IsEnabled() const {
  auto& preferences = The<Preferences>();
  return preferences.Has(EnabledKey) ? preferences.Int(EnabledKey) == 1 : The<Device>().HasScreenReader;
}

void ScreenReader::SetEnabled(bool isEnabled, bool announces) {
  The<Preferences>().SetInt(EnabledKey, isEnabled);
  if (announces) Voice(isEnabled ? "Screen reader on" : "Screen reader off");
}

void ScreenReader::Say(const std::string& text) {
  if (!_isPaused && !IsBlank(text) && IsEnabled()) Voice(std::string(Trim(text)));
}

void ScreenReader::OnFrame() {
  auto& keyboard = The<Keyboard>();
  bool isTouched = The<Pointers>().WentDown();
  bool walks = keyboard.WentDown("Tab") && !keyboard.Focus, presses = keyboard.WentDown("Return") && !keyboard.Focus;
  if (!(isTouched || walks || presses) || _isPaused || !IsEnabled()) return;

  if (isTouched) Read(Touched());
  if (walks) Read(NextSpokenButton());
  if (presses && _current && _current->Get<SpokenButton>() && _current->Get<Button>()) _current->Get<Button>()->Click();
}

void ScreenReader::Read(Ref<SceneObject> object) {
  _current = object;
  if (object) Say(TextOf(*object));
}

// A backdrop is not read with all that stands on it.
Ref<SceneObject> ScreenReader::Touched() const {
  auto hits = The<Pointers>().HitsAt(The<Pointers>().Position());
  if (hits.empty()) return nullptr;
  auto hit = hits.front().Target;
  if (auto control = hit->GetAbove<Control>()) return control->Owner();
  return hit->Get<Lettering>() ? hit : nullptr;
}

Ref<SceneObject> ScreenReader::NextSpokenButton() const {
  auto buttons = The<Scenes>().FindAll<SpokenButton>();
  if (buttons.empty()) return nullptr;
  std::ranges::stable_sort(buttons, std::greater(), PriorityOf);
  auto next = std::ranges::find_if(buttons, [&](auto& button) { return _current == &button->Owner(); });
  if (next == buttons.end() || ++next == buttons.end()) next = buttons.begin();
  return (*next)->Owner();
}

}  // namespace Host
