#pragma once
#include "ui/icons/CommonIcon.h"

// One thing that a fight has brought.
class RewardItemInfo : public Component {
 public:
  void Init(const msg::ItemBase& info);
  void SetExp(int amount);
  void SetAniDelay(float seconds);

  Ui<CommonIcon> icon{this, "icon"};

 private:
  Maybe<Text> nameTxt{this, "nameTxt"}, num{this, "num"};
};
