#pragma once
#include "features/festivals/holiday/FestivalTrack.h"

// Energy that can be had at certain hours of the day.
class FestivalTurkey : public FestivalSubContent {
 public:
  void Open() override;

 private:
  void ReciveSCDailyAddEnergyInfo(const msg::SCDailyAddEnergyInfo& reply);
  static void ClickItem(const msg::AddEnergyInfo& window);

  Ui<Text> dayText{this, "dayText"};
  Cell<FestivalStepItem> itemPrefb{this, "itemPrefb"};
};
