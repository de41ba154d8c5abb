#pragma once
#include "host/Host.h"

namespace Ombrel::TemplatesBookPlayer {

// A page's entry in the book data, and how far the child has got on it. All pages of one id share it.
class PageData final : public Host::Object {
 public:
  static void Describe(Host::Description<PageData>& d) {
    d.Field("Id", &PageData::_id)
        .Field("AddressableKey", &PageData::_addressableKey)
        .Field("NextPageId", &PageData::_nextPageId)
        .Field("PreviousPageId", &PageData::_previousPageId);
  }

  void Initialize(int index, int totalPageCount) {
    _isFirstPage = index == 0;
    _isLastPage = index + 1 == totalPageCount;
  }

  int Id() const { return _id; }  // also its place on the carousel
  const std::string& AddressableKey() const { return _addressableKey; }
  int NextPageId() const { return _nextPageId; }
  int PreviousPageId() const { return _previousPageId; }
  bool IsFirstPage() const { return _isFirstPage; }
  bool IsLastPage() const { return _isLastPage; }

  bool HasSeen = false, HasFinishedReading = false;
  bool HasFinishedAll = false;        // the way forward is open
  bool HasCollectedProgress = false;  // the meter has counted it
  bool ShouldPersist = false;         // left behind, it keeps its content and only pauses

 private:
  int _id = -1, _nextPageId = -1, _previousPageId = -1;
  std::string _addressableKey;
  bool _isFirstPage = false, _isLastPage = false;
};

using ICardData = PageData;

}  // namespace Ombrel::TemplatesBookPlayer
