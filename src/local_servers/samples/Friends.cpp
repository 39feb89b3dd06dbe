#include "base/Find.h"
#include "base/Text.h"
#include "local_servers/SampleFriends.h"
#include "local_servers/SampleReplies.h"
#include "protocol/login.h"

using enum msg::ContactGroup;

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
      .lastLoginTime = InHours(-0.5 - which * 9),
      .customFriendInfo = msg::CustomFriendInfo{.friendlyDegree = isFriend ? 40 + which * 90 : 1,
                                                .identity = isFriend ? msg::ContactIdentity::CONTACT_IDENTITY_FRIEND
                                                                     : msg::ContactIdentity::CONTACT_IDENTITY_TEMP,
                                                .lastInteraction = static_cast<msg::ContactInteraction>(which % 5)},
      .unionName = player.unionName};
  if (group) person.group = {*group};
  return person;
}

namespace sample::friends {
constexpr int people = 14;

struct Contacts {
  using Groups = std::vector<msg::ContactGroup>;
  std::map<int64_t, msg::FriendInfo> known;
  std::vector<int64_t> applicants, recent, encounters;
  std::map<std::pair<int64_t, int>, int> gifts;
  msg::ContacterSettingInfo setting{
      .friendMaxLimit = 100, .kuafuFriendMaxLimit = 20, .enemyMaxLimit = 50, .blackMaxLimit = 50};

  Contacts() {
    constexpr std::pair<msg::ContactGroup, const char*> names[] = {
        {CONTACT_GROUP_FRIEND, "Friends"},  {CONTACT_GROUP_GROUP2, "Old crew"}, {CONTACT_GROUP_GROUP3, "Traders"},
        {CONTACT_GROUP_GROUP4, "Rivals"},   {CONTACT_GROUP_EMENY, "Enemies"},   {CONTACT_GROUP_BLACK, "Blocked"},
        {CONTACT_GROUP_KUAFU, "Far waters"}};
    for (const auto& [group, name] : names) setting.group.push_back(msg::ContacterGroupInfo{group, name});
    for (int who = 0; who < people; ++who) {
      const msg::FriendInfo person = PersonOf(Other(who));
      known[person.playerId] = person;
      auto& list = who < 5 ? recent : who < 9 ? encounters : applicants;
      if (who < 11) list.push_back(person.playerId);
    }
    std::ranges::copy(encounters, std::back_inserter(recent));
  }

  auto Saved() { return std::tie(known, applicants, recent, encounters, gifts, setting); }

