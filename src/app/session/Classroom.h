#pragma once
#include <string>
#include <vector>

#include "app/session/Profile.h"

namespace Ombrel::Shell {

// Children that child selection shows together.
class Classroom final : public Host::Object {
 public:
  Classroom(std::string id, ProfileList profiles, std::string name)
      : _id(std::move(id)), _name(std::move(name)), _profiles(std::move(profiles)) {}

  const std::string& Id() const { return _id; }  // empty for "All" and "My Children"
  const std::string& Name() const { return _name; }
  const ProfileList& Profiles() const { return _profiles; }

 private:
  std::string _id, _name;
  ProfileList _profiles;
};

using IClassroom = Classroom;
using ClassroomList = std::vector<Host::Shared<IClassroom>>;

}  // namespace Ombrel::Shell
