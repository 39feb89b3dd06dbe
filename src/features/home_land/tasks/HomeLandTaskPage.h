/*
 * Declares the page that joins the task cells with the detail panel and remembers which task was
 * pressed.
 */
#pragma once
#include "features/home_land/tasks/HomeLandTaskCell.h"
#include "features/home_land/tasks/HomeLandTaskDetail.h"
#include "ui/pages/QXPage.h"

namespace msg {
struct SCFinishAllTask;
}

// What the home land's people ask for today.
class HomeLandTaskPage : public QXPage {
 public:
  void DoOpen() override;
  // DoOpen calls this too, so both ways in fetch a fresh list.
  void DoReturn() override { Tell(msg::CSGetHomeLandTaskList{}); }

 private:
  void ReceivedHomeLandTaskList(const msg::SCGetHomeLandTaskList& list);
  void ReceivedAcceptHomeLandTask(const msg::SCAcceptHomeLandTask& accepted);
  // Inside the class this name means the method, so the message needs its msg:: prefix.
  void SCFinishAllTask(const msg::SCFinishAllTask& finished);
  void OnClickFinishAllBtn();

  Cell<HomeLandTaskCell> cell{this, "cell"};
  Ui<HomeLandTaskDetail> taskDetail{this, "taskDetail"};
  int chosen = 0;  // task
  Ui<Node> noTasks{this, "noTasks"};
  Ui<Button> finishAll{this, "finishAll", &HomeLandTaskPage::OnClickFinishAllBtn};
};
