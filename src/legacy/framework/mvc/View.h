#pragma once
#include "legacy/framework/mvc/IView.h"

namespace Ombrel::BrambletMVC::Core {

template <class TModel = void>
class View;

// Base of a view: a plain object that reaches the scene through its references (InjectReference.h).
template <>
class View<void> : public Host::Object, public virtual Interfaces::IView<> {
 public:
  void OnReady() override {}
};

// The same with a model.
template <class TModel>
class View : public View<>, public virtual Interfaces::IView<TModel> {
 public:
  Host::Shared<TModel> Model() const override { return _model; }
  void SetModel(Host::Shared<TModel> value) override { _model = std::move(value); }

 private:
  Host::Shared<TModel> _model;
};

}  // namespace Ombrel::BrambletMVC::Core
