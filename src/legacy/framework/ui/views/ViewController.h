/*
 * Ties a controller to the life of its view: OnViewSetup subscribes to the view's Destroyed event,
 * which leads to OnViewDestroy, while the end of the controller itself leads to Dispose.
 */
#pragma once
#include "legacy/framework/Cast.h"
#include "legacy/framework/ui/views/ViewFactory.h"

namespace Ombrel::UIServices::V1::Core {

template <class TView = void>
class ViewController;

// Base of what gives a view its behaviour.
template <>
class ViewController<> : public Host::Component, public virtual Interfaces::IViewController {
 public:
  static void Describe(Host::Description<ViewController>& d) { d.Mark(Injects<&ViewController::_viewFactory>()); }

  void OnViewSetup(Host::Ref<Interfaces::IView> view) override {
    view->Destroyed.Add({this, &ViewController::OnViewDestroyed});
  }
  void OnViewDestroy() override {}

 protected:
  void OnDestroyed() override { Dispose(); }

  Host::Injected<Interfaces::IViewFactory> _viewFactory;

 private:
  void OnViewDestroyed(Host::Ref<Host::Component>, Events::ViewDestroyedEventArgs) { OnViewDestroy(); }
};

// The same for a view of one class, which it keeps.
template <class TView>
class ViewController : public ViewController<> {
 public:
  // Until this has run `_view` is unset, so an override has to call it before it touches the view.
  // Without the base call inside, OnViewDestroy would not hear of the view's end.
  void OnViewSetup(Host::Ref<Interfaces::IView> view) override {
    ViewController<>::OnViewSetup(view);
    _view = Cast<TView>(view.Get());
  }

 protected:
  Host::Ref<TView> _view;
};

}  // namespace Ombrel::UIServices::V1::Core
