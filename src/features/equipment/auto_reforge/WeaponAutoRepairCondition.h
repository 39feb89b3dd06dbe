#pragma once
#include "engine/widgets/Dropdown.h"
#include "features/equipment/auto_reforge/AdjustNumWithLongBtn.h"
#include "features/equipment/auto_reforge/AutoRepairPlan.h"
#include "protocol/equipment.h"
#include "ui/pages/QXPage.h"

struct TableEquipReIdentifyRandProp;

// The piece that shall be reforged.
struct WeaponAutoData {
  int64_t equitmentUid = 0;
  int equipId = 0;
};

// A property that reforging can give, with the values that are worth asking for.
struct ReforgedProp {
  int id = 0;
  std::string name = {};
  int low = -1, high = -1;
};

// One property that is wanted, and how much of it.
class WeaponAutoRepairItem : public Component {
 public:
  void InitDrop(std::vector<ReforgedProp> props);
  void InitItem(bool isSelect, int propId, int value);
  bool IsSelected() const { return toggle->On(); }
  const ReforgedProp* GetCurSelect() const;
  int Least() const { return numItem->GetValue(); }

 private:
  void OnDropChange(int index);

  Ui<Toggle> toggle{this, "toggle"};
  Ui<Dropdown> selectDrop{this, "selectDrop", &WeaponAutoRepairItem::OnDropChange};
  Ui<AdjustNumWithLongBtn> numItem{this, "numItem"};
  std::vector<ReforgedProp> props;
};

// Which properties a piece shall get, and how many reforges that may take. The server keeps the plan for the next time.
class WeaponAutoRepairCondition : public QXPage {
 public:
  using Parameter = WeaponAutoData;
  static WeaponAutoData Sample();
  void DoOpen() override;
  void DoReturn() override;

 private:
  std::vector<ReforgedProp> PropsOf(int randGroup, int rareGroup) const;
  void RefreshPanelBySave(const msg::SCGetAutoRefreshPlan& saved);
  bool CheckCanStart() const;
  void OnClickStartRepair() { Run(SaveAndStart()); }
  Routine SaveAndStart();

  UiList<WeaponAutoRepairItem> items{this, "items", 4};
  Ui<Node> targets{this, "targets"};
  Ui<Text> equipName{this, "equipName"};
  Ui<AdjustNumWithLongBtn> repairNum{this, "repairNum"};
  Ui<Button> startBtn{this, "startBtn", &WeaponAutoRepairCondition::OnClickStartRepair};
  Setting<int> minNum{this, "minNum", 1}, maxNum{this, "maxNum", 100};

  AutoRepairPlan data;
  bool isUR = false;  // takes whatever comes
};
