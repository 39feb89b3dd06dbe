#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Plate.h"
#include "protocol/common.h"
#include "ui/pictures/GroupSpriteKit.h"

struct TableUnionRedPacket;

// A red packet of the union, in the look of its kind.
class RedPacketConent : public Component {
 public:
  void SetUIStyle(int redPacketId);

 protected:
  virtual void SetRewardUI(const TableUnionRedPacket& kind, const msg::ItemBase& reward);
  static void ShowAmount(const Maybe<Text>& number, const Maybe<GroupSpriteKit>& picture, const msg::ItemBase& item);

  Ui<Plate> backGround{this, "backGround"};
  Ui<GroupSpriteKit> coinImage{this, "coinImage"};
  Maybe<GroupSpriteKit> coinIcon{this, "coinIcon"}, rewardIcon{this, "rewardIcon"};
  Maybe<Text> redPacketNum{this, "redPacketNum"}, rewardNum{this, "rewardNum"};
  msg::ItemBase costCurrencyItem;  // the currency whose look it has, and how much it holds
};

// What all views of red packets have in common.
namespace RedPackets {
msg::ItemBase CurrencyOf(const TableUnionRedPacket* kind);  // blank where there is none
theme::Paint PaintOf(int currency);
std::string NameOfSender(int64_t playerId);
}
