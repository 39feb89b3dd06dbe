#pragma once
#include "features/trade/player_shop/buying/PlayerShopCommodityUI.h"
#include "features/trade/player_shop/buying/SearchViews.h"
#include "features/trade/player_shop/buying/UITradeTabCtrl.h"
#include "ui/pages/QXPage.h"

// What players sell to each other: types of goods at the left; a search or a list of offers beside them.
class PlayerShopBuyPage : public QXPage {
 public:
  static constexpr auto Intended = "empty:.suggestions";  // nothing is typed yet
  void DoOpen() override;

 private:
  void ShowOnly(Component& view);
  void ShowCommodityPanel(int itemId);
  void OnSearchButtonClick();
  void ShowAllPublicityCommoditiyPanel();
  void OnTradeTabToggle(const TableTradeType& type);
  void RefreshBuyCount();

  // How much the player may still buy; the month card raises it.
  void RefreshHelpButton();
  void OnHelpButtonClick() { buyLimitPanel.SetActive(true); }
  void OnActiveButtonClick();

  Ui<UITradeTabCtrl> tabCtrl{this, "tabCtrl"};
  Ui<Button> searchButton{this, "searchButton", &PlayerShopBuyPage::OnSearchButtonClick};
  Ui<Button> publicityButton{this, "publicityButton", &PlayerShopBuyPage::ShowAllPublicityCommoditiyPanel};
  Ui<UIHistorySearchPage> keywordSearchPage{this, "keywordSearchPage"};
  Ui<PlayerShopBuyNormalSearchUI> normalSearchPage{this, "normalSearchPage"};
  Ui<UIEquipSearchPage> equipSearchPage{this, "equipSearchPage"};
  Ui<PlayerShopCommodityUI> commodityPanel{this, "commodityPanel"};
  Ui<Text> infoLabel{this, "infoLabel"};
  Ui<Button> helpBtn{this, "helpBtn", &PlayerShopBuyPage::OnHelpButtonClick};
  Ui<Node> buyLimitPanel{this, "buyLimitPanel"};
  Ui<Button> activeButton{this, "activeButton", &PlayerShopBuyPage::OnActiveButtonClick};
  int curItemTypeId = -1;
};
