#pragma once
#include "protocol/partner.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

// Somebody who wants the player as a partner.
class InviteItem : public Component {
 public:
  void SetData(const msg::PartnerInviteInfo& inviteInfo);

 private:
  void OnClickYes();
  void OnClickNo();

  Ui<TextureKit> HeadIcon{this, "HeadIcon"};
  Ui<Text> inviteName{this, "inviteName"}, LevelText{this, "LevelText"}, invitePower{this, "invitePower"};
  Ui<Button> yes{this, "yes", &InviteItem::OnClickYes}, no{this, "no", &InviteItem::OnClickNo};
  int64_t inviteId = 0;
};

// Who invites the player to be partners.
class PartnerInviteMessagePage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void RefreshPage();
  Cell<InviteItem> inviteItem{this, "inviteItem"};
};
