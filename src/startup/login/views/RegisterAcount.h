#pragma once
#include "engine/widgets/Button.h"
#include "startup/login/views/PasswordForm.h"

// Makes a new account.
class RegisterAcount : public PasswordForm {
 public:
  void OpenRegisterPanel(LoginCallback then);
  void ClearInput();
  void Register();

 private:
  void OnCreate() override;
  Result<> ValidateName(const std::string& username) const override;
  void RegisterApi(const std::string& userName, const std::string& password);
  void onRegister(const JsonReply& reply, const AuthCredentials& credentials);

  Ui<InputField> acountInput{this, "acountInput"};
  Ui<Button> registerButton{this, "register", &RegisterAcount::Register};
};
extern template ClassInfo& ClassInfo::Of<RegisterAcount>();
