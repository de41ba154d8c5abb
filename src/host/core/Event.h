#pragma once
#include <algorithm>
#include <memory>
#include <vector>

#include "host/core/Callback.h"
#include "host/core/Log.h"

namespace Host {

// An ordered list of callbacks; one that is added twice is called twice. Raising calls those that
// were there when it began.
template <class... Args>
class Event {
 public:
  using Handler = Callback<Args...>;

  void Add(Handler handler) { Living().push_back(std::move(handler)); }
  void Remove(const Handler& handler) {  // the last equal one
    if (!Contains(handler)) return;
    auto& list = Living();
    auto last = std::find(list.rbegin(), list.rend(), handler);
    if (last != list.rend()) list.erase(std::next(last).base());
  }
  void Clear() { _handlers.reset(); }

  bool Contains(const Handler& handler) const {
    return _handlers && std::find(_handlers->begin(), _handlers->end(), handler) != _handlers->end();
  }
  int Count() const {
    return _handlers ? std::count_if(_handlers->begin(), _handlers->end(), [](auto& each) { return bool(each); }) : 0;
  }
  bool IsEmpty() const { return Count() == 0; }

  // An error of a handler ends the raise and reaches the caller.
  void Raise(Args... args) const {
    if (auto handlers = _handlers)
      for (auto& handler : *handlers) handler(args...);
  }
  // How the host calls in: an error is logged, and the other handlers go on.
  void RaiseGuarded(Args... args) const {
    if (auto handlers = _handlers)
      for (auto& handler : *handlers) Guarded([&] { handler(args...); });
  }

 private:
  // To be changed: a copy while a raise walks the list.
  std::vector<Handler>& Living() {
    if (!_handlers) _handlers = std::make_shared<std::vector<Handler>>();
    if (_handlers.use_count() > 1) _handlers = std::make_shared<std::vector<Handler>>(*_handlers);
    std::erase_if(*_handlers, [](auto& each) { return !each; });
    return *_handlers;
  }
  std::shared_ptr<std::vector<Handler>> _handlers;
};

// An event that holds a handler at most once: adding an equal one moves it to the end.
template <class... Args>
class UniqueEvent : private Event<Args...> {
  using Base = Event<Args...>;

 public:
  using Base::Remove, Base::Clear, Base::Contains, Base::Count, Base::IsEmpty, Base::Raise, Base::RaiseGuarded;
  using typename Base::Handler;

  void Add(Handler handler) {
    Remove(handler);
    Base::Add(std::move(handler));
  }
};

}  // namespace Host
