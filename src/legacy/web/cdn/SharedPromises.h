#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "legacy/promises/Promise.h"

namespace Ombrel::CDNServices::V1::Core {

// Promises by key, so that all who ask for one thing share one piece of work. A failed one leaves the table before
// its other handlers run, and never takes a newer one of its key along.
template <class T>
class SharedPromises {
 public:
  IPromise<T> Find(const std::string& key) const {
    auto found = _promises->find(key);
    return found == _promises->end() ? nullptr : found->second;
  }
  std::vector<std::string> Keys() const {
    std::vector<std::string> keys;
    for (auto& [key, promise] : *_promises) keys.push_back(key);
    return keys;
  }

  IPromise<T> Add(const std::string& key, IPromise<T> promise) {
    (*_promises)[key] = promise;
    return promise->Catch([table = std::weak_ptr(_promises), key, failed = promise.Get()](const Host::Error&) {
      if (auto promises = table.lock(); promises && promises->contains(key) && promises->at(key) == failed)
        promises->erase(key);
    });
  }
  void Remove(const std::string& key) { _promises->erase(key); }
  void Clear() { _promises->clear(); }

 private:
  using Table = std::map<std::string, IPromise<T>>;
  std::shared_ptr<Table> _promises = std::make_shared<Table>();
};

}  // namespace Ombrel::CDNServices::V1::Core
