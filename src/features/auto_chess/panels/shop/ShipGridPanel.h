#pragma once
#include "engine/widgets/Button.h"
#include "features/auto_chess/panels/shop/ACChessInfoWindow.h"
#include "features/auto_chess/panels/shop/ShopHeroItem.h"
#include "ui/tweens/TweenerCtrl.h"

// The shop: five pieces stand in its slots, and are bought by a tap or by dragging them away.
class ShipGridPanel : public Component {
 public:
  void OpenShop();
  void CloseShop();
  void RefreshHeroItems();
  std::vector<Node*> Slots() const;

 private:
  void OnCreate() override;
  void OnEnable() override;
  void SetLockState();
  void ShowRefreshPrice();
  void FindSameChess();
  void ClickRefreshShop();
  void ClickLockShopHero();
  void OnClickChess(int index);

  UiList<ShopHeroItem> shipGridRoot{this, "shipGridRoot", 5};
  Ui<Text> refreshCoin{this, "refreshCoin"}, refreshCoinRed{this, "refreshCoinRed"};
  Ui<GroupSpriteKit> lockKit{this, "lockKit"};
  Ui<Button> RefreshBtn{this, "RefreshBtn", &ShipGridPanel::ClickRefreshShop};
  Ui<Button> closeBtn{this, "closeBtn", &ShipGridPanel::CloseShop};
  Ui<Button> LockBtn{this, "LockBtn", &ShipGridPanel::ClickLockShopHero};
  Ui<Node> shopLockObj{this, "shopLockObj"}, panelLockObj{this, "panelLockObj"}, panelUnlockObj{this, "panelUnlockObj"};
  Ui<Node> redTipEff{this, "redTipEff"};  // a piece here would complete three of a kind
  Ui<TweenerCtrl> parentTweeCtr{this, "parentTweeCtr"}, tweeCtr{this, "tweeCtr"};
  UiList<Node> infoPos{this, "infoPos", 5};
  Ui<ACChessInfoWindow> infoWindow{this, "infoWindow"};
  Setting<float> pieceScale{this, "pieceScale", 0.72f};  // pieces are made for slots of 330 units
};
