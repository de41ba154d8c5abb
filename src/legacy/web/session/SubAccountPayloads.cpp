#include "legacy/web/session/SubAccountPayloads.h"

using namespace Host;

namespace Ombrel::SessionServices {

void SubAccountCreateRequest::Describe(Description<SubAccountCreateRequest>& d) {
  d.Field("Name", &SubAccountCreateRequest::Name)
      .Field("BirthdayMonth", &SubAccountCreateRequest::BirthdayMonth)
      .Field("BirthdayDay", &SubAccountCreateRequest::BirthdayDay)
      .Field("BirthdayYear", &SubAccountCreateRequest::BirthdayYear)
      .Field("MasterAccountUserRelationshipToSubaccountUser",
             &SubAccountCreateRequest::MasterAccountUserRelationshipToSubaccountUser)
      .Field("Avatar", &SubAccountCreateRequest::Avatar)
      .Field("Password", &SubAccountCreateRequest::Password)
      .Field("AcademicDifficulty", &SubAccountCreateRequest::AcademicDifficulty);
}

void SubAccountDeleteRequest::Describe(Description<SubAccountDeleteRequest>& d) {
  d.Field("Id", &SubAccountDeleteRequest::Id);
}

void SubAccountLoginRequest::Describe(Description<SubAccountLoginRequest>& d) {
  d.Field("UserUuid", &SubAccountLoginRequest::UserUuid).Field("Password", &SubAccountLoginRequest::Password);
}

void SubAccountLogoutRequest::Describe(Description<SubAccountLogoutRequest>& d) {
  d.Field("Reason", &SubAccountLogoutRequest::Reason);
}

void SubAccountCreateResponse::Describe(Description<SubAccountCreateResponse>& d) {
  d.Field("SubaccountUserUuid", &SubAccountCreateResponse::SubaccountUserUuid);
}

void SubAccountInfo::Describe(Description<SubAccountInfo>& d) {
  d.Field("AccountType", &SubAccountInfo::AccountType)
      .Field("Name", &SubAccountInfo::Name)
      .Field("UserUuid", &SubAccountInfo::UserUuid)
      .Field("IsPasswordProtected", &SubAccountInfo::IsPasswordProtected);
}

void SubAccountEnumeratePayload::Describe(Description<SubAccountEnumeratePayload>& d) {
  d.Field("Subaccounts", &SubAccountEnumeratePayload::Subaccounts)
      .Field("SubaccountLimit", &SubAccountEnumeratePayload::SubaccountLimit);
}

void SubAccountLoginResponse::Describe(Description<SubAccountLoginResponse>& d) {
  d.Field("Token", &SubAccountLoginResponse::Token).Field("UserAccountType", &SubAccountLoginResponse::UserAccountType);
}

void SubAccountLogoutResponse::Describe(Description<SubAccountLogoutResponse>& d) {
  d.Field("Token", &SubAccountLogoutResponse::Token);
}

void SubAccountProfileResponse::Describe(Description<SubAccountProfileResponse>& d) {
  d.Field("Name", &SubAccountProfileResponse::Name)
      .Field("PlayerLevel", &SubAccountProfileResponse::PlayerLevel)
      .Field("BankAccountBalance", &SubAccountProfileResponse::BankAccountBalance)
      .Field("MaxInventorySlots", &SubAccountProfileResponse::MaxInventorySlots)
      .Field("ExperiencePoints", &SubAccountProfileResponse::ExperiencePoints)
      .Field("CurrentLevelExperienceThreshold", &SubAccountProfileResponse::CurrentLevelExperienceThreshold)
      .Field("NextLevelExperienceThreshold", &SubAccountProfileResponse::NextLevelExperienceThreshold);
}

}  // namespace Ombrel::SessionServices
