#pragma once
#include <map>
#include <string>

#include "protocol/contacts.h"

// Those of one group, as they are listed: who is online before the others, and then the closest friends.
struct GroupInfo {
  std::string Name;
  std::vector<int64_t> PlayerIds;

  void Add(int64_t playerId);
  void Del(int64_t playerId) { std::erase(PlayerIds, playerId); }
};

// The groups that the player's contacts are sorted into, by `ContactGroup`. The server names them all at the login.
class GroupInfoContainer {
 public:
  void LoadGroupData(const std::vector<msg::Ref<msg::ContacterGroupInfo>>& infos);
  void LoadFriendGroupData(const std::vector<msg::Ref<msg::FriendInfo>>& infos);

  const GroupInfo* GetGroup(int group) const;
  std::string GetGroupName(int group) const;  // "" for one that is not there
  int GetGroupContacterNum(int group) const;
  bool Contains(int group, int64_t playerId) const;
  const std::map<int, GroupInfo>& Groups() const { return groups; }

  void ChangeName(int group, const std::string& name);  // only those of friends have other names
  void Add(int group, int64_t playerId);
  void Del(int group, int64_t playerId);
  void DelFriend(int64_t playerId);                // from all groups of friends
  void MoveFriend(int64_t playerId, int group);    // to one of friends, or to none
  void UpdateGroupInfoRelation(int64_t playerId);  // another state or degree is another place

 private:
  std::map<int, GroupInfo> groups;
};
