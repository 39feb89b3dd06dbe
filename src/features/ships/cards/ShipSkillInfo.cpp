/*
 * Fills skill cards from table rows: Show looks up the row behind each link and hands the rows it
 * found to SetSkill, which sets icon, name and description.
 */
#include "features/ships/cards/ShipSkillInfo.h"

#include "queries/TableShipBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<ShipSkillInfo> shipSkillInfoEntry{"ShipSkillInfo"};

void ShipSkillInfo::SetSkill(const TableShipSkill& row) {
  ShowPicture(*shipSkillIcon, TextureType::SKILL, row.skillIcon);
  skillName = TableTextBlo::TransferText(row.skillName);
  skillDesc = TableTextBlo::TransferText(row.skillDesc);
}

void ShipSkillInfo::Show(Cell<ShipSkillInfo>& cells, const std::vector<TableSkillToShip*>& skills) {
  std::vector<const TableShipSkill*> rows;
  // Rows are gathered before the cells are shown, so an unknown id leaves no gap: three links with
  // one unknown make two cells.
  for (const auto* skill : skills)
    if (const auto* row = TableShipBlo::GetTableShipSkill(skill->shipSkillId)) rows.push_back(row);
  cells.Show(rows, [](ShipSkillInfo& cell, const auto* row) { cell.SetSkill(*row); });
}

template ClassInfo& ClassInfo::Of<ShipSkillInfo>();
