#pragma once
#include "network/http/JsonHttpManager.h"
#include "startup/login/AuthCredentials.h"
#include "startup/login/LoginLogicBase.h"

// Logs in with an account of the account server: the remembered one, or what the player types.
class LoginLogicGameLogin : public LoginLogicBase {
 public:
  using LoginLogicBase::LoginLogicBase;
  void Enter() override;
  void ReplyGameLogin(const std::string& userName, const std::string& passWord);

  // What the account server knows a password by.
  static std::string Digest(const std::string& userName, const std::string& passWord);

 private:
  void SendCSLoginCheckByName(const std::string& userName, const std::string& passWord);
  void OnLoginCheckByName(const JsonReply& reply, const AuthCredentials& credentials);
  void Accept(const JsonReply& reply, const AuthCredentials& credentials);
  static void ForgetRejectedCredentials(const AuthCredentials& request);

  bool isAutomatic = false;  // no page is open on which the player could try again
};
