/*
 * Holds the state and widgets of the trader's page. Server messages fill goods, m_takeItemIds and
 * the refresh counts, the Show methods and RefreshCarryCells draw from them, and the buttons send
 * requests or open other pages. The message handlers are hooked up in DoOpen only after ChecksSea
 * has let the player in.
 */
#pragma once
#include <set>

#include "engine/widgets/Slider.h"
#include "features/mysterious_sea/trader/SeaShopCells.h"
#include "features/team/SeaTraderPageParam.h"
#include "render/page_models/UIModelKit.h"
#include "ui/pages/QXPage.h"

// The way into the mysterious sea: a trader sells what is of use there, and the player chooses what to take along.
class SeaTraderPage : public QXPage {
 public:
  static SeaTraderPageParam Sample() { return {.selectLevel = 1}; }
  void OnCreate() override;
  void DoOpen() override;

 private:
  bool ChecksSea();  // whether it lets the player in
  // Returns at once; the page closes when the box is answered.
  void Refuse(const char* title, const std::string& why);
  void OnGetSCMSeaShopInfo(const msg::SCMSeaShopInfo& shop);
  void OnGetSCMSeaShopRefresh(const msg::SCMSeaShopRefresh& shop);
  void OnGetSCMSeaShopBuy(const msg::SCMSeaShopBuy& bought);
  void OnGetSCMSeaTakeItem(const msg::SCMSeaTakeItem& taken);

  void ShowGoods();
  void ShowFreeRefreshes();
  void RefreshCarryCells();
  Routine Buy(msg::MSeaShopItem good);
  void OnClickCarry(const SeaItemBagData& thing);
  // Reached only when no free refresh is left.
  Routine RefreshForDiamonds();

  void OnEnterSeaClick();
  void OnSetFormationClick() { OpenPage("MSeaFormationPage"); }
  void OnClickRefreshButton();
  void TurnBack();

  Cell<SeaShopCell> ShopCellPrefab{this, "ShopCellPrefab"};
  Cell<SeaShopCarryItemCell> CarrayCellPrefab{this, "CarrayCellPrefab"};
  Ui<SeaShopItemInfoPart> infoPart{this, "infoPart"};
  Ui<UIModelKit> modelKit{this, "modelKit"};
  Ui<Slider> discoverValueSlider{this, "discoverValueSlider"};
  Ui<Text> discoverrValueSliderIndectior{this, "discoverrValueSliderIndectior"}, SealerLvText{this, "SealerLvText"};
  Ui<Text> freeRefreshText{this, "freeRefreshText"}, costRefreshText{this, "costRefreshText"};
  Ui<Text> seaName{this, "seaName"};
  Ui<Button> refreshButton{this, "refreshButton", &SeaTraderPage::OnClickRefreshButton};
  Ui<Button> formationButton{this, "formationButton", &SeaTraderPage::OnSetFormationClick};
  Ui<Button> enterButton{this, "enterButton", &SeaTraderPage::OnEnterSeaClick};
  Ui<Button> closeBtn{this, "closeBtn", &SeaTraderPage::TurnBack};

  // The slots as the server last told them; a purchase replaces the one with its index.
  std::vector<msg::Ref<msg::MSeaShopItem>> goods;
  std::set<int> m_takeItemIds;
  // Refreshing is free while leftFreeRefresh is above 0; after that RefreshCostNum is the price in
  // diamonds.
  int leftFreeRefresh = 0, totalFreeRefresh = 0, RefreshCostNum = 0;
};
