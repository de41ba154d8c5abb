/*
 * Carries the details of an event to its handlers. Only a list modification has an index;
 * additions and removals tell what changed, not where.
 */
#pragma once

namespace Ombrel::Tivvel::V1::Events {

template <class TValue>
struct ObservedValueChangedEventArgs {
  TValue PreviousValue, CurrentValue;
};

template <class TValue>
struct ObservedCriteriaMetEventArgs {};

template <class T>
struct ObservedListElementAddedEventArgs {
  T Element;
};

template <class T>
struct ObservedListElementRemovedEventArgs {
  T Element;
};

template <class T>
struct ObservedListElementModifiedEventArgs {
  int Index;
  T Element;
};

}  // namespace Ombrel::Tivvel::V1::Events
