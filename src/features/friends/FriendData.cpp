#include "features/friends/FriendData.h"

#include "base/Log.h"
#include "features/chat/links/ChatMarkup.h"
#include "network/Talk.h"

static const LoginDataEntry<FriendData> friendDataEntry;

const Contacter* FriendData::GetContacter(int64_t playerId) {
  const auto& all = GetFriendData().contacters;
  const auto found = all.find(playerId);
  return found == all.end() ? nullptr : &found->second;
}

void FriendData::AddContacter(const msg::Ref<msg::FriendInfo>& info, bool addRecentContact) {
  if (!info) return;
  if (!contacters.contains(info->playerId)) {
    msg::FriendInfo known = *info;
    known.playerName = ChatMarkup::OfName(known.playerName);
    contacters[known.playerId].Friend = known;
  }
  if (addRecentContact) ChangeRecentContactToHead(info->playerId);
}

void FriendData::ChangeRecentContactToHead(int64_t /*playerId*/) { NOT_BUILT("the latest contacts"); }

bool FriendData::IsInBlackList(int64_t playerId) {
  const Contacter* known = GetContacter(playerId);
  return known && known->IsInBlackList();
}

bool FriendData::IsBlackListFull() {
  NOT_BUILT("how many may be on the black list");
  return false;
}
bool FriendData::IsFriendFull() {
  NOT_BUILT("how many friends there may be");
  return false;
}
bool FriendData::IsKuafuFriendFull() {
  NOT_BUILT("how many friends there may be");
  return false;
}

std::vector<int64_t> FriendData::PlayersOf(int contactGroup) {
  std::vector<int64_t> players;
  for (const auto& [id, contacter] : GetFriendData().contacters) {
    if (std::ranges::count(contacter.Friend->group, static_cast<msg::ContactGroup>(contactGroup)))
      players.push_back(id);
  }
  return players;
}

std::vector<msg::Ref<msg::FriendInfo>> FriendData::MutualFriends() {
  std::vector<msg::Ref<msg::FriendInfo>> friends;
  for (const auto& [id, contacter] : GetFriendData().contacters) {
    if (contacter.Friend->doubleFriend) friends.push_back(contacter.Friend);
  }
  return friends;
}

int FriendData::SelfState() const {
  NOT_BUILT("the state that the player shows to friends");
  return msg::ContacterState::CONTACT_STATE_ONLINE;
}

void FriendData::SetUnreadChatMsg(int64_t playerId, bool have) {
  const auto known = contacters.find(playerId);
  if (known == contacters.end()) return CSReadRedPoinMsgRequest(msg::RedPointType::FRIENT_MESSAGE, playerId);
  known->second.UnreadChatMsg = have;
}

void FriendData::SetUnreadSystemMsg(int /*systemContacter*/, bool /*have*/) {
  NOT_BUILT("the mark on notices of the system");
}

void FriendData::CSReadRedPoinMsgRequest(int redPointType, int64_t id) {
  Tell(msg::CSReadRedPoinMsg{.redType = redPointType, .id = id});
}
void FriendData::CSApplyContacterRequest(int serverId, int64_t playerId) {
  Ask(msg::CSApplyContacter{.playerId = playerId, .serverId = serverId});
}
void FriendData::CSAddBlackListRequest(int64_t playerId) { Ask(msg::CSAddBlackList{.playerId = playerId}); }
