#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/contacts.h"
#include "ui/pictures/TextureKit.h"

// A friend who can be asked into the room once, if the sea is not too wild for them.
class STFriendsCell : public Component {
 public:
  void SetData(const msg::FriendInfo& person, bool isStrongEnough, bool isInvited);
  Callback<void()> invites, asksWhyNot;

 private:
  void OnClickInviteButton();
  void OnClickInviteTipButton() { asksWhyNot(); }

  Ui<TextureKit> iconTexture{this, "iconTexture"};
  Ui<Text> friendName{this, "friendName"}, friendLevel{this, "friendLevel"};
  Ui<Button> inviteButton{this, "inviteButton", &STFriendsCell::OnClickInviteButton};
  Ui<Button> inviteTipButton{this, "inviteTipButton", &STFriendsCell::OnClickInviteTipButton};
};
extern template ClassInfo& ClassInfo::Of<STFriendsCell>();
