/*
 * Declares the page that pairs a voyage with a ship, and the card that stands for a ship in its
 * carousel. The Ui fields tie the buttons to the OnClick handlers, which ask the server or start a
 * routine. Handlers, events and the carousel change curTradeInfo and curShipData; ShowTrade and
 * ShowInYard then bring the page and the yard up to date.
 */
#pragma once
#include "features/ships/cards/ShipItem.h"
#include "features/ships/yard/ShipBasePage.h"
#include "features/trade/ships/ShipTradeDetailPanel.h"
#include "ui/pages/KeptChoice.h"
#include "ui/scrolling/SelectingCarousel.h"

// A ship that could sail, or does.
class ShipViewItem : public SelectingCard<std::shared_ptr<ShipData>> {
 public:
  void UpdateContent(const std::shared_ptr<ShipData>& ship) override;

 private:
  Ui<ShipItem> shipItem{this, "shipItem"};
  Ui<Node> atSea{this, "atSea"};
};

using ShipScrollRect = SelectingCarousel<std::shared_ptr<ShipData>, ShipViewItem>;

// Sends a ship on a voyage: she is seen at her berth, or at sea. Its parameter is the voyage.
class ShipTradeDetailPage : public ShipBasePage {
 public:
  static constexpr auto Intended = "fight:itemClone";  // the list of voyages comes back at its tab
  using Parameter = ShipTradeData::Trade;
  static ShipTradeData::Trade Sample();
  void DoOpen() override;

 private:
  // The yard can be ready before or after a ship is selected; ShowInYard does nothing until both
  // are there.
  void OnYardReady() override { ShowInYard(); }
  void ShowTrade(const ShipTradeData::Trade& trade);
  void UpdateTradeData();
  void SelectShip(const std::shared_ptr<ShipData>& ship);
  void ChooseShip(int64_t guid);
  void OnShipSelect(int index);
  void ShowInYard();
  void UpdateTopInfo();
  void UpdateBtns();
  // Moves to the neighbouring voyage and, where the present ship does not suit it, to another
  // ship.
  void OnTradeSelect(bool prev);
  void OnPrev() { OnTradeSelect(true); }
  void OnNext() { OnTradeSelect(false); }

  void OnClickGoOutBtn();
  void OnClickReturnSeaBtn() { Run(Recall()); }
  void OnClickAddBtn();
  void OnClickTipBtn();
  Routine ShowPropWin();
  void OnClickQuickCompletedBtn();
  void OnClickLookBtn();
  void OnClickSkipBtn();
  Routine AddFood();
  Routine Recall();

  void Show(bool isShow);
  // Takes over the routine and runs it on the scene controller, not on the page.
  void Play(Routine journey);
  Routine PlayShipOut();
  Routine PlayShipRecall();
  void EndJourney();

  Ui<Node> pageRoot{this, "pageRoot"};
  Ui<Button> skipBtn{this, "skipBtn", &ShipTradeDetailPage::OnClickSkipBtn};
  Ui<Text> shipNameText{this, "shipNameText"}, completedTimeText{this, "completedTimeText"};
  Ui<Text> shipSpeedText{this, "shipSpeedText"}, warehouseText{this, "warehouseText"}, addtionText{this, "addtionText"};
  Ui<Button> addBtn{this, "addBtn", &ShipTradeDetailPage::OnClickAddBtn};
  Ui<Button> tipBtn{this, "tipBtn", &ShipTradeDetailPage::OnClickTipBtn};
  Ui<Node> propWin{this, "propWin"};  // what her numbers mean
  Ui<ShipTradeDetailPanel> detailPanel{this, "detailPanel"};
  Ui<ShipScrollRect> scrollView{this, "scrollView"};
  Ui<Text> noShips{this, "noShips"};
  Ui<Button> prevBtn{this, "prevBtn", &ShipTradeDetailPage::OnPrev},
      nextBtn{this, "nextBtn", &ShipTradeDetailPage::OnNext};
  Ui<Button> goOutBtn{this, "goOutBtn", &ShipTradeDetailPage::OnClickGoOutBtn};
  Ui<Button> returnSeaBtn{this, "returnSeaBtn", &ShipTradeDetailPage::OnClickReturnSeaBtn};
  Ui<Button> quickCompletedBtn{this, "quickCompletedBtn", &ShipTradeDetailPage::OnClickQuickCompletedBtn};
  Ui<Button> lookBtn{this, "lookBtn", &ShipTradeDetailPage::OnClickLookBtn};

  // The voyage on screen. Other code can change its state in place, so compare with isAtSea to
  // notice a change.
  ShipTradeData::Trade curTradeInfo;
  // Null from DoOpen until the carousel reports a selection; methods that use it check for that.
  std::shared_ptr<ShipData> curShipData;
  // Holds a guid, which ChooseShip turns back into a ship of the fleet.
  KeptChoice<int64_t> chosenShip{this, &ShipTradeDetailPage::ChooseShip};
  // The voyage that the page was opened with. It stays the same while the player browses with prev
  // and next.
  int64_t defaultTradeGuid = 0;
  bool isAtSea = false;  // as the voyage was last shown
};
