/*
 * Ties a tab to its category, so that the page can compare that with the selected one and look up
 * its name and red point.
 */
#pragma once
#include "protocol/Enumerations.h"
#include "ui/red_points/RedPointComponent.h"
#include "ui/tabs/TabSelectItem.h"

// The tab of one category.
class AchTabCell : public TabSelectItem {
 public:
  void SetAchInfo(msg::AchievementType type);
  msg::AchievementType achType = msg::AchievementType::ACHIVE_TYPE_ALL;

  static std::string NameOf(msg::AchievementType type);
  static int RedPointOf(msg::AchievementType type);

 private:
  Ui<RedPointComponent> dot{this, "dot"};
};
