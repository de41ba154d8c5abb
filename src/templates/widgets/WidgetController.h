#pragma once
#include "host/json/DataReader.h"
#include "templates/widgets/IWidgetController.h"

namespace Ombrel::Templates {

// What every widget does with its entry: it keeps it, reads its own data from it, and then sets itself up.
class WidgetControllerBase : public Host::Component, public virtual IWidgetController {
 public:
  static void Describe(Host::Description<WidgetControllerBase>& d);

  Host::Ref<Host::SceneObject> SceneObject() const final { return Owner(); }
  Host::Task<> Init(Host::Json widgetData) final;
  Host::Task<> Deinit() override { return OnDeinit(); }
  Host::Task<> TriggerEvent(std::string eventName) override { return {}; }

 protected:
  virtual Host::Task<> OnInit() = 0;              // also if its data could not be read
  virtual Host::Task<> OnDeinit() { return {}; }  // also if `OnInit` has failed half way
  virtual void ReadData(const Host::Json& json) = 0;

  const Host::Json& RawData() const { return _rawData; }

  Host::Injected<Host::Container> _container;

 private:
  Host::Json _rawData;
};

// Gives one of the widgets' bases the record that its entry is read into.
template <class TBase, class TWidgetDataType>
class WithWidgetData : public TBase {
 public:
  static void Describe(Host::Description<WithWidgetData>& d) {
    d.template Bases<TBase>().Mark(Host::Reads<TWidgetDataType>());
  }

 protected:
  using SceneObject = Host::SceneObject;  // inside a widget the word is the type; `Owner()` is its object

  bool HasData() const { return _hasData; }

  TWidgetDataType _data{};  // unchanged if the entry can't be read

 private:
  void ReadData(const Host::Json& json) final {
    _data = Host::Read<TWidgetDataType>(json);
    _hasData = !json.is_null();
  }

  bool _hasData = false;
};

template <class TWidgetDataType>
using WidgetController = WithWidgetData<WidgetControllerBase, TWidgetDataType>;

}  // namespace Ombrel::Templates
