/*
 * Loads children and accounts from one JSON document and finds the account that a sign-in belongs
 * to. The constructor reads the children first, because each account's and classroom's list of ids
 * is checked against them. A required member that is missing makes `at` throw, while optional ones
 * get defaults. The lookups return references into `_accounts`, which must not outlive this
 * object, and throw a 401 `Refusal` instead of returning nothing.
 */
#include "sample/platform/Accounts.h"

#include <algorithm>

#include "sample/platform/Reply.h"
#include "sample/platform/Secrets.h"

namespace Sample {

// A child counts whether it is listed with the account itself or in one of its classrooms.
bool Account::HasChild(const std::string& childId) const {
  return std::ranges::count(ChildIds, childId) > 0 || std::ranges::any_of(Classrooms, [&](const Classroom& classroom) {
           return std::ranges::count(classroom.ChildIds, childId) > 0;
         });
}

bool Account::HasClassroom(const std::string& classroomId) const {
  return std::ranges::count(Classrooms, classroomId, &Classroom::Id) > 0;
}

Accounts::Accounts(const Json& document) {
  for (const Json& child : document.at("children")) {
    _children[child.at("id")] = {.Name = child.at("name"),
                                 .Avatar = child.at("avatar"),
                                 .PicturePassword = child.value("picture_password", -1),
                                 .Newcomer = child.value("newcomer", false)};
  }
  for (const Json& entry : document.at("accounts")) {
    Account account{.Id = entry.at("id"),
                    .Type = entry.at("type"),
                    .Name = entry.at("name"),
                    .Email = entry.value("email", ""),
                    .PasswordHash = entry.value("password_hash", ""),
                    .LinkHashes = entry.value("link_hashes", std::map<std::string, std::string>()),
                    .ChildIds = ReadChildIds(entry),
                    .Classrooms = {}};
    for (const Json& classroom : entry.value("classrooms", Json::array())) {
      account.Classrooms.push_back({classroom.at("id"), classroom.at("name"), ReadChildIds(classroom)});
    }
    _accounts.push_back(std::move(account));
  }
}

std::vector<std::string> Accounts::ReadChildIds(const Json& owner) const {
  auto ids = owner.value("children", std::vector<std::string>());
  for (const std::string& id : ids) {
    // An unknown id stops the whole loading, so a child named by an account or a classroom is
    // always found in `_children` afterwards.
    if (!_children.contains(id)) throw std::runtime_error("The accounts name an unknown child: " + id);
  }
  return ids;
}

const Account& Accounts::WithId(const std::string& id) const {
  const auto found = std::ranges::find(_accounts, id, &Account::Id);
  if (found == _accounts.end()) throw Refusal(401, "Not signed in");
  return *found;
}

const Account& Accounts::WithPassword(const std::string& email, const std::string& password) const {
  // `tolower` is undefined for negative values, which a plain `char` may have for letters beyond
  // ASCII; hence the `unsigned char`.
  const auto sameLetter = [](unsigned char a, unsigned char b) { return std::tolower(a) == std::tolower(b); };
  for (const Account& account : _accounts) {
    // Only the address ignores case. An unknown address and a wrong password end in the same
    // refusal, so the reply doesn't tell which it was.
    if (std::ranges::equal(account.Email, email, sameLetter) && Secrets::Matches(account.PasswordHash, password)) {
      return account;
    }
  }
  throw Refusal(401, "Wrong e-mail address or password");
}

const Account& Accounts::WithLink(const std::string& provider, const std::string& secret) const {
  for (const Account& account : _accounts) {
    const auto link = account.LinkHashes.find(provider);
    // Accounts without a link for this provider are passed over, and a secret is compared only
    // with the hash kept for the provider named.
    if (link != account.LinkHashes.end() && Secrets::Matches(link->second, secret)) return account;
  }
  throw Refusal(401, "This sign-in link is not valid");
}

}  // namespace Sample
