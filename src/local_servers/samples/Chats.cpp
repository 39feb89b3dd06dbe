#include "base/Find.h"
#include "local_servers/SampleFigure.h"
#include "local_servers/SampleFriends.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleUnion.h"
#include "protocol/chat.h"
#include "protocol/contacts.h"
#include "tables/TableConfig.h"

namespace sample::chats {
using Group = msg::ChatGroupInfo;

// What somebody says; the words change with each message.
static msg::ContacterChatInfo Words(const msg::PlayerDisplayInformation& player, size_t turn) {
  constexpr const char* said[] = {"Has anybody seen my parrot? #1,3", "The tavern has new faces today.",
                                  "Fair winds to all of you!",        "Who comes along to the old fort?",
                                  "I never trade on a Monday.",       "My cook burns even the water. #1,8"};
  return {.friend_ = PersonOf(player),
          .content = std::string("Text") + said[turn % std::size(said)],
          .sendTime = Now() + static_cast<int64_t>(turn % 10),
          .fromId = player.playerId,
          .mdealTitleId = turn % 3 == 1 ? 1 : 0,  // some wear medals
          .mdealChatId = turn % 3 == 1 ? 1 : 0};
}

// Who is heard on a channel. In a union of one's own there may be nobody.
static std::optional<msg::PlayerDisplayInformation> Speaker(GameServer& server, int channel, size_t turn) {
  if (channel == msg::ChatChannel::CHAT_CHANNEL_USF_CAMP) return Mate(static_cast<int>(turn % 3));
  if (channel != msg::ChatChannel::CHAT_CHANNEL_UNION) return Other(static_cast<int>(turn % 5));
  const auto mates = All(server.Shared<Union>().members, [&](const msg::UnionMemberShowInfo& member) {
    return member.playerId != PlayerOf(server).info.playerId;
  });
  if (mates.empty()) return std::nullopt;
  return Other(WhichOther(mates[turn % mates.size()]->playerId));
}

static Group NightWatch(const msg::PlayerDisplayInformation& player) {
  return {.chatGroupId = 7001,
          .master = PersonOf(Other(2)),
          .members = {PersonOf(Other(5)), PersonOf(player)},
          .chatGroupName = "Night watch",
          .chatGroupNotice = "Whoever sleeps pays for supper."};
}

static SampleReplies chatsEntry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& turn = server.KeepForNow(size_t{0});
  auto& groups = server.Keep("chat groups", std::map<int64_t, Group>{{7001, NightWatch(me.Display())}});
  const auto groupOf = [&](int64_t id) -> Group& {
    if (!groups.contains(id)) throw Refusal{"That group is gone."};
    return groups[id];
  };
  const auto own = [&](const msg::Ref<msg::ContacterChatInfo>& said) {
    if (!said) throw Refusal{"Say something first."};
    msg::ContacterChatInfo info = *said;
    info.friend_ = PersonOf(me.Display());
    info.fromId = me.info.playerId;
    info.mdealChatId = server.Shared<Figure>().medalChatId;
    info.mdealTitleId = server.Shared<Figure>().medalTitleId;
    return info;
  };
  const auto onChannel = [](const msg::ContacterChatInfo& info, int channel) {
    return msg::SCPushChannelChat{
        .msg = info, .fromId = info.fromId, .toChatChannel = static_cast<msg::ChatChannel>(channel)};
  };

  server.AtLogin([&, onChannel] {
    msg::SCGetChatGroup all;
    for (auto& [id, group] : groups) {
      const auto self = Find(group.members, &msg::FriendInfo::playerId, int64_t{me.info.playerId});
      (self ? *self : *group.master) = PersonOf(me.Display());  // as the player is called today
      all.chatGroups.push_back(group);
    }
    server.Push(all);
    for (int i = 0; i < 4; ++i) {
      const int channel = i % 2 * msg::ChatChannel::CHAT_CHANNEL_UNION;
      if (const auto speaker = Speaker(server, channel, ++turn)) server.Push(onChannel(Words(*speaker, turn), channel));
    }
  });

