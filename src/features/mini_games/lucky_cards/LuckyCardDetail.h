#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/lucky_draws.h"

// How many lucky cards the player has, what a turn takes of them, and where there are more.
class LuckyCardDetail : public Component {
 public:
  static int64_t CardsOwned();
  void Refresh(const msg::Ref<msg::LuckyCardItemCostInfo>& cost);

 private:
  void OnClickAddBtn();
  void OnClickItemIcon();

  Ui<Text> luckyCardCostNum{this, "luckyCardCostNum"}, totalNumText{this, "totalNumText"};
  Ui<Button> addBtn{this, "addBtn", &LuckyCardDetail::OnClickAddBtn};
  Ui<Button> itemIcon{this, "itemIcon", &LuckyCardDetail::OnClickItemIcon};
};
