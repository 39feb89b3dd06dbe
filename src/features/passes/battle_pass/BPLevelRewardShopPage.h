#pragma once
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

class BPPackItem : public Component {
 public:
  void Show(const msg::ItemBase& item);

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> itemName{this, "itemName"};
};

// The two passes that can be bought: the second brings a pack of things too, and costs less for who has the first.
class BPLevelRewardShopPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void SetData();
  void BuyFirst() { BuyPass(1); }
  void BuySecond() { BuyPass(2); }
  static void BuyPass(int passType);

  Cell<BPPackItem> pack{this, "pack"};
  Ui<Text> type1CostTxt{this, "type1CostTxt"}, type2CostTxt{this, "type2CostTxt"}, offTxt{this, "offTxt"};
  Ui<Node> sold1Obj{this, "sold1Obj"}, sold2Obj{this, "sold2Obj"}, offObj{this, "offObj"};
  Ui<Button> buy1Btn{this, "buy1Btn", &BPLevelRewardShopPage::BuyFirst};
  Ui<Button> buy2Btn{this, "buy2Btn", &BPLevelRewardShopPage::BuySecond};
  Ui<TextureKit> adsTex{this, "adsTex"};
};
