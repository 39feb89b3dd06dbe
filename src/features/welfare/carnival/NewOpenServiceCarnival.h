#pragma once
#include "engine/lists/ScrollView.h"
#include "features/welfare/ActivitySubContent.h"
#include "features/welfare/carnival/NewOpenServiceCarnivalTaskItem.h"
#include "features/welfare/carnival/TabBtnItem.h"
#include "ui/rewards/PointRewards.h"

struct TableCarnivalGroupReward;

// The carnival of a server's first week. Each day opens some tasks; they give experience, which fills a bar of rewards.
// The greatest of these is shown apart.
class NewOpenServiceCarnival : public ActivitySubContent {
 public:
  void InitParm(int day, int taskPlace) override;  // as the player left it
  void Register() override;
  void CloseTab() override;

 private:
  static constexpr int daySum = 7;

  void RefreshData(const msg::SCEnterCarnival& carnival);
  void RefreshSignIN(const msg::SCGetCarnivalTaskReward& reply);
  void RefreshExpItem(const msg::SCGetCarnivalExpReward& reply);
  void ChooseDay(const TabBtnItem::Tasks& tasks, int day);

  void ShowDays();
  void ShowTasks();
  void ShowExpRewards();
  void RefershMainRedPoint();
  PointReward RewardOf(const msg::CarnivalExpReward& reward) const;
  void GoTo(int taskType);
  Routine ReturnToPlace(float taskPlace);
  void SaveParm();

  Cell<TabBtnItem> tabBtnItem{this, "tabBtnItem"};
  Ui<ScrollView> content{this, "content"};
  Cell<NewOpenServiceCarnivalTaskItem> demoItem{this, "demoItem"};
  Ui<PointRewards> expContent{this, "expContent", &NewOpenServiceCarnival::ClaimExpReward};
  Ui<PointRewardBox> highCarnivalExpItem{this, "highCarnivalExpItem"};
  void ClaimExpReward(int id);

  std::vector<TabBtnItem::Tasks> groups;  // by day
  std::vector<msg::CarnivalExpReward> rewards;
  int curCarnivalExp = 0, curDay = 0, taskContentY = 0;
};
