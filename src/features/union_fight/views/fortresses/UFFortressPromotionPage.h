#pragma once
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

namespace msg {
struct USFClientCampPromotionInfo;
}

// What a fortress can be built up to, and how often the camp may still do so.
class UFFortressPromotionItem : public Component {
 public:
  void Init(const msg::USFClientCampPromotionInfo& info, Callback<void(int promotionId)> onItemClick);

 private:
  void OnPromotionButtonClick() { onConfirm(promotionId); }

  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> nameLabel{this, "nameLabel"}, descLabel{this, "descLabel"};
  Ui<Button> button{this, "button", &UFFortressPromotionItem::OnPromotionButtonClick};
  Callback<void(int)> onConfirm;
  int promotionId = 0;
};

class UFFortressPromotionPage : public QXPage {
 public:
  static int Sample();
  void DoOpen() override;

 private:
  void OnPromotionInfoUpdate();
  void OnConfirumButtonClick(int promotionId);

  Cell<UFFortressPromotionItem> itemPrefab{this, "itemPrefab"};
};
