#pragma once
#include "engine/widgets/Button.h"
#include "protocol/equipment_draws.h"
#include "ui/icons/CommonIcon.h"
#include "ui/tweens/UGUITweens.h"

// A reward of the limited draw that waits until enough was drawn. It wags once it can be taken.
class LimitBuySelectEquip : public Component {
 public:
  void SetItem(const msg::LimitBuyEquipInfo& info, Callback<void(int itemId)> clicked);
  void SetIcon(int id);
  void SetState(int state);

 private:
  void Press() { onClick(itemId); }

  Ui<Button> button{this, "button", &LimitBuySelectEquip::Press};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Node> selected{this, "selected"};
  Maybe<UGUITweenRotation> tween{this, "tween"};
  int itemId = 0;
  Callback<void(int)> onClick;
};
extern template ClassInfo& ClassInfo::Of<LimitBuySelectEquip>();
