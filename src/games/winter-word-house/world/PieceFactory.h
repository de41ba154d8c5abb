/*
 * Loads content items by name and hands them to a callback, either as they are or as a copy placed
 * in the scene. The promise returned lets callers chain what needs the finished item.
 */
#pragma once
#include "games/common/GuardedSequence.h"
#include "games/winter-word-house/Pieces.h"
#include "host/scene/Template.h"
#include "legacy/game-kit/ControllerFactory.h"
#include "legacy/sdk/content/ContentLoadingService.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// Loads the items of the game's content set, and puts controllers on them.
class PieceFactory final : public ControllerFactory {
 public:
  static void Describe(Host::Description<PieceFactory>& d) {
    d.Bases<ControllerFactory>().Mark(Injects<&PieceFactory::_contentLoadingService>());
  }

  using ControllerFactory::Build;
  // To be set before the first Load or Spawn, since each load asks for its item in the set held at
  // that moment.
  void UseContentSet(Host::Shared<Sdk::IContentSetPayload> contentSet) { _contentSetPayload = std::move(contentSet); }

  // Also fails if `use` throws.
  template <class T>
  IPromise<> Load(const std::string& item, Host::Callback<const Host::Shared<T>&> use) {
    // Loading starts here, not when the sequence runs. The first step only waits for it, so that
    // the second reads a value that is there.
    auto load = _contentLoadingService->LoadContentItem<T>(_contentSetPayload, item);
    return Games::Common::GuardedSequence(
        {[load]() -> IPromise<> { return load; }, {this, [=] { use(load->Value()); }}});
  }

  // The copy stands at its parent's origin.
  IPromise<> Spawn(const std::string& item, Host::Ref<Host::SceneObject> parent,
                   Host::Callback<Host::Ref<Host::SceneObject>> use) {
    return Load<Host::Template>(item, [=](auto& source) {
      auto copy = source->Copy(parent);
      // Done before the callback, which may therefore place the copy elsewhere, as the score
      // tree's does.
      copy->SetLocalPosition(Host::Vector3(0));
      copy->SetLocalRotation(Host::NoRotation);
      use(copy);
    });
  }

 private:
  Host::Injected<Sdk::IContentLoadingService> _contentLoadingService;
  Host::Shared<Sdk::IContentSetPayload> _contentSetPayload;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
