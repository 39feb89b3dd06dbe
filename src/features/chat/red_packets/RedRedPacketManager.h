#pragma once
#include "base/Callback.h"
#include "data/LoginDataOf.h"
#include "protocol/union_buildings.h"

namespace msg {
struct ContacterChatInfo;
}

struct RedPacketRequests {
  std::map<int64_t, msg::Ref<msg::UnionRedPacket>> allRedPakageInfo;

  // Who asked last.
  Callback<void(const msg::SCLookOneUnionRedPacket&)> _lookDetialAction;
  Callback<void(const msg::Ref<msg::ItemBase>&)> _snatchAction;
  Callback<void(const msg::SCEnterSendUnionRedPacket&)> _enterSendPacketAction;
  Callback<void(const msg::SCSendUnionRedPacket&)> _SendPacketAction;
};

// Asks about the red packets of the union. A reply goes to the latest request of its kind.
class RedRedPacketManager : public LoginDataOf<RedPacketRequests> {
 public:
  void Listen() override;

  void SendLookRedPacketMsg(int64_t guid, Callback<void(const msg::SCLookOneUnionRedPacket&)> callback);
  void SendSnatchMsg(int64_t guid, Callback<void(const msg::Ref<msg::ItemBase>& won)> callback);
  void SendEnterSendRedPacketMsg(Callback<void(const msg::SCEnterSendUnionRedPacket&)> callback);
  void SendRedPacketMsg(int redPacketId, std::string leaveMsg,
                        Callback<void(const msg::SCSendUnionRedPacket&)> callback);

  static msg::ContacterChatInfo CreateCCI(const msg::UnionRedPacket& packet);  // its line in a chat
};
