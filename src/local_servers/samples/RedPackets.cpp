#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleRows.h"
#include "protocol/chat.h"
#include "protocol/contacts.h"
#include "protocol/union_buildings.h"
#include "queries/RedPacketBlo.h"
#include "tables/ItemStrings.h"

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

struct Packet {
  int kind = 1;
  std::vector<msg::Ref<msg::UnionRedPacketInfo>> shares{};
};

static const TableUnionRedPacket& RowOf(int kind) { return Needed(RedPacketBlo::GetRedPacketTable(kind)); }

static SampleReplies redPacketsEntry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  const Packet first{.shares = {Share(Other(1), 1200), Share(Other(4), 800)}};
  auto& packets = server.Keep("red packets", std::map<int64_t, Packet>{{900, first}}, ForToday);
  auto& sent = server.Keep("red packets sent", std::map<int, int>{{1, 1}, {2, 0}, {3, 0}}, ForToday);

  server.AtLogin([&server] {
    server.Push(msg::SCKVInfo{{msg::KeyValueEntry{msg::KeyValueEnum::RedPacketActivity, "1"}}});
    server.Push(Notice(Other(0), 900, 1, "For the night watch"));
  });
  server.Answer([&](const msg::CSLookOneUnionRedPacket& asked) {
    return msg::SCLookOneUnionRedPacket{packets[asked.id].shares};
  });
  server.Answer([&](const msg::CSSnatchUnionRedPacket& asked) {
    auto& [kind, shares] = packets[asked.id];
    const auto& row = RowOf(kind);
    const bool isFirst = !Find(shares, &msg::UnionRedPacketInfo::playerId, me.info.playerId);
    const int amount = isFirst ? row.maxNum * 9 / 100 : 0;
    const msg::ItemBase won = Money(row.currencyType, amount);
    if (isFirst) {
      shares.push_back(Share(me.Display(), amount));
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
    const auto& row = RowOf(asked.redPacketId);
    if (sent[asked.redPacketId] >= row.dailySendMax) throw Refusal{"Keep something for tomorrow."};
    me.Take(CommonMethod::ParseItemBase(row.sendCost));
    ++sent[asked.redPacketId];
    const int64_t id = 900 + static_cast<int64_t>(packets.size());
    packets[id] = {asked.redPacketId, {Share(Other(3), row.maxNum / 20)}};
    server.PushAfterReply(Notice(me.Display(), id, asked.redPacketId, asked.sendContent));
    return msg::SCSendUnionRedPacket{me.Give(CommonMethod::ParseItemBase(row.sendReward))};
  });
}};
}
