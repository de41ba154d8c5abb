/*
 * Names the fields of an activity's record for the host's type description, and compares and
 * hashes records by their values.
 */
#include "legacy/framework/contracts/ActivityInfo.h"

#include "host/core/Text.h"

using namespace Host;

namespace Ombrel::DescriptiveDataServices::V1::Payloads {

void ActivityInfo::Describe(Description<ActivityInfo>& d) {
  d.Bases<IActivityInfo>()
      .Field("Id", &ActivityInfo::_id)
      .Field("Type", &ActivityInfo::_type)
      .Field("Label", &ActivityInfo::_label)
      .Field("Name", &ActivityInfo::_name)
      .Field("BuildId", &ActivityInfo::_buildId);
}

// The cast gives null for a null pointer or an object of another kind, and both count as unequal.
bool ActivityInfo::Equals(const Object* other) const {
  auto info = dynamic_cast<const IActivityInfo*>(other);
  return info && Equals(*info);
}

bool ActivityInfo::Equals(const IActivityInfo& other) const {
  return _id == other.Id() && _type == other.Type() && _label == other.Label() && _name == other.Name() &&
         _buildId == other.BuildId();
}

// Joins the same five values that Equals compares, so equal records get equal hashes. A new field
// in one belongs in the other as well.
std::size_t ActivityInfo::GetHashCode() const {
  return std::hash<std::string>()(Format("{0}|{1}|{2}|{3}|{4}", _id, _type, _label, _name, _buildId));
}

}  // namespace Ombrel::DescriptiveDataServices::V1::Payloads
