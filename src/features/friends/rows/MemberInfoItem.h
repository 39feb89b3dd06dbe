/*
 * Declares a list row that holds on to the partner record it was last filled with, so that a press
 * on `back` acts on the same player the row shows.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/partner.h"
#include "ui/pictures/TextureKit.h"

// One of the player's partners. A press opens their card.
class MemberInfoItem : public Component {
 public:
  void SetData(const msg::Ref<msg::PartnerInfo>& partner);
  void OnClickMember();

 private:
  Ui<Button> back{this, "back", &MemberInfoItem::OnClickMember};
  Ui<TextureKit> headIcon{this, "headIcon"};
  Ui<Node> leaderIcon{this, "leaderIcon"}, onLine{this, "onLine"};
  Ui<Text> memberName{this, "memberName"}, privity{this, "privity"}, offLine{this, "offLine"};
  // Null until SetData; OnClickMember checks for that.
  msg::Ref<msg::PartnerInfo> partnerInfo;
};
