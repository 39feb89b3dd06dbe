#pragma once
#include "engine/widgets/Button.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIcon.h"

struct TableLifeSkillDecompose;

// A thing that a workshop can take apart.
class DecomposeItem : public Component {
 public:
  void SetData(const TableLifeSkillDecompose& item);
  static int CountOf(const ItemList& needs);  // how often the player's things last

 private:
  void OpenClick();

  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> iconName{this, "iconName"}, num{this, "num"};
  Ui<Button> btnDec{this, "btnDec", &DecomposeItem::OpenClick};
  Ui<Button> btnDetail{this, "btnDetail", &DecomposeItem::OpenClick};  // in its place, while it can't be done
  ItemList items;
  const TableLifeSkillDecompose* dict = nullptr;
};
extern template ClassInfo& ClassInfo::Of<DecomposeItem>();
