#pragma once
#include "data/heroes/ExpItemData.h"
#include "engine/widgets/Toggle.h"
#include "ui/icons/CommonIcon.h"

// A group of one material that can be ticked.
class SelectItemCell : public Component {
 public:
  Callback<bool(bool isAdd, const ExpItemData& entry)> toggled;  // answers whether it may be so

  void InitCell(const ExpItemData& entry, bool isSelected, bool showsExp);
  static bool CanUse(const ExpItemData& entry);  // the player's level allows it

 private:
  void OnClickToggle(bool isOn);

  Ui<CommonIcon> Icon{this, "Icon"};
  Ui<Text> NameText{this, "NameText"}, SubTitile{this, "SubTitile"};
  Ui<Toggle> SeletToggle{this, "SeletToggle", &SelectItemCell::OnClickToggle};
  ExpItemData m_itemData;
};
