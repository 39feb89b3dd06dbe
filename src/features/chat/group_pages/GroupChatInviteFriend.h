/*
 * Declares the tab for inviting friends, whose state is the chosen group and the set of ticked
 * players.
 */
#pragma once
#include <set>

#include "engine/lists/InfiniteList.h"
#include "features/friends/tabs/FriendTabBase.h"

// Friends who are online, to be asked into a chat group.
class GroupChatInviteFriend : public FriendTabBase {
 public:
  void RegistHandler() override;
  // Has to run before Refresh, which looks up groupId.
  void Init() override;
  void Refresh() override;

 private:
  void OnInviteFriendBtnClick();
  void ShowSettings();

  Ui<Button> CloseBtn{this, "CloseBtn", &GroupChatInviteFriend::ShowSettings};
  Ui<Button> InviteFriendBtn{this, "InviteFriendBtn", &GroupChatInviteFriend::OnInviteFriendBtnClick};
  Ui<InfiniteList> friends{this, "friends"};
  Ui<Node> emptyText{this, "emptyText"};

  int64_t groupId = 0;
  // Held apart from the rows, so that a rebuilt list can show the same ticks again.
  std::set<int64_t> ticked;
};
