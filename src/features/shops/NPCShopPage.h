#pragma once
#include "features/shops/front/ShopCoins.h"
#include "features/shops/SPShopPage.h"
#include "ui/pages/QXPage.h"

// All shops but the mall: those of people, of the arena, of the ladders, of events.
class NPCShopPage : public QXPage {
 public:
  void OnCreate() override;
  void DoOpen() override;
  void DoReopen() override { Show(); }
  void DoClose(bool immediately) override;
  static NpcShopPageParam Sample();

 private:
  void Show();
  void OnShop(int shopType, const std::string& title);
  void ShowPurse(const ShopCellToRightParam& good);

  Ui<Text> titleText{this, "titleText"};
  Ui<ShopCoins> coins{this, "coins"};
  Ui<SPShopPage> shops{this, "shops"};
};
