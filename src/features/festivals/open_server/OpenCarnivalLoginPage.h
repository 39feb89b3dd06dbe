/*
 * Declares the day tabs and the page that holds them. A tab reports a press through its callback,
 * and the page answers by showing that day's tasks from the server state it keeps.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"
#include "protocol/carnival.h"
#include "ui/pages/KeptChoice.h"
#include "ui/pages/QXPage.h"
#include "ui/rewards/CommonTaskItem.h"
#include "ui/rewards/PointRewards.h"

// The tab of a day.
class OpenCarnivalSelectItem : public Component {
 public:
  void RefreshItem(int day, bool isUnlock, bool isChosen);
  void SetChosen(bool isChosen) { toggle->SetQuiet(isChosen); }
  // Has to be set before the tab can be pressed, as OnCallBack calls it directly.
  Callback<void()> callBackItem;

 private:
  void OnCallBack(bool) { callBackItem(); }  // the chosen one stays so
  Ui<Toggle> toggle{this, "toggle", &OpenCarnivalSelectItem::OnCallBack};
  Ui<Text> dayTxt{this, "dayTxt"};
  Ui<Node> lockObj{this, "lockObj"};
};

// Two weeks of tasks on a young server. What they bring fills a bar of rewards.
class OpenCarnivalLoginPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void ReceiverAllPageInfo(const msg::SCEnterCarnival& reply);
  void ReceiverTaskInfo(const msg::SCGetCarnivalTaskReward& reply);
  void ReceiverRewardInfo(const msg::SCGetCarnivalExpReward& reply);
  void OnClickDay(int day);
  // Does the same as a press on a tab, but first checks that the day has tasks to show.
  void ChooseDay(int day);
  void OnClickGo(int targetId);
  void RefreshTabs();
  void RefreshTask();
  void RefreshReward();
  void CheckTaskRedPoint() const;

  Ui<Text> timeTxt{this, "timeTxt"};
  Cell<OpenCarnivalSelectItem> tabObj{this, "tabObj"};
  Ui<TaskInfinityScrollView> tasks{this, "tasks"};
  Ui<PointRewards> rewards{this, "rewards", &OpenCarnivalLoginPage::SentGetReward};
  void SentGetReward(int id) { Tell(msg::CSGetCarnivalExpReward{.id = id}); }

  // Empty from opening until the server answers; replies to claims then change it in place.
  std::optional<msg::SCEnterCarnival> info;
  // Counts from 1, so the day's group is found at curSelectDay - 1.
  KeptChoice<int> curSelectDay{this, &OpenCarnivalLoginPage::ChooseDay, 1};
};
