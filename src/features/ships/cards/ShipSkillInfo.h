#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

struct TableShipSkill;
struct TableSkillToShip;

// One of the skills that ships of a kind bring along.
class ShipSkillInfo : public Component {
 public:
  void SetSkill(const TableShipSkill& row);
  // Those without a row of their own are left out.
  static void Show(Cell<ShipSkillInfo>& cells, const std::vector<TableSkillToShip*>& skills);

 private:
  Ui<TextureKit> shipSkillIcon{this, "shipSkillIcon"};
  Ui<Text> skillName{this, "skillName"}, skillDesc{this, "skillDesc"};
};
extern template ClassInfo& ClassInfo::Of<ShipSkillInfo>();
