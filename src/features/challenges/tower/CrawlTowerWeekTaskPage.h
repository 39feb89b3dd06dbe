/*
 * Declares the page of weekly tasks and the cell for one task. The page takes its tasks as a
 * parameter; a cell gets one task and a callback, and a press on its marks calls back with the
 * task's id, from which the page starts the request.
 */
#pragma once
#include "protocol/challenges.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"
#include "ui/rewards/RewardMarks.h"

struct CrawlTowerWeekTaskPageParams {
  std::vector<msg::Ref<msg::CrawlTowerTaskItem>> weekTaskItemList{};
};

class CrawlTowerWeekTaskItem : public Component {
 public:
  void Show(const msg::CrawlTowerTaskItem& task, Callback<void(int taskId)> claim);

 private:
  void OnClickGetBtn() { onClaim(curTaskId); }

  Ui<Text> taskDescLabel{this, "taskDescLabel"};
  Ui<CommonIconCreateTools> content{this, "content"};
  Ui<RewardMarks> marks{this, "marks", &CrawlTowerWeekTaskItem::OnClickGetBtn};
  Callback<void(int)> onClaim;
  // Set by Show together with onClaim, so a press names the task the cell shows now.
  int curTaskId = 0;
};
extern template ClassInfo& ClassInfo::Of<CrawlTowerWeekTaskItem>();

// The crawl tower's tasks of the week.
class CrawlTowerWeekTaskPage : public QXPage {
 public:
  using Parameter = CrawlTowerWeekTaskPageParams;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void ShowTasks();
  void Claim(int taskId) { Run(AskForReward(taskId)); }
  Routine AskForReward(int taskId);

  Ui<Text> titleTimeLable{this, "titleTimeLable"};
  Cell<CrawlTowerWeekTaskItem> weekTaskCell{this, "weekTaskCell"};
  std::vector<msg::Ref<msg::CrawlTowerTaskItem>> weekTaskItemList;
};
