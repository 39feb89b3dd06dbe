#pragma once
#include "features/union/prayer/DonateCell.h"
#include "ui/pages/QXPage.h"

// Which fragment to ask the union for: those of the player's own heroes.
class UFDonatePage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void RefreshData();

  Cell<DonateCell> cell{this, "cell"};
  Ui<Node> emptyText{this, "emptyText"};
};
