#pragma once
#include "engine/text/Text.h"
#include "ui/icons/CommonIcon.h"

// One thing in a gift pack.
class RechargeGiftRewardItem : public Component {
 public:
  void SetItem(const msg::ItemBase& item);

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> itemName{this, "itemName"}, count{this, "count"};
};
