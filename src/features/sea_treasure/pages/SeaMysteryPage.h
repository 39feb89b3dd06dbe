/*
 * Joins the yard of the base page to a list of offered rows, two costs and the buttons that act on
 * them. The base opens the yard and calls OnYardReady, which is when the content appears.
 */
#pragma once
#include "features/sea_treasure/pages/SeaMysteryReward.h"
#include "features/sea_treasure/pages/TreasureYardPage.h"

// Before a search of the sea: who and what comes along, of what the server offers today.
class SeaMysteryPage : public TreasureYardPage {
 public:
  // Fills the shared SeaTreasureCtrl rather than the page, since the rows read their data from
  // there.
  static void Sample();
  void DoOpen() override;

 private:
  void OnYardReady() override;
  void ReFreashSelect();
  void ShowCosts();
  void OnClickShipOut();
  void OnClickRefreshSelectItem() { Run(RefreshAfterQuestion()); }
  // Static, so the wait for the player's answer uses no member of the page.
  static Routine RefreshAfterQuestion();
  void OnClickClosePage();
  void OnClickOpenExplain();
  void OnClickCloseSelect();

  Ui<Node> content{this, "content"};
  Cell<SeaMysteryReward> selcetItem{this, "selcetItem"};
  Ui<Text> refreshCost{this, "refreshCost"}, goCost{this, "goCost"};
  Ui<Button> shipOutBtn{this, "shipOutBtn", &SeaMysteryPage::OnClickShipOut};
  Ui<Button> refreshBtn{this, "refreshBtn", &SeaMysteryPage::OnClickRefreshSelectItem};
  Ui<Button> leaveBtn{this, "leaveBtn", &SeaMysteryPage::OnClickClosePage};
  Ui<Button> explainBtn{this, "explainBtn", &SeaMysteryPage::OnClickOpenExplain};
  Ui<Button> mask{this, "mask", &SeaMysteryPage::OnClickCloseSelect};
};
