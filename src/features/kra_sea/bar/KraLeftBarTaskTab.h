/*
 * Declares the task tab of the left bar, whose refreshes are put off: callers set _shouldRefresh
 * through Refresh, and the next OnFrame rebuilds the list.
 */
#pragma once
#include "features/town/left_bar/TownLeftBarTabBase.h"
#include "features/town/left_bar/TownLeftBarTaskListItem.h"
#include "ui/lists/UGUIScrollView.h"

class KraLeftBar;

// The player's tasks of the open sea.
class KraLeftBarTaskTab : public TownLeftBarTabBase {
 public:
  // Set by the bar itself in its OnCreate; may still be empty before that.
  Handle<KraLeftBar> leftBar;

  void ReShow(bool userIssued) override;
  void Refresh() override { _shouldRefresh = true; }
  void OnFrame() override;

 private:
  void OnEnable() override;
  void RefreshInternal();
  void HighlightTask();

  Ui<ScrollView> scrollView{this, "scrollView"};
  Cell<TownLeftBarTaskListItem> listItemTemplate{this, "listItemTemplate"};
  Setting<int> maxDisplayItemSize{this, "maxDisplayItemSize", 4};
  bool _shouldRefresh = false;
};
