/*
 * Declares a row that shows one member of the player's union and keeps what a later click on its
 * card needs.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/union.h"

class UnionInfoPage;

// A member in the player's own union.
class UnionMemberInfoItem : public Component {
 public:
  void Reload(const msg::Ref<msg::UnionMemberShowInfo>& info, int index, const UnionInfoPage& page);

 private:
  void Click();

  Ui<Button> card{this, "card", &UnionMemberInfoItem::Click};
  Ui<Node> bagImage{this, "bagImage"};
  Ui<Text> job{this, "job"}, memberName{this, "memberName"}, level{this, "level"}, fightPower{this, "fightPower"};
  Ui<Text> contribution{this, "contribution"}, state{this, "state"};
  msg::Ref<msg::UnionMemberShowInfo> showInfo;
  // Click asks this page for its state at the moment of the click, so Reload has to set it first.
  Handle<const UnionInfoPage> roomPage;
};
