#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"
#include "features/heroes/materials/FragItemData.h"
#include "ui/icons/CommonIcon.h"

// A card of fragments or souls that can be ticked.
class SelectFragItemCell : public Component {
 public:
  Callback<bool(bool isAdd, const FragItemData& card)> select;  // answers whether it may be so

  void InitCell(const FragItemData& card, bool isSelected);
  void LoadNull() { node.SetActive(false); }
  const FragItemData& ItemData() const { return m_itemData; }

 private:
  void OnClickToggle(bool isOn);

  Ui<CommonIcon> Icon{this, "Icon"};
  Ui<Node> debirs{this, "debirs"};
  Ui<Text> NameText{this, "NameText"}, CountText{this, "CountText"};
  Ui<Toggle> SelectToggle{this, "SelectToggle", &SelectFragItemCell::OnClickToggle};
  FragItemData m_itemData;
};
