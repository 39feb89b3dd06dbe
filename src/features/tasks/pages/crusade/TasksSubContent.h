#pragma once
#include "features/tasks/pages/crusade/DailyTaskTerms.h"
#include "features/tasks/TasksPageParam.h"
#include "ui/pages/SubContentBase.h"

class TasksPage;

// A tab of the tasks page: one daily task that comes again and again.
class TasksSubContent : public SubContentBase {
 public:
  virtual TasksPageTabType TabType() const = 0;
  virtual msg::DailyActivityModuleType Module() const = 0;
  TasksPage& ParentPage() const;

  virtual void PreLoadTab();  // before it slides in
  virtual bool IsTabPreloadDone() const { return true; }
  void Refresh();  // the page asks the server, and fills it with the answer
  virtual void Fill(const msg::DailyActivityInfo& info, const msg::SpecialInformation& special) = 0;

 protected:
  void OnClickSetFormation();

  Ui<DailyTaskTerms> terms{this, "terms"};
  Ui<Button> formationBtn{this, "formationBtn", &TasksSubContent::OnClickSetFormation};
};
