/*
 * Declares the page of daily activities: two tabs, a list of cards and one detail panel that all
 * the cards share.
 */
#pragma once
#include "engine/widgets/Choices.h"
#include "features/tasks/pages/daily/ActivityDailyDetail.h"
#include "features/tasks/pages/daily/DailyActivityItem.h"
#include "ui/pages/QXPage.h"

// What the player can do today, and how often.
class ActivityDailyPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  using Infos = std::vector<msg::Ref<msg::DailyActivityInfo>>;
  // The values double as indices into tabs, so their order must match the order of the toggles.
  enum ActivityDailyType { DailyActivity, LimitTimeActivity };

  void ClickUnSelect(int type);
  void ReciveSCGetDailyActivityList(const msg::SCGetDailyActivityList& reply);
  void Refresh(const Infos& list);

  Choices<Toggle> tabs{this, "tabs", 2, &ActivityDailyPage::ClickUnSelect};
  // Refresh fills one card per entry and points its explain callback at panel.
  Cell<DailyActivityItem> activity{this, "activity"};
  Ui<ActivityDailyDetail> panel{this, "panel"};
};
