#pragma once
#include "features/trade/player_shop/buying/PlayerShopCommodityUI.h"
#include "features/trade/player_shop/buying/SearchViews.h"
#include "features/trade/player_shop/buying/UITradeTabCtrl.h"

// What players sell to each other: types of goods at the left; a search or a list of offers beside them.
class PlayerShopBuyUI : public Component {
 public:
  void Show();
  void Refresh();
  void ShowAllPublicityCommoditiyPanel();

 private:
  void OnCreate() override;
  void ShowOnly(Component& view);
  void ShowCommodityPanel(int itemId);
  void OnSearchButtonClick();
  void OnTradeTabToggle(const TableTradeType& type);
  void RefreshBuyCount();

  // How much the player may still buy; the month card raises it.
  void RefreshHelpButton();
  void OnHelpButtonClick() { buyLimitPanel.SetActive(true); }
  void OnActiveButtonClick();

  Ui<UITradeTabCtrl> tabCtrl{this, "tabCtrl"};
  Ui<Button> searchButton{this, "searchButton", &PlayerShopBuyUI::OnSearchButtonClick};
  Ui<Button> publicityButton{this, "publicityButton", &PlayerShopBuyUI::ShowAllPublicityCommoditiyPanel};
  Ui<UIHistorySearchPage> keywordSearchPage{this, "keywordSearchPage"};
  Ui<PlayerShopBuyNormalSearchUI> normalSearchPage{this, "normalSearchPage"};
  Ui<UIEquipSearchPage> equipSearchPage{this, "equipSearchPage"};
  Ui<PlayerShopCommodityUI> commodityPanel{this, "commodityPanel"};
  Ui<Text> infoLabel{this, "infoLabel"};
  Ui<Button> helpBtn{this, "helpBtn", &PlayerShopBuyUI::OnHelpButtonClick};
  Ui<Node> buyLimitPanel{this, "buyLimitPanel"};
  Ui<Button> activeButton{this, "activeButton", &PlayerShopBuyUI::OnActiveButtonClick};
  int curItemTypeId = -1;
};
