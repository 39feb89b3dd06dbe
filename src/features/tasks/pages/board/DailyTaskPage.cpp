/*
 * Keeps the last list from the server and shows half of it, personal or team, as curType says.
 * Opening asks for the list, and the reply fills the panel; without a list, ClickUIEvent only
 * moves the tabs. When an errand is accepted, the kept list is changed and shown again without
 * another request.
 */
#include "features/tasks/pages/board/DailyTaskPage.h"

#include "features/tasks/DailyTaskPageParam.h"

static PageClass<DailyTaskPage> dailyTaskPageEntry{"DailyTaskPage"};

void DailyTaskPage::OnCreate() {
  for (int i = 0; i < tabs.Count(); ++i) {
    tabs[i].onChange.Add([this, i](bool isOn) {
      if (isOn) ClickUIEvent(i == 0 ? "Single" : "Team");
    });
  }
}

void DailyTaskPage::DoOpen() {
  QXPage::DoOpen();
  singleTaskPanel.SetActive(false);
  teamTaskPanel.SetActive(false);
  On(&DailyTaskPage::ReciveSCGetDailyTaskList);
  On(&DailyTaskPage::ReciveSCAcceptDailyTask);
  // Opened without such a param, the page stays with the type it had last.
  if (Params().Is<DailyTaskPageParam>()) curType = Param<DailyTaskPageParam>().type;
  UIChange(curType);
  Ask(msg::CSGetDailyTaskList{});
}

void DailyTaskPage::ReciveSCGetDailyTaskList(const msg::SCGetDailyTaskList& reply) {
  dailyTaskList = reply;
  ClickUIEvent(curType);
}

void DailyTaskPage::ClickUIEvent(const std::string& taskType) {
  curType = taskType;
  UIChange(taskType);
  if (!dailyTaskList) return;
  const bool isSingle = taskType == "Single";
  singleTaskPanel.SetActive(isSingle);
  teamTaskPanel.SetActive(!isSingle);
  if (isSingle) {
    singleTaskPanel->Show(*dailyTaskList);
  } else {
    teamTaskPanel->Show(*dailyTaskList);
  }
}

void DailyTaskPage::UIChange(const std::string& taskType) {
  // The first tab is on for Single, the second for whatever else: with Team the first compares
  // true with false and is off, the second false with false and is on.
  for (int i = 0; i < tabs.Count(); ++i) tabs[i].SetQuiet((i == 0) == (taskType == "Single"));
}

void DailyTaskPage::ReciveSCAcceptDailyTask(const msg::SCAcceptDailyTask& reply) {
  if (!dailyTaskList) return;
  auto& list = *dailyTaskList;
  // The type in the reply picks the half to change, which needn't be the one on view.
  const bool isPersonal = reply.dailyTaskType == msg::TaskType::DAILY_TASK_PERSON;
  (isPersonal ? list.personTaskGetNum : list.teamTaskGetNum) = reply.currentGetNum;
  for (auto& task : isPersonal ? list.personTaskList : list.teamTaskList) {
    if (task->taskId == reply.dailyTaskId) task->taskState = msg::DailyTaskState::HAS_ACCEPTED;
  }
  ClickUIEvent(curType);
}
