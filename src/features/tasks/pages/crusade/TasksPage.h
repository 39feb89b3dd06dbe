#pragma once
#include "engine/widgets/Choices.h"
#include "features/tasks/pages/crusade/TasksPagePersonTab.h"
#include "features/tasks/pages/crusade/TasksPageReputationUI.h"
#include "features/tasks/pages/crusade/TasksPageTeamTab.h"

// The two daily tasks that come again and again, alone and in a team, and how the region speaks of the player. Opened
// with a TasksPageParam, or by NPCs with "type=1".
class TasksPage : public QXPage {
 public:
  static TasksPageParam Sample() { return {}; }
  static constexpr auto Intended =  // what a chest tells of itself lies over the rest, until the page is told anew
      "overlap:tipTitleText overlap:tipContentText swallowed:sweepButton swallowed:acceptButton talk:itemButton";
  void DoOpen() override;
  void DoReopen() override;
  void DoRefresh() override;
  void DoClose(bool immediately) override;
  void NotifyCoverPageOpen(const std::string& coverPageName) override;
  void NotifyCoverPageRemove() override;

  void OpenTab(TasksPageTabType tabType);
  void Load(TasksSubContent& tab) { Run(Request(&tab)); }
  void OnClickSetFormation();

 private:
  static std::optional<TasksPageParam> Read(const Any& given);
  static bool IsTeamTaskHere();
  std::array<TasksSubContent*, 2> AllTabs() const { return {personTab, teamTab}; }
  Routine ChangeTab(TasksSubContent& tab);
  Routine Request(Handle<TasksSubContent> tab);
  void OnRewardClaimed(int rewardId);

  Ui<Node> mainContentRoot{this, "mainContentRoot"}, foregroundMask{this, "foregroundMask"};
  Choices<Toggle> allTabButtons{this, "allTabButtons", 2, &TasksPage::OpenTab};
  Ui<TasksPagePersonTab> personTab{this, "personTab"};
  Ui<TasksPageTeamTab> teamTab{this, "teamTab"};
  Ui<TasksPageReputationUI> reputationUI{this, "reputationUI"};

  Handle<TasksSubContent> _currentTab;
  Running changing;
  bool _firstOpen = true;
};
