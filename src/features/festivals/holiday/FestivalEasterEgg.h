#pragma once
#include "features/festivals/holiday/FestivalTrack.h"

// A mode of the game in which the festival's things are found.
class FestivalEEGSysItem : public Component {
 public:
  void Refresh(const msg::HolidayExtraDropPlayingMethod& place, Callback<void(int type)> callback);

 private:
  void OnClick_() { onClick(type); }

  Ui<Button> button{this, "button", &FestivalEEGSysItem::OnClick_};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> text{this, "text"};
  Callback<void(int)> onClick;
  int type = 0;
};

// Things that other modes drop during the festival: what they may be, where they are, and what collecting them pays.
class FestivalEasterEgg : public FestivalSubContent {
 public:
  void Open() override;

 private:
  void ReciveSCGetExtraDropInfo(const msg::SCGetExtraDropInfo& reply);
  void ClickItem(const msg::Ref<msg::HolidayExtraDropInfo>& step) const;
  static void OnSysButtomClick(int type);

  Ui<Text> titleText{this, "titleText"}, myTitleText{this, "myTitleText"}, placeText{this, "placeText"};
  Cell<FestivalStepItem> itemPrefb{this, "itemPrefb"};
  Ui<CommonIconCreateTools> showItemRoot{this, "showItemRoot"};
  Cell<FestivalEEGSysItem> sysPrefb{this, "sysPrefb"};
};
