/*
 * Declares the list of a packet's shares: `RefreshPage` sets the heading and totals and has each
 * row filled through `RedPacketSnatchItem::SetData`.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "engine/text/Text.h"
#include "engine/widgets/Plate.h"
#include "features/chat/red_packets/RedPacketDetialParmas.h"
#include "ui/pictures/GroupSpriteKit.h"

// Who got how much of a packet.
class RedPacketDetails : public Component {
 public:
  // `data.chatMsg` must be set, since it is read without a check.
  void RefreshPage(const RedPacketDetialParmas& data);

 private:
  Ui<Plate> bgImage{this, "bgImage"};
  Ui<GroupSpriteKit> coinImage{this, "coinImage"};
  Ui<Text> fromPlayer{this, "fromPlayer"}, currencyNum{this, "currencyNum"};
  Ui<Text> gettedCount{this, "gettedCount"}, gettedNum{this, "gettedNum"};
  Ui<InfiniteList> root{this, "root"};
};

class RedPacketSnatchItem : public Component {
 public:
  // The icon is handed in because a share does not name its currency; it belongs to the packet's
  // kind.
  void SetData(const msg::UnionRedPacketInfo& info, std::string_view currencyIcon);

 private:
  Ui<Text> playerName{this, "playerName"}, coinNum{this, "coinNum"};
  Ui<GroupSpriteKit> currencyIcon{this, "currencyIcon"};
};
