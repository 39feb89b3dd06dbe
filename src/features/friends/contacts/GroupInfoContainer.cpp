/*
 * Keeps, per group id, a name and an ordered list of player ids. The order comes from FriendData,
 * which is asked for online state and closeness at every insertion, so contacts have to be known
 * there before they are sorted in. Groups have to be loaded before their members, because adding
 * to an unknown group does nothing. Nothing re-sorts by itself: UpdateGroupInfoRelation has to
 * follow a change of state or degree.
 */
#include "features/friends/contacts/GroupInfoContainer.h"

#include "data/common/ChatMarkup.h"
#include "features/friends/FriendData.h"

// Pairs compare the online flag first, so (true, 0) outranks (false, 500). An unknown contact
// ranks as offline with degree 0.
static std::pair<bool, int> RankOf(int64_t playerId) {
  const Contacter* contacter = FriendData::GetContacter(playerId);
  return contacter ? std::pair(bool(contacter->Friend->onlineState), contacter->FriendlyDegree()) : std::pair(false, 0);
}

void GroupInfo::Add(int64_t playerId) {
  if (std::ranges::count(PlayerIds, playerId) > 0) return;
  const auto rank = RankOf(playerId);
  // Relies on the list running from high to low. The newcomer goes before the first member that
  // ranks no higher: (true, 20) added to (true, 50), (true, 20), (false, 90) lands at index 1.
  const auto next = std::ranges::find_if(PlayerIds, [&](int64_t member) { return RankOf(member) <= rank; });
  PlayerIds.insert(next, playerId);
}

void GroupInfoContainer::LoadGroupData(const std::vector<msg::Ref<msg::ContacterGroupInfo>>& infos) {
  for (const auto& info : infos) groups.try_emplace(info->group, GroupInfo{ChatMarkup::OfName(info->groupName), {}});
}

void GroupInfoContainer::LoadFriendGroupData(const std::vector<msg::Ref<msg::FriendInfo>>& infos) {
  // Equals are inserted in front of one another, so walking backwards leaves them in the order of
  // the message.
  for (const auto& info : infos | std::views::reverse) {
    if (info->role == 1) continue;  // the customer service is in no group
    for (const int group : info->group) Add(group, info->playerId);
  }
}

const GroupInfo* GroupInfoContainer::GetGroup(int group) const {
  const auto found = groups.find(group);
  return found == groups.end() ? nullptr : &found->second;
}

std::string GroupInfoContainer::GetGroupName(int group) const {
  const GroupInfo* known = GetGroup(group);
  return known ? known->Name : "";
}

int GroupInfoContainer::GetGroupContacterNum(int group) const {
  const GroupInfo* known = GetGroup(group);
  return known ? static_cast<int>(known->PlayerIds.size()) : 0;
}

bool GroupInfoContainer::Contains(int group, int64_t playerId) const {
  const GroupInfo* known = GetGroup(group);
  return known && std::ranges::count(known->PlayerIds, playerId) > 0;
}

void GroupInfoContainer::ChangeName(int group, const std::string& name) {
  const auto found = groups.find(group);
  if (found != groups.end() && IsFriendGroup(group)) found->second.Name = ChatMarkup::OfName(name);
}

void GroupInfoContainer::Add(int group, int64_t playerId) {
  const auto found = groups.find(group);
  if (found != groups.end()) found->second.Add(playerId);
}

void GroupInfoContainer::Del(int group, int64_t playerId) {
  const auto found = groups.find(group);
  if (found != groups.end()) found->second.Del(playerId);
}

void GroupInfoContainer::DelFriend(int64_t playerId) {
  for (auto& [group, info] : groups) {
    if (IsFriendGroup(group)) info.Del(playerId);
  }
}

void GroupInfoContainer::MoveFriend(int64_t playerId, int group) {
  DelFriend(playerId);
  if (IsFriendGroup(group)) Add(group, playerId);
}

void GroupInfoContainer::UpdateGroupInfoRelation(int64_t playerId) {
  for (auto& [group, info] : groups) {
    // Without this check Add would put the player into every group. Del has to come before Add,
    // which ignores an id that is already listed.
    if (!Contains(group, playerId)) continue;
    info.Del(playerId);
    info.Add(playerId);
  }
}
