/*
 * Declares the panel that describes a voyage, and the cell for a line of its log. The panel works
 * inside the detail page and elsewhere: a page that has its own sailing buttons calls
 * LeaveSailingToPage before SetData, and one that knows the ship calls UpdateAdditionRewards after
 * it.
 */
#pragma once
#include "features/trade/ships/ShipTradeData.h"
#include "tables/TableShipTradeTask.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pictures/TextureKit.h"
#include "ui/texts/TimeLeftLabel.h"

// A line of the log: when, and what befell the ship.
class TradeRecordCell : public Component {
 public:
  void SetRecord(const msg::EventRecord& record);

 private:
  Ui<Text> timeText{this, "timeText"}, eventDesc{this, "eventDesc"};
};

// A voyage: what it takes, what it brings, and how it goes.
class ShipTradeDetailPanel : public Component {
 public:
  void SetData(const ShipTradeData::Trade& trade);
  void UpdateAdditionRewards(int shipId);              // what this ship brings on top
  // Takes effect at the next SetData and is not undone by this class.
  void LeaveSailingToPage() { isPageSailing = true; }  // it has its own buttons for that

 private:
  void SetDeatil();
  void UpdateUI();
  void OnDetailBtn();
  void OnAutoTradeBtn();
  void OnGetRewardBtn();
  void OnClickShareBtn();

  Ui<Text> titleText{this, "titleText"}, tradeLevelText{this, "tradeLevelText"};
  Ui<TextureKit> tradeIcon{this, "tradeIcon"}, tradeItemIcon{this, "tradeItemIcon"};
  Ui<Text> tradeTimeText{this, "tradeTimeText"}, tradeFoodText{this, "tradeFoodText"},
      tradeExpText{this, "tradeExpText"};
  Ui<Text> tradeDescText{this, "tradeDescText"}, startTimeText{this, "startTimeText"};
  Ui<Node> tradeEventRoot{this, "tradeEventRoot"}, isDoing{this, "isDoing"}, additions{this, "additions"};
  // One cell is shown for each event of the voyage.
  Cell<TradeRecordCell> tradeEvent{this, "tradeEvent"};
  Ui<TimeLeftLabel> countDownTimeText{this, "countDownTimeText"};
  Ui<CommonIconCreateTools> rewards{this, "rewards"}, additionRewards{this, "additionRewards"};
  Ui<Button> shareBtn{this, "shareBtn", &ShipTradeDetailPanel::OnClickShareBtn};
  Ui<Button> detailBtn{this, "detailBtn", &ShipTradeDetailPanel::OnDetailBtn};
  Ui<Button> autoBtn{this, "autoBtn", &ShipTradeDetailPanel::OnAutoTradeBtn};
  Ui<Button> rewardBtn{this, "rewardBtn", &ShipTradeDetailPanel::OnGetRewardBtn};
  // The table row of the voyage in data, null if its id has no row.
  const TableShipTradeTask* dict = nullptr;
  // Set together with dict in SetData; the button handlers use it as their target.
  ShipTradeData::Trade data;
  // Hides the buttons for details and for automatic sailing.
  bool isPageSailing = false;
};
