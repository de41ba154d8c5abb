/*
 * Gathers what a caller wants for one controller and its view before the pair is made. The public
 * methods fill one field of this same request and return it, so calls can be chained and the
 * result may be dropped. Fields left alone stay empty.
 */
#pragma once
#include "legacy/framework/ioc/Category.h"
#include "legacy/framework/ioc/Contracts.h"
#include "legacy/framework/mvc/IStrategies.h"

namespace Ombrel::BrambletMVC {
namespace Core {

// What is special about one controller and its view. Everything may be left out.
class MvcRequest : public Host::Object {
 public:
  Host::Shared<Host::Object> Model;
  Host::Shared<Interfaces::IViewStrategy> ViewStrategy;
  Host::Shared<Interfaces::IControllerStrategy> ControllerStrategy;
  Ioc::Category ControllerCategory, ViewCategory;

  template <class Holder>
  Host::Shared<MvcRequest> WithModel(const Holder& model) {
    // The cast allows a holder of an interface that does not derive from Host::Object itself; a
    // model that is no such object ends up null.
    return With(Model, Host::Shared(dynamic_cast<Host::Object*>(model.Get())));
  }
  Host::Shared<MvcRequest> WithStrategy(Host::Shared<Interfaces::IViewStrategy> strategy) {
    return With(ViewStrategy, strategy);
  }
  Host::Shared<MvcRequest> WithStrategy(Host::Shared<Interfaces::IControllerStrategy> strategy) {
    return With(ControllerStrategy, strategy);
  }
  Host::Shared<MvcRequest> WithControllerCategory(Ioc::Category category) { return With(ControllerCategory, category); }
  Host::Shared<MvcRequest> WithViewCategory(Ioc::Category category) { return With(ViewCategory, category); }

 private:
  template <class V>
  Host::Shared<MvcRequest> With(V& field, const V& value) {
    // Nothing is copied but the value, so whoever shares the request sees the change, and a second
    // call replaces the first.
    field = value;
    return this;
  }
};

// Makes empty requests.
class MvcRequestFactory final : public Host::Object {
 public:
  Host::Shared<MvcRequest> Create() const { return Host::Make<MvcRequest>(); }
};

}  // namespace Core

namespace Interfaces {
using IMvcRequestFactory = Core::MvcRequestFactory;
}

}  // namespace Ombrel::BrambletMVC
