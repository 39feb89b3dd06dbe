#pragma once
#include "data/activities/FestivalDropData.h"
#include "features/welfare/ActivitySubContent.h"
#include "ui/icons/CommonIcon.h"

// A mode of the game that drops something more during a festival.
class DropItem : public Component {
 public:
  void InitData(const msg::ActivityAward& award, int activityType);
  Callback<void(FestivalDropType)> goAction;

 private:
  void OnClickReceiveBtn() { goAction(actType); }

  Ui<CommonIcon> itemIcon{this, "itemIcon"};
  Ui<Text> dropDesc{this, "dropDesc"};
  Ui<Button> goBtn{this, "goBtn", &DropItem::OnClickReceiveBtn};
  FestivalDropType actType = FestivalDropType::DEFAULT;
};

// What the modes drop during a festival, and the way to each.
class FestivalDrop : public ActivitySubContent {
 public:
  struct ButtonAction {
    static void CallAction(FestivalDropType kind);  // tells the player why where it is closed
  };

  void Register() override;
  void Refresh(const msg::ActivityDetail& detail) override;

 private:
  static void OnButtonClick(FestivalDropType kind);

  Maybe<Text> contentText{this, "contentText"};
  Cell<DropItem> demoItem{this, "demoItem"};
};
