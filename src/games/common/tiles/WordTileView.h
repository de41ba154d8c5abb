#pragma once
#include "host/animators/Animator.h"
#include "legacy/framework/ioc/Contracts.h"
#include "legacy/framework/mvc/Controller.h"
#include "legacy/framework/mvc/View.h"

namespace Ombrel::Games::Common {

// The names of a word tile's animator parameters, and the path of its text.
struct WordTileViewData {
  static void Describe(Host::Description<WordTileViewData>& d);

  std::string ResetTrigger, TextSceneObjectPath, IsLookingFlag, BlinkTrigger, BlendInt, RunRightFlag, RunLeftFlag,
      CelebrateFlag, WordTrigger, PhonemesTrigger, DisappointedTrigger, DragFlag, RunTrigger, StairsTrigger,
      PositionInt, StartPositionFloat, EnterTrigger, ToCuckooTrigger;
};

struct WordTileModel final : Host::Object {
  explicit WordTileModel(WordTileViewData viewData) : ViewData(std::move(viewData)) {}

  const WordTileViewData ViewData;
};

// A word tile that is only shown: an animator and a text.
class WordTileView : public BrambletMVC::Core::View<WordTileModel> {
 public:
  static void Describe(Host::Description<WordTileView>& d);

  Host::Ref<Host::SceneObject> TextSceneObject;

  void OnReady() override;
  void SetTrigger(const std::string& trigger) { _animator->SetTrigger(trigger); }
  void Reset() { SetTrigger(Model()->ViewData.ResetTrigger); }

 private:
  Host::Ref<Host::Animator> _animator;
  Host::Ref<Host::SceneObject> _transform;
};

// Its controller, in a game whose world is a TWorld.
template <class TWorld>
class WordTileController final : public BrambletMVC::Core::Controller<WordTileModel, WordTileView> {
 public:
  Host::Ref<Host::SceneObject> MyTransform;
  Host::Ref<TWorld> WorldController;

  void SetTrigger(const std::string& trigger) { View()->SetTrigger(trigger); }
  void Reset() { View()->Reset(); }
};

using IWordTileModel = WordTileModel;
using IWordTileView = WordTileView;

}  // namespace Ombrel::Games::Common
