#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/equipment/refine/EquipChoice.h"
#include "ui/icons/CommonIcon.h"

// A place for a piece of equipment.
class InheritSlot : public Component {
 public:
  void Show(const EquipData* piece, bool isBeingChosen);
  Ui<Button> button{this, "button"};

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Node> addHint{this, "addHint"}, select{this, "select"};
  Ui<Text> refineLevelText{this, "refineLevelText"};
};

// Moves what was refined from one piece (left) to another (right).
class RefineInherit : public EquipChoice {
 public:
  bool isLeft = true;  // the next piece from the list is the one that gives

  void InitState();
  void Choose(const std::shared_ptr<EquipData>& piece) override;
  bool Has(int64_t guid) const override;
  void Refresh() override;
  bool IsInOtherSlot(int64_t guid) const;
  static int64_t GetInheritCost(int refineLevel);

 private:
  void OnCreate() override;
  void OnEnable() override;
  void ChooseSlot(bool chooseLeft);
  void SetSelectState();
  void ShowSlots();
  void OnInherit() { Run(Inherit()); }
  Routine Inherit();
  void OnEquipInheritEnd();

  Ui<InheritSlot> leftSlot{this, "leftSlot"}, rightSlot{this, "rightSlot"};
  Ui<Text> cost{this, "cost"};
  Ui<Button> inheritBtn{this, "inheritBtn", &RefineInherit::OnInherit};
  std::shared_ptr<EquipData> left, right;
  bool isDone = false;  // until the player has seen the result
};
