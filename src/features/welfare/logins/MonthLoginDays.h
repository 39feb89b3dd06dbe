#pragma once
#include "engine/lists/ScrollView.h"
#include "features/welfare/ActivitySubContent.h"
#include "features/welfare/logins/MonthItem.h"

// The month's calendar: a gift for each day on which the player signs in. The first one that was not taken yet is next,
// and if the calendar is ahead of the player, some days can be made up for.
class MonthLoginDays : public ActivitySubContent {
 public:
  void Register() override;

 private:
  void refreshData(const msg::SCGetSignInInfo& reply);
  void SCSignIN(const msg::SCSignIn& reply);
  void ShowCount();
  MonthItem::Use UseOf(int slot) const;
  void OnClickItem(int slot);
  void OpenMonthItemTips(const msg::MonthlySignInData& slot, MonthItem::Use use) const;
  void OpenExplianPage();
  Routine SetTodayPositin();

  Ui<Text> title{this, "title"}, remainText{this, "remainText"};
  Ui<Button> explainBtn{this, "explainBtn", &MonthLoginDays::OpenExplianPage};
  Ui<ScrollView> monthSCroll{this, "monthSCroll"};
  Cell<MonthItem> demoItem{this, "demoItem"};
  msg::MonthlySignInInfo info;
};
