#pragma once
#include "ui/pages/HearingTab.h"
#include "ui/pictures/TextureKit.h"

// What a tab of the festival page shows. Its outline is named by the tab's row in TableHolidayActivityType.
class FestivalSubContent : public HearingTab {
 public:
  void Open() override;
  int GetContentType() const { return thisType; }  // a HolidayActivityType

 private:
  Maybe<TextureKit> backImage{this, "backImage"};
  int thisType = -1;
};