  msg::FriendInfo& Of(int64_t playerId) {
    const auto found = known.find(playerId);
    if (found == known.end()) throw Refusal{"Nobody of that name sails here."};
    return found->second;
  }
  std::vector<msg::Ref<msg::FriendInfo>> All(const std::vector<int64_t>& ids) {
    std::vector<msg::Ref<msg::FriendInfo>> all;
    for (const int64_t id : ids) all.emplace_back(Of(id));
    return all;
  }
  void SailFrom(int serverId) {
    for (auto& [id, person] : known) person.serverId = serverId + (person.group == Groups{CONTACT_GROUP_KUAFU});
  }
  // Neither calls the other a friend any more, and a new friendship begins small.
  msg::SCPushFriendInfo Leave(int64_t playerId) {
    msg::FriendInfo& person = Of(playerId);
    person.group.clear();
    person.doubleFriend = false;
    person.customFriendInfo->identity = msg::ContactIdentity::CONTACT_IDENTITY_TEMP;
    person.customFriendInfo->friendlyDegree = 1;
    return {.playerId = playerId, .friendlyDegree = 1, .name = person.playerName};
  }
  void Count() {
    setting.friendCount = setting.kuafuFriendCount = 0;
    for (const auto& [id, person] : known) {
      if (person.customFriendInfo->identity != msg::ContactIdentity::CONTACT_IDENTITY_FRIEND) continue;
      ++(person.group == Groups{CONTACT_GROUP_KUAFU} ? setting.kuafuFriendCount : setting.friendCount);
    }
  }
  std::vector<msg::Ref<msg::SystemContacterInfo>> System() const {
    using enum msg::SystemContacter;
    return {msg::SystemContacterInfo{CONTACT_SYSTEM_MSG, "Notices"},
            msg::SystemContacterInfo{CONTACT_SYSTEM_HELPER, "Polly helps"}};
  }
};

static msg::ContacterApplyInfo Applicant(const msg::FriendInfo& person) {
  return {.playerId = person.playerId,
          .serverId = person.serverId,
          .playerIcon = person.playerIcon,
          .playerName = person.playerName,
          .playerLevel = person.playerLevel,
          .onlineState = person.onlineState,
          .fightPower = person.fightPower};
}

static void ServeLists(GameServer& server) {
  auto& all = server.Shared<Contacts>();
  server.AtLogin([&] {
    all.SailFrom(PlayerOf(server).serverId);
    all.Count();
    server.Push(msg::SCGetRecentContacters{all.All(all.recent), all.setting, all.System()});
  });
  server.Answer([&](const msg::CSGetContacters& asked) {
    msg::SCGetContacters reply{.systemContacters = all.System()};
    for (const auto& [id, person] : all.known) {
      if (std::ranges::count(person.group, static_cast<msg::ContactGroup>(int(asked.group))) > 0)
        reply.friends.emplace_back(person);
    }
    return reply;
  });
  server.Answer([&](const msg::CSGetRecentInteractionContacters&) {
    return msg::SCGetRecentInteractionContacters{all.All(all.encounters)};
  });
  server.Answer([&](const msg::CSGetApplyContacters&) {
    msg::SCGetApplyContacters reply;
    for (const int64_t id : all.applicants) reply.contacterApplys.emplace_back(Applicant(all.Of(id)));
    return reply;
  });
  server.Answer([&](const msg::CSClearContacterApply&) {
    all.applicants.clear();
    return msg::SCClearContacterApply{};
  });
  server.Answer([&](const msg::CSGetContactersByKeyWord& asked) {
    msg::SCGetContactersByKeyWord reply{.keyWord = asked.keyWord};
    for (const auto& [id, person] : all.known) {
      if (text::Lower(person.playerName).contains(text::Lower(asked.keyWord)))
        reply.contacterApplys.emplace_back(Applicant(person));
    }
    return reply;
  });
  server.Answer([&](const msg::CSRemoveLastContact& asked) {
    std::erase(all.recent, asked.playerId);
    return msg::SCRemoveLastContact{asked.playerId};
  });
  server.Answer([&](const msg::CSRemoveLastInteract& asked) {
    std::erase(all.encounters, asked.playerId);
    return msg::SCRemoveLastInteract{asked.playerId};
  });
}

// Whoever is asked says yes.
static void ServeRelations(GameServer& server) {
  auto& all = server.Shared<Contacts>();
  server.Answer([&](const msg::CSApplyContacter& asked) {
    msg::FriendInfo& person = all.Of(asked.playerId);
    person.group = {CONTACT_GROUP_FRIEND};
    person.doubleFriend = true;
    person.customFriendInfo->identity = msg::ContactIdentity::CONTACT_IDENTITY_FRIEND;
    std::erase(all.applicants, asked.playerId);
    server.PushAfterReply(msg::SCPushFriendInfo{.playerId = asked.playerId,
                                                .doubleFriend = true,
                                                .friendlyDegree = person.customFriendInfo->friendlyDegree,
                                                .name = person.playerName});
    return msg::SCApplyContacter{person};
  });
  server.Answer([&](const msg::CSDeleteContacter& asked) {
    server.PushAfterReply(all.Leave(asked.playerId));
    return msg::SCDeleteContacter{asked.playerId};
  });
  server.Answer([&](const msg::CSBatchDeleteContacter& asked) {
    for (const int64_t id : asked.playerIds) server.PushAfterReply(all.Leave(id));
    return msg::SCBatchDeleteContacter{asked.playerIds};
  });
  server.Answer([&](const msg::CSAddBlackList& asked) {
    server.PushAfterReply(all.Leave(asked.playerId));
    all.Of(asked.playerId).group = {CONTACT_GROUP_BLACK};
    return msg::SCAddBlackList{all.Of(asked.playerId)};
  });
  server.Answer([&](const msg::CSRemoveBlackList& asked) {
    all.Leave(asked.playerId);
    return msg::SCRemoveBlackList{asked.playerId};
  });
  server.Answer([&](const msg::CSRemoveEnemy& asked) {
    all.Leave(asked.playerId);
    return msg::SCRemoveEnemy{asked.playerId};
  });
}

static void ServeSettings(GameServer& server) {
  auto& all = server.Shared<Contacts>();
  server.Answer([&](const msg::CSEditContacterGroup& asked) {
    for (const int64_t id : asked.playerIds) all.Of(id).group = {static_cast<msg::ContactGroup>(int(asked.group))};
    return msg::SCEditContacterGroup{all.All(asked.playerIds)};
  });
  server.Answer([&](const msg::CSModifyGroupName& asked) {
    const auto group = Find(all.setting.group, &msg::ContacterGroupInfo::group, asked.group);
    if (!group) throw Refusal{"There is no such group."};
    group->groupName = asked.groupName;
    return msg::SCModifyGroupName{asked.group, asked.groupName};
  });
  server.Answer([&](const msg::CSModifyGroupReceiveMode& asked) { return msg::SCModifyGroupReceiveMode{asked.mode}; });
  server.Answer([&](const msg::CSModifySetting& asked) {
    all.setting.selfState = static_cast<msg::ContacterState>(int(asked.selfState));
    all.setting.offlineReply = asked.offlineReply;
    all.setting.offlineReplyContent = asked.offlineReplyContent;
    return msg::SCModifySetting{all.setting};
  });
}

static void ServeGifts(GameServer& server) {
  auto& all = server.Shared<Contacts>();
  auto& me = PlayerOf(server);
  auto& liked = server.Keep("fortunes liked", std::set<int64_t>(), ForToday);
  server.Answer([&](const msg::CSGetSendGifts& asked) {
    msg::SCGetSendGifts reply{.isFriendDegreeMax = all.Of(asked.playerId).customFriendInfo->friendlyDegree >= 1000};
    for (const auto& [gift, times] : all.gifts) {
      if (gift.first == asked.playerId) reply.infos.emplace_back(msg::SendGiftsInfo{gift.second, times});
    }
    return reply;
  });
  server.Answer([&](const msg::CSSendGifts& asked) {
    msg::FriendInfo& person = all.Of(asked.playerId);
    me.Take(Item(asked.goodsId));
    const int times = ++all.gifts[{asked.playerId, asked.goodsId}];
    person.customFriendInfo->friendlyDegree += 60;
    server.Push(msg::SCPushFriendInfo{.playerId = asked.playerId,
                                      .doubleFriend = person.doubleFriend,
                                      .friendlyDegree = person.customFriendInfo->friendlyDegree,
                                      .name = person.playerName});
    return msg::SCSendGifts{msg::SendGiftsInfo{asked.goodsId, times}};
  });
  server.Answer([&](const msg::CSGetfriendlyDegreeCount&) {
    using enum msg::FriendlyDegreeType;
    msg::SCGetfriendlyDegreeCount reply;
    for (const auto type : {CONTACT_CHAT, CONTACT_TEAM, CONTACT_SEND_GIFT, CONTACT_THUMBS_UP, CONTACT_ENTER_HOMELAND})
      reply.infos.emplace_back(msg::FriendlyDegreeInfo{type, 3 * type % 20, 20});
    return reply;
  });
  server.Answer([&](const msg::CSGetFortuneInfo& asked) {
    msg::SCGetFortuneInfo reply;
    for (int draw = 0; draw < 4; ++draw) {
      const int64_t guid = asked.playerId * 10 + draw;
      msg::FortuneInfo luck{
          .guid = guid, .playerId = asked.playerId, .heroId = crew[draw], .state = liked.contains(guid)};
      if (draw % 2 == 0) luck.names.emplace_back(Other(draw + 3).nickName);
      reply.infos.emplace_back(luck);
    }
    return reply;
  });
  server.Answer([&](const msg::CSThumbsUpOneRecord& asked) {
    liked.insert(asked.guid);
    return msg::SCThumbsUpOneRecord{};
  });
}

static SampleReplies friendsEntry{[](GameServer& server) {
  ServeLists(server);
  ServeRelations(server);
  ServeSettings(server);
  ServeGifts(server);
}};
}
