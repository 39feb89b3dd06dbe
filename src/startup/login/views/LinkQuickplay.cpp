#include "startup/login/views/LinkQuickplay.h"

#include "data/settings/DeviceData.h"
#include "data/settings/GameUserData.h"
#include "protocol/account_server.h"
#include "startup/login/AccountCommand.h"
#include "ui/boxes/Confirm.h"

static Class<LinkQuickplay> linkQuickplayEntry{"LinkQuickplay"};

void LinkQuickplay::OpenLinkPanel(const std::string& guestName, LoginCallback then) {
  Open(std::move(then));
  curAccount = guestName;
}

Result<> LinkQuickplay::ValidateName(const std::string& username) const {
  const bool isGuest = username.size() == 9 && username.starts_with("qx_") &&
                       username.find_first_not_of("0123456789", 3) == std::string::npos;
  if (!isGuest) return Failure("Quick login account name is invalid.");
  return {};
}

void LinkQuickplay::BindAccount() {
  if (MaySend(curAccount->GetText())) BindAccountApi(curAccount->GetText(), passWorld->GetText());
}

void LinkQuickplay::BindAccountApi(const std::string& userName, const std::string& password) {
  const msg::BindAccount request{.guestUsername = userName,
                                 .newPassword = password,
                                 .deviceId = DeviceData::DeviceIdentifier(),
                                 .platform = PlatformName()};
  SendAccountCommand("bindAccount", request, {userName, password}, *this, &LinkQuickplay::OnBindAccountResponse);
}

void LinkQuickplay::OnBindAccountResponse(const JsonReply& reply, const AuthCredentials& credentials) {
  if (!reply.success) return ExplainFailure(reply, LoginText::BindFailed);
  GameUserData::SetQuickPlayCache("", "");
  callback(credentials.userName, credentials.passWord);
  Tip("Bind successful!");
  Close();
}

template ClassInfo& ClassInfo::Of<LinkQuickplay>();
