/*
 * Fills a group from the server's description and answers questions about its members. Only player
 * ids are kept here; the players themselves go to FriendData, where names and online states are
 * looked up later.
 */
#include "features/chat/groups/ChatGroup.h"

#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "features/friends/FriendData.h"
#include "protocol/chat.h"

void ChatGroup::InitData(const msg::ChatGroupInfo& info) {
  Id = info.chatGroupId;
  Name = ChatMarkup::OfName(info.chatGroupName);
  Notice = ChatMarkup::OfMessage(info.chatGroupNotice);
  NewMsgAttention = info.messageRemind;
  OnlyMasterCanInvite = info.onlyMasterInvite;
  // Filling a known group again also takes its unread mark away.
  UnreadChatMsg = false;
  // Without a master in the message, the former id stays.
  if (info.master) {
    MasterPlayerId = info.master->playerId;
    FriendData::GetFriendData().AddContacter(info.master, false);
  }
  // Emptied first, so that members who are missing from the new description do not linger.
  MemberPlayerIds.clear();
  for (const auto& member : info.members) Add(member);
}

void ChatGroup::Add(const msg::Ref<msg::FriendInfo>& member) {
  if (!member) return;
  // A member who is announced twice is listed once, but the data in FriendData is handed over each
  // time.
  if (!std::ranges::count(MemberPlayerIds, member->playerId)) MemberPlayerIds.push_back(member->playerId);
  FriendData::GetFriendData().AddContacter(member, false);
}

bool ChatGroup::Contains(int64_t playerId) const {
  return playerId == MasterPlayerId || std::ranges::count(MemberPlayerIds, playerId) > 0;
}

int ChatGroup::GetOnlineMemberNumber() const {
  const bool isBusy = FriendData::GetFriendData().SelfState() == msg::ContacterState::CONTACT_STATE_BUSY;
  const auto others = std::ranges::count_if(MemberPlayerIds, [](int64_t id) {
    // The player is left out of this count and added below by the player's own state. A member
    // whom FriendData does not know counts as offline.
    const Contacter* member = id == Me().playerId ? nullptr : FriendData::GetContacter(id);
    return member && member->Friend->onlineState;
  });
  // With two others online this gives 3, or 2 while the player is busy.
  return static_cast<int>(others) + (isBusy ? 0 : 1);
}
