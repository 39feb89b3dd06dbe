/*
 * Declares a tab that rebuilds its list lazily: Refresh only raises a flag, and OnFrame does the
 * work. Highlighting and scrolling come in pairs, by task id for tasks and by type for hints,
 * because hints share the id -1.
 */
#pragma once
#include "engine/lists/ScrollView.h"
#include "features/town/left_bar/TownLeftBarTabBase.h"
#include "features/town/left_bar/TownLeftBarTaskListItem.h"

// The tasks that the player can go on with, and hints where to get more.
class TownLeftBarTaskTab : public TownLeftBarTabBase {
 public:
  void Show(bool userIssued) override;
  void ReShow(bool userIssued) override;
  void Refresh() override { _shouldRefresh = true; }
  void OnFrame() override;

  void OnBtnTaskPage();
  void HighlightTask(int taskId);
  void HighlightTask(TownLeftBarTaskListItemType type);
  void ScrollToTaskListItem(int taskId);
  void ScrollToTaskListItem(TownLeftBarTaskListItemType type);
  void SetGuideItemActive(int taskId, bool active);
  // True if there was something to focus, whether or not the list holds it.
  bool CheckFocusingTask();

 private:
  using Fill = std::function<void(TownLeftBarTaskListItem&)>;
  // A node name and the function that fills the entry; this lets tasks and hints share one list.
  struct Entry {
    std::string name;
    Fill fill;
  };

  void OnEnable() override;
  void RefreshInternal();
  std::vector<TaskLocal*> TasksToShow();
  void CheckGuideTaskId(const TaskLocal& task);
  void ShowNotice(TownLeftBarTaskListItem& item, const TaskLocal& task);
  void AdjustLayout();
  TownLeftBarTaskListItem* FindItem(const std::function<bool(const TownLeftBarTaskListItem&)>& test) const;

  Ui<ScrollView> scrollView{this, "scrollView"};
  Cell<TownLeftBarTaskListItem> listItemTemplate{this, "listItemTemplate"};
  Ui<Button> taskBtn{this, "taskBtn", &TownLeftBarTaskTab::OnBtnTaskPage};
  Setting<int> maxDisplayItemSize{this, "maxDisplayItemSize", 4};
  PassiveTimer _passiveTimer{1};
  bool _shouldRefresh = false;
  std::set<int> clickedGuideTaskIds;  // each is pointed out once
  // -1 means none; each rebuild starts from that.
  int selectedDailyTaskId = -1, selectedGuideTaskId = -1;
};
extern template ClassInfo& ClassInfo::Of<TownLeftBarTaskTab>();
