#pragma once
#include <string>
#include <vector>

#include "protocol/Ref.h"

namespace msg {
struct ChatGroupInfo;
struct FriendInfo;
}

// A group of players who chat with each other.
class ChatGroup {
 public:
  explicit ChatGroup(const msg::ChatGroupInfo& info) { InitData(info); }

  int64_t Id = 0;
  std::string Name, Notice;
  bool NewMsgAttention = false;  // the player wants to be told of new messages
  bool OnlyMasterCanInvite = false;
  int64_t MasterPlayerId = 0;
  std::vector<int64_t> MemberPlayerIds;  // without the master
  bool UnreadChatMsg = false;

  void InitData(const msg::ChatGroupInfo& info);
  void Add(const msg::Ref<msg::FriendInfo>& member);
  void Del(int64_t playerId) { std::erase(MemberPlayerIds, playerId); }
  bool Contains(int64_t playerId) const;
  int GetMemberNumber() const { return static_cast<int>(MemberPlayerIds.size()) + 1; }
  int GetOnlineMemberNumber() const;
};
