/*
 * Wraps a vector and raises an event once a change is done, so that handlers see the list in its
 * new state. A follower hangs on the three events of its source and repeats them directly on its
 * own vector, past the public methods. It therefore raises nothing, and a list that mirrors the
 * follower learns nothing of these changes.
 */
#pragma once
#include <algorithm>
#include <span>
#include <vector>

#include "host/core/Event.h"
#include "legacy/framework/observables/ObservedEvents.h"

namespace Ombrel::Tivvel::V1 {
namespace Core {

// A list that tells of each addition, removal and replacement right after it. Only `Clear` is silent.
template <class T>
class ObservableList final : public Host::Object {
 public:
  using Sender = Host::Ref<Host::Object>;
  using AddedArgs = Events::ObservedListElementAddedEventArgs<T>;
  using RemovedArgs = Events::ObservedListElementRemovedEventArgs<T>;
  using ModifiedArgs = Events::ObservedListElementModifiedEventArgs<T>;

  Host::Event<Sender, AddedArgs> ElementAdded;
  Host::Event<Sender, RemovedArgs> ElementRemoved;
  Host::Event<Sender, ModifiedArgs> ElementModified;

  int Count() const { return _backingList.size(); }
  bool IsReadOnly() const { return false; }
  T Item(int index) const { return _backingList[Checked(index, Count())]; }
  auto begin() const { return _backingList.begin(); }
  auto end() const { return _backingList.end(); }
  bool Contains(const T& item) const { return IndexOf(item) >= 0; }
  int IndexOf(const T& item) const {
    const auto found = std::find(begin(), end(), item);
    return found == end() ? -1 : found - begin();
  }
  void CopyTo(std::span<T> array, int arrayIndex) const {
    // The whole list must fit behind the index. With 2 elements and an array of 3, the limit is 3
    // - 2 + 1 = 2, so 0 and 1 are allowed and 2 throws.
    std::copy(begin(), end(), array.begin() + Checked(arrayIndex, std::ssize(array) - Count() + 1));
  }

  void Add(T item) { Insert(Count(), std::move(item)); }
  void AddRange(std::vector<T> collection) {
    for (T item : collection) Add(std::move(item));
  }
  void Insert(int index, T item) {
    // The limit is one higher than for reading, since an index equal to the count appends.
    _backingList.insert(begin() + Checked(index, Count() + 1), item);
    ElementAdded.Raise(this, {std::move(item)});
  }
  void SetItem(int index, T item) {
    _backingList[Checked(index, Count())] = item;
    // Raised even if the new element equals the old one.
    ElementModified.Raise(this, {index, std::move(item)});
  }
  // Takes a copy, so the item may come from this very list and still be valid for the event after
  // the erasure. Only the first equal element goes.
  bool Remove(T item) {
    if (!Erase(item)) return false;
    ElementRemoved.Raise(this, {std::move(item)});
    return true;
  }
  void RemoveAt(int index) {  // nothing happens beyond the end
    // A negative index passes this line if the list has elements, and Item then throws.
    if (_backingList.empty() || index >= Count()) return;
    T item = Item(index);
    _backingList.erase(begin() + index);
    ElementRemoved.Raise(this, {std::move(item)});
  }
  // Followers keep their elements, so the positions in the two lists may differ from then on.
  void Clear() { _backingList.clear(); }

  // From now on repeats the other's changes, without events of its own. What is added anywhere goes to the end.
  ObservableList& Mirror(ObservableList& observableList) {
    // Makes a repeated call harmless: without it each change would be followed twice. Elements
    // already in the other list are not taken over.
    UnMirror(observableList);
    observableList.ElementAdded.Add({this, &ObservableList::FollowAddition});
    observableList.ElementRemoved.Add({this, &ObservableList::FollowRemoval});
    observableList.ElementModified.Add({this, &ObservableList::FollowModification});
    return *this;
  }
  ObservableList& UnMirror(ObservableList& observableList) {
    observableList.ElementAdded.Remove({this, &ObservableList::FollowAddition});
    observableList.ElementRemoved.Remove({this, &ObservableList::FollowRemoval});
    observableList.ElementModified.Remove({this, &ObservableList::FollowModification});
    return *this;
  }

 private:
  static int Checked(int index, std::ptrdiff_t limit) {
    if (index < 0 || index >= limit) throw Host::OutOfRangeException(Host::Format("Index {0} is out of range", index));
    return index;
  }
  bool Erase(const T& item) {
    const int index = IndexOf(item);
    if (index >= 0) _backingList.erase(begin() + index);
    return index >= 0;
  }
  void FollowAddition(Sender, AddedArgs args) { _backingList.push_back(std::move(args.Element)); }
  // The event has no index, so the first equal element is removed, wherever the source had its
  // own.
  void FollowRemoval(Sender, RemovedArgs args) { Erase(args.Element); }
  void FollowModification(Sender, ModifiedArgs args) {
    // The index is the source's and is checked against this list, which may be shorter.
    _backingList[Checked(args.Index, Count())] = std::move(args.Element);
  }

  std::vector<T> _backingList;
};

}  // namespace Core

namespace Interfaces {

template <class T>
using IObservableList = Core::ObservableList<T>;

// Whatever makes observable lists of such elements.
template <class Factory, class T>
concept IObservableListFactory = requires(Factory& factory) {
  { factory.template Create<T>() } -> std::convertible_to<Host::Shared<IObservableList<T>>>;
};

}  // namespace Interfaces

}  // namespace Ombrel::Tivvel::V1
