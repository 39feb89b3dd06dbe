#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/recharge/store/EnjinIAPManager.h"
#include "ui/pictures/TextureKit.h"

// One pack of coins. It rests from the press until its purchase has ended.
class CoinPackItem : public Component {
 public:
  void SetItem(const StoreProductDetails& info, int picture);  // 0: it keeps that of the outline

 private:
  void OnCreate() override;
  void OnClickBuy() { Run(Buy()); }
  Routine Buy();
  void SetPurchasing(bool purchasing);
  void OnPurchaseStateChanged(const std::string& productId, bool isProcessing);

  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> titleText{this, "titleText"}, priceText{this, "priceText"}, descriptionText{this, "descriptionText"};
  Ui<Button> buyButton{this, "buyButton", &CoinPackItem::OnClickBuy};
  Ui<Node> processingOverlay{this, "processingOverlay"};
  StoreProductDetails productInfo;
};
