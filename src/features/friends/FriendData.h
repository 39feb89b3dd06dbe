#pragma once
#include <map>

#include "data/LoginDataOf.h"
#include "features/friends/Contacter.h"

struct FriendState {
  std::map<int64_t, Contacter> contacters;
};

// The player's contacts: all other players whom the client knows, whatever they are to the player.
class FriendData : public LoginDataOf<FriendState> {
 public:
  static FriendData& GetFriendData() { return Data<FriendData>(); }

  static const Contacter* GetContacter(int64_t playerId);
  // One who is known already stays as they are. Somebody who has written also becomes the latest contact.
  void AddContacter(const msg::Ref<msg::FriendInfo>& info, bool addRecentContact);
  void ChangeRecentContactToHead(int64_t playerId);

  static bool IsInBlackList(int64_t playerId);
  static bool IsBlackListFull();
  static bool IsFriendFull();
  static bool IsKuafuFriendFull();  // of those on other servers
  static std::vector<int64_t> PlayersOf(int contactGroup);
  static std::vector<msg::Ref<msg::FriendInfo>> MutualFriends();
  int SelfState() const;  // a ContacterState

  void SetUnreadChatMsg(int64_t playerId, bool have);  // of a stranger, the server is told that it was read
  void SetUnreadSystemMsg(int systemContacter, bool have);

  static void CSReadRedPoinMsgRequest(int redPointType, int64_t id);
  static void CSApplyContacterRequest(int serverId, int64_t playerId);
  static void CSAddBlackListRequest(int64_t playerId);
};
