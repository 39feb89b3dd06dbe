#include "local_servers/state/Friends.h"

#include "base/Find.h"
#include "local_servers/GameServer.h"
#include "local_servers/state/Player.h"

using enum msg::ContactGroup;
using enum msg::ContactIdentity;

msg::FriendInfo sample::PersonOf(const msg::PlayerDisplayInformation& player) {
  constexpr msg::ContactGroup relations[] = {CONTACT_GROUP_FRIEND, CONTACT_GROUP_FRIEND, CONTACT_GROUP_GROUP2,
                                             CONTACT_GROUP_FRIEND, CONTACT_GROUP_GROUP2, CONTACT_GROUP_EMENY,
                                             CONTACT_GROUP_BLACK,  CONTACT_GROUP_KUAFU};
  const int which = WhichOther(player.playerId);
  const bool isOther = Other(which).playerId == player.playerId;
  const auto* group = isOther ? At(relations, which) : nullptr;
  const bool isFriend = group && *group != CONTACT_GROUP_EMENY && *group != CONTACT_GROUP_BLACK;
  msg::FriendInfo person{
      .playerId = player.playerId,
      .serverId = group && *group == CONTACT_GROUP_KUAFU ? player.serverId + 1 : player.serverId,
      .playerIcon = player.icon,
      .playerName = player.nickName,
      .playerLevel = player.level,
      .onlineState = which % 3 != 1,
      .doubleFriend = isFriend && which != 3,
      .fightPower = player.fightPower,
      .lastLoginTime = sample::LastSeen(9 * which),
      .customFriendInfo = msg::CustomFriendInfo{.friendlyDegree = isFriend ? 40 + which * 90 : 1,
                                                .identity = isFriend ? CONTACT_IDENTITY_FRIEND : CONTACT_IDENTITY_TEMP,
                                                .lastInteraction = static_cast<msg::ContactInteraction>(which % 5)},
      .unionName = player.unionName};
  if (group) person.group = {*group};
  return person;
}

namespace sample::friends {
using Groups = std::vector<msg::ContactGroup>;

Contacts::Contacts(GameServer& server) : server(&server) {
  constexpr std::pair<msg::ContactGroup, const char*> names[] = {
      {CONTACT_GROUP_FRIEND, "Friends"},  {CONTACT_GROUP_GROUP2, "Old crew"}, {CONTACT_GROUP_GROUP3, "Traders"},
      {CONTACT_GROUP_GROUP4, "Rivals"},   {CONTACT_GROUP_EMENY, "Enemies"},   {CONTACT_GROUP_BLACK, "Blocked"},
      {CONTACT_GROUP_KUAFU, "Far waters"}};
  for (const auto& [group, name] : names) setting.group.push_back(msg::ContacterGroupInfo{group, name});
  constexpr int people = 14;
  for (int who = 0; who < people; ++who) {
    const msg::FriendInfo person = PersonOf(Other(who));
    known[person.playerId] = person;
    auto& list = who < 5 ? recent : who < 9 ? encounters : applicants;
    if (who < 11) list.push_back(person.playerId);
  }
  std::ranges::copy(encounters, std::back_inserter(recent));
}

msg::FriendInfo& Contacts::Of(int64_t playerId) {
  if (!known.contains(playerId)) {
    const auto other = Other(WhichOther(playerId));
    if (other.playerId != playerId) throw Refusal{"Nobody of that name sails here."};
    known[playerId] = PersonOf(other);
  }
  msg::FriendInfo& person = known[playerId];
  person.serverId = PlayerOf(*server).serverId + (person.group == Groups{CONTACT_GROUP_KUAFU});
  person.lastLoginTime = LastSeen(9 * WhichOther(playerId));
  return person;
}

std::vector<msg::Ref<msg::FriendInfo>> Contacts::All(const std::vector<int64_t>& ids) {
  std::vector<msg::Ref<msg::FriendInfo>> all;
  for (const int64_t id : ids) all.emplace_back(Of(id));
  return all;
}

std::vector<msg::FriendInfo> Contacts::Friends() const {
  std::vector<msg::FriendInfo> friends;
  for (const auto& [id, person] : known)
    if (person.doubleFriend) friends.push_back(person);
  return friends;
}

msg::SCGetRecentContacters Contacts::Told() {
  setting.friendCount = setting.kuafuFriendCount = 0;
  for (const auto& [id, person] : known) {
    if (person.customFriendInfo->identity != CONTACT_IDENTITY_FRIEND) continue;
    ++(person.group == Groups{CONTACT_GROUP_KUAFU} ? setting.kuafuFriendCount : setting.friendCount);
  }
  return {All(recent), setting, System()};
}

static msg::SCPushFriendInfo NewsOf(const msg::FriendInfo& person) {
  return {.playerId = person.playerId,
          .doubleFriend = person.doubleFriend,
          .friendlyDegree = person.customFriendInfo->friendlyDegree,
          .name = person.playerName};
}

msg::SCPushFriendInfo Contacts::Befriend(int64_t playerId) {
  msg::FriendInfo& person = Of(playerId);
  person.group = {CONTACT_GROUP_FRIEND};
  person.doubleFriend = true;
  person.customFriendInfo->identity = CONTACT_IDENTITY_FRIEND;
  std::erase(applicants, playerId);
  return NewsOf(person);
}

msg::SCPushFriendInfo Contacts::Leave(int64_t playerId) {
  msg::FriendInfo& person = Of(playerId);
  person.group.clear();
  person.doubleFriend = false;
  person.customFriendInfo->identity = CONTACT_IDENTITY_TEMP;
  person.customFriendInfo->friendlyDegree = 1;
  return NewsOf(person);
}

// What brings two who call each other friends closer, and how far in a day.
struct WayCloser {
  msg::FriendlyDegreeType type;
  int step, most;
};
static constexpr WayCloser waysCloser[] = {{msg::FriendlyDegreeType::CONTACT_CHAT, 2, 20},
                                           {msg::FriendlyDegreeType::CONTACT_SEND_GIFT, 60, 600},
                                           {msg::FriendlyDegreeType::CONTACT_THUMBS_UP, 5, 20}};

msg::SCPushFriendInfo Contacts::StepCloser(int64_t playerId, msg::FriendlyDegreeType type) {
  msg::FriendInfo& person = Of(playerId);
  const auto* way = Find(waysCloser, &WayCloser::type, type);
  if (way && person.doubleFriend) {
    int& today = steps[{playerId, type}];
    const int step = std::min(way->step, way->most - today);
    today += step;
    person.customFriendInfo->friendlyDegree += step;
  }
  return NewsOf(person);
}

msg::SCGetfriendlyDegreeCount Contacts::StepsTo(int64_t playerId) const {
  msg::SCGetfriendlyDegreeCount told;
  for (const auto& [type, step, most] : waysCloser) {
    const auto today = steps.find({playerId, type});
    told.infos.emplace_back(msg::FriendlyDegreeInfo{type, today == steps.end() ? 0 : today->second, most});
  }
  return told;
}

void Contacts::Meet(int64_t playerId) {
  std::erase(recent, playerId);
  recent.insert(recent.begin(), Of(playerId).playerId);
}

std::vector<msg::Ref<msg::SystemContacterInfo>> Contacts::System() const {
  using enum msg::SystemContacter;
  return {msg::SystemContacterInfo{CONTACT_SYSTEM_MSG, "Notices"},
          msg::SystemContacterInfo{CONTACT_SYSTEM_HELPER, "Polly helps"}};
}
}
