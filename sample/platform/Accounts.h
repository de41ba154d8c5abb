#pragma once

#include <map>
#include <string>
#include <vector>

#include "sample/platform/Json.h"

namespace Sample {

struct Child {
  std::string Name;
  int Avatar = 0;
  int PicturePassword = -1;  // 1 to 12, or -1 until the child has chosen one
  bool Newcomer = false;     // still has the hub's first-time tour ahead
};

struct Classroom {
  std::string Id;
  std::string Name;
  std::vector<std::string> ChildIds;
};

struct Account {
  std::string Id;
  std::string Type;
  std::string Name;
  std::string Email;
  std::string PasswordHash;
  std::map<std::string, std::string> LinkHashes;  // by provider: the hash of a sign-in link's code or token
  std::vector<std::string> ChildIds;
  std::vector<Classroom> Classrooms;

  bool HasChild(const std::string& childId) const;
  bool HasClassroom(const std::string& classroomId) const;
};

// Who may sign in, and their children, as the accounts file gives them. A look-up that finds nobody throws a Refusal.
class Accounts {
 public:
  explicit Accounts(const Json& document);

  const Account& WithId(const std::string& id) const;
  const Account& WithPassword(const std::string& email, const std::string& password) const;
  const Account& WithLink(const std::string& provider, const std::string& secret) const;

  const Child& ChildWithId(const std::string& id) const { return _children.at(id); }

 private:
  std::vector<std::string> ReadChildIds(const Json& owner) const;

  std::map<std::string, Child> _children;
  std::vector<Account> _accounts;
};

}  // namespace Sample
