#pragma once
#include "ui/pages/QXPage.h"
#include "ui/texts/TimeLeftLabel.h"

namespace msg {
struct SCRequestNauticaladventure;
}

// The way to the adventure and the challenge of the road to the strong, and to the shop where its honours are spent.
class RoadToTheStrongPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void OnRoad2StrongMsgReceived(const msg::SCRequestNauticaladventure&) { ActivityCountDown(); }
  void ActivityCountDown();

  void OnDominateSeaClick();
  void OnVoyageAdventureClick();
  void OnExchangeShopClick();
  void OnDescClick();

  Ui<TimeLeftLabel> remainTime{this, "remainTime"};
  Ui<Button> dominateSeaBtn{this, "dominateSeaBtn", &RoadToTheStrongPage::OnDominateSeaClick};
  Ui<Button> voyageAdventureBtn{this, "voyageAdventureBtn", &RoadToTheStrongPage::OnVoyageAdventureClick};
  Ui<Button> exchangeShopBtn{this, "exchangeShopBtn", &RoadToTheStrongPage::OnExchangeShopClick};
  Ui<Button> descBtn{this, "descBtn", &RoadToTheStrongPage::OnDescClick};
};
