#pragma once
#include "base/Result.h"
#include "engine/text/Text.h"
#include "engine/widgets/InputField.h"
#include "network/http/JsonHttpManager.h"
#include "startup/login/AuthCredentials.h"
#include "startup/login/views/LoginTexts.h"

// A form in which the player chooses a password for an account, and types it twice.
class PasswordForm : public Component {
 public:
  static constexpr const char* emptyInput = "The account or password cannot be empty!";
  static std::string PlatformName();  // as the account server knows this device's

  const LoginCallback& GetLoginCallback() const { return callback; }
  void SetLoginCallback(LoginCallback value) { callback = std::move(value); }
  void Close() { node.SetActive(false); }

  // Fails with the first rule that is broken, in words for the player.
  Result<> ValidateRegistration(const std::string& username, const std::string& password,
                                const std::string& repeatPassword) const;

 protected:
  virtual Result<> ValidateName(const std::string& username) const = 0;
  void Open(LoginCallback then);
  void ClearPasswords();
  bool MaySend(const std::string& username) const;  // tells the player what is wrong
  static void ExplainFailure(const JsonReply& reply, LoginText whereServerIsSilent);

  Ui<InputField> passWorld{this, "passWorld"}, passWorld2{this, "passWorld2"};
  LoginCallback callback;
};
