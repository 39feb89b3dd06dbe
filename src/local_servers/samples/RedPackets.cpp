#include "local_servers/SampleReplies.h"
#include "protocol/chat.h"
#include "protocol/contacts.h"
#include "protocol/union_buildings.h"

namespace sample::red_packets {
static msg::UnionRedPacketInfo Share(const msg::PlayerDisplayInformation& player, int amount) {
  return {player.playerId, player.nickName, player.icon, amount};
}

// What the union reads of a packet.
static msg::SCPushChannelChat Notice(const msg::PlayerDisplayInformation& giver, int64_t id, int kind,
                                     const std::string& words) {
  const msg::FriendInfo sender{
      .playerId = giver.playerId, .playerIcon = giver.icon, .playerName = giver.nickName, .playerLevel = giver.level};
  return {msg::ContacterChatInfo{.friend_ = sender,
                                 .content = fmt::format("UnionRedPacket{}#{}#{}#0", id, kind, words),
                                 .sendTime = Now(),
                                 .contentType = msg::ChatContentType::UNIONREDPACKET},
          giver.playerId, msg::ChatChannel::CHAT_CHANNEL_UNION};
}

static SampleReplies redPacketsEntry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& shares = server.Keep(std::map<int64_t, std::vector<msg::Ref<msg::UnionRedPacketInfo>>>());
  auto& sent = server.Keep(std::map<int, int>{{1, 1}, {2, 0}, {3, 0}});
  shares[900] = {Share(Other(1), 1200), Share(Other(4), 800)};

  server.AtLogin([&server] { server.Push(Notice(Other(0), 900, 1, "For the night watch")); });
  server.Answer([&](const msg::CSLookOneUnionRedPacket& asked) {
    return msg::SCLookOneUnionRedPacket{shares[asked.id]};
  });
  server.Answer([&](const msg::CSSnatchUnionRedPacket& asked) {
    auto& taken = shares[asked.id];
    const bool isFirst = std::ranges::none_of(taken, [&](const auto& s) { return s->playerId == me.info.playerId; });
    const msg::ItemBase won = Money(msg::ItemBaseType::COIN2, isFirst ? 1800 : 0);
    if (isFirst) {
      taken.push_back(Share(me.Display(), 1800));
      me.Give(won);
    }
    return msg::SCSnatchUnionRedPacket{asked.id, won};
  });
  server.Answer([&](const msg::CSEnterSendUnionRedPacket&) {
    msg::SCEnterSendUnionRedPacket reply;
    for (const auto& [kind, count] : sent)
      reply.sendAndGetInfos.push_back(msg::UnionRedPacketSendAndGetInfo{.redPacketId = kind, .sendNum = count});
    return reply;
  });
  server.Answer([&](const msg::CSSendUnionRedPacket& asked) {
    me.Take(Item(214011, asked.redPacketId));
    ++sent[asked.redPacketId];
    const int64_t id = 900 + static_cast<int64_t>(shares.size());
    shares[id] = {Share(Other(3), 700)};
    server.PushAfterReply(Notice(me.Display(), id, asked.redPacketId, asked.sendContent));
    return msg::SCSendUnionRedPacket{me.Give(Money(msg::ItemBaseType::COIN2, 500 * asked.redPacketId))};
  });
}};
}
