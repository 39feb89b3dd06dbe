#include "features/friends/FriendData.h"

#include "data/player/PlayerData.h"
#include "features/chat/GameInterface.h"
#include "features/friends/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/system.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

using enum msg::ContactGroup;
using namespace CommonEvent;

static const LoginDataEntry<FriendData> friendDataEntry;

template <class Test>
static std::vector<const Contacter*> ContactersWho(Test test) {
  std::vector<const Contacter*> found;
  for (const auto& [id, contacter] : FriendData::GetFriendData().contacters.ContacterDic()) {
    if (test(*contacter.Friend)) found.push_back(&contacter);
  }
  return found;
}

std::vector<const Contacter*> FriendData::GetDoubleFriends() {
  return ContactersWho([](const msg::FriendInfo& info) { return bool(info.doubleFriend); });
}
std::vector<const Contacter*> FriendData::GetOnlineDoubleFriends() {
  return ContactersWho([](const msg::FriendInfo& info) { return info.doubleFriend && info.onlineState; });
}

std::vector<int64_t> FriendData::PlayersOf(int contactGroup) {
  const GroupInfo* group = GetFriendData().groups.GetGroup(contactGroup);
  return group ? group->PlayerIds : std::vector<int64_t>();
}

bool FriendData::IsFriend(int64_t playerId) {
  const Contacter* known = GetContacter(playerId);
  return known && known->IsFriend();
}

bool FriendData::IsInBlackList(int64_t playerId) {
  const Contacter* known = GetContacter(playerId);
  return known ? known->IsInBlackList() : GetFriendData().groups.Contains(CONTACT_GROUP_BLACK, playerId);
}

bool FriendData::IsFriendFull() {
  const auto& setting = GetFriendData().setting;
  return setting.friendCount >= setting.friendMaxLimit;
}
bool FriendData::IsKuafuFriendFull() {
  const auto& setting = GetFriendData().setting;
  return setting.kuafuFriendCount >= setting.kuafuFriendMaxLimit;
}

static bool IsGroupFull(int group, int most) {
  const auto& groups = FriendData::GetFriendData().groups;
  return groups.GetGroup(group) && groups.GetGroupContacterNum(group) >= most;
}
bool FriendData::IsBlackListFull() { return IsGroupFull(CONTACT_GROUP_BLACK, GetFriendData().setting.blackMaxLimit); }
bool FriendData::IsEnemyFull() { return IsGroupFull(CONTACT_GROUP_EMENY, GetFriendData().setting.enemyMaxLimit); }

void FriendData::AddContacter(const FriendRef& info, bool addRecentContact) {
  if (contacters.AddContacter(info) && addRecentContact) relations.ChangeRecentContactToHead(info->playerId);
}

void FriendData::SetUnreadChatMsg(int64_t playerId, bool have) {
  Contacter* known = contacters.GetContacter(playerId);
  const bool isRead = !known || (known->UnreadChatMsg && !have);
  if (known) known->UnreadChatMsg = have;
  if (isRead) CSReadRedPoinMsgRequest(msg::RedPointType::FRIENT_MESSAGE, playerId);
}

void FriendData::SetUnreadSystemMsg(int systemContacter, bool have) {
  SysContacter* known = contacters.GetSystemContacter(systemContacter);
  const bool isRead = !known || (known->UnreadChatMsg && !have);
  if (known) known->UnreadChatMsg = have;
  if (isRead) CSReadRedPoinMsgRequest(msg::RedPointType::SYSTEM_MESSAGE, -1);
}

void FriendData::CSReadRedPoinMsgRequest(int redPointType, int64_t id) {
  Tell(msg::CSReadRedPoinMsg{.redType = redPointType, .id = id});
}
void FriendData::CSApplyContacterRequest(int serverId, int64_t playerId) {
  Ask(msg::CSApplyContacter{.playerId = playerId, .serverId = serverId});
}
void FriendData::CSAddBlackListRequest(int64_t playerId) { Ask(msg::CSAddBlackList{.playerId = playerId}); }
void FriendData::CSGetContacterGroupRequest(int group) { Ask(msg::CSGetContacters{.group = group}); }
void FriendData::CSGettRecentInteractersRequest() { Ask(msg::CSGetRecentInteractionContacters{}); }

void FriendData::Listen() {
  HearPushes();
  HearReplies();
  HearGroups();
}

