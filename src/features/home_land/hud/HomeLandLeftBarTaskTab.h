#pragma once
#include "engine/lists/ScrollView.h"
#include "features/town/left_bar/TownLeftBarTabBase.h"
#include "features/town/left_bar/TownLeftBarTaskListItem.h"

class HomeLandLeftBar;

// The home land's tasks that the player can go on with.
class HomeLandLeftBarTaskTab : public TownLeftBarTabBase {
 public:
  Handle<HomeLandLeftBar> leftBar;

  void ReShow(bool userIssued) override;
  void Refresh() override { _shouldRefresh = true; }
  void RefreshInternal();  // if that is due

 private:
  void OnEnable() override;
  void HighlightFocusingTask();

  Ui<ScrollView> scrollView{this, "scrollView"};
  Cell<TownLeftBarTaskListItem> listItemTemplate{this, "listItemTemplate"};
  Setting<int> maxDisplayItemSize{this, "maxDisplayItemSize", 4};
  bool _shouldRefresh = false;
};
