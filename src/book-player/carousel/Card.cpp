#include "book-player/carousel/Card.h"

#include "host/assets/AssetReference.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

namespace {

constexpr Duration TimeToDraw = 0.15s;  // a card's pictures, in the background
constexpr int MaxCardViewsBeforeUnloadingUnusedAssets = 8;

// How many cards were taken down since unused assets were unloaded last, in all books of the run.
struct CardViews final : Facility {
  int Count = 0;
};

}  // namespace

// The copy keeps alive what it shows, so the loaded template can be let go.
Task<> Card::Load(Shared<Container> container, Ref<SceneObject> parent, CancelToken token) {
  if (_content) co_return;
  auto source = co_await AssetReference<Template>(_data->AddressableKey()).Load(token);
  co_await Delay(TimeToDraw, token);
  if (!parent) throw OperationCancelledException();
  _content = source->Copy(parent, {.Services = container});
  _content->SetSiblingIndex(0);  // beneath the cover, however long it takes to initialize

  Error error = co_await WaitFor(Initialize(), token).Outcome();
  if (!error) co_return;
  DestroyContent();
  error.Throw();
}

Task<> Card::Dismiss() {
  if (_data->ShouldPersist) co_return Pause();
  Dispose();
  DestroyContent();
  co_await CheckToUnloadedOldPages();
}

void Card::DestroyContent() {
  if (_content) _content->Destroy();
  _content = nullptr;
  OnComplete = nullptr;
}

Task<> Card::CheckToUnloadedOldPages() {
  if (++The<CardViews>().Count < MaxCardViewsBeforeUnloadingUnusedAssets) co_return;
  co_await The<Assets>().UnloadUnused();
  The<CardViews>().Count = 0;
}

}  // namespace Ombrel::TemplatesBookPlayer
