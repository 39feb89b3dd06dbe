/*
 * Declares the page for publishing a demand, and its rows; each row keeps its hero's data in
 * curInfo, because the button builds its request from it after SetData has returned.
 */
#pragma once
#include "queries/TableHeroBlo.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

class PushDemandItem : public Component {
 public:
  void SetData(PushDemandItemData info);

 private:
  void DemandBtn();

  Ui<CommonIcon> itemIcon{this, "itemIcon"};
  Ui<Text> itemName{this, "itemName"}, itemCount{this, "itemCount"};
  Ui<Button> demand{this, "demand", &PushDemandItem::DemandBtn};
  PushDemandItemData curInfo;
};

// The player asks the union for fragments of one of their heroes.
class UnionPushDemandPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  Cell<PushDemandItem> hero{this, "hero"};
  Ui<Node> nobody{this, "nobody"};
};
