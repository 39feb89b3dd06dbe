#pragma once
#include "engine/widgets/Button.h"
#include "features/equipment/lucky_draw/EquipmentPreviewPage.h"

// Offers a decoration with all that comes in the same pack, for real money.
class HomeBuyDressPage : public QXPage {
 public:
  static int Sample() { return 202; }  // a decoration
  void DoOpen() override;

 private:
  void OnClickBuy();

  Ui<Text> price{this, "price"};
  Ui<Node> singleContent{this, "singleContent"}, multyContent{this, "multyContent"};
  Ui<EquipPreviewItem> singleIcon{this, "singleIcon"};
  Cell<EquipPreviewItem> pref{this, "pref"};
  Ui<Button> buyBtn{this, "buyBtn", &HomeBuyDressPage::OnClickBuy};

  int gfitId = 0;
};
