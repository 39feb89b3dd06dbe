/*
 * Turns a slot's attributes into one picture and a block of text, and reads the levels at which
 * slots open.
 */
#include "features/ships/port/ShipSkillText.h"

#include "base/Cells.h"
#include "data/ships/ShipData.h"
#include "queries/TableShipBlo.h"
#include "ui/pictures/ShowPicture.h"

void ShowShipSkill(const ShipSkillAttributes& attributes, TextureKit& icon, Text& text) {
  std::string lines;
  for (const auto& attribute : attributes) {
    const auto* row = attribute ? TableShipBlo::GetShipSkillAttribute(attribute->attributeId) : nullptr;
    if (!row) continue;
    // Attributes without a row were skipped above, so the picture need not come from the first in
    // the list.
    if (lines.empty()) {
      ShowPicture(icon, TextureType::SKILL, row->icon);
    } else {
      lines += '\n';
    }
    lines += ShipData::GetFullDesc(row->descript, attribute->values, row->descType);
  }
  text.SetText(lines);
}

std::vector<int> SkillUnlockLevels(int shipId) {
  const auto* row = TableShipBlo::GetTableShip(shipId);
  auto levels = row ? Numbers(row->skillUnlockCondition, ";") : std::vector<int>();
  // Callers look levels up by slot position, so the table's own order must not matter.
  std::ranges::sort(levels);
  return levels;
}
