#pragma once
#include "base/Log.h"
#include "ui/pages/QXPage.h"

// The strip of the player's warehouses.
class WarehouseMove : public Component {
 public:
  void StartTweenDirector(int /*index*/) { NOT_BUILT("sliding to a warehouse"); }
};

// Where the player chooses among the warehouses.
class WarehousePanel : public Component {
 public:
  void RefreshPanel(bool /*isOpen*/) { NOT_BUILT("the choice of warehouses"); }
  void ClickItemCe(int /*bagType*/) { NOT_BUILT("changing to another warehouse"); }
};

// A warehouse on the left and the bag on the right.
class WarehousePage : public QXPage {
 public:
  Ui<WarehouseMove> houseMove{this, "houseMove"};
  int _curLeftBagType = 0, _curRightBagType = 0;

  void ClickWarehousePanel() { NOT_BUILT("folding the choice of warehouses"); }
  void RefreshLeftBagList(Callback<void()> /*after*/) { NOT_BUILT("the cells of a warehouse"); }
};
