/*
 * Keeps two lists of recent player ids, newest first and cut to a configured length, and two lists
 * of applicants whose names have passed through ChatMarkup. Loading the recent lists or the search
 * results replaces what was there, while loading requests merges into it. Once somebody becomes a
 * friend, AddFriend takes them out of both applicant lists.
 */
#include "features/friends/contacts/RelationOperate.h"

#include "base/Find.h"
#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "features/chat/GameInterface.h"

namespace {
using Ids = std::vector<int64_t>;

// At least 1, so a setting of 0 or -3 still keeps one entry, and a negative number never turns
// into a huge size_t.
size_t MostOf(FriendEnum limit) { return static_cast<size_t>(std::max(GameInterface::GetTabConfig(limit), 1)); }

void Load(Ids& ids, const RelationOperate::Friends& latest, size_t most) {
  ids.clear();
  for (const auto& info : latest) {
    // The first mention of an id wins: with most = 3, the ids 7, 7, 8, 9, 5 become 7, 8, 9.
    if (ids.size() < most && std::ranges::count(ids, info->playerId) == 0) ids.push_back(info->playerId);
  }
}

void ChangeToHead(Ids& ids, int64_t playerId, size_t most) {
  if (playerId == Me().playerId) return;
  // Erasing first turns the insertion into a move. With most = 3, moving 6 up in 4, 5, 6 gives 6,
  // 4, 5, and a new 9 then gives 9, 6, 4.
  std::erase(ids, playerId);
  ids.insert(ids.begin(), playerId);
  ids.resize(std::min(ids.size(), most));
}

RelationOperate::Applicant Cleaned(const RelationOperate::Applicant& applicant) {
  // The name is changed in a copy, so the message that was passed in keeps its own text.
  msg::ContacterApplyInfo own = *applicant;
  own.playerName = ChatMarkup::OfName(own.playerName);
  return own;
}

void Forget(RelationOperate::Applicants& applicants, int64_t playerId) {
  std::erase_if(applicants, [=](const auto& each) { return each->playerId == playerId; });
}
}

void RelationOperate::LoadRecentContactData(const Friends& latest) {
  Load(recentContactIds, latest, MostOf(FriendEnum::contacterLastContacterListMaxNum));
}
void RelationOperate::LoadRecentInteractData(const Friends& latest) {
  Load(recentInteractIds, latest, MostOf(FriendEnum::contacterLastInteractListMaxNum));
}
void RelationOperate::ChangeRecentContactToHead(int64_t playerId) {
  ChangeToHead(recentContactIds, playerId, MostOf(FriendEnum::contacterLastContacterListMaxNum));
}
void RelationOperate::ChangeRecentInteractToHead(int64_t playerId) {
  ChangeToHead(recentInteractIds, playerId, MostOf(FriendEnum::contacterLastInteractListMaxNum));
}

void RelationOperate::LoadApplyFriendData(const Applicants& applicants) {
  for (const auto& applicant : applicants) {
    // Who is listed already keeps both entry and place; AddHeadApplyFriendData replaces the entry
    // and moves it to the front instead.
    if (!Find(receiveApplyInfos, &msg::ContacterApplyInfo::playerId, applicant->playerId))
      receiveApplyInfos.push_back(Cleaned(applicant));
  }
}

void RelationOperate::AddHeadApplyFriendData(const Applicant& applicant) {
  Forget(receiveApplyInfos, applicant->playerId);
  receiveApplyInfos.insert(receiveApplyInfos.begin(), Cleaned(applicant));
}

void RelationOperate::LoadSearchData(const Applicants& found) {
  searchApplyInfos.clear();
  for (const auto& each : found) searchApplyInfos.push_back(Cleaned(each));
}

void RelationOperate::AddFriend(int64_t playerId) {
  Forget(receiveApplyInfos, playerId);
  Forget(searchApplyInfos, playerId);
}
