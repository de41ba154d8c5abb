#pragma once
#include "host/core/Object.h"

namespace Ombrel::BrambletMVC::Interfaces {

template <class... T>
class IController;

// The behaviour behind a view.
template <>
class IController<> {
 public:
  virtual ~IController() = default;

  virtual void OnReady() = 0;  // it has its view and its model
};

// A controller with a view.
template <class TView>
class IController<TView> : public virtual IController<> {
 public:
  virtual Host::Shared<TView> View() const = 0;
  virtual void SetView(Host::Shared<TView> value) = 0;
};

// A controller with a model and a view.
template <class TModel, class TView>
class IController<TModel, TView> : public virtual IController<> {
 public:
  virtual Host::Shared<TView> View() const = 0;
  virtual void SetView(Host::Shared<TView> value) = 0;
  virtual Host::Shared<TModel> Model() const = 0;
  virtual void SetModel(Host::Shared<TModel> value) = 0;
};

}  // namespace Ombrel::BrambletMVC::Interfaces
