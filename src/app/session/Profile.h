/*
 * Holds a child's data, of which just the picture password can change later. Lists share profiles
 * by pointer, so a change shows wherever the same object is listed.
 */
#pragma once
#include <string>
#include <vector>

#include "host/core/Object.h"

namespace Ombrel::Shell {

// One child.
class Profile final : public Host::Object {
 public:
  Profile(std::string id, std::string name, int avatar, int picturePassword)
      : _id(std::move(id)), _name(std::move(name)), _avatar(avatar), _picturePassword(picturePassword) {}

  const std::string& Id() const { return _id; }
  const std::string& Name() const { return _name; }
  int Avatar() const { return _avatar; }
  int PicturePassword() const { return _picturePassword; }  // -1: none set yet
  // Changes this object alone; UserSession::UpdatePassword looks for others with the same id.
  void SetPicturePassword(int picture) { _picturePassword = picture; }

 private:
  std::string _id, _name;
  int _avatar, _picturePassword;
};

using IProfile = Profile;
using ProfileList = std::vector<Host::Shared<IProfile>>;

}  // namespace Ombrel::Shell
