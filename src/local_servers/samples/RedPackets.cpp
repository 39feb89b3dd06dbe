/*
 * Red packets of the union, which live in one map kept for the day and shared by reference between
 * the code that tells of them, the taking and the giving. When today is told, a mate's packet is
 * put in once and every packet is announced as a chat message. Taking appends a share to the
 * packet, and that same list answers whoever looks into it and shows who has taken already. Giving
 * charges the player, files a new packet and announces it after the reply.
 */
#include "base/Find.h"
#include "local_servers/state/Rows.h"
#include "local_servers/state/Union.h"
#include "protocol/chat.h"
#include "protocol/contacts.h"
#include "protocol/union_buildings.h"
#include "queries/RedPacketBlo.h"
#include "tables/ItemStrings.h"

namespace sample::red_packets {
static msg::UnionRedPacketInfo Share(const msg::PlayerDisplayInformation& player, int amount) {
  return {player.playerId, player.nickName, player.icon, amount};
}

// A mate's packet keeps the default kind. The flag isOwn decides whom Notice names as giver: the
// player, or else the first mate.
struct Packet {
  int kind = 1;
  std::vector<msg::Ref<msg::UnionRedPacketInfo>> shares{};
  std::string words{};
  bool isOwn = false;
};
using Packets = std::map<int64_t, Packet>;
// The mate's packet has this id, and the player's own ones are numbered above it.
constexpr int64_t firstId = 900;

// What the union reads of a packet.
static msg::SCPushChannelChat Notice(GameServer& server, int64_t id, const Packet& packet) {
  // For a packet that isn't the player's own, there must be at least one mate, which TellOfToday
  // checks before it calls this.
  const auto giver = packet.isOwn ? PlayerOf(server).Display() : server.Shared<Union>().Mates().front();
  const msg::FriendInfo sender{
      .playerId = giver.playerId, .playerIcon = giver.icon, .playerName = giver.nickName, .playerLevel = giver.level};
  return {msg::ContacterChatInfo{.friend_ = sender,
                                 .content = fmt::format("UnionRedPacket{}#{}#{}#0", id, packet.kind, packet.words),
                                 .sendTime = Now(),
                                 .contentType = msg::ChatContentType::UNIONREDPACKET},
          giver.playerId, msg::ChatChannel::CHAT_CHANNEL_UNION};
}

static const TableUnionRedPacket& RowOf(int kind) { return Needed(RedPacketBlo::GetRedPacketTable(kind)); }

static Packet& PacketOf(GameServer& server, Packets& packets, int64_t id) {
  const auto found = packets.find(id);
  if (found == packets.end()) throw Refusal{"That was another day."};
  if (server.Shared<Union>().Mates().empty()) throw Refusal{"You have left that union."};
  return found->second;
}

// Somebody in the union has one for the others each day.
static void TellOfToday(GameServer& server, Packets& packets) {
  const auto mates = server.Shared<Union>().Mates();
  if (mates.empty()) return;
  // Today may be told more than once. Without this check the packet would be filled anew and the
  // player's share in it lost, so that it could be taken again.
  if (!packets.contains(firstId)) {
    Packet& first = packets[firstId] = {.words = "For the night watch"};
    // The first mate is the giver and is skipped. The next two get 1200 and then 800, since
    // exchange hands out the old amount and leaves 800 behind. With a single mate, the packet
    // starts without shares.
    for (int amount = 1200; const auto& mate : mates | std::views::drop(1) | std::views::take(2))
      first.shares.push_back(Share(mate, std::exchange(amount, 800)));
  }
  for (const auto& [id, packet] : packets) server.Push(Notice(server, id, packet));
}

static void ServeTaking(GameServer& server, Packets& packets) {
  server.Show([&](const msg::CSLookOneUnionRedPacket& asked) {
    return msg::SCLookOneUnionRedPacket{PacketOf(server, packets, asked.id).shares};
  });
  server.Answer([&](const msg::CSSnatchUnionRedPacket& asked) {
    auto& me = PlayerOf(server);
    Packet& packet = PacketOf(server, packets, asked.id);
    const auto& row = RowOf(packet.kind);
    // Whoever has a share already is told the same amount again, but nothing more is given.
    if (const auto taken = Find(packet.shares, &msg::UnionRedPacketInfo::playerId, me.info.playerId))  // once is enough
      return msg::SCSnatchUnionRedPacket{asked.id, Money(row.currencyType, taken->getMoneyNum)};
    // Nine percent of the most, multiplied before dividing: 5000 gives 450, whereas 9 / 100 in
    // whole numbers would be 0.
    const msg::ItemBase won = Money(row.currencyType, row.maxNum * 9 / 100);
    packet.shares.push_back(Share(me.Display(), won.num));
    me.Give(won);
    return msg::SCSnatchUnionRedPacket{asked.id, won};
  });
}

static void ServeGiving(GameServer& server, Packets& packets) {
  // The zeros are needed for the page, which lists just the kinds found in this map.
  auto& sent = server.Keep("red packets sent", std::map<int, int>{{1, 0}, {2, 0}, {3, 0}}, ForToday);
  server.Answer([&](const msg::CSEnterSendUnionRedPacket&) {
    msg::SCEnterSendUnionRedPacket reply;
    for (const auto& [kind, count] : sent)
      reply.sendAndGetInfos.push_back(msg::UnionRedPacketSendAndGetInfo{.redPacketId = kind, .sendNum = count});
    return reply;
  });
  server.Answer([&](const msg::CSSendUnionRedPacket& asked) {
    auto& me = PlayerOf(server);
    const auto& row = RowOf(asked.redPacketId);
    const auto mates = server.Shared<Union>().Mates();
    if (mates.empty()) throw Refusal{"There is nobody to open it."};
    // Both refusals come before the cost is taken, so a refused packet neither costs anything nor
    // counts.
    if (sent[asked.redPacketId] >= row.dailySendMax) throw Refusal{"Keep something for tomorrow."};
    me.Take(CommonMethod::ParseItemBase(row.sendCost));
    ++sent[asked.redPacketId];
    // Nothing is removed from the map here, so its size only grows and no id comes twice. With
    // just the mate's packet in it, the next id is 900 + 1 + 1 = 902.
    const int64_t id = firstId + 1 + static_cast<int64_t>(packets.size());
    // The first mate has a twentieth at once, 250 of 5000.
    packets[id] = {asked.redPacketId, {Share(mates.front(), row.maxNum / 20)}, asked.sendContent, true};
    server.PushAfterReply(Notice(server, id, packets[id]));
    return msg::SCSendUnionRedPacket{me.Give(CommonMethod::ParseItemBase(row.sendReward))};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& packets = server.Keep("red packets", Packets(), ForToday);
  server.AtLogin([&] { server.Push(msg::SCKVInfo{{msg::KeyValueEntry{msg::KeyValueEnum::RedPacketActivity, "1"}}}); });
  server.TellToday([&] { TellOfToday(server, packets); });
  ServeTaking(server, packets);
  ServeGiving(server, packets);
}};
}
