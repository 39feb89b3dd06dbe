#pragma once
#include "features/auto_chess/pages/results/AutoChessBillingInfoItem.h"
#include "ui/pages/QXPage.h"

// The end of a match: how all players did. Who closes it leaves the match.
class AutoChessBillingInfoPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void ClosePage();

  Cell<AutoChessBillingInfoItem> pref{this, "pref"};
  Ui<Button> closeBtn{this, "closeBtn", &AutoChessBillingInfoPage::ClosePage};
};
