/*
 * Declares a forge tab whose button starts the Punch coroutine for one piece of equipment, with
 * the hole position and the cost shown beside it.
 */
#pragma once
#include "data/heroes/EquipData.h"
#include "features/equipment/refine/ForgeCost.h"
#include "features/equipment/refine/RefineTabTemplete.h"

// The tab that punches the next hole for a gem.
class PunchTab : public RefineTabTemplete {
 public:
  void InitTab(int64_t guid) override;
  void Refresh() override;

 private:
  void SetItem();
  void OnPunch() { Run(Punch()); }
  Routine Punch();

  Ui<Text> posLabel{this, "posLabel"};
  Ui<ForgeCost> cost{this, "cost"};
  Ui<Button> punchBtn{this, "punchBtn", &PunchTab::OnPunch};
  std::shared_ptr<EquipData> data;
  // Starts at -1, which is no hole position.
  int curPunchHolePos = -1;
};
