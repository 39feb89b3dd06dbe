#pragma once
#include "startup/login/LoginLogicBase.h"

// Puts the resources in place and builds the login view.
class LoginLogicPrepair : public LoginLogicBase {
 public:
  using LoginLogicBase::LoginLogicBase;
  void Enter() override;
  static void Recover(bool failedBefore);  // from resources that cannot be used
  static void OfferFreshDownload();        // in place of a damaged one

 private:
  void OnAssetsReady(bool succeeded);

  bool hasFailed = false;  // the last attempt
};
