/*
 * Declares a page that takes its treasure as a parameter and ties a title, a details button and a
 * sign item to the page by name.
 */
#pragma once
#include "features/mini_games/time_treasure/TimeTreasureSignItem.h"
#include "protocol/activity.h"
#include "ui/pages/QXPage.h"

struct TimeTreasureSignPageParam {
  // Stays null unless whoever opens the page fills it in.
  msg::Ref<msg::TimeLimitTreasureInfo> info = nullptr;
};

// The days of one treasure. The server says which of them can be claimed.
class TimeTreasureSignPage : public QXPage {
 public:
  using Parameter = TimeTreasureSignPageParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void InitTimeLimitTreasure();
  void GetTimeLimitTreasureReward(const msg::SCGetTimeLimitTreasureReward& reply);
  void DetailsBtnOnClick();

  Ui<Text> titleText{this, "titleText"};
  Ui<Button> detailsBtn{this, "detailsBtn", &TimeTreasureSignPage::DetailsBtnOnClick};
  Cell<TimeTreasureSignItem> timeTreasureSignItem{this, "timeTreasureSignItem"};
};
