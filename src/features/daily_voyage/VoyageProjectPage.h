/*
 * Declares a page whose two toggles call OpenTab and which holds one activity list, one points
 * panel and a menu of filter choices. Between calls it remembers the tab, the filter and two
 * separate vectors of activities, so they are shared by whatever draws the current tab.
 */
#pragma once
#include "engine/widgets/Choices.h"
#include "features/daily_voyage/VoyageProjectActivities.h"
#include "features/daily_voyage/VoyageProjectProgress.h"
#include "ui/pages/QXPage.h"

namespace msg {
struct SCGetDailyActiveBriefInfoList;
}

// What the day offers, and the points that it earns. It may be opened with the number of a tab.
class VoyageProjectPage : public QXPage {
 public:
  enum ProjectType { none, first, other };

  void OnCreate() override;
  void DoOpen() override;
  void OpenTab(int projectType);

 private:
  Routine WaitforSkrollOpen(int projectType);
  Routine AskActivities();
  void GetProjectInfo(const msg::SCGetDailyActiveBriefInfoList& reply);
  void ShowCurrentTabContent();
  void CreatFilterInfo();
  void ChooseFilter(int filterType);
  // Flips the choices by their present visibility, so filterButton both opens and closes them, and
  // invisibleBtn, bound to the same method, closes them while they are open.
  void OpenTypeFilter() { allFilterTypes.SetActive(!allFilterTypes->Active()); }

  Setting<float> openDelay{this, "openDelay", 0.1f};
  Choices<Toggle> allTabs{this, "allTabs", 2, &VoyageProjectPage::OpenTab, 1};
  Ui<VoyageProjectActivities> activityTypes{this, "activityTypes"};
  Ui<VoyageProjectProgress> activeProgress{this, "activeProgress"};
  Ui<Button> filterButton{this, "filterButton", &VoyageProjectPage::OpenTypeFilter};
  Ui<Node> allFilterTypes{this, "allFilterTypes"};
  Ui<Button> invisibleBtn{this, "invisibleBtn", &VoyageProjectPage::OpenTypeFilter};  // behind the choices
  Cell<Button> typeItem{this, "typeItem"};

  int currentProjectType = none, currentFilterType = VoyageProjectActivities::All;
  std::vector<ActiveInfo> firstActivity, otherActivity;
  bool isActiveProgressOpen = false;
};
