#pragma once
#include "legacy/framework/mvc/Controller.h"
#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/framework/mvc/View.h"
#include "legacy/game-kit/touch/PointerRelay.h"
#include "legacy/game-kit/touch/StateLooks.h"

namespace Ombrel::Keldra::Reading::Ui {

// Base of the clickable's and the draggable's view: it puts a relay on its object, and shows the object's looks.
template <class TModel, class TRelay>
class TouchView : public BrambletMVC::Core::View<TModel> {
 public:
  static void Describe(Host::Description<TouchView>& d) {
    d.template Bases<BrambletMVC::Core::View<TModel>>().Mark(InjectReference(&TouchView::_transform));
  }

  void OnReady() override {
    _relay = _transform->template GetOrAdd<TRelay>();
    _looks = StateLooks(_transform, this->Model()->Data);
    SetIsEnabled(true);
  }
  void Dispose() override {
    if (_relay) _relay->Destroy();
  }

  const Host::Ref<Host::SceneObject>& Transform() const { return _transform; }
  const Host::Ref<TRelay>& Relay() const { return _relay; }

  bool IsEnabled() const { return _looks.IsEnabled(); }
  void SetIsEnabled(bool value) {
    if (_relay) _relay->SetEnabled(value);
    _looks.SetEnabled(value);
  }

 protected:
  void SetPressed(bool value) { _looks.SetPressed(value); }

 private:
  Host::Ref<Host::SceneObject> _transform;
  Host::Ref<TRelay> _relay;
  StateLooks _looks;
};

// Base of their controllers. One lives until it is disposed or its object goes, whether or not anybody holds it.
template <class TModel, class TView>
class TouchController : public BrambletMVC::Core::Controller<TModel, TView> {
 public:
  void OnReady() override { this->View()->Relay()->Keep(this); }
  void Dispose() override {
    SetIsEnabled(false);
    this->View()->Dispose();
  }

  Host::Ref<Host::SceneObject> Transform() const { return this->View()->Transform(); }
  bool IsEnabled() const { return this->View()->IsEnabled(); }
  void SetIsEnabled(bool value) { this->View()->SetIsEnabled(value); }
};

}  // namespace Ombrel::Keldra::Reading::Ui
