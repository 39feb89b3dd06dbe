#pragma once
#include "engine/widgets/Button.h"
#include "features/chat/bubbles/SelfChatMsgItem.h"

// A message of another player. In channels a tap on the portrait opens their card.
class OtherChatMsgItem : public SelfChatMsgItem {
 protected:
  void Init() override;
  Dress DressBy(const TableMedalChat& medal) const override;

 private:
  void OnClickHeadIcon();
  void ShowTag(bool isFriend);

  Ui<Text> NameText{this, "NameText"};
  Ui<GroupSpriteKit> IdentityGSK{this, "IdentityGSK"};
  Ui<Button> ClickBtn{this, "ClickBtn", &OtherChatMsgItem::OnClickHeadIcon};
};
