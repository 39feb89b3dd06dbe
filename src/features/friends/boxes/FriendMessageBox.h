#pragma once
#include "data/LoginData.h"
#include "protocol/chat.h"

// Questions that reach the player anywhere: whether somebody may join the player's chat group, and whether the player
// joins another one's. In a battle nobody is asked.
class FriendMessageBox : public LoginData {
 public:
  void Listen() override;

 private:
  static void ShowMessageBox_MasterJudgeInvite(int64_t inviterId, int64_t invitedId, int64_t chatGroupId);
  static void ShowMessageBox_ChatGroupInvitation(int64_t inviterId, const msg::Ref<msg::ChatGroupInfo>& group);
  static void JoinChatGroup(int64_t inviterId, const msg::Ref<msg::ChatGroupInfo>& group);
};
