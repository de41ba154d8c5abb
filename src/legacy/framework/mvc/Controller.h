#pragma once
#include "legacy/framework/mvc/IController.h"

namespace Ombrel::BrambletMVC::Core {

template <class... T>
class Controller;

// Base of a controller. It owns its view; whoever had it made owns the controller.
template <class TView>
class Controller<TView> : public Host::Object, public virtual Interfaces::IController<TView> {
 public:
  Host::Shared<TView> View() const override { return _view; }
  void SetView(Host::Shared<TView> value) override { _view = std::move(value); }
  void OnReady() override {}

 private:
  Host::Shared<TView> _view;
};

// The same with a model.
template <class TModel, class TView>
class Controller<TModel, TView> : public Controller<TView>, public virtual Interfaces::IController<TModel, TView> {
 public:
  Host::Shared<TView> View() const override { return Controller<TView>::View(); }
  void SetView(Host::Shared<TView> value) override { Controller<TView>::SetView(std::move(value)); }
  Host::Shared<TModel> Model() const override { return _model; }
  void SetModel(Host::Shared<TModel> value) override { _model = std::move(value); }

 private:
  Host::Shared<TModel> _model;
};

}  // namespace Ombrel::BrambletMVC::Core
