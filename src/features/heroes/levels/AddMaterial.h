#pragma once
#include "features/heroes/levels/ExpMaterials.h"
#include "features/heroes/levels/SelectItemCell.h"
#include "ui/lists/B3LoopScrollRectAction.h"

// Where the player ticks the materials that raise a level. It lies over the page of whoever opens it:
//   AddMaterial::Open(*this, {.cells = ExpMaterials::SelectAllExpCell(use), .use = use, .allExpCanAdd = room,
//                             .chosen = {this, &LevelTab::Choose}});
class AddMaterial : public Component {
 public:
  struct Choice {
    ExpItems cells;
    ExpItems selected = {};  // before
    MaterialUse use = {};
    int64_t allExpCanAdd = 0;
    Callback<void(const ExpItems&)> chosen = {};
    int MaxCellCount = 4;
    bool ShowItemGroupExp = false;  // with each group, in place of the level that it needs
  };
  static AddMaterial* Open(Component& opener, Choice choice);  // in place of one that is open

  void Offer(ExpItems cells);                                // what there is by now
  bool SelectMaterial(bool isAdd, const ExpItemData& data);  // whether it may be so
  bool IsSelected(const ExpItemData& data) const;
  const ExpItems& Selected() const { return m_selectItem; }

 private:
  void OpenSelectPage(Choice value);
  void OnOkClick();
  void CloseIt() { Destroy(&node); }
  void ShowCells();

  Ui<B3LoopVerticalScrollRect> scroll{this, "scroll"};
  Ui<Button> okBtn{this, "okBtn", &AddMaterial::OnOkClick};
  Ui<Button> closeBtn{this, "closeBtn", &AddMaterial::CloseIt};
  Choice choice;
  ExpItems m_selectItem;
  int64_t _cachedExp = 0;  // of the choice
};
