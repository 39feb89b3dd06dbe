/*
 * Declares an activity's card, which holds on to the activity it shows so that later clicks can
 * use it.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/daily.h"
#include "ui/pictures/TextureKit.h"

// The card of one of the day's activities.
class DailyActivityItem : public Component {
 public:
  void SetData(const msg::Ref<msg::DailyActivityInfo>& shown, bool isUnlocked);
  // Set by the owner of the card, here ActivityDailyPage, and called with the shown activity when
  // the card is clicked.
  Callback<void(const msg::DailyActivityInfo&)> explain;

 private:
  void ItemClickEvent();
  void OpenPage();

  Ui<Button> card{this, "card", &DailyActivityItem::ItemClickEvent};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> title{this, "title"}, leftTimes{this, "leftTimes"}, openText{this, "openText"}, goText{this, "goText"};
  Ui<Node> openTime{this, "openTime"}, leftObject{this, "leftObject"};
  Ui<Button> skipObject{this, "skipObject", &DailyActivityItem::OpenPage};

  // Null until SetData has run; both click handlers check it and then do nothing.
  msg::Ref<msg::DailyActivityInfo> info;
};
