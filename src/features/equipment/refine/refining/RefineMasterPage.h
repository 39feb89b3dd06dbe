#pragma once
#include "features/equipment/properties/EquipPropKeyValue.h"
#include "ui/pages/QXPage.h"

struct TableEquipRefineMaster;

// A level of mastery, and what it gives while it is unfolded.
class RefineMasterTitle : public Component {
 public:
  void SetItem(const TableEquipRefineMaster& row, bool isActive, bool isOpen);

 private:
  void Unfold(bool isOn) { kvRoot.SetActive(isOn); }

  Ui<Text> level{this, "level"}, refineText{this, "refineText"};
  Ui<Node> active{this, "active"}, kvRoot{this, "kvRoot"};
  Cell<EquipPropKeyValue> keyValuePref{this, "keyValuePref"};
  Ui<Toggle> toggle{this, "toggle", &RefineMasterTitle::Unfold};
};
extern template ClassInfo& ClassInfo::Of<RefineMasterTitle>();

// What a hero gains when all four pieces are refined that far.
class RefineMasterPage : public QXPage {
 public:
  static int64_t Sample();  // the hero's guid
  void OnCreate() override;
  void DoOpen() override;

 private:
  void OnTabClick(bool isHero);

  UiList<Toggle> kinds{this, "kinds", 2};  // usual equipment, and that of heroes
  Cell<RefineMasterTitle> tier{this, "tier"};
  int activeId = 0;  // the row that the hero has reached
};
