#pragma once
#include "data/items/BagContainer.h"
#include "features/chat/ExpressionInputLink.h"
#include "ui/buttons/LongPressComponent.h"
#include "ui/icons/CommonIcon.h"

// Something from the player's bag, in the picker. A tap links to it, and a long press tells what it is.
class ExpressionItemItem : public Component {
 public:
  void Init(const std::shared_ptr<BagCell>& bagCell);  // hidden for none
  static ExpressionInputLink LinkTo(const BagCell& cell);

 private:
  void OnItemClick();
  void OnLongClick();

  Ui<LongPressComponent> longPress{this, "longPress"};
  Ui<CommonIcon> icon{this, "icon"};
  std::shared_ptr<BagCell> cell;
};
