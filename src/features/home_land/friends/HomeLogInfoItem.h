#pragma once
#include "engine/widgets/Button.h"
#include "protocol/home_land.h"

// Something that has happened to the player's home, and what can be done about it.
class HomeLogInfoItem : public Component {
 public:
  void SetItem(const msg::Ref<msg::HomeLandLogInfo>& info);

 private:
  void SetTime();
  void SetContent();
  bool IsRaid() const;
  void OnClickView();
  void OnAddEnemy();
  void OnClickRecord();

  Ui<Text> timeLab{this, "timeLab"}, content{this, "content"};
  Ui<Button> btnAddEnemy{this, "btnAddEnemy", &HomeLogInfoItem::OnAddEnemy};
  Ui<Button> btnView{this, "btnView", &HomeLogInfoItem::OnClickView};
  Ui<Button> btnRecord{this, "btnRecord", &HomeLogInfoItem::OnClickRecord};
  msg::Ref<msg::HomeLandLogInfo> logInfo;
};
