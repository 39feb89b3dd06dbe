/*
 * Declares the ranking pop-up and its row, where the page draws a whole reply at once and a row
 * remembers what its click needs.
 */
#pragma once
#include "protocol/union_buildings.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"

class UnionRepairRankItem : public Component {
 public:
  void SetItem(const msg::UnionRepairRank& item);

 private:
  void ClickRankItem();

  Ui<Button> card{this, "card", &UnionRepairRankItem::ClickRankItem};
  Ui<GroupSpriteKit> rankSprite{this, "rankSprite"};
  Ui<Text> rankText{this, "rankText"}, playerName{this, "playerName"}, repairValue{this, "repairValue"};
  // Zero until SetItem has run; a click on the card asks for this player's details.
  int64_t playerId = 0;
};

// Who has helped the most with the repairs.
class UnionRepairRankPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void OnReceiveMsg(const msg::SCGetUnionRepairRecord& reply);

  Cell<UnionRepairRankItem> itemPref{this, "itemPref"};
  Ui<Node> nobody{this, "nobody"};
};
