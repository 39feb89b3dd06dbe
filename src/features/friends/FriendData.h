#pragma once
#include "data/LoginDataOf.h"
#include "features/friends/contacts/ContacterContaier.h"
#include "features/friends/contacts/GroupInfoContainer.h"
#include "features/friends/contacts/RelationOperate.h"

struct FriendState {
  ContacterContaier contacters;
  GroupInfoContainer groups;
  RelationOperate relations;
  msg::ContacterSettingInfo setting;      // what the player shows to others, and how many of each kind there may be
  bool IsLoadRecentInteractData = false;  // the server has told who did something with the player
};

// The player's contacts: all other players whom the client knows, whatever they are to this one. It hears the server
// before the pages do, and tells them by events.
//   if (const Contacter* nell = FriendData::GetContacter(id)) name = nell->Friend->playerName;
//   FriendData::CSApplyContacterRequest(serverId, id);     On(CommonEvent::Add_Friend_Suc, &Page::Greet);
class FriendData : public LoginDataOf<FriendState> {
 public:
  using FriendRef = msg::Ref<msg::FriendInfo>;
  static FriendData& GetFriendData() { return Data<FriendData>(); }

  static const Contacter* GetContacter(int64_t playerId) { return GetFriendData().contacters.GetContacter(playerId); }
  static std::vector<const Contacter*> GetDoubleFriends();  // who have the player among their friends too
  static std::vector<const Contacter*> GetOnlineDoubleFriends();
  static std::vector<int64_t> PlayersOf(int contactGroup);  // as they are listed
  static bool IsFriend(int64_t playerId);
  static bool IsInBlackList(int64_t playerId);

  static bool IsFriendFull();       // until the server has told how many there may be, all lists are
  static bool IsKuafuFriendFull();  // of those on other servers
  static bool IsBlackListFull();
  static bool IsEnemyFull();
  int SelfState() const { return setting.selfState; }  // a ContacterState

  // Somebody who has written also becomes the latest contact.
  void AddContacter(const FriendRef& info, bool addRecentContact);
  void ChangeRecentContactToHead(int64_t playerId) { relations.ChangeRecentContactToHead(playerId); }
  // The server is told of what has been read, and that a stranger's words count as read.
  void SetUnreadChatMsg(int64_t playerId, bool have);
  void SetUnreadSystemMsg(int systemContacter, bool have);

  static void CSReadRedPoinMsgRequest(int redPointType, int64_t id);
  static void CSApplyContacterRequest(int serverId, int64_t playerId);  // also accepts who has asked
  static void CSAddBlackListRequest(int64_t playerId);
  static void CSGetContacterGroupRequest(int contactGroup);
  static void CSGettRecentInteractersRequest();

  void Listen() override;

 private:
  void HearPushes();
  void HearReplies();
  void HearGroups();
  void LoadRecentContacterData(const msg::SCGetRecentContacters& told);
  void LoadContacterData(const msg::SCGetContacters& reply);
  void ReceiveFriendInfo(const msg::SCPushFriendInfo& push);
  void ReceiveFriendOnline(const msg::SCPushFriendOnlineState& push);
  void AddFriend(const FriendRef& info);
  void DelFriend(int64_t playerId);
  void Shun(const FriendRef& info, int contactGroup);
  void Forgive(int64_t playerId, int contactGroup);
  void ForgetUnlisted(int64_t playerId);
  void EditFriendGroup(const std::vector<FriendRef>& friends);
};
