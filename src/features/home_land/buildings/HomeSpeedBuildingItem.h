#pragma once
#include "ui/buttons/LongPressComponent.h"
#include "ui/icons/CommonIcon.h"

// A kind of item that shortens a construction. A tap spends one, a held press one after the other.
class HomeSpeedBuildingItem : public Component {
 public:
  void SetItem(int id, int grid);
  void Refresh();

 private:
  void OnCreate() override;
  void OnClickUse();

  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> itemName{this, "itemName"}, desc{this, "desc"};
  Ui<LongPressComponent> longPress{this, "longPress"};

  int itemId = 0, gridId = 0;
  int64_t maxCount = 0;  // that the player has, as shown
};
