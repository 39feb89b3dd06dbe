#pragma once
#include "engine/widgets/Slider.h"
#include "features/ships/factory/ShipDetailItem.h"
#include "features/ships/yard/ShipBasePage.h"
#include "protocol/common.h"
#include "ui/pages/KeptChoice.h"
#include "ui/tabs/UITab.h"

struct TableShip;
namespace msg {
struct SCReceiveShip;
struct SCShipCombine;
}

// Where ships are built, one at a time: the player leafs through the cards of a class of ships, and the yard shows the
// one in front.
class ShipFactoryPage : public ShipBasePage {
 public:
  void DoOpen() override;
  void RefreshTop();  // what the player has learnt, and their energy

 private:
  void OnYardReady() override;
  void Show(bool isShow);
  void UpdateEnergy();
  void UpdateExp(const msg::Ref<msg::LifeSkill>& lifeSkill);

  void OnClickTab(int tabType);
  void DealCards();
  void Leaf(int by);
  void LeafTo(int card);
  void SelectFront();
  void OnLeftArrowBtn() { Leaf(-1); }
  void OnRightArrowBtn() { Leaf(1); }
  void OnCombined(const msg::ItemBase& part);
  ShipDetailItem* CardAt(int place) const;

  void ReceiveShipCombine(const msg::SCShipCombine& reply);
  void ReceiveShip(const msg::SCReceiveShip& reply);
  bool ShowInHall(int shipId);
  Routine PlayBuilding(int shipId);
  Routine PlayReceived(int shipId);
  void OnClickShip();
  void OnClickSkipBtn();
  Routine EndShow();
  void ReturnToCards();

  void OnClickShipPartBtn() { OpenPage("ShipPartsPageNew"); }
  void OnShopBtn();
  void OnShipPortBtn();
  void OnLevelUp();

  Ui<Node> content{this, "content"}, ControlMask{this, "ControlMask"};
  Ui<Button> skipBtn{this, "skipBtn", &ShipFactoryPage::OnClickSkipBtn};
  Ui<UITab> tabs{this, "tabs"};
  Cell<ShipDetailItem> shipIetmPerfab{this, "shipIetmPerfab"};
  Ui<Button> leftArrow{this, "leftArrow", &ShipFactoryPage::OnLeftArrowBtn};
  Ui<Button> rightArrow{this, "rightArrow", &ShipFactoryPage::OnRightArrowBtn};

  Ui<Button> subLevelText{this, "subLevelText", &ShipFactoryPage::OnLevelUp};
  Ui<Text> levelText{this, "levelText"}, expText{this, "expText"};
  Ui<Text> energyHaveText{this, "energyHaveText"}, desc{this, "desc"};
  Ui<Slider> uiSlider{this, "uiSlider"};
  Ui<Node> maxLevel{this, "maxLevel"};
  Ui<Button> AdvancedBtn{this, "AdvancedBtn", &ShipFactoryPage::OnLevelUp};

  Ui<Button> partsBtn{this, "partsBtn", &ShipFactoryPage::OnClickShipPartBtn};
  Ui<Button> shopBtn{this, "shopBtn", &ShipFactoryPage::OnShopBtn};
  Ui<Button> portBtn{this, "portBtn", &ShipFactoryPage::OnShipPortBtn};
  Ui<Button> previewBtn{this, "previewBtn", &ShipFactoryPage::OnClickShip};

  std::vector<TableShip*> ships;                         // of the chosen class
  KeptCount<int> front{this, &ShipFactoryPage::LeafTo};  // the card in slot 0
  int shipFactoryLevel = 0;                              // as it was shown last
  bool canLevel = false;                                 // it has risen since, which is celebrated with the next ship
};
