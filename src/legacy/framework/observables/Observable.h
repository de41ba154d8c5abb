#pragma once
#include <concepts>
#include <utility>

#include "host/core/Event.h"
#include "host/core/OrderedMap.h"
#include "legacy/framework/observables/ObservedEvents.h"
#include "legacy/framework/observables/Query.h"

namespace Ombrel::Tivvel::V1 {
namespace Core {

// A value that others watch. Inside the call that changes it, the callbacks of all queries that hold run
// first, then the handlers of `ValueChanged`.
template <class TValue>
class Observable final : public Host::Object {
 public:
  using ChangedArgs = Events::ObservedValueChangedEventArgs<TValue>;
  using CriteriaMetHandler = Host::Callback<Host::Ref<Observable>, Events::ObservedCriteriaMetEventArgs<TValue>>;

  Observable(TValue defaultValue = TValue()) : _value(std::move(defaultValue)) {}

  Host::Event<Host::Ref<Observable>, ChangedArgs> ValueChanged;

  const TValue& Value() const { return _value; }
  void SetValue(TValue value) {
    if (value == _value) return;
    TValue previous = std::exchange(_value, std::move(value));
    CheckQueries();
    ValueChanged.Raise(this, {std::move(previous), _value});
  }

  // Takes the other's value, now and after each of its changes.
  Observable& Mirror(Observable& observable) {
    SetValue(observable.Value());
    UnMirror(observable);
    observable.ValueChanged.Add({this, &Observable::OnSourceChanged});
    return *this;
  }
  Observable& UnMirror(Observable& observable) {
    observable.ValueChanged.Remove({this, &Observable::OnSourceChanged});
    return *this;
  }

  // Calls back now, if the query holds, and after every change that leaves it holding. A query has one callback.
  Observable& When(const Query<TValue>& query, CriteriaMetHandler callback) {
    const bool holds = query(_value);
    _whenCallbackHandlers[query] = callback;
    if (holds && !callback) throw Host::NullReferenceException("The callback of a query is missing");
    if (holds) callback(this, {});
    return *this;
  }
  Observable& RemoveQuery(const Query<TValue>& query) {
    _whenCallbackHandlers.erase(query);
    return *this;
  }

 private:
  void CheckQueries() {
    const auto queries = _whenCallbackHandlers;
    for (auto& [query, callback] : queries)
      if (query(_value)) callback(this, {});
  }
  void OnSourceChanged(Host::Ref<Observable>, ChangedArgs args) { SetValue(std::move(args.CurrentValue)); }

  TValue _value;
  Host::OrderedMap<Query<TValue>, CriteriaMetHandler> _whenCallbackHandlers;
};

}  // namespace Core

namespace Interfaces {

template <class TValue>
using IObservable = Core::Observable<TValue>;

// Whatever makes observables of such values.
template <class Factory, class TValue>
concept IObservableFactory = requires(Factory& factory) {
  { factory.template Create<TValue>() } -> std::convertible_to<Host::Shared<IObservable<TValue>>>;
};

}  // namespace Interfaces

}  // namespace Ombrel::Tivvel::V1
