#pragma once
#include "engine/text/Text.h"
#include "features/open_sea/windows/WindowArgs.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

// Fuel for one of the player's ships. The server counts the purchases and the money.
class MessageBoxBuyOil : public QXPage {
 public:
  using Parameter = BuyOilParam;
  static BuyOilParam Sample();
  void DoOpen() override;

 private:
  void OnClickBuyOil();

  Ui<TextureKit> costIcon{this, "costIcon"};
  Ui<Text> costNum{this, "costNum"}, oilNum{this, "oilNum"}, buyTimes{this, "buyTimes"};
  Ui<Button> buyBtn{this, "buyBtn", &MessageBoxBuyOil::OnClickBuyOil};
};
