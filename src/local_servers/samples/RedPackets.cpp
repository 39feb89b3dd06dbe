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

struct Packet {
  int kind = 1;
  std::vector<msg::Ref<msg::UnionRedPacketInfo>> shares{};
  std::string words{};
  bool isOwn = false;
};

// What the union reads of a packet.
static msg::SCPushChannelChat Notice(const Player& me, int64_t id, const Packet& packet) {
  const auto giver = packet.isOwn ? me.Display() : Other(0);
  const msg::FriendInfo sender{
      .playerId = giver.playerId, .playerIcon = giver.icon, .playerName = giver.nickName, .playerLevel = giver.level};
  return {msg::ContacterChatInfo{.friend_ = sender,
                                 .content = fmt::format("UnionRedPacket{}#{}#{}#0", id, packet.kind, packet.words),
                                 .sendTime = Now(),
                                 .contentType = msg::ChatContentType::UNIONREDPACKET},
          giver.playerId, msg::ChatChannel::CHAT_CHANNEL_UNION};
}

static const TableUnionRedPacket& RowOf(int kind) { return Needed(RedPacketBlo::GetRedPacketTable(kind)); }

static SampleReplies redPacketsEntry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  const Packet first{.shares = {Share(Other(1), 1200), Share(Other(4), 800)}, .words = "For the night watch"};
  auto& packets = server.Keep("red packets", std::map<int64_t, Packet>{{900, first}}, ForToday);
  auto& sent = server.Keep("red packets sent", std::map<int, int>{{1, 0}, {2, 0}, {3, 0}}, ForToday);

  server.AtLogin([&] {
    server.Push(msg::SCKVInfo{{msg::KeyValueEntry{msg::KeyValueEnum::RedPacketActivity, "1"}}});
    for (const auto& [id, packet] : packets) server.Push(Notice(me, id, packet));
  });
  const auto packetOf = [&](int64_t id) -> Packet& {
    const auto found = packets.find(id);
    if (found == packets.end()) throw Refusal{"That was another day."};
    return found->second;
  };
  server.Answer([=](const msg::CSLookOneUnionRedPacket& asked) {
    return msg::SCLookOneUnionRedPacket{packetOf(asked.id).shares};
  });
  server.Answer([=, &me](const msg::CSSnatchUnionRedPacket& asked) {
    Packet& packet = packetOf(asked.id);
    const auto& row = RowOf(packet.kind);
    if (const auto taken = Find(packet.shares, &msg::UnionRedPacketInfo::playerId, me.info.playerId))  // once is enough
      return msg::SCSnatchUnionRedPacket{asked.id, Money(row.currencyType, taken->getMoneyNum)};
    const msg::ItemBase won = Money(row.currencyType, row.maxNum * 9 / 100);
    packet.shares.push_back(Share(me.Display(), won.num));
    me.Give(won);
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
    packets[id] = {asked.redPacketId, {Share(Other(3), row.maxNum / 20)}, asked.sendContent, true};
    server.PushAfterReply(Notice(me, id, packets[id]));
    return msg::SCSendUnionRedPacket{me.Give(CommonMethod::ParseItemBase(row.sendReward))};
  });
}};
}
