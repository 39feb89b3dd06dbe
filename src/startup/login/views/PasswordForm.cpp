#include "startup/login/views/PasswordForm.h"

#include "base/Text.h"
#include "engine/device/Device.h"
#include "startup/login/views/LoginAcount.h"
#include "ui/boxes/Confirm.h"

std::string PasswordForm::PlatformName() { return TheDevice().platform == Platform::Android ? "android" : "ios"; }

Result<> PasswordForm::ValidateRegistration(const std::string& username, const std::string& password,
                                            const std::string& repeatPassword) const {
  if (const auto name = ValidateName(username); !name) return name;
  if (text::Length(password) < 8) return Failure("Password must be at least 8 characters long.");
  if (password != repeatPassword) return Failure("Passwords do not match, please re-enter!");
  return {};
}

void PasswordForm::Open(LoginCallback then) {
  callback = std::move(then);
  node.SetActive(true);
  ClearPasswords();
}

void PasswordForm::ClearPasswords() {
  passWorld = "";
  passWorld2 = "";
}

bool PasswordForm::MaySend(const std::string& username) const {
  if (LoginAcount::IsAuthRequestBusy()) return false;
  const std::string &password = passWorld->GetText(), &repeated = passWorld2->GetText();
  const bool isFilled = !username.empty() && !password.empty() && !repeated.empty();
  const Result<> valid = isFilled ? ValidateRegistration(username, password, repeated) : std::unexpected(emptyInput);
  if (!valid) Tip(valid.error());
  return valid.has_value();
}

// Every other failure has had its tip from the network.
void PasswordForm::ExplainFailure(const JsonReply& reply, LoginText whereServerIsSilent) {
  if (reply.refused && reply.message.empty()) Tip(T(whereServerIsSilent));
}
