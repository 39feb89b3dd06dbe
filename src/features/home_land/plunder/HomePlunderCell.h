#pragma once
#include "engine/widgets/Button.h"
#include "protocol/home_land.h"
#include "ui/icons/CommonIcon.h"

// Somebody whose home can be plundered, and what a win would bring. A press leads there.
class HomePlunderCell : public Component {
 public:
  void SetPlayerHomeData(const msg::Ref<msg::RobPlayerInfo>& player);

 private:
  void OnClickDetectCanRobPlayer();

  Ui<Text> playerName{this, "playerName"}, homeLevel{this, "homeLevel"}, warValue{this, "warValue"};
  Ui<Text> getWarValue{this, "getWarValue"}, defenderNum{this, "defenderNum"};
  Ui<CommonIcon> creamItem{this, "creamItem"};
  Ui<Node> plunderedIcon{this, "plunderedIcon"};
  Ui<Button> detectBtn{this, "detectBtn", &HomePlunderCell::OnClickDetectCanRobPlayer};
  msg::Ref<msg::RobPlayerInfo> info;
};
