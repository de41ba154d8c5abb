#include "preview/Preview.h"

#include <cmath>

#include "host/animators/Animator.h"
#include "host/assets/Resources.h"
#include "host/drawing/Stage.h"
#include "host/scene/Scenes.h"
#include "host/text/Lettering.h"
#include "host/timelines/TimelinePlayer.h"
#include "host/ui/Canvas.h"
#include "host/ui/Graphic.h"
#include "host/window/Screen.h"

namespace Ombrel {

using namespace Host;

const char* const Preview::Steps = R"(  add KEY                  one more template
  run SECONDS
  picture NAME             saves NAME.png; several are laid on a sheet too
  trigger OBJECT NAME      of the first animator in or below the object
  set OBJECT NAME NUMBER   a bool, int or float of that animator
  state OBJECT NAME        it jumps there
  play OBJECT              its timeline, from the start
  text OBJECT TEXT         of all labels in and below it
  move OBJECT X Y Z        also: turn
  scale OBJECT FACTOR
  on OBJECT                also: off
  size WIDTH HEIGHT        of the screen
  tree                     prints the objects
OBJECT is a name, with or without a path from it ("Voxling/Hop"); "." is the template that was added last.)";

constexpr int FramesASecond = 60;
constexpr auto PlainCamera = R"({"name": "PreviewCamera", "position": [0, 0, -20], "components": [
  {"type": "Host.Camera", "lens": {"orthographic": true, "halfHeight": 4}, "background": "#CFE6F5"}]})";
constexpr auto PlainCanvas = R"({"name": "PreviewCanvas", "components": [{"type": "Host.Canvas"}]})";

static Ref<SceneObject> Spawn(const Template& source, Ref<SceneObject> parent = nullptr) {
  auto copy = source.Copy(parent);
  copy->SetName(source.Root().Name());
  return copy;
}

static Ref<SceneObject> Spawn(std::string_view json) {
  return Spawn(*Template::Read(ParseJson(json), JsonReader(AuthoredRules(), "the preview"), ""));
}

template <class T>
static Ref<T> Within(SceneObject& object, std::string_view what) {
  if (auto found = object.GetBelow<T>(Inactive::Included)) return found;
  throw KeyNotFoundException(Format("{0} has no {1}", object.Path(), what));
}

void Preview::Add(const std::string& key) {
  if (auto scene = The<Resources>().Load<SceneTemplate>(key)) return The<Scenes>().Open(*scene);
  auto source = The<Resources>().Load<Template>(key);
  if (!source) throw KeyNotFoundException(Format("There is no scene or template \"{0}\"", key));
  bool lacksCanvas =
      source->Root().GetBelow<Graphic>(Inactive::Included) && !source->Root().GetBelow<Canvas>(Inactive::Included);
  _last = Spawn(*source, lacksCanvas ? Spawn(PlainCanvas) : nullptr);
  _last->SetActive(true);
}

void Preview::Do(const std::vector<std::string>& words) {
  for (_words = {words.begin(), words.end()}; !_words.empty();) DoOne(NextWord());
}

void Preview::DoOne(const std::string& verb) {
  if (verb == "add") {
    Add(NextWord());
  } else if (verb == "run") {
    for (auto frames = std::lround(NextNumber() * FramesASecond); frames > 0; --frames) _step();
  } else if (verb == "picture") {
    Save(NextWord());
  } else if (verb == "size") {
    The<Screen>().SetSize(Vector2{NextNumber(), NextNumber()});
  } else if (verb == "tree") {
    PrintTree();
  } else {
    DoWithObject(verb);
  }
}

void Preview::DoWithObject(const std::string& verb) {
  if (verb == "trigger" || verb == "set" || verb == "state") {
    Animate(verb, *NextObject());
  } else if (verb == "play") {
    auto player = Within<TimelinePlayer>(*NextObject(), "timeline");
    player->Stop();
    player->Play();
  } else if (verb == "text") {
    auto object = NextObject();
    for (auto text = NextWord(); auto& label : object->GetAllBelow<Lettering>(Inactive::Included)) label->SetText(text);
  } else if (verb == "move") {
    NextObject()->SetLocalPosition(NextVector());
  } else if (verb == "turn") {
    NextObject()->SetLocalAngles(NextVector());
  } else if (verb == "scale") {
    NextObject()->SetLocalScale(Vector3(NextNumber()));
  } else if (verb == "on" || verb == "off") {
    NextObject()->SetActive(verb == "on");
  } else {
    throw ArgumentException(Format("There is no step \"{0}\". These are:\n{1}", verb, Steps));
  }
}

void Preview::Animate(const std::string& verb, SceneObject& object) {
  auto animator = Within<Animator>(object, "animator");
  auto name = NextWord();
  if (verb == "trigger") animator->SetTrigger(name);
  if (verb == "set") animator->SetFloat(name, NextNumber());
  if (verb == "state") animator->Play(name);
}

// Not before it is needed: a later template may bring its own.
void Preview::EnsureCamera() {
  if (!The<Scenes>().Find<Camera>()) Spawn(PlainCamera);
}

void Preview::Save(const std::string& name) {
  EnsureCamera();
  _step();
  The<Stage>().Snapshot().SavePng(Pictures.emplace_back(_pictureFolder / (name + ".png")));
}

void Preview::PrintTree() const {
  for (auto& top : The<Scenes>().Current().Root().Children())
    for (auto& object : top->Tree())
      fmt::print("{0}{1}\n", object->Path(), object->IsActiveInHierarchy() ? "" : " (off)");
}

std::string Preview::NextWord() {
  if (_words.empty()) throw ArgumentException(Format("The last step lacks something. These are:\n{0}", Steps));
  auto word = _words.front();
  _words.pop_front();
  return word;
}

float Preview::NextNumber() {
  auto word = NextWord();
  if (auto number = ParseNumber<float>(word)) return *number;
  throw ArgumentException(Format("\"{0}\" is no number", word));
}

Ref<SceneObject> Preview::NextObject() {
  auto path = NextWord(), name = path.substr(0, path.find('/'));
  auto object = name == "." ? _last : The<Scenes>().Find(name, Inactive::Included);
  if (object) object = object->Find(path.substr(name.size()));
  if (!object) throw KeyNotFoundException(Format("There is no object \"{0}\"; the step \"tree\" lists them", path));
  return object;
}

}  // namespace Ombrel
