#pragma once
#include "features/welfare/ActivityPage.h"
#include "features/welfare/logins/LoginAwardItem.h"

// The days of an event that rewards logging in. One of them is in focus, at first what waits for the player.
class LoginAwardPage : public ActivityPage {
 public:
  LoginAwardPage() : ActivityPage(msg::ActivityType::TotalLogin) {}
  void OnGetActivityDetail(const msg::ActivityDetail& detail) override;

 private:
  void OnItemClick(int index);

  Cell<LoginAwardItem> prefab{this, "prefab"};
};
