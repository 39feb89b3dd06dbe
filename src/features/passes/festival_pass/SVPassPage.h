/*
 * Declares the page on which a player claims the rewards of a festival's pass, unlocks its lanes
 * and buys levels. One group of handlers takes replies into pass and redraws; the other answers
 * clicks, mostly by sending a request. What must last from a request to its reply is kept in pass
 * and getLevelCache.
 */
#pragma once
#include "features/passes/festival_pass/FestivalPass.h"
#include "ui/pages/QXPage.h"
#include "ui/rewards/BuyLevelsWindow.h"
#include "ui/rewards/RewardTrack.h"
#include "ui/tabs/UITab.h"
#include "ui/texts/TimeLeftLabel.h"

// The pass of a festival. What it shows comes afresh at each opening.
class SVPassPage : public QXPage {
 public:
  static constexpr auto Intended = "fight:diamondBtnObj";  // the track begins at what can be claimed
  void DoOpen() override;

 private:
  void OnSCEnterSummerPass(const msg::SCEnterFestivalPass& reply);
  void OnSCSummerPassLevelReward(const msg::SCFestivalPassLevelReward& reply);
  void OnSCGetLevelRewardOneKey(const msg::SCFestivalPassLevelRewardOneKey& reply);
  void OnSCSummerPassBuyPass(const msg::SCFestivalPassBuyPass& reply);
  void OnSCSummerPassBuyLevel(const msg::SCFestivalPassBuyLevel& reply);
  void OnSCSummerPassTaskReward(const msg::SCFestivalPassTaskReward& reply);
  void SwitchTab(int index);
  // Only draws. Refresh also puts out red points, so it belongs after a reply has filled the pass.
  void ShowPass();
  void Refresh();  // after each reply

  void OnLevelRewardReceive(int level);
  void OnOneKeyReceive() { Ask(msg::CSFestivalPassLevelRewardOneKey{}); }
  void OnTaskReceive(int taskId) { Ask(msg::CSFestivalPassTaskReward{.taskId = taskId}); }
  void OnClickTask(int targetId);
  // The routine waits for a dialog, so a plain click handler has to start it with Run.
  void OnClickDiamond() { Run(OnUnlockPass(msg::FestivalPassType::CURRENCY)); }
  void OnClickRMB() { Run(OnUnlockPass(msg::FestivalPassType::RMB)); }
  Routine OnUnlockPass(int type);
  void OnBuyLevel();
  void OnClickOpenTip();
  int GetUnlockCostNumByType(int type) const;

  Ui<UITab> tab{this, "tab"};
  Ui<Slider> expProgressSlider{this, "expProgressSlider"};
  Ui<Text> expProgressText{this, "expProgressText"}, curLevelText{this, "curLevelText"};
  Ui<TimeLeftLabel> endTimeText{this, "endTimeText"};
  Ui<Node> rewardPanel{this, "rewardPanel"}, taskPanel{this, "taskPanel"};
  // Calls back with the level whose rewards are claimed.
  Ui<RewardTrack> track{this, "track", &SVPassPage::OnLevelRewardReceive};
  Ui<TaskInfinityScrollView> tasks{this, "tasks"};
  Ui<Button> diamondBtnObj{this, "diamondBtnObj", &SVPassPage::OnClickDiamond};
  Ui<Button> rmbBtnObj{this, "rmbBtnObj", &SVPassPage::OnClickRMB};
  Ui<Text> diamondUnlockCostNumText{this, "diamondUnlockCostNumText"},
      rmbUnlockCostNumText{this, "rmbUnlockCostNumText"};
  // Each stands in for its button once the lane is unlocked; ShowPass never shows both.
  Ui<Node> diamondUnlock{this, "diamondUnlock"}, rmbBtnUnlock{this, "rmbBtnUnlock"};
  Ui<Button> oneKeyBtn{this, "oneKeyBtn", &SVPassPage::OnOneKeyReceive};
  Ui<Button> buyLevelBtn{this, "buyLevelBtn", &SVPassPage::OnBuyLevel};
  Ui<Button> tipBtn{this, "tipBtn", &SVPassPage::OnClickOpenTip};
  Ui<BuyLevelsWindow> buyWindow{this, "buyWindow"};

  // Before the first reply it has no levels, and only the Free lane counts as unlocked.
  FestivalPass pass;
  // Compared with the last level when the reply comes; 0 until something was claimed.
  int getLevelCache = 0;  // whose rewards were asked for last
};
