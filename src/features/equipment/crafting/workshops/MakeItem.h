#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Plate.h"
#include "protocol/crafting.h"
#include "ui/icons/CommonIcon.h"

// A recipe of the galley or of the apothecary.
class MakeItem : public Component {
 public:
  using Items = std::vector<msg::Ref<msg::ItemBase>>;

  void SetItem(const msg::Ref<msg::LifeItem>& recipe, int skillType);
  void SetDark(bool isDark) { ground = isDark ? theme::Paint::Well : theme::Paint::Card; }

  // How often the player's things last for a price.
  static int GetCanMakeNum(const Items& cost, const msg::ItemBase& energy);
  static int GetCanMakeNumNoEnergy(const Items& cost);

 private:
  void OnBtnClick();

  Ui<Plate> ground{this, "ground"};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> itemName{this, "itemName"}, itemPropType{this, "itemPropType"};
  Ui<Button> btnMake{this, "btnMake", &MakeItem::OnBtnClick};
  Ui<Button> materialLess{this, "materialLess", &MakeItem::OnBtnClick};  // in its place, while it can't be made

  msg::Ref<msg::LifeItem> item;
  int type = 0;
};
extern template ClassInfo& ClassInfo::Of<MakeItem>();
