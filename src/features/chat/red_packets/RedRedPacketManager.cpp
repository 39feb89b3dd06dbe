/*
 * Sends the requests about union red packets and hands each reply to the callback that waits for
 * it. There is one slot for each of the four kinds of request: a Send method fills it, and the
 * handler set up in Listen empties it when the reply arrives. Different kinds of request therefore
 * do not disturb each other.
 */
#include "features/chat/red_packets/RedRedPacketManager.h"

#include "network/Talk.h"
#include "protocol/chat.h"
#include "protocol/contacts.h"

// Registers the manager as login data, which the pages fetch through Data<RedRedPacketManager>().
static const LoginDataEntry<RedRedPacketManager> redRedPacketManagerEntry;

// Once: a reply may come twice, and whoever hears it may ask again.
static void Call(auto& waiting, const auto& answer) { std::exchange(waiting, {})(answer); }

void RedRedPacketManager::Listen() {
  On([this](const msg::SCLookOneUnionRedPacket& reply) { Call(_lookDetialAction, reply); });
  // Unlike the other three, this callback gets the rewards alone and not the whole reply.
  On([this](const msg::SCSnatchUnionRedPacket& reply) { Call(_snatchAction, reply.rewards); });
  On([this](const msg::SCSendUnionRedPacket& reply) { Call(_SendPacketAction, reply); });
  On([this](const msg::SCEnterSendUnionRedPacket& reply) { Call(_enterSendPacketAction, reply); });
  On([](const msg::SCGetAllUnionRedPacket&) {});  // expected, and shown nowhere
}

void RedRedPacketManager::SendLookRedPacketMsg(int64_t guid,
                                               Callback<void(const msg::SCLookOneUnionRedPacket&)> callback) {
  Ask(msg::CSLookOneUnionRedPacket{.id = guid});
  // This replaces a callback that is still waiting, so the earlier asker hears nothing from the
  // slot any more.
  _lookDetialAction = std::move(callback);
}

void RedRedPacketManager::SendSnatchMsg(int64_t guid, Callback<void(const msg::Ref<msg::ItemBase>&)> callback) {
  Ask(msg::CSSnatchUnionRedPacket{.id = guid});
  _snatchAction = std::move(callback);
}

void RedRedPacketManager::SendEnterSendRedPacketMsg(Callback<void(const msg::SCEnterSendUnionRedPacket&)> callback) {
  Ask(msg::CSEnterSendUnionRedPacket{});
  _enterSendPacketAction = std::move(callback);
}

void RedRedPacketManager::SendRedPacketMsg(int redPacketId, std::string leaveMsg,
                                           Callback<void(const msg::SCSendUnionRedPacket&)> callback) {
  Ask(msg::CSSendUnionRedPacket{.redPacketId = redPacketId, .sendContent = std::move(leaveMsg)});
  _SendPacketAction = std::move(callback);
}

// The sender's id goes in twice, as the friend and as the origin of the line. Nothing else of the
// friend is filled in, so a name has to be looked up by that id.
msg::ContacterChatInfo RedRedPacketManager::CreateCCI(const msg::UnionRedPacket& packet) {
  return {.friend_ = msg::FriendInfo{.playerId = packet.playerId},
          .contentType = msg::ChatContentType::UNIONREDPACKET,
          .fromId = packet.playerId};
}
