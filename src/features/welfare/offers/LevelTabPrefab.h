#pragma once
#include "features/welfare/ActivityAwardCell.h"
#include "features/welfare/ActivitySubContent.h"
#include "protocol/welfare.h"

// Gifts for reaching levels.
class LevelTabPrefab : public ActivitySubContent {
 public:
  void Register() override;

 private:
  void refreshData(const msg::SCGetPlayerLevelRewardInfo& reply);
  void refreshSignIN(const msg::SCGetPlayerLevelReward& reply);
  void ShowLevels();

  Cell<ActivityAwardCell> demoItem{this, "demoItem"};
  std::vector<msg::ActivityAward> levels;
};
