#pragma once
#include <functional>
#include <string>
#include <vector>

#include "host/core/Event.h"
#include "host/json/Json.h"

namespace Host {

// One row of the debug panel.
struct DebugOption {
  enum class Kind { Button, Text, Number, Toggle, Line };

  Kind What;
  std::string Category, Label;
  std::string Property;  // the name in its change notices
  int Sort = 0;          // within its category; equal ones stay in their order
  std::function<Json()> Read;
  Callback<Json> Write;  // a button's gets null
};

// An object that the debug panel shows.
//
//   DebugOptions CheatPage::Options() {
//     return DebugOptionsOf(this)
//         .Category("Rounds")
//         .Value("Round", "Round Number", &CheatPage::Round, &CheatPage::SetRound).Sort(1)
//         .Button("Go", &CheatPage::GoToRound).Sort(2);
//   }
class DebugPage : public Object {
 public:
  using DebugOptions = std::vector<DebugOption>;

  virtual DebugOptions Options() = 0;

  Event<Ref<DebugPage>, std::string> PropertyChanged;  // the panel reads that property anew

 protected:
  virtual void OnPropertyChanged(const std::string& property) { PropertyChanged.Raise(this, property); }
};

// Lists a page's members. A value is a text field if it is a `std::string` or an `int`, and a toggle if it is a `bool`.
template <class Page>
class DebugOptionsOf {
  using Kind = DebugOption::Kind;

 public:
  explicit DebugOptionsOf(Page* page) : _page(page) {}
  operator DebugPage::DebugOptions() const { return _options; }

  DebugOptionsOf& Category(std::string name) {  // of those that follow
    _category = std::move(name);
    return *this;
  }
  DebugOptionsOf& Sort(int number) {  // of the last one
    _options.back().Sort = number;
    return *this;
  }

  template <class Method>
  DebugOptionsOf& Button(std::string label, Method method) {
    return Add(Kind::Button, {}, label, nullptr, [press = Callback<>(_page, method)](const Json&) { press(); });
  }
  template <class Getter>
  DebugOptionsOf& Line(std::string property, std::string label, Getter getter) {
    return Add(Kind::Line, property, label, ReaderOf(getter), nullptr);
  }
  template <class Getter, class V>
  DebugOptionsOf& Value(std::string property, std::string label, Getter getter, void (Page::*setter)(V)) {
    using Plain = std::decay_t<V>;
    return Add(KindOf<Plain>(), property, label, ReaderOf(getter),
               [page = _page, setter](const Json& value) { (*page.*setter)(value.get<Plain>()); });
  }
  template <class V>
  DebugOptionsOf& Value(std::string property, std::string label, V Page::* field) {
    return Add(KindOf<V>(), property, label, ReaderOf(field),
               [page = _page, field](const Json& value) { *page.*field = value.get<V>(); });
  }

 private:
  template <class V>
  static Kind KindOf() {
    if (std::is_same_v<V, bool>) return Kind::Toggle;
    return std::is_same_v<V, int> ? Kind::Number : Kind::Text;
  }
  template <class Member>
  std::function<Json()> ReaderOf(Member member) const {
    return [page = _page, member] { return Json(std::invoke(member, *page)); };
  }
  DebugOptionsOf& Add(Kind kind, std::string property, std::string label, std::function<Json()> read,
                      Callback<Json> write) {
    _options.push_back({kind, _category, std::move(label), std::move(property), 0, std::move(read), std::move(write)});
    return *this;
  }

  Ref<Page> _page;
  std::string _category;
  DebugPage::DebugOptions _options;
};

}  // namespace Host
