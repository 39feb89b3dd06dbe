#pragma once
#include "engine/text/RichText.h"
#include "engine/widgets/Button.h"
#include "features/home_land/decorations/HomeDressSkillContent.h"
#include "protocol/common.h"
#include "protocol/home_land.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

struct TableHomeLandDress;

// Buys a decoration: for an item, for a currency, or for whichever the player likes better.
class HomeMaterialsPage : public QXPage {
 public:
  static int Sample();
  void DoOpen() override;

 private:
  void SetEffect(const TableHomeLandDress& dress);
  void SetCostInfo(const TableHomeLandDress& dress);
  void RefreshCostItemState();
  void OnBuyWithItem();
  void OnBuyWithCoin() { Run(BuyWithCoin()); }
  Routine BuyWithCoin();
  void OnClickRechargeGift();
  void OnUnlocked(const msg::SCUnlockHomeLandDress&) { Close(); }

  Ui<TextureKit> bigIcon{this, "bigIcon"};
  Ui<Text> dressName{this, "dressName"}, prosperity{this, "prosperity"};
  UiList<Node> stars{this, "stars", 5};
  Ui<Node> effectObj{this, "effectObj"};
  Cell<HomeDressSkillButton> skillPref{this, "skillPref"};
  Ui<HomeDressSkillContent> skillEffect{this, "skillEffect"};

  Ui<Node> beforeContent{this, "beforeContent"}, buyContent{this, "buyContent"};
  Ui<Text> beforeText{this, "beforeText"};  // what must be bought first
  Ui<Node> itemCost{this, "itemCost"}, coinCost{this, "coinCost"};
  Ui<RichText> ItemCostText{this, "ItemCostText"}, coinCostText{this, "coinCostText"};
  Ui<Button> itemActiveBtn{this, "itemActiveBtn", &HomeMaterialsPage::OnBuyWithItem};
  Ui<Button> rmbBuyBtn{this, "rmbBuyBtn", &HomeMaterialsPage::OnClickRechargeGift};
  Ui<Button> coinBuyBtn{this, "coinBuyBtn", &HomeMaterialsPage::OnBuyWithCoin};

  int dressId = 0;
  msg::ItemBase costItem, costCoin;  // of no type where it is not to be had for that
};
