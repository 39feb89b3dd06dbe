#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "startup/login/views/PasswordForm.h"

// Gives a guest a password of the player's own, after which it is an account like any other.
class LinkQuickplay : public PasswordForm {
 public:
  void OpenLinkPanel(const std::string& guestName, LoginCallback then);
  void BindAccount();

 private:
  Result<> ValidateName(const std::string& username) const override;
  void BindAccountApi(const std::string& userName, const std::string& password);
  void OnBindAccountResponse(const JsonReply& reply, const AuthCredentials& credentials);

  Ui<Text> curAccount{this, "curAccount"};
  Ui<Button> bind{this, "bind", &LinkQuickplay::BindAccount}, close{this, "close", &LinkQuickplay::Close};
};
extern template ClassInfo& ClassInfo::Of<LinkQuickplay>();
