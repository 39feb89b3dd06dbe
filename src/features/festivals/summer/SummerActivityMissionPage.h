#pragma once
#include "protocol/summer.h"
#include "ui/pages/QXPage.h"
#include "ui/rewards/CommonTaskItem.h"
#include "ui/rewards/PointRewards.h"
#include "ui/tabs/UITab.h"
#include "ui/texts/TimeLeftLabel.h"

// The tasks of the summer: those of the week, whose points open chests, and its challenges. What is claimed is noted in
// the records of the page that leads here.
class SummerActivityMissionPage : public QXPage {
 public:
  using Parameter = msg::Ref<msg::SCSummerActivityInfo>;  // as the server has told it to the page before
  static Parameter Sample();
  void DoOpen() override;

 private:
  enum TaskType { Weekly, Challenge };
  void SwitchTab(int index);
  void Refresh();
  void RefreshChallengeBigReward();
  void RefreshRedDots() const;

  void OnTaskGetReward(int taskId);
  void OnSCSummerTaskAward(const msg::SCSummerTaskAward& reply);
  void OnClickActiveRewardItem(int) { Ask(msg::CSSummerActiveAward{}); }  // it pays all that are ready
  void OnClickClaimAll();
  void OnSCSummerActiveAward(const msg::SCSummerActiveAward& reply);
  void OnTaskJump(int jumpId);
  void OnClickExplain();

  std::vector<CommonTaskItemData> Tasks(TaskType type) const;
  bool HasClaimableTask(TaskType type) const;
  std::vector<PointReward> ActiveRewards() const;
  bool HasClaimableActiveReward() const;

  Ui<UITab> tab{this, "tab"};
  Ui<Node> weeklyPanel{this, "weeklyPanel"}, challengePanel{this, "challengePanel"};
  Ui<TimeLeftLabel> countdownTimeText{this, "countdownTimeText"};
  Ui<PointRewards> activeRewards{this, "activeRewards", &SummerActivityMissionPage::OnClickActiveRewardItem};
  Ui<TaskInfinityScrollView> weeklyTasks{this, "weeklyTasks"}, challengeTasks{this, "challengeTasks"};
  Ui<CommonIcon> challengeBigRewardIcon{this, "challengeBigRewardIcon"};
  Ui<Button> claimAllBtn{this, "claimAllBtn", &SummerActivityMissionPage::OnClickClaimAll};
  Ui<Button> explainBtn{this, "explainBtn", &SummerActivityMissionPage::OnClickExplain};

  msg::Ref<msg::SCSummerActivityInfo> activity;
};