  // Everybody answers.
  server.Answer([&, own, onChannel](const msg::CSSendChannelChat& asked) {
    ++turn;
    if (const auto speaker = Speaker(server, asked.toChatChannel, turn))
      server.PushAfterReply(onChannel(Words(*speaker, turn), asked.toChatChannel));
    return onChannel(own(asked.msg), asked.toChatChannel);
  });
  server.Answer([&, own](const msg::CSSendContacterChat& asked) {
    const msg::ContacterChatInfo answer = Words(Other(WhichOther(asked.toId)), ++turn);
    server.PushAfterReply(msg::SCPushContacterChat{{answer}, asked.toId, me.info.playerId});
    return msg::SCPushContacterChat{{own(asked.msg)}, me.info.playerId, asked.toId};
  });
  server.Answer([&, own, groupOf](const msg::CSSendGroupChat& asked) {
    const int64_t master = groupOf(asked.chatGroupId).master->playerId;
    if (master != me.info.playerId)
      server.PushAfterReply(msg::SCPushGroupChat{Words(Other(WhichOther(master)), ++turn), asked.chatGroupId, master});
    return msg::SCPushGroupChat{own(asked.msg), asked.chatGroupId, me.info.playerId};
  });
  server.Reply(msg::SCPushOfflineChat{});
  server.Answer([](const msg::CSUpdateChannelShowSetting& asked) { return msg::SCChannelShowSetting{asked.open}; });

  server.Answer([&](const msg::CSCreateChatGroup& asked) {
    me.Take(Money(msg::ItemBaseType::COIN2, TableConfig::createChatGroupMoneyNum));
    const int64_t id = Now();  // of its own: what was said in a group that is gone may still be kept
    groups[id] = {.chatGroupId = id, .master = PersonOf(me.Display()), .chatGroupName = asked.name};
    return msg::SCCreateChatGroup{groups[id]};
  });
  server.Answer([&](const msg::CSQuitChatGroup& asked) {
    groups.erase(asked.chatGroupId);
    return msg::SCPushPlayerQuitChatGroup{asked.chatGroupId, me.info.playerId};
  });
  server.Answer([&](const msg::CSDepartChatGroup& asked) {
    groups.erase(asked.chatGroupId);
    return msg::SCPushDepartChatGroup{asked.chatGroupId};
  });
  server.Answer([&, groupOf](const msg::CSChatGroupKickMember& asked) {
    Group& group = groupOf(asked.chatGroupId);
    if (asked.kickIds.empty()) throw Refusal{"Whom?"};
    for (const int64_t id : asked.kickIds) {
      std::erase_if(group.members, [&](const auto& member) { return member->playerId == id; });
      if (id != asked.kickIds.front()) server.PushAfterReply(msg::SCPushPlayerQuitChatGroup{group.chatGroupId, id});
    }
    return msg::SCPushPlayerQuitChatGroup{group.chatGroupId, asked.kickIds.front()};
  });
  server.Answer([&, groupOf](const msg::CSModifyChatGroupName& asked) {
    groupOf(asked.chatGroupId).chatGroupName = asked.name;
    return msg::SCPushModifyChatGroupName{asked.chatGroupId, asked.name};
  });
  server.Answer([&, groupOf](const msg::CSModifyChatGroupNotice& asked) {
    groupOf(asked.chatGroupId).chatGroupNotice = asked.notice;
    return msg::SCPushModifyChatGroupNotice{asked.chatGroupId, asked.notice};
  });
  server.Answer([&, groupOf](const msg::CSUpdateChatGroupMessageRemind& asked) {
    groupOf(asked.chatGroupId).messageRemind = asked.remind;
    return msg::SCUpdateChatGroupMessageRemind{asked.chatGroupId, asked.remind};
  });
  server.Answer([&, groupOf](const msg::CSUpdateChatGroupOnlyMasterInvite& asked) {
    groupOf(asked.chatGroupId).onlyMasterInvite = asked.onlyMasterInvite;
    return msg::SCPushChatGroupOnlyMasterInvite{asked.chatGroupId, asked.onlyMasterInvite};
  });
  // Who is invited comes at once.
  server.Answer([&, groupOf](const msg::CSInviteJoinChatGroup& asked) {
    Group& group = groupOf(asked.chatGroupId);
    for (const int64_t id : asked.targetIds) {
      const msg::FriendInfo guest = PersonOf(Other(WhichOther(id)));
      group.members.push_back(guest);
      server.PushAfterReply(msg::SCPushNewChatGroupMember{group.chatGroupId, guest});
    }
    return msg::SCPushMasterJudgeInvitation{};
  });

  server.Answer([&](const msg::CSSubmitPromiseMoney&) {
    server.PushAfterReply(msg::SCGetGagInfo{msg::GagInfo{.gagTimes = 1}});
    return msg::SCSubmitPromiseMoney{};
  });
}};
}
