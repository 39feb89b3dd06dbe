/*
 * Fills the panels for the selected hero and the ship of the treasure pool. SetHeroData takes the
 * equipment from the current formation and the numbers from the pool's row, and keeps the fight
 * power unrounded for GetFightPower. SetEquipData can also be called alone, when only the
 * equipment has changed. The ship's panel draws on two tables, the general one for name and
 * description and the pool for the rest.
 */
#include "features/sea_treasure/pages/SeaFormationHero.h"

#include "base/Text.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableSeaTreasureBlo.h"
#include "queries/TableShipBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"

static const Class<SeaFormationHero> seaFormationHeroEntry{"SeaFormationHero"};
static const Class<SeaFormationShip> seaFormationShipEntry{"SeaFormationShip"};

// Up to 15 significant digits and no trailing zeros: 120.0 is shown as 120, 0.1 as 0.1.
static std::string Plain(double number) { return fmt::format("{:.15g}", number); }

void SeaFormationHero::SetHeroData(int hero) {
  // Clears what the previous hero wore, in case this one isn't in the formation or has nothing on.
  SetEquipData(0, 0);
  const auto formation = SeaTreasureCtrl::Instance().Formation();
  const auto entry =
      formation ? Find(formation->formationItemList, &msg::HideTreasureFormationItem::heroId, hero) : nullptr;
  if (entry && !entry->equipIdList.empty()) SetEquipData(entry->equipIdList[0]->guid, entry->equipIdList[0]->equipId);
  const auto* row = TableSeaTreasureBlo::GetTreasureHeroPoolById(hero);
  if (!row) return;
  heroName = std::string(FieldOr(TableHeroBlo::GetTableHero(hero), &TableHero::heroName, {}));
  playerHp = Plain(row->hp);
  playerAtk = Plain(row->atk);
  playerDefence = Plain(row->def);
  playerSpeed = Plain(row->speed);
  std::vector<int> skills{row->skill1, row->skill2, row->skill3, row->ultimateSkill};
  // A skill of 0 means none: 11, 0, 13, 20 shows three skills.
  std::erase(skills, 0);
  skill.Show(skills, [](SkillIntroductionItem& item, int id) { item.InitSkillDes(id); });
  fightPower = CalculateFightPower(*row);
  playerPower = Plain(fightPower);
}

void SeaFormationHero::SetEquipData(int64_t guid, int equip) {
  equipGuid = guid;
  const auto* row = TableSeaTreasureBlo::GetTreasureEquipPoolById(equip);
  // No row, as for the id 0 from SetHeroData, shows the text for no equipment.
  equipName = row ? std::string(row->name) : T("SeaTreasure_NoEquip");
}

double SeaFormationHero::CalculateFightPower(const TableHideTreasureHeroPool& row) {
  // Health counts once, attack, defence and antiwhole 12 times, speed 10 times. With hp 1000, atk
  // 100, def 50, antiwhole 0 and speed 10 this is 1000 + 1800 + 100 = 2900.
  const double body = row.hp + (row.atk * 12 + (row.def + row.antiwhole) * 12) + row.speed * 10;
  // The rates are added and 1.5 is taken off, so a sum of 2.5 leaves the 2900 above as it is, and
  // a sum of 3.5 doubles it.
  const double luck = row.cri + row.anticri + row.dodge + row.hit + row.antiblock + row.block + row.cridamage - 1.5;
  return body * luck;
}

void SeaFormationShip::SetShipData(int shipId) {
  const auto* row = TableSeaTreasureBlo::GetTreasureShipPoolById(shipId);
  if (!row) return;
  if (const auto* ship = TableShipBlo::GetTableShip(shipId)) {
    shipName = std::string(ship->shipName);
    shipDescription = std::string(ship->shipDesc);
  }
  for (const auto part : text::Split(row->addProps, ";")) {
    const auto pieces = text::Split(part, ",");
    // The table numbers the properties from 1, the list from 0: "1,20;3,5" writes 20 in the first
    // text and 5 in the third. Text that is no number becomes 0 and then -1, which the next line
    // rejects.
    const int which = pieces.size() == 2 ? text::ParseOr(pieces[0], 0) - 1 : -1;
    if (which >= 0 && which < props.Count()) props[which].SetText(std::string(pieces[1]));
  }
  supply = int{row->supply};
  shipSpeed = fmt::to_string(float{row->speed});  // as the table writes it
  skillDescription = std::string(row->skillDesc);
  ShowPicture(*shipSkillIcon, TextureType::SKILL, row->skillIcon);
}
