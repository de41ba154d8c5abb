#include "tests/child/Leftovers.h"

#include <fmt/ranges.h>

#include "app/states/StateConfiguration.h"
#include "host/assets/Assets.h"
#include "host/assets/LoadedAssets.h"
#include "host/frame/Application.h"
#include "host/pointers/Pointers.h"
#include "host/scene/Scenes.h"
#include "host/sound/AudioClip.h"
#include "host/sound/AudioSource.h"
#include "host/tasks/Routines.h"
#include "host/tweens/TweenLoop.h"

namespace Journeys {

using namespace Host;

constexpr Duration TimeToClearUp = 5s;

using Stock = std::multiset<std::string>;

// The audio service keeps the sources that it has once needed, so those count only while they sound.
static void AddSurvivors(Stock& stock) {
  for (auto& object : The<Scenes>().Survivors().Root().Tree()) {
    auto source = object->Get<AudioSource>();
    if (!source)
      stock.insert("the object " + object->Path());
    else if ((source->IsPlaying() && source->Loops()) || source->IsPaused())
      stock.insert("the sound " + (source->Clip() ? source->Clip()->Name() : object->Path()));
  }
}

static Ref<const SceneObject> ObjectOf(Ref<const Object> target) {
  auto component = target.As<const Component>();
  return component ? Ref<const SceneObject>(component->Owner()) : target.As<const SceneObject>();
}

// Those that move the hub are its own.
static void AddTweens(Stock& stock) {
  for (auto& tween : The<TweenLoop>().Running()) {
    auto object = ObjectOf(tween->Target);
    if (!object || !object->IsWithin(The<Scenes>().Current().Root()))
      stock.insert("a tween of " + (object ? object->Path() : "no object"));
  }
}

// A state's configuration stays for the whole run, with the data that it was given.
static void AddDownloadedAssets(Stock& stock) {
  auto downloads = The<Application>().CacheFolder.string();
  for (auto& [file, asset] : The<LoadedAssets>().InMemory())
    if (file.native().starts_with(downloads) && !asset.As<Ombrel::ApplicationFramework::StateConfiguration>())
      stock.insert("the asset " + file.filename().string());
  for (auto& catalogue : The<Assets>().Catalogues()) stock.insert("the catalogue " + catalogue->Id());
}

Stock Leftovers::TakeStock() {
  Stock stock;
  AddSurvivors(stock);
  AddTweens(stock);
  for (auto& routine : The<Routines>().Running())
    stock.insert(Format("a routine with the tag \"{0}\"", routine->Tag()));
  AddDownloadedAssets(stock);
  if (!The<Pointers>().IsMultiTouchEnabled) stock.insert("multi-touch switched off");
  return stock;
}

std::vector<std::string> Leftovers::Now() const {
  std::vector<std::string> left;
  auto stock = TakeStock();
  std::set_difference(stock.begin(), stock.end(), _before.begin(), _before.end(), std::back_inserter(left));
  return left;
}

void Leftovers::ThrowUnlessGoneSoon(Playground& playground) const {
  for (auto end = playground.Time() + TimeToClearUp; !Now().empty(); playground.Pass(0.5s))
    if (playground.Time() > end)
      throw InvalidOperationException(Format("This was left behind:\n  {0}", fmt::join(Now(), "\n  ")));
}

}  // namespace Journeys
