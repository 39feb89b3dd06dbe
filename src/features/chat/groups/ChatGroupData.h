#pragma once
#include "data/LoginDataOf.h"
#include "features/chat/groups/ChatGroup.h"
#include "protocol/chat.h"

struct ChatGroupState {
  std::vector<std::shared_ptr<ChatGroup>> chatGroupList;  // in the order in which they came
  bool IsLoad = false;                                    // the server has told them all
};

// The chat groups that the player is in. Requests are answered to everybody in the group, by an event each:
//   ChatGroupData::CSCreateChatGroupRequest("Night watch");
//   On(CommonEvent::ON_CREATE_CHAT_GROUP, &GroupChatTab::ShowGroups);
class ChatGroupData : public LoginDataOf<ChatGroupState> {
 public:
  static ChatGroupData& GetChatGroupData() { return Data<ChatGroupData>(); }

  ChatGroup* GetChatGroup(int64_t groupId) const;
  int GetChatGroupNumber() const { return static_cast<int>(chatGroupList.size()); }
  ChatGroup* CreateChatGroup(const msg::Ref<msg::ChatGroupInfo>& info);  // the one that is there, if it is
  void SetUnreadChatMsg(int64_t groupId, bool have);                     // tells the server of what was read or is gone

  static void CSCreateChatGroupRequest(const std::string& name);
  static void CSGetChatGroupRequest();  // once
  static void CSChatGroupKickMemberRequest(int64_t groupId, std::vector<int64_t> playerIds);
  static void CSQuitChatGroupRequest(int64_t groupId);
  static void CSDepartChatGroupRequest(int64_t groupId);  // the master ends it for all
  static void CSModifyChatGroupNameRequest(int64_t groupId, const std::string& name);
  static void CSModifyChatGroupNoticeRequest(int64_t groupId, const std::string& notice);
  static void CSUpdateChatGroupMessageRemindRequest(int64_t groupId, bool remind);
  static void CSUpdateChatGroupOnlyMasterInviteRequest(int64_t groupId, bool onlyMaster);
  static void CSInviteJoinChatGroupRequest(int64_t groupId, std::vector<int64_t> playerIds);
  static void CSMasterJudgeResultRequest(int64_t inviterId, int64_t targetId, int64_t groupId, bool agree);
  static void CSReplyChatGroupInvitationRequest(int64_t inviterId, int64_t groupId, bool agree);

  void Listen() override;

 private:
  void TakeGroups(const msg::SCGetChatGroup& reply);
  void TakeLeaver(const msg::SCPushPlayerQuitChatGroup& push);
  void TakeEnd(const msg::SCPushDepartChatGroup& push);
  void TakeName(const msg::SCPushModifyChatGroupName& push);
  void TakeNotice(const msg::SCPushModifyChatGroupNotice& push);
  void TakeInvitationToJudge(const msg::SCPushMasterJudgeInvitation& push);
  void TakeInvitation(const msg::SCPushChatGroupInvitation& push);
  void TakeMember(const msg::SCPushNewChatGroupMember& push);
  void TakeOwnJoining(const msg::SCJoinChatGroupMember& push);
  void DisbandChatGroup(int64_t groupId);
};
