#pragma once
#include "features/welfare/ActivitySubContent.h"
#include "features/welfare/logins/LoginAwardCell.h"

// The days on which the player logs in, all of an event or those of every month.
class LoginAwardManager : public ActivitySubContent {
 public:
  void Register() override;
  void Refresh(const msg::ActivityDetail& detail) override;

 private:
  void ShowDaily(const msg::SCGetActivityDailyLoginInfo& reply);

  Cell<LoginAwardCell> loginAwardCellPrefab{this, "loginAwardCellPrefab"};
};
