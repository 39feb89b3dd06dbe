/*
 * Declares three pages around voyages: one shortens a voyage, one tells others of it, and one
 * explains the levels and needs no voyage. In the first two the main button only starts a routine,
 * which waits for the server while the page stays usable by other events. The shortening page
 * holds its own voyage and selection between those events.
 */
#pragma once
#include "features/expeditions/lists/ExpeditionTimmer.h"
#include "features/ships/cards/ShipTradeExplainCell.h"
#include "features/trade/ships/ShipTradeData.h"
#include "features/trade/TradeReduceTimeItem.h"
#include "ui/pages/QXPage.h"

// Shortens a voyage with fair winds from the bag. Its parameter is the voyage.
class TradeRapidDonePage : public QXPage {
 public:
  using Parameter = ShipTradeData::Trade;
  static ShipTradeData::Trade Sample();
  void DoOpen() override;
  void DoReturn() override;

 private:
  void OnSelectItem(TradeReduceTimeItem& item);
  int64_t TimeLeft() const;
  void CalUseItemMaxCount();
  void OnUseItemNum(int64_t count);
  void Add();
  void Sub();
  void UpdateTrade();
  void OnUseItemBtnClick() { Run(UseItems()); }
  Routine UseItems();

  Cell<TradeReduceTimeItem> item{this, "item"};
  Ui<ExpeditionTimmer> timmer{this, "timmer"};
  Ui<Text> useNumText{this, "useNumText"}, effectText{this, "effectText"};
  Ui<Node> canDone{this, "canDone"}, mask{this, "mask"};
  Ui<Button> addBtn{this, "addBtn", &TradeRapidDonePage::Add}, subBtn{this, "subBtn", &TradeRapidDonePage::Sub};
  Ui<Button> useBtn{this, "useBtn", &TradeRapidDonePage::OnUseItemBtnClick};
  // Starts as the parameter and is replaced by UpdateTrade, so its end time can be newer than the
  // parameter's.
  ShipTradeData::Trade data;
  std::vector<Handle<TradeReduceTimeItem>> items;
  // Refers to one of items, or to nothing before a choice.
  Handle<TradeReduceTimeItem> curSelectItem;
  int64_t selectNumber = 1;
  // maxUseItemNum can be 0, while selectNumber stays at 1 or more.
  int64_t maxUseItemNum = 0, haveItemNum = 0, reduceTimes = 0;
};

// Tells friends, the union or the world of a voyage. Its parameter is the voyage.
class TradeSharePage : public QXPage {
 public:
  using Parameter = ShipTradeData::Trade;
  static ShipTradeData::Trade Sample() { return TradeRapidDonePage::Sample(); }
  void DoOpen() override;

 private:
  void OnClickShareBtn() { Run(Share()); }
  Routine Share();

  UiList<Toggle> toggles{this, "toggles", 3};  // friends, union, world
  Ui<Button> shareBtn{this, "shareBtn", &TradeSharePage::OnClickShareBtn};
};

class TradeExplainPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  Cell<ShipTradeExplainCell> explain{this, "explain"};
  Ui<Text> explainText{this, "explainText"};
};
