#pragma once
#include "engine/lists/ScrollView.h"
#include "features/tasks/records/TaskLocal.h"
#include "features/town/left_bar/TownLeftBarTabBase.h"
#include "features/town/left_bar/TownLeftBarTaskListItem.h"

// The tasks of one mode that the player can take, does, or can hand in; in a ModeLeftBar.
class ModeTaskTab : public TownLeftBarTabBase {
 public:
  void ReShow(bool userIssued) override;
  void Refresh() override { _shouldRefresh = _isNews = true; }
  bool RefreshIfDue();  // whether that was news, and not only the player who looks at it
  bool IsEmpty() const { return listItemTemplate.Shown().empty(); }

 protected:
  virtual TaskType Type() const = 0;
  virtual const char* PageOfAll() const = 0;  // which tells more of them

 private:
  void OnEnable() override;
  void HighlightTask();

  Ui<ScrollView> scrollView{this, "scrollView"};
  Cell<TownLeftBarTaskListItem> listItemTemplate{this, "listItemTemplate"};
  Setting<int> maxDisplayItemSize{this, "maxDisplayItemSize", 4};
  bool _shouldRefresh = false, _isNews = false;
};
