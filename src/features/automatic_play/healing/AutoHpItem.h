/*
 * Declares a potion row that hands its item id to the callback given in SetItem when the choose
 * button is clicked.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/bag/AutoHpManager.h"
#include "ui/icons/CommonIcon.h"

// A potion that can be drunk by itself.
class AutoHpItem : public Component {
 public:
  void SetItem(const HpItem& hpItem, bool isSelected, Callback<void(int)> choose);
  void OnChooseBtnClick() { onChooseBtnClick(Item.ItemId); }

 private:
  Ui<CommonIcon> itemIcon{this, "itemIcon"};
  Ui<Text> itemNameText{this, "itemNameText"}, itemHpText{this, "itemHpText"};
  Ui<Button> chooseBtn{this, "chooseBtn", &AutoHpItem::OnChooseBtnClick};
  Ui<Node> choosedImg{this, "choosedImg"};
  Callback<void(int)> onChooseBtnClick;
  // A copy, since the list that SetItem is fed from is gone by the time of a click.
  HpItem Item;
};
