#include "startup/login/views/RegisterAcount.h"

#include "framework/log/AppEventTracker.h"
#include "protocol/account_server.h"
#include "startup/login/AccountCommand.h"
#include "ui/boxes/Confirm.h"
#include "ui/buttons/UponEnter.h"

static Class<RegisterAcount> registerAcountEntry{"RegisterAcount"};

void RegisterAcount::OnCreate() { UponEnter(*passWorld2, {this, &RegisterAcount::Register}); }

void RegisterAcount::OpenRegisterPanel(LoginCallback then) {
  Open(std::move(then));
  ClearInput();
}

void RegisterAcount::ClearInput() {
  acountInput = "";
  ClearPasswords();
}

Result<> RegisterAcount::ValidateName(const std::string& username) const {
  const auto isAllowed = [](unsigned char c) { return c < 128 && (std::isalnum(c) || c == '_'); };
  if (username.size() >= 6 && username.size() <= 28 && std::ranges::all_of(username, isAllowed)) return {};
  return Failure("Username must be 6-28 characters long and contain only letters, numbers, and underscores.");
}

void RegisterAcount::Register() {
  if (MaySend(acountInput->GetText())) RegisterApi(acountInput->GetText(), passWorld->GetText());
}

void RegisterAcount::RegisterApi(const std::string& userName, const std::string& password) {
  const msg::RegisterAccount request{.username = userName, .password = password, .platform = PlatformName()};
  SendAccountCommand("register", request, {userName, password}, *this, &RegisterAcount::onRegister);
}

void RegisterAcount::onRegister(const JsonReply& reply, const AuthCredentials& credentials) {
  if (!reply.success) return ExplainFailure(reply, LoginText::RegisterFailed);
  if (callback) {
    callback(credentials.userName, credentials.passWord);
    AppEventTracker::LogCompletedRegistration(credentials.userName);
  }
  Tip("Registration successful!");
  ClearInput();
}

template ClassInfo& ClassInfo::Of<RegisterAcount>();