void FriendData::HearPushes() {
  On([](const msg::SCRedPoingList& list) { GameInterface::GameToFriendReadPointList(list.redPointList); });
  On(&FriendData::LoadRecentContacterData);
  On(&FriendData::ReceiveFriendInfo);
  On(&FriendData::ReceiveFriendOnline);
  On([this](const msg::SCPushApplyContacter& push) {
    if (push.contacter) relations.AddHeadApplyFriendData(push.contacter);
    EventManager::TriggerEvent(ON_FRIEND_NEW_FRIEND_APPLY);
  });
  On([this](const msg::SCPushLastInteraction& push) {
    for (const auto& info : push.friends) {
      contacters.AddContacter(info);
      relations.ChangeRecentInteractToHead(info->playerId);
    }
    if (!push.friends.empty()) EventManager::TriggerEvent(ON_FRIEND_ADD_LAST_INTERACTION);
  });
  On([this](const msg::SCPushAddEnemy& push) {
    for (const auto& info : push.friends) Shun(info, CONTACT_GROUP_EMENY);
  });
  On([this](const msg::SCUpdateKuafuFriendInfo& push) {
    Contacter* known = contacters.GetContacter(push.playerId);
    if (known && push.friendInfo) known->UpdateData(*push.friendInfo);
  });
  On([this](const msg::SCPushKuafuRecent& push) { contacters.LoadContacterData(push.friends); });
  On([this](const msg::SCPushKuafuFriend& push) { contacters.LoadContacterData(push.friends); });
  On([](const msg::SCIdentityAdd& push) { Me().identityId = push.identity; });
  On([](const msg::SCIdentityRemove&) { Me().identityId = 0; });
}

void FriendData::HearReplies() {
  On(&FriendData::LoadContacterData);
  On([this](const msg::SCGetRecentInteractionContacters& reply) {
    contacters.LoadContacterData(reply.friends);
    relations.LoadRecentInteractData(reply.friends);
    IsLoadRecentInteractData = true;
    EventManager::TriggerEvent(ON_FRIEND_NETWORK_GET_RECENT_INTERACTION);
  });
  On([this](const msg::SCApplyContacter& reply) {
    if (reply.friend_) AddFriend(reply.friend_);
  });
  On([this](const msg::SCAddBlackList& reply) {
    if (!reply.black) return;
    Shun(reply.black, CONTACT_GROUP_BLACK);
    EventManager::TriggerEvent(ON_FRIEND_NETWORK_ADD_BLACKLIST, int64_t(reply.black->playerId));
  });
  On([this](const msg::SCRemoveBlackList& reply) {
    Forgive(reply.playerId, CONTACT_GROUP_BLACK);
    EventManager::TriggerEvent(ON_FRIEND_NETWORK_REMOVE_BLACKLIST, int64_t(reply.playerId));
  });
  On([this](const msg::SCRemoveEnemy& reply) {
    Forgive(reply.playerId, CONTACT_GROUP_EMENY);
    EventManager::TriggerEvent(ON_FRIEND_NETWORK_REMOVE_ENEMY, int64_t(reply.playerId));
  });
  On([this](const msg::SCDeleteContacter& reply) {
    DelFriend(reply.playerId);
    EventManager::TriggerEvent(ON_FRIEND_NETWORK_DELETE_CONTACTER, int64_t(reply.playerId));
  });
  On([this](const msg::SCRemoveLastContact& reply) {
    std::erase(relations.recentContactIds, reply.playerId);
    SetUnreadChatMsg(reply.playerId, false);  // their words are forgotten
    EventManager::TriggerEvent(ON_FRIEND_NETWORK_REMOVE_RECENT_CONTACT, 0, int64_t(reply.playerId));
  });
  On([this](const msg::SCRemoveLastInteract& reply) {
    std::erase(relations.recentInteractIds, reply.playerId);
    ForgetUnlisted(reply.playerId);
    EventManager::TriggerEvent(ON_FRIEND_NETWORK_REMOVE_RECENT_INTERACT, 1, int64_t(reply.playerId));
  });
  On([this](const msg::SCGetApplyContacters& reply) { relations.LoadApplyFriendData(reply.contacterApplys); });
  On([this](const msg::SCClearContacterApply&) { relations.receiveApplyInfos.clear(); });
  On([this](const msg::SCGetContactersByKeyWord& reply) { relations.LoadSearchData(reply.contacterApplys); });
  On([this](const msg::SCModifySetting& reply) {
    if (!reply.contacterSetting) return;
    setting.selfState = reply.contacterSetting->selfState;
    setting.offlineReply = reply.contacterSetting->offlineReply;
    setting.offlineReplyContent = reply.contacterSetting->offlineReplyContent;
    EventManager::TriggerEvent(ON_FRIEND_NETWORK_MODIFY_SETTING);
  });
}

void FriendData::HearGroups() {
  On([this](const msg::SCModifyGroupName& reply) { groups.ChangeName(reply.group, std::string(reply.groupName)); });
  On([this](const msg::SCEditContacterGroup& reply) { EditFriendGroup(reply.friends); });
  On([this](const msg::SCBatchDeleteContacter& reply) {
    for (const int64_t playerId : reply.playerIds) DelFriend(playerId);
  });
  On([this](const msg::SCModifyGroupReceiveMode& reply) {
    setting.mode = static_cast<msg::ContactGroupReceiveMode>(int(reply.mode));
  });
}

