#pragma once
#include "engine/lists/InfiniteList.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/bag/page/BagpageParam.h"

// The buttons above the cells of the bag. Each tab has its own.
class BagTopButtonCenter : public Component {
 public:
  bool isDebrisState = false;  // a press on a fragment exchanges it

  void OnCreate() override;
  void SwitchTopButtom(BagTabButtomType tab, bool hasCells);
  void DebrisExchange();  // begins or ends it
  void OfferExchange(bool hasItems);

  Callback<void()> sortClicked, exchangeChanged;
  Handle<InfiniteList> grid;  // the pages that combine items refresh it

 private:
  void ItemCombineEnter(bool show);
  void OnOneKeyCombine();
  void SortClick() { sortClicked(); }
  void SellClick();
  void warehouseClick();
  void IdentifyClick();

  Ui<Text> tipTex{this, "tipTex"};
  Ui<Button> identBtn{this, "identBtn", &BagTopButtonCenter::IdentifyClick};
  Ui<Button> oneKeyCombine{this, "oneKeyCombine", &BagTopButtonCenter::OnOneKeyCombine};
  Ui<Button> debrisBtn{this, "debrisBtn", &BagTopButtonCenter::DebrisExchange};
  Ui<Button> sortBtn{this, "sortBtn", &BagTopButtonCenter::SortClick};
  Ui<Button> recycleBtn{this, "recycleBtn", &BagTopButtonCenter::SellClick};
  Ui<Button> warehouseBtn{this, "warehouseBtn", &BagTopButtonCenter::warehouseClick};
  Setting<int> identifyAtOnce{this, "identifyAtOnce", 200};
  BagTabButtomType tabButtonType = BagTabButtomType::BagItem;
  bool isItemCombine = false;  // the button for combining means the chosen item, not the gems
};
