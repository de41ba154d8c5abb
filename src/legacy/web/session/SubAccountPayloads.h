#pragma once
#include <optional>
#include <string>

#include "host/core/OrderedMap.h"
#include "host/types/Description.h"

namespace Ombrel::SessionServices {

// Opens a child's account.
class SubAccountCreateRequest final : public Host::Object {
 public:
  static void Describe(Host::Description<SubAccountCreateRequest>& d);

  std::optional<std::string> Name;
  int BirthdayMonth = 0;
  int BirthdayDay = 0;
  int BirthdayYear = 0;
  std::optional<std::string> MasterAccountUserRelationshipToSubaccountUser;
  Host::Json Avatar;
  std::optional<std::string> Password;
  std::optional<std::string> AcademicDifficulty;
};

// Deletes a child's account.
class SubAccountDeleteRequest final : public Host::Object {
 public:
  static void Describe(Host::Description<SubAccountDeleteRequest>& d);

  std::optional<std::string> Id;
};

// Signs a child in.
class SubAccountLoginRequest final : public Host::Object {
 public:
  static void Describe(Host::Description<SubAccountLoginRequest>& d);

  std::optional<std::string> UserUuid;
  std::optional<std::string> Password;
};

// Signs the child out.
class SubAccountLogoutRequest final : public Host::Object {
 public:
  static void Describe(Host::Description<SubAccountLogoutRequest>& d);

  std::optional<std::string> Reason;
};

// The account that was opened.
class SubAccountCreateResponse final : public Host::Object {
 public:
  static void Describe(Host::Description<SubAccountCreateResponse>& d);

  std::string SubaccountUserUuid;
};

// One child's account.
class SubAccountInfo final : public Host::Object {
 public:
  static void Describe(Host::Description<SubAccountInfo>& d);

  std::string AccountType;
  std::string Name;
  std::string UserUuid;
  bool IsPasswordProtected = false;
};

// The children of a parent's account.
class SubAccountEnumeratePayload final : public Host::Object {
 public:
  static void Describe(Host::Description<SubAccountEnumeratePayload>& d);

  Host::OrderedMap<std::string, Host::Shared<SubAccountInfo>> Subaccounts;
  std::optional<int> SubaccountLimit;
};

// The child's session.
class SubAccountLoginResponse final : public Host::Object {
 public:
  static void Describe(Host::Description<SubAccountLoginResponse>& d);

  std::string Token;
  std::string UserAccountType;
};

// The session that follows the child's.
class SubAccountLogoutResponse final : public Host::Object {
 public:
  static void Describe(Host::Description<SubAccountLogoutResponse>& d);

  std::string Token;
};

// Where the signed-in child stands.
class SubAccountProfileResponse final : public Host::Object {
 public:
  static void Describe(Host::Description<SubAccountProfileResponse>& d);

  std::string Name;
  int PlayerLevel = 0;
  int BankAccountBalance = 0;
  int MaxInventorySlots = 0;
  int ExperiencePoints = 0;
  int CurrentLevelExperienceThreshold = 0;
  int NextLevelExperienceThreshold = 0;
};

using ISubAccountCreateRequest = SubAccountCreateRequest;
using ISubAccountDeleteRequest = SubAccountDeleteRequest;
using ISubAccountLoginRequest = SubAccountLoginRequest;
using ISubAccountLogoutRequest = SubAccountLogoutRequest;
using ISubAccountCreateResponse = SubAccountCreateResponse;
using ISubAccountInfo = SubAccountInfo;
using ISubAccountEnumeratePayload = SubAccountEnumeratePayload;
using ISubAccountLoginResponse = SubAccountLoginResponse;
using ISubAccountLogoutResponse = SubAccountLogoutResponse;
using ISubAccountProfileResponse = SubAccountProfileResponse;

}  // namespace Ombrel::SessionServices
