#pragma once
#include "ui/icons/CommonIcon.h"

// A reward in a list.
class RewardIconCell : public Component {
 public:
  Ui<CommonIcon> icon{this, "icon"};
};
