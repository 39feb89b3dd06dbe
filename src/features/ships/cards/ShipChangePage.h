#pragma once
#include "features/ships/cards/ShipItem.h"
#include "ui/pages/QXPage.h"

// All ships of one kind that the player has. Opened with the kind's id.
class ShipChangePage : public QXPage {
 public:
  static int Sample() { return 130001; }
  void DoOpen() override;

 private:
  Ui<Node> NoMoreTips{this, "NoMoreTips"};
  Cell<ShipItem> shipPrefab{this, "shipPrefab"};
};
