/*
 * Shows one friend with either an invite button or, if their level is too low, a button that leads
 * to the reason.
 */
#include "features/mysterious_sea/room/STFriendsCell.h"

#include "tables/TableTextBlo.h"

static Class<STFriendsCell> stFriendsCellEntry{"STFriendsCell"};

void STFriendsCell::SetData(const msg::FriendInfo& person, bool isStrongEnough, bool isInvited) {
  iconTexture = person.playerIcon;
  friendName = person.playerName;
  friendLevel = T("Level_Num", int{person.playerLevel});
  inviteButton.SetActive(isStrongEnough);
  inviteButton->SetInteractable(!isInvited);
  inviteTipButton.SetActive(!isStrongEnough);
}

void STFriendsCell::OnClickInviteButton() {
  // Disabled before the callback runs, so a second press cannot send the invitation twice.
  inviteButton->SetInteractable(false);
  invites();
}

template ClassInfo& ClassInfo::Of<STFriendsCell>();
