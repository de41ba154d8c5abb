#pragma once
#include "host/core/Object.h"

namespace Ombrel::BrambletMVC::Interfaces {

template <class TModel = void>
class IView;

// What a controller shows its state through.
template <>
class IView<void> {
 public:
  virtual ~IView() = default;

  virtual void OnReady() = 0;  // it is set up; called before its controller's
};

// A view with a model.
template <class TModel>
class IView : public virtual IView<> {
 public:
  virtual Host::Shared<TModel> Model() const = 0;
  virtual void SetModel(Host::Shared<TModel> value) = 0;
};

}  // namespace Ombrel::BrambletMVC::Interfaces
