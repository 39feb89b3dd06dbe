#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Figure.h"
#include "local_servers/state/Friends.h"
#include "local_servers/state/Team.h"
#include "local_servers/state/Union.h"
#include "protocol/chat.h"
#include "tables/TableConfig.h"

namespace sample::chats {
using Group = msg::ChatGroupInfo;
using Groups = std::map<int64_t, Group>;

struct Chatter {
  size_t turn = 0;  // goes on, so that nobody is greeted with the same words each evening
};

// As they are by now, the player too.
static msg::FriendInfo Person(GameServer& server, int64_t playerId) {
  const Player& me = PlayerOf(server);
  return playerId == me.info.playerId ? PersonOf(me.Display()) : server.Shared<friends::Contacts>().Of(playerId);
}

// What one of them says; the words change with each message. None where nobody but the player is there.
static std::optional<msg::ContacterChatInfo> WordsOfOne(GameServer& server, std::vector<int64_t> people) {
  constexpr const char* said[] = {"Has anybody seen my parrot? #1,3", "The tavern has new faces today.",
                                  "Fair winds to all of you!",        "Who comes along to the old fort?",
                                  "I never trade on a Monday.",       "My cook burns even the water. #1,8"};
  std::erase(people, int64_t{PlayerOf(server).info.playerId});
  if (people.empty()) return std::nullopt;
  const size_t turn = ++server.Shared<Chatter>().turn;
  const int64_t speaker = people[turn % people.size()];
  return msg::ContacterChatInfo{.friend_ = Person(server, speaker),
                                .content = std::string("Text") + said[turn % std::size(said)],
                                .sendTime = Now() + static_cast<int64_t>(turn % 10),
                                .fromId = speaker,
                                .mdealTitleId = turn % 3 == 1 ? 1 : 0,  // some wear medals
                                .mdealChatId = turn % 3 == 1 ? 1 : 0};
}

static msg::ContacterChatInfo OwnWords(GameServer& server, const msg::Ref<msg::ContacterChatInfo>& said) {
  if (!said) throw Refusal{"Say something first."};
  msg::ContacterChatInfo info = *said;
  info.fromId = PlayerOf(server).info.playerId;
  info.friend_ = Person(server, info.fromId);
  info.mdealChatId = server.Shared<Figure>().medalChatId;
  info.mdealTitleId = server.Shared<Figure>().medalTitleId;
  return info;
}

// Who may be heard there.
static std::vector<int64_t> PeopleOn(GameServer& server, int channel) {
  const auto idsOf = [](const auto& members) {
    std::vector<int64_t> ids;
    for (const auto& member : members) ids.push_back(member->playerId);
    return ids;
  };
  using enum msg::ChatChannel;
  if (channel == CHAT_CHANNEL_UNION) return idsOf(server.Shared<Union>().members);
  if (channel == CHAT_CHANNEL_TEAM) {
    const auto team = CurrentTeam(server);
    return team ? idsOf(team->members) : std::vector<int64_t>();
  }
  std::vector<int64_t> ids;
  for (int i = 0; i < 3; ++i) ids.push_back((channel == CHAT_CHANNEL_USF_CAMP ? Mate(i) : Other(i)).playerId);
  return ids;
}

static msg::SCPushChannelChat OnChannel(const msg::ContacterChatInfo& info, int channel) {
  return {.msg = info, .fromId = info.fromId, .toChatChannel = static_cast<msg::ChatChannel>(channel)};
}

static void ServeChannels(GameServer& server) {
  server.AtLogin([&] {
    for (int i = 0; i < 4; ++i) {
      const int channel = i % 2 * msg::ChatChannel::CHAT_CHANNEL_UNION;
      if (const auto words = WordsOfOne(server, PeopleOn(server, channel))) server.Push(OnChannel(*words, channel));
    }
  });
  server.Answer([&](const msg::CSSendChannelChat& asked) {
    if (const auto answer = WordsOfOne(server, PeopleOn(server, asked.toChatChannel)))
      server.PushAfterReply(OnChannel(*answer, asked.toChatChannel));
    return OnChannel(OwnWords(server, asked.msg), asked.toChatChannel);
  });
  auto& shown = server.Keep("channels shown", msg::SCChannelShowSetting());
  server.AtLogin([&] {
    if (!shown.open.empty()) server.Push(shown);
  });
  server.Answer([&](const msg::CSUpdateChannelShowSetting& asked) {
    shown.open = asked.open;
    return shown;
  });
}

static void ServePrivateTalks(GameServer& server) {
  server.Answer([&](const msg::CSSendContacterChat& asked) {
    auto& contacts = server.Shared<friends::Contacts>();
    const int64_t own = PlayerOf(server).info.playerId;
    const auto said = OwnWords(server, asked.msg);
    contacts.Meet(asked.toId);
    server.Push(contacts.StepCloser(asked.toId, msg::FriendlyDegreeType::CONTACT_CHAT));
    server.PushAfterReply(msg::SCPushContacterChat{{*WordsOfOne(server, {asked.toId})}, asked.toId, own});
    return msg::SCPushContacterChat{{said}, own, asked.toId};
  });
  server.Reply(msg::SCPushOfflineChat{});
}

static Group& GroupOf(Groups& groups, int64_t id) {
  const auto found = groups.find(id);
  if (found == groups.end()) throw Refusal{"That group is gone."};
  return found->second;
}

static void ServeGroupTalks(GameServer& server, Groups& groups) {
  server.AtLogin([&] {
    msg::SCGetChatGroup all;
    for (auto& [id, group] : groups) {
      group.master = Person(server, group.master->playerId);
      for (auto& member : group.members) member = Person(server, member->playerId);
      all.chatGroups.push_back(group);
    }
    server.Push(all);
  });
  server.Answer([&](const msg::CSSendGroupChat& asked) {
    const Group& group = GroupOf(groups, asked.chatGroupId);
    std::vector<int64_t> people{group.master->playerId};
    for (const auto& member : group.members) people.push_back(member->playerId);
    if (const auto answer = WordsOfOne(server, people))
      server.PushAfterReply(msg::SCPushGroupChat{*answer, asked.chatGroupId, answer->fromId});
    return msg::SCPushGroupChat{OwnWords(server, asked.msg), asked.chatGroupId, PlayerOf(server).info.playerId};
  });
}

static void ServeGroupMembers(GameServer& server, Groups& groups) {
  server.Answer([&](const msg::CSCreateChatGroup& asked) {
    Player& me = PlayerOf(server);
    me.Take(Money(msg::ItemBaseType::COIN2, TableConfig::createChatGroupMoneyNum));
    const int64_t id = Now();  // of its own: what was said in a group that is gone may still be kept
    groups[id] = {.chatGroupId = id, .master = PersonOf(me.Display()), .chatGroupName = asked.name};
    return msg::SCCreateChatGroup{groups[id]};
  });
  server.Answer([&](const msg::CSQuitChatGroup& asked) {
    groups.erase(asked.chatGroupId);
    return msg::SCPushPlayerQuitChatGroup{asked.chatGroupId, PlayerOf(server).info.playerId};
  });
  server.Answer([&](const msg::CSDepartChatGroup& asked) {
    groups.erase(asked.chatGroupId);
    return msg::SCPushDepartChatGroup{asked.chatGroupId};
  });
  server.Answer([&](const msg::CSChatGroupKickMember& asked) {
    Group& group = GroupOf(groups, asked.chatGroupId);
    if (asked.kickIds.empty()) throw Refusal{"Whom?"};
    for (const int64_t id : asked.kickIds) {
      std::erase_if(group.members, [&](const auto& member) { return member->playerId == id; });
      if (id != asked.kickIds.front()) server.PushAfterReply(msg::SCPushPlayerQuitChatGroup{group.chatGroupId, id});
    }
    return msg::SCPushPlayerQuitChatGroup{group.chatGroupId, asked.kickIds.front()};
  });
  server.Answer([&](const msg::CSInviteJoinChatGroup& asked) {  // they come at once
    Group& group = GroupOf(groups, asked.chatGroupId);
    for (const int64_t id : asked.targetIds) {
      if (Find(group.members, &msg::FriendInfo::playerId, id)) continue;
      const msg::FriendInfo guest = Person(server, id);
      group.members.push_back(guest);
      server.PushAfterReply(msg::SCPushNewChatGroupMember{group.chatGroupId, guest});
    }
    return msg::SCPushMasterJudgeInvitation{};
  });
}

static void ServeGroupSettings(GameServer& server, Groups& groups) {
  server.Answer([&](const msg::CSModifyChatGroupName& asked) {
    GroupOf(groups, asked.chatGroupId).chatGroupName = asked.name;
    return msg::SCPushModifyChatGroupName{asked.chatGroupId, asked.name};
  });
  server.Answer([&](const msg::CSModifyChatGroupNotice& asked) {
    GroupOf(groups, asked.chatGroupId).chatGroupNotice = asked.notice;
    return msg::SCPushModifyChatGroupNotice{asked.chatGroupId, asked.notice};
  });
  server.Answer([&](const msg::CSUpdateChatGroupMessageRemind& asked) {
    GroupOf(groups, asked.chatGroupId).messageRemind = asked.remind;
    return msg::SCUpdateChatGroupMessageRemind{asked.chatGroupId, asked.remind};
  });
  server.Answer([&](const msg::CSUpdateChatGroupOnlyMasterInvite& asked) {
    GroupOf(groups, asked.chatGroupId).onlyMasterInvite = asked.onlyMasterInvite;
    return msg::SCPushChatGroupOnlyMasterInvite{asked.chatGroupId, asked.onlyMasterInvite};
  });
}

static void ServePromises(GameServer& server) {
  server.Answer([&](const msg::CSSubmitPromiseMoney&) {
    server.PushAfterReply(msg::SCGetGagInfo{msg::GagInfo{.gagTimes = 1}});
    return msg::SCSubmitPromiseMoney{};
  });
}

static SampleReplies entry{[](GameServer& server) {
  const Group nightWatch{.chatGroupId = 7001,
                         .master = PersonOf(Other(2)),
                         .members = {PersonOf(Other(5)), PersonOf(PlayerOf(server).Display())},
                         .chatGroupName = "Night watch",
                         .chatGroupNotice = "Whoever sleeps pays for supper."};
  auto& groups = server.Keep("chat groups", Groups{{7001, nightWatch}});
  server.Shared<Chatter>();
  ServeChannels(server);
  ServePrivateTalks(server);
  ServeGroupTalks(server, groups);
  ServeGroupMembers(server, groups);
  ServeGroupSettings(server, groups);
  ServePromises(server);
}};
}
