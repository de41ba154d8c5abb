/*
 * Declares lookups that take a child's records of activities and promise the matching
 * descriptions, either many at once by id or a single one.
 */
#pragma once
#include <string>

#include "host/core/OrderedMap.h"
#include "legacy/framework/contracts/ActivityInfo.h"
#include "legacy/framework/contracts/UserActivityInfo.h"
#include "legacy/promises/IPromise.h"

namespace Ombrel::DescriptiveDataServices::V1::Interfaces {

// Looks up what activities are.
class IDescriptiveDataService {
 public:
  virtual ~IDescriptiveDataService() = default;

  template <class T>
  using ById = Host::OrderedMap<std::string, Host::Shared<T>>;

  // Question and answer are both maps with string keys, so a caller can match the two by id.
  virtual IPromise<ById<Payloads::IActivityInfo>> GetActivityInfos(
      const ById<Payloads::IUserActivityInfo>& userActivityInfos) = 0;
  virtual IPromise<Host::Shared<Payloads::IActivityInfo>> GetActivityInfo(
      const std::string& id, Host::Shared<Payloads::IUserActivityInfo> userActivityInfo) = 0;
};

}  // namespace Ombrel::DescriptiveDataServices::V1::Interfaces
