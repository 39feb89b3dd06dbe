/*
 * Declares one row of the skill list. It remembers its table row, the battery's level and a
 * callback, and a press on the card hands the cell itself to that callback.
 */
#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/union_buildings.h"
#include "ui/pictures/TextureKit.h"

struct TableUnionBatterySkill;
using BatterySkillStates = std::vector<msg::Ref<msg::UnionBatterySkill>>;

// A skill of the battery: locked until the battery has the level for it, else on or off.
class BatterySkillCell : public Component {
 public:
  using OnClickSkill = Callback<void(BatterySkillCell&)>;
  void InitData(const TableUnionBatterySkill& row, const BatterySkillStates& states, int level, OnClickSkill click);
  void Refresh(const BatterySkillStates& states);
  // Call it only after InitData, as dictSkill is null until then.
  const TableUnionBatterySkill& Skill() const { return *dictSkill; }
  bool IsActiveSkill() const { return isActive; }
  bool IsUnlocked() const;

 private:
  bool UpdateSkillState(const BatterySkillStates& states) const;
  void SelectSkill() { onClick(*this); }

  Ui<Button> card{this, "card", &BatterySkillCell::SelectSkill};
  Ui<TextureKit> skillIcon{this, "skillIcon"};
  Ui<Text> skillNameText{this, "skillNameText"}, cdtText{this, "cdtText"};
  Ui<Node> lockImg{this, "lockImg"};
  // Points at the row given to InitData instead of copying it, so that row must stay alive as long
  // as the cell uses it.
  const TableUnionBatterySkill* dictSkill = nullptr;
  OnClickSkill onClick;
  int batteryLevel = 0;
  // Set by Refresh alone, so it is as recent as the last states handed in.
  bool isActive = false;
};
