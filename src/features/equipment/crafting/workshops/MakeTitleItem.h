/*
 * Declares a section of a workshop's list: a title with a locked and an open look, and entries
 * below it that can be folded away. The section keeps its level, recipes and take-apart row, so
 * RefreshEntries can draw them again without new arguments.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Plate.h"
#include "features/equipment/crafting/workshops/DecomposeItem.h"
#include "features/equipment/crafting/workshops/MakeItem.h"
#include "ui/pictures/GroupSpriteKit.h"

// What a workshop offers from one level on. A press on its title unfolds it.
class MakeTitleItem : public Component {
 public:
  void SetData(int level, std::string_view icon, const std::string& text, bool isOpen);
  void OpenState(int playerLevel);
  void ShowEntries(const TableLifeSkillDecompose* takenApart, std::vector<msg::Ref<msg::LifeItem>> recipes,
                   int skillType);
  void RefreshEntries();
  // Folds the section if called without an argument, and unlike a click on the title it doesn't
  // scroll.
  void ClickHide(bool value = false);

 private:
  void SetOpenUI(bool isOpen);
  void ClickButn();
  Routine RefrshScrollView();

  Ui<Plate> ground{this, "ground"};
  Ui<Button> button{this, "button", &MakeTitleItem::ClickButn};
  Ui<Text> title{this, "title"}, lockTitle{this, "lockTitle"};
  Ui<GroupSpriteKit> spriteKit{this, "spriteKit"};
  Ui<Node> lockImage{this, "lockImage"}, entries{this, "entries"};
  Ui<DecomposeItem> decompItem{this, "decompItem"};
  Cell<MakeItem> medicinePref{this, "medicinePref"};

  // Not owned, and null if there is nothing to take apart.
  const TableLifeSkillDecompose* decomposed = nullptr;
  std::vector<msg::Ref<msg::LifeItem>> offered;
  int type = 0, level = 0;
  bool clickState = false;  // unfolded
};
extern template ClassInfo& ClassInfo::Of<MakeTitleItem>();
