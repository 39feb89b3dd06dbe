#pragma once
#include "features/expeditions/lists/AcceptableCell.h"
#include "features/expeditions/lists/ExpeditionContent.h"
#include "ui/icons/CoinDisplay.h"

// The missions on offer. The player may ask for others, a few times a day for nothing.
class AcceptableTab : public ExpeditionContent {
 public:
  void SetExpedition(const Info& info) override;
  void SetOffers(const Missions& missions, int refreshCount) override;
  void CloseTab() override;

 private:
  void ShowList(const Missions& missions);
  void CalculateRefreshTimes(int refreshCount);
  msg::ItemBase NextPrice() const;  // none where the table has no price
  void RefreshBtn();
  Routine BuyRefresh();

  Cell<AcceptableCell> AcceptableItem{this, "AcceptableItem"};
  Ui<Node> nothingOffered{this, "nothingOffered"};
  Ui<Text> todayTimes{this, "todayTimes"}, refreshTimes{this, "refreshTimes"};
  Ui<CoinDisplay> refreshCost{this, "refreshCost"};
  Ui<Button> refreshBtn{this, "refreshBtn", &AcceptableTab::RefreshBtn};

  int refresh = 0;      // how often others were asked for
  bool playAni = true;  // the next list comes in card by card
  Running coming;
};