void FriendData::LoadRecentContacterData(const msg::SCGetRecentContacters& told) {
  contacters.LoadSystemContacterData(told.systemContacters);
  contacters.LoadContacterData(told.friends);
  relations.LoadRecentContactData(told.friends);
  if (told.contacterSetting) {
    setting = *told.contacterSetting;
    groups.LoadGroupData(setting.group);
  }
  EventManager::TriggerEvent(ON_FRIEND_NETWORK_GET_RECENT_CONTACTERS);
}

void FriendData::LoadContacterData(const msg::SCGetContacters& reply) {
  contacters.LoadSystemContacterData(reply.systemContacters);
  contacters.LoadContacterData(reply.friends);
  groups.LoadFriendGroupData(reply.friends);
  EventManager::TriggerEvent(ON_FRIEND_GROUP_TAB_GROUP_BTN_CLICK);
}

void FriendData::ReceiveFriendInfo(const msg::SCPushFriendInfo& push) {
  Contacter* known = contacters.GetContacter(push.playerId);
  if (!known) return;
  const int degree = known->FriendlyDegree();
  const bool isRenamed = known->Friend->playerName != push.name;
  known->UpdateData(push);
  if (degree != push.friendlyDegree) {
    groups.UpdateGroupInfoRelation(push.playerId);
    EventManager::TriggerEvent(ON_FRIEND_NETWORK_PUSH_FRIEND_INFO_CHANGE_FRIEND_DEGREE, int64_t(push.playerId));
  }
  if (isRenamed) EventManager::TriggerEvent(ON_FRIEND_NETWORK_PUSH_FRIEND_INFO_CHANGE_NAME, int64_t(push.playerId));
}

void FriendData::ReceiveFriendOnline(const msg::SCPushFriendOnlineState& push) {
  const Contacter* known = push.state ? contacters.GetContacter(push.state->playerId) : nullptr;
  if (!known || known->Friend->onlineState == push.state->onlineState) return;
  known->Friend->onlineState = push.state->onlineState;
  groups.UpdateGroupInfoRelation(push.state->playerId);
  EventManager::TriggerEvent(ON_FRIEND_ONLINE, int64_t(push.state->playerId), bool(push.state->onlineState));
}

void FriendData::AddFriend(const FriendRef& info) {
  Contacter& friendly = *contacters.AddContacter(info);
  friendly.AddFriend();
  groups.Del(CONTACT_GROUP_EMENY, info->playerId);
  groups.Del(CONTACT_GROUP_BLACK, info->playerId);
  groups.MoveFriend(info->playerId, friendly.Friend->group.front());
  relations.AddFriend(info->playerId);
  EventManager::TriggerEvent(Add_Friend_Suc, int64_t(info->playerId));
  EventManager::TriggerEvent(ON_FRIEND_NETWORK_APPLY_CONTACTER);
  Tip(T("AddFriendSuccess"));
}

void FriendData::DelFriend(int64_t playerId) {
  if (Contacter* known = contacters.GetContacter(playerId)) known->DelFriend();
  groups.DelFriend(playerId);
  ForgetUnlisted(playerId);
}

void FriendData::Shun(const FriendRef& info, int contactGroup) {
  Contacter& known = *contacters.AddContacter(info);
  if (contactGroup == CONTACT_GROUP_BLACK) {
    known.AddBlankList();
  } else {
    known.AddEnemy();
  }
  groups.DelFriend(info->playerId);
  groups.Add(contactGroup, info->playerId);
}

void FriendData::Forgive(int64_t playerId, int contactGroup) {
  if (Contacter* known = contacters.GetContacter(playerId)) {
    if (contactGroup == CONTACT_GROUP_BLACK) {
      known->DelBlankList();
    } else {
      known->DelEnemy();
    }
  }
  groups.Del(contactGroup, playerId);
  ForgetUnlisted(playerId);
}

// Nobody can read any more what somebody has written whom no list names.
void FriendData::ForgetUnlisted(int64_t playerId) {
  const Contacter* known = contacters.GetContacter(playerId);
  const auto isIn = [=](const std::vector<int64_t>& players) { return std::ranges::count(players, playerId) > 0; };
  const bool isUnlisted =
      known && known->Friend->group.empty() && !isIn(relations.recentContactIds) && !isIn(relations.recentInteractIds);
  if (isUnlisted) SetUnreadChatMsg(playerId, false);
}

void FriendData::EditFriendGroup(const std::vector<FriendRef>& friends) {
  for (const auto& info : friends) {
    if (Contacter* known = contacters.GetContacter(info->playerId)) known->ChangeFriendGroup(info->group);
    const auto group = std::ranges::find_if(info->group, IsFriendGroup);
    groups.MoveFriend(info->playerId, group == info->group.end() ? -1 : int(*group));
  }
}
