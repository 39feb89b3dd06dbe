#pragma once
#include "data/items/BagData.h"
#include "engine/lists/InfiniteList.h"
#include "features/bag/warehouse/WarehouseMove.h"
#include "features/bag/warehouse/WarehousePanel.h"
#include "features/equipment/EquipInfoParam.h"
#include "ui/buttons/ButtonCDComponent.h"
#include "ui/pages/QXPage.h"

// The cells of one storage.
class WarehourseBigCell : public Component {
 public:
  void RefreshLeftBagList(int type, WarehousePage& page);
  int bagType = 0;

 private:
  Ui<InfiniteList> cells{this, "cells"};
};

// The storages on the left and the bag on the right.
class WarehousePage : public QXPage {
 public:
  Ui<WarehouseMove> houseMove{this, "houseMove"};
  int _curLeftBagType = msg::BagType::COMMON_STORAGE_ONE, _curRightBagType = 0;

  void OnCreate() override;
  void DoOpen() override;
  void ClickWarehousePanel();  // opens or folds the list of storages
  void ShowStorage(int bagType) { houseMove->StartTweenDirector(bagType - msg::BagType::COMMON_STORAGE_ONE); }
  void RefreshLeftBagList(Callback<void()> after);

 private:
  static Routine WhenInPlace(Callback<void()> then);
  void RefreshRightBagList();
  void UpdateCommonData(const BagData::Cells& cells);
  void ShowPlace(int index);
  void SortStorage() { Run(Sort(_curLeftBagType)); }
  void SortBag() { Run(Sort(_curRightBagType)); }
  Routine Sort(int bagType);
  void ClickAuditMoney() { OpenPage("AuditMoneyPage"); }

  Ui<Button> listBtn{this, "listBtn", &WarehousePage::ClickWarehousePanel};
  Ui<Text> wareText{this, "wareText"};
  Ui<Node> arrow{this, "arrow"};
  Ui<Button> mask{this, "mask", &WarehousePage::ClickWarehousePanel};
  Ui<WarehousePanel> housePanel{this, "housePanel"};
  Cell<WarehourseBigCell> block{this, "block"};
  Ui<InfiniteList> bagList{this, "bagList"};
  Ui<Node> emptyBag{this, "emptyBag"};
  Ui<Button> sortLeft{this, "sortLeft", &WarehousePage::SortStorage};
  Ui<Button> sortRight{this, "sortRight", &WarehousePage::SortBag};
  Ui<Button> auditBtn{this, "auditBtn", &WarehousePage::ClickAuditMoney};
  Needs<ButtonCDComponent> cdCommponent{this};
};
