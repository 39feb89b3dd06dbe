#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/partner.h"
#include "ui/icons/CommonIcon.h"

// A friend whom the player may invite to be a partner.
class FriendItem : public Component {
 public:
  void SetData(const msg::FriendPartnerInfo& info);
  Routine PlayEff();  // once the invitation is on its way

  int64_t playerId = 0;

 private:
  void ClickInviteBtn();

  Ui<CommonIcon> friendIcon{this, "friendIcon"};
  Ui<Text> friendName{this, "friendName"};
  Ui<Node> leader{this, "leader"}, member{this, "member"}, getEff{this, "getEff"};
  UiList<Node> heartList{this, "heartList", 5};
  Ui<Button> invitePartner{this, "invitePartner", &FriendItem::ClickInviteBtn};
};
