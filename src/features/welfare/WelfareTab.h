#pragma once
#include "ui/red_points/RedPointComponent.h"
#include "ui/tabs/TabSelectItem.h"

// The tab of one activity in the welfare hub.
class WelfareTab : public TabSelectItem {
 public:
  void Set(int activityType, int64_t id, bool hasRedPoint);
  void SetName(std::string_view name) { SetTabTxt(name); }

  int type = 0;
  int64_t activityID = 0;

  static std::string NameOf(int activityType);
  static int RedPointOf(int activityType);  // 0: it has none
  static bool IsRankActivity(int activityType);

 private:
  Ui<RedPointComponent> dot{this, "dot"};
};
