/*
 * Declares the card that UnionActivityDonatePage fills with SetItem and then asks, through
 * IsCanSubmit, whether something can be handed in.
 */
#pragma once
#include "protocol/union_buildings.h"
#include "ui/icons/CommonIcon.h"

struct TableUnionRepairType;

// One way to help with the repairs. It costs more each time.
class UnionActivityDonateItem : public Component {
 public:
  void SetItem(const TableUnionRepairType& row, Callback<void(int)> callback, int submitTimes);
  bool IsCanSubmit() const { return isCanSubmit; }

 private:
  static int GetTypeCount(int typeId);
  void Click() { callback(typeId); }

  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> itemNameTop{this, "itemNameTop"}, itemName{this, "itemName"}, leftTimes{this, "leftTimes"};
  Ui<Text> contribution{this, "contribution"}, battleProgress{this, "battleProgress"};
  Ui<Button> submit{this, "submit", &UnionActivityDonateItem::Click};
  int typeId = 0;
  // Worked out at the end of SetItem from both the player's stock and the steps left, so it is as
  // old as the last call.
  bool isCanSubmit = false;
  Callback<void(int)> callback;
};
