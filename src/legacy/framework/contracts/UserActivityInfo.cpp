/*
 * Names the record's fields for the type system and gives it equality and a hash by value, both
 * drawn from the same three fields.
 */
#include "legacy/framework/contracts/UserActivityInfo.h"

#include "host/core/Text.h"

using namespace Host;

namespace Ombrel::DescriptiveDataServices::V1::Payloads {

void UserActivityInfo::Describe(Description<UserActivityInfo>& d) {
  d.Bases<IUserActivityInfo>()
      .Field("Plays", &UserActivityInfo::_plays)
      .Field("IsFavorite", &UserActivityInfo::_isFavorite)
      .Field("BuildId", &UserActivityInfo::_buildId);
}

bool UserActivityInfo::Equals(const Object* other) const {
  // Null or an object of another kind makes the cast give null, and so the answer is false.
  auto info = dynamic_cast<const IUserActivityInfo*>(other);
  return info && Equals(*info);
}

bool UserActivityInfo::Equals(const IUserActivityInfo& other) const {
  return _plays == other.Plays() && _isFavorite == other.IsFavorite() && _buildId == other.BuildId();
}

std::size_t UserActivityInfo::GetHashCode() const {
  // Equal records must hash alike, so a value used here must also be compared in Equals().
  return std::hash<std::string>()(Format("{0}|{1}|{2}", _plays, _isFavorite, _buildId));
}

}  // namespace Ombrel::DescriptiveDataServices::V1::Payloads
