#pragma once
#include "data/LoginDataOf.h"
#include "features/chat/bans/ChatBanData.h"

// What the player can do about a mute, at whoever in the scene sees to it: pay a deposit that lifts it, take the
// deposit back, and have past mutes forgotten.
class ChatLiftBanData : public LoginDataOf<ChatBanData> {
 public:
  void Listen() override;

 private:
  void OnClickPayMargin();
  void OnClickCollectMoney();
  void OnClickViewReleaseTime();
  void OnClickTheNumberOfHistoryBans();
};
