#pragma once
#include "protocol/contacts.h"

// Lists of players that are no groups: with whom the player chatted last, who did something with or for the player
// last, who asks to be a friend, and whom a search has found. Of the latest only so many are remembered.
class RelationOperate {
 public:
  using Applicant = msg::Ref<msg::ContacterApplyInfo>;
  using Applicants = std::vector<Applicant>;
  using Friends = std::vector<msg::Ref<msg::FriendInfo>>;

  std::vector<int64_t> recentContactIds, recentInteractIds;  // the latest first
  Applicants receiveApplyInfos, searchApplyInfos;

  void LoadRecentContactData(const Friends& latest);
  void LoadRecentInteractData(const Friends& latest);
  void ChangeRecentContactToHead(int64_t playerId);  // never the player
  void ChangeRecentInteractToHead(int64_t playerId);

  void LoadApplyFriendData(const Applicants& applicants);
  void AddHeadApplyFriendData(const Applicant& applicant);  // in place of an older request of the same player
  void LoadSearchData(const Applicants& found);
  void AddFriend(int64_t playerId);  // no longer asks, and needs not be found
};
